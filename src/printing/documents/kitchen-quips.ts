/**
 * One of them stands at the foot of each kitchen and bar ticket, for whoever sweats there. At most 32
 * characters: longer ones would be cut through a word on paper of 58 mm.
 */
export const KITCHEN_FOOTER_QUIPS = [
  '¡Con todo, equipo!',
  'Hoy se cocina con el corazón.',
  'El que prueba, aprueba.',
  'Sin prisa, pero sin pausa.',
  'Ese gallo pinto es una obra.',
  'Respirá hondo y seguí picando.',
  'La cebolla llora de admiración.',
  'Un plato más y un chiste menos.',
  'Aquí el fuego lo ponen ustedes.',
  'Boca llena no se queja.',
  'Ese arroz te sale de lujo.',
  '¡Pura vida y puro sabor!',
  '¡Qué suerte tiene esa mesa!',
  'Más rápido que un chisme.',
  'El buen humor es la salsa.',
  'Si huele así, ya ganamos.',
  'Tomá agua: no sos el pollo.',
  'Otra comanda, otra obra de arte.',
  'Manos limpias y a la conquista.',
  'Esa sazón merece aplausos.',
  'El hambre pasa, el sabor queda.',
  'Hoy nadie quema nada. Casi.',
  'Primero café, luego milagros.',
  '¿Cansancio? ¡A la plancha!',
  'Tu abuela estaría orgullosa.',
  'Aquí los héroes usan delantal.',
  'La paciencia también se cocina.',
  'Poca sal y mucha alegría.',
  'El papel aguanta; vos también.',
  'Cuchillo con filo, mente en paz.',
  'El postre es para los valientes.',
  'Si falta hielo, sobra estilo.',
  '¡Esa barra brilla con ustedes!',
  'El ajo espanta a los jefes.',
  'Poca espuma y mucho cariño.',
  'Ya casi cerramos. ¡Mentira!',
  'Mientras hierve, se baila.',
  'Servido con amor y a tiempo.',
  'Gracias por darnos de comer.',
];

export const pickKitchenFooterQuip = () =>
  KITCHEN_FOOTER_QUIPS[Math.floor(Math.random() * KITCHEN_FOOTER_QUIPS.length)] ?? '';
