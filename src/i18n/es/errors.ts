import type { errors as english } from '../en/errors';

export const errors: typeof english = {
  fullNameRequired: 'El nombre completo es obligatorio',
  emailAlreadyRegistered: 'Este correo ya está registrado. Por favor, inicia sesión en su lugar.',
  invalidEmailOrPassword: 'Correo o contraseña inválidos. Por favor, inténtalo de nuevo.',
  unexpectedError: 'Ocurrió un error inesperado. Por favor, inténtalo de nuevo.',
  passwordRequired: 'La contraseña es obligatoria',
  passwordMinLength: 'La contraseña debe tener al menos 6 caracteres',
  passwordsDoNotMatch: 'Las contraseñas no coinciden',
  confirmPasswordRequired: 'La confirmación de la contraseña es obligatoria',
  organizationNotFound: 'Organización no encontrada. Por favor, verifica tu ID de organización.',
  organizationIdRequired: 'El Identificador de organización es obligatorio',
  emailRequired: 'El correo electrónico es obligatorio',
  dateNotAvailable: 'Fecha no disponible',
  resetLinkError: 'Error al procesar el enlace de reinicio. Por favor, inténtelo de nuevo.',
  invalidResetLink: 'Enlace de restablecimiento no válido o caducado. Solicite uno nuevo.',
  passwordsDontMatch: 'Las contraseñas no coinciden',
  passwordResetError: 'Error actualizando la contraseña. Por favor, inténtelo de nuevo.',
  failedToCreateUser: 'Error al crear el usuario',
  failedToCreateUserDesc: 'No se pudo crear el usuario.',
  registerFaceFailed: 'No se pudo registrar el rostro.',
  verifyFaceFailed: 'No se pudo verificar el rostro.',
  connectionFailed:
    'No pudimos conectar con el servidor. Revisa tu conexión a internet e inténtalo de nuevo.',
  recordGone: 'Esto fue eliminado mientras tanto, o no tienes permiso para cambiarlo.',
  sessionExpired: 'Tu sesión expiró. Vuelve a iniciar sesión e inténtalo de nuevo.',
  actionNotAllowed: 'No tienes permiso para realizar esta acción.',
  tooManyAttempts: 'Demasiados intentos seguidos. Espera un momento e inténtalo de nuevo.',
  serviceUnavailable:
    'El servicio no está disponible en este momento. Inténtalo de nuevo en unos minutos.',
  faceNotDetected:
    'No pudimos detectar tu rostro en la foto. Colócate frente a la cámara con buena luz e inténtalo de nuevo.',
  faceImageTooLarge: 'La foto es demasiado pesada. Toma una nueva e inténtalo de nuevo.',
  faceNotEnrolled: 'Este usuario no tiene un rostro registrado. Regístralo antes de continuar.',
  deleteFaceFailed: 'No se pudo eliminar el rostro registrado.',
  attendanceLogFailed: 'No pudimos registrar tu marca de asistencia. Inténtalo de nuevo.',
  attendanceUpdateFailed: 'No pudimos actualizar la marca de asistencia. Inténtalo de nuevo.',
  attendanceDeleteFailed: 'No pudimos eliminar la marca de asistencia. Inténtalo de nuevo.',
  attendanceManualAddFailed: 'No pudimos agregar la marca de asistencia. Inténtalo de nuevo.',
  biometricEnrollmentUpdateFailed:
    'No pudimos actualizar el estado del registro biométrico. Inténtalo de nuevo.',
  termsAcceptFailed: 'No pudimos guardar tu aceptación de los términos. Inténtalo de nuevo.',
};
