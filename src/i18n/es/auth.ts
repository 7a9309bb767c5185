import type { auth as english } from '../en/auth';

export const auth: typeof english = {
  createYourAcount: 'Crea tu cuenta de Mokara',
  welcomeBack: 'Bienvenido de nuevo a Mokara',
  createAccount: 'Crear cuenta',
  alreadyHaveAccount: '¿Ya tienes una cuenta? Inicia sesión',
  dontHaveAccount: '¿No tienes una cuenta? Crea una',
  forgotPassword: 'Olvidó su Contraseña?',
  resetPasswordTitle: 'Restablecer su contraseña',
  sendResetLink: 'Enviar Enlace De Recuperacion',
  setNewPassword: 'Ingrese una contraseña nueva',
  newPassword: 'Nueva Contraseña',
  confirmPassword: 'Confirmar Contraseña',
  updatePassword: 'Actualizar Contraseña',
  resetPasswordSuccess: 'Link Enviando Exitosamente',
  resetPasswordError:
    'Error al enviar el enlace de recuperación. Comprueba tu correo electrónico e inténtalo de nuevo.',
  emailServiceNotConfigured:
    'El servicio de correo electrónico o credenciales no están configurados para esta organización. Por favor, contacta a un administrador.',
  passwordResetSuccess:
    '¡Contraseña actualizada correctamente! Redirigiendo al inicio de sesión...',
  userNotFoundInOrganization: 'Usuario no encontrado en la organización',
  userNotActiveInOrganization: 'Usuario no activo en la organización',
  loginAsMember: 'Staff (correo)',
  loginAsSimpleUser: 'Usuario simple (PIN)',
  simpleUsername: 'Usuario',
  simpleUsernamePlaceholder: 'tu nombre',
  simpleUsernameRequired: 'El usuario es obligatorio',
  simplePin: 'PIN',
  simplePinHint: '4 dígitos. Sin correo — lo asigna tu administrador.',
  simplePinInvalid: 'El PIN debe tener exactamente 4 dígitos',
  simpleLoginFailed:
    'No se pudo iniciar sesión. Verifica ID de organización, usuario y PIN. Debe estar habilitado el inicio anónimo en Supabase.',
};
