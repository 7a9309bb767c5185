/*
 * Holds the Spanish wording of the biometric terms, in the same shape as the English one.
 * biometricTermsIn falls back to it for any language other than 'en', so a newly added language
 * would show this text until it gets a branch of its own. The labels at the end belong to the
 * form: the terms step takes the signature label, the checkbox text and both buttons from here,
 * while its loading text and notices come from the translator.
 */
import type { BiometricTerms } from './biometric-terms';

/**
 * Has to say the same as the English terms, section by section. Both share one version, and a
 * stored consent records that version but not the language, so a difference in meaning could not
 * be told from the record afterwards. Someone who signed in one language is also not asked again
 * after switching to the other. The BiometricTerms type checks that each label is present, but not
 * that the two texts have equal numbers of sections or paragraphs; an edit to one has to be
 * carried over to the other by hand.
 */
export const SPANISH_TERMS: BiometricTerms = {
  title: 'TÉRMINOS Y CONDICIONES DE USO: BIOMETRÍA Y CONTROL DE ASISTENCIA',
  sections: [
    {
      heading: '1. Introducción y Objeto',
      paragraphs: [
        'Estos términos rigen el registro biométrico y el control de asistencia de Mokara. Complementan sus términos generales de uso y su política de privacidad.',
      ],
    },
    {
      heading: '2. Definiciones',
      paragraphs: [
        'Organización: el negocio que usa Mokara y decide sobre los datos de su personal (el controlador de datos).',
        'Usuario: la persona cuyo rostro se registra y que marca su asistencia.',
        'Administrador: la persona autorizada por la organización para registrar los rostros de los demás.',
        'Vector facial o ID de rostro: una representación matemática irreversible de un rostro, creada y comparada por un servicio externo. El rostro no se puede reconstruir a partir de ella.',
      ],
    },
    {
      heading: '3. Descripción de la Funcionalidad',
      paragraphs: [
        'Registro: un administrador autorizado toma una foto en vivo del usuario, de la que se crea el vector facial.',
        'Verificación: el usuario elige su perfil en la pantalla de cambio de usuario, y una foto en vivo confirma la entrada o la salida seleccionada.',
        'Quien prefiera no registrar su rostro, o no sea reconocido, marca su asistencia con su PIN o contraseña.',
      ],
    },
    {
      heading: '4. Privacidad y Tratamiento de Datos',
      paragraphs: [
        'Las fotos no se guardan: cada una se envía una sola vez para su análisis y luego se descarta.',
        'Solo se almacenan el ID de rostro, la fecha de registro, quién lo registró y los eventos de asistencia (fecha, hora, tipo y confianza).',
        'El análisis lo hace un subencargado de reconocimiento facial en la nube, Amazon Rekognition de Amazon Web Services.',
        'Todos los datos viajan por conexiones cifradas.',
      ],
    },
    {
      heading: '5. Responsabilidades de la Organización (Controlador de Datos)',
      paragraphs: [
        'Obtener el consentimiento libre, previo, expreso e informado de cada usuario antes de cualquier captura.',
        'Cumplir las normas laborales y de protección de datos personales que le correspondan.',
        'Usar la cámara solo en lugares adecuados, y nunca donde las personas esperan privacidad.',
        'Eliminar el registro de quien retire su consentimiento o deje la organización.',
      ],
    },
    {
      heading: '6. Responsabilidades de Mokara (Encargado de Datos)',
      paragraphs: [
        'Tratar los datos solo para el control de asistencia, y para ningún otro fin.',
        'Respetar el derecho al olvido: eliminar un registro ordena al subencargado destruir el ID de rostro.',
        'Borrar con la misma eliminación las referencias locales a ese ID de rostro.',
      ],
    },
    {
      heading: '7. Disponibilidad, Precisión y Limitación de Responsabilidad',
      paragraphs: [
        'Se aplica un umbral de confianza estricto (normalmente superior al 90 %), sin garantía contra resultados erróneos.',
        'La funcionalidad necesita conexión a internet y el servicio del subencargado.',
        'Mokara no responde por intentos de engañar al reconocimiento con fotos, videos o máscaras.',
      ],
    },
    {
      heading: '8. Modificaciones y Contacto',
      paragraphs: [
        'Mokara puede cambiar estos términos, y entonces pide de nuevo el consentimiento. Consultas: privacidad@mokara.example.',
      ],
    },
  ],
  signatureLabel: 'Firma (Ingrese su nombre para aceptar)',
  signaturePlaceholder: 'María Rodríguez Vargas',
  acceptTerms: 'He leído y acepto los términos y condiciones.',
  continueButton: 'Aceptar y continuar',
  cancelButton: 'Cancelar',
};
