/**
 * Picks a prepared reply by searching the question for patterns, first for the language and then
 * for the topic. Both tables need the same keys, because replyTo reads them from whichever it has
 * chosen.
 */
const spanish = {
  split:
    '### Dividir una cuenta\n\n1. Abre la cuenta y toca **Acciones**.\n2. Elige **Dividir cuenta** y pasa lo que paga cada persona.\n3. Toca **Crear cuenta dividida** y cóbrala aparte.\n\n_Respuesta de práctica._',
  other:
    'Puedo explicarte cómo usar Mokara:\n\n- abrir, dividir y cobrar cuentas\n- productos e inventario\n- el cierre de caja\n\n_Respuesta de práctica: aquí no contesta ningún modelo._',
};

const english = {
  split:
    '### Splitting a tab\n\n1. Open the tab and press **Actions**.\n2. Choose **Split Tab** and move over what each person pays.\n3. Press **Create Split Tab** and charge it on its own.\n\n_An answer for practice._',
  other:
    'I can explain how to use Mokara:\n\n- opening, splitting and charging tabs\n- products and stock\n- closing the day\n\n_An answer for practice: no model is behind it._',
};

export function replyTo(question: string) {
  // One Spanish letter or one listed word is enough, and English is what remains, for an empty
  // question too.
  const isSpanish = /[áéíóúñ¿¡]|\b(como|que|cuenta|divid\w+|puedo|hola)\b/i.test(question);
  const replies = isSpanish ? spanish : english;
  return /split|divid/i.test(question) ? replies.split : replies.other;
}
