import type { attendance as english } from '../en/attendance';

export const attendance: typeof english = {
  markAttendance: 'Marcar asistencia',
  clockIn: 'Hora de entrada',
  clockOut: 'Hora de salida',
  modalTitle: 'Asistencia',
  modalDesc: 'Verifica tu identidad para marcar la asistencia de {{name}}',
  verifying: 'Verificando…',
  markButton: 'Marcar',
  successClockIn: 'Entrada registrada',
  successClockOut: 'Salida registrada',
  faceNotRecognized: 'Rostro no reconocido. Intenta de nuevo.',
  verifyError: 'Error al verificar. Intenta de nuevo.',
  noBiometrics: 'Biometría no registrada',
  noBiometricsDesc:
    '{{name}} debe registrar su biometría antes de marcar asistencia. Contacta a un administrador para registrarla.',
  welcomeClockIn:
    'Bienvenido, estás marcando tu hora de llegada. Si no es correcto puedes cambiarlo abajo.',
  welcomeClockOut: 'Estás marcando tu hora de salida. Si no es correcto puedes cambiarlo abajo.',
  greetingClockIn: '¡Hola {{name}}!',
  greetingClockOut: '¡Hasta pronto {{name}}!',
  lastMarkElapsed: 'Tiempo transcurrido desde tu última marca: {{time}}',
  attemptCount: 'Intento {{count}} de {{max}}.',
  credentialPin: 'PIN',
  credentialPassword: 'contraseña',
  useCredential: 'Usar {{credential}}',
  useFace: 'Usar reconocimiento facial',
  fallbackNoFace: 'No tienes un rostro registrado. Marca con tu {{credential}}.',
  fallbackNoCamera: 'Aquí no funciona ninguna cámara. Marca con tu {{credential}}.',
  fallbackFailedAttempts:
    'No pudimos reconocer tu rostro después de 3 intentos. Marca con tu {{credential}}.',
  fallbackServiceUnavailable:
    'El reconocimiento facial no está disponible en este momento. Marca con tu {{credential}}.',
  offline:
    'Sin conexión a internet. La asistencia no se puede registrar hasta que vuelva la conexión.',
  offlineShort: 'Sin conexión',
};
