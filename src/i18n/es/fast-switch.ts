import type { fastSwitch as english } from '../en/fast-switch';

export const fastSwitch: typeof english = {
  title: 'Cambiar usuario',
  subtitle: 'Cuentas guardadas en este dispositivo',
  description: 'Elige una cuenta e ingresa la contraseña o PIN para continuar.',
  noSessions: 'Aún no hay sesiones guardadas. Inicia sesión desde el login primero.',
  staffSectionTitle: 'Staff (guardado en este dispositivo)',
  staffSectionDescription:
    'Miembros que iniciaron sesión en este dispositivo. Agrega otro con “Agregar cuenta”. Ingresa la contraseña para continuar.',
  noStaffSessions:
    'Aún no hay cuentas de staff guardadas. Usa “Agregar cuenta” para iniciar sesión con otro miembro.',
  pinUsersSectionTitle: 'Usuarios simples (PIN)',
  pinUsersSectionDescription:
    'Todas las cuentas de usuarios simples con PIN del negocio. Ingresa el PIN de 4 dígitos para cambiar.',
  noPinUsers:
    'No hay usuarios simples activos. Los administradores pueden crearlos en Configuración → Miembros de la organización.',
  simpleUserBadge: 'Usuario simple',
  memberBadge: 'Miembro',
  enterPin: 'Ingresar PIN',
  enterPassword: 'Ingresar contraseña',
  pinLabel: 'PIN de 4 dígitos',
  passwordLabel: 'Contraseña',
  continue: 'Continuar',
  exitToLogin: 'Salir al inicio de sesión',
  exitConfirmTitle: 'Salir al inicio de sesión?',
  exitConfirmDescription:
    'Vas a salir del cambio rápido y regresar a la pantalla de inicio de sesión. ¿Deseas continuar?',
  exitConfirmAction: 'Salir al inicio de sesión',
  incorrectPin: 'PIN incorrecto. Intenta de nuevo.',
  pinPaused: 'Demasiados PIN incorrectos. Intenta de nuevo en {{minutes}} min.',
  incorrectPassword: 'Contraseña incorrecta. Intenta de nuevo.',
  authError: 'Error de autenticación. Intenta de nuevo.',
  memberFirst:
    'La sesión de este dispositivo terminó. Primero un miembro inicia sesión con su contraseña; después los PIN vuelven a funcionar.',
  trappedHelp: 'Usa Salir para ir al login o elige una cuenta.',
  pinUsersLoadError: 'Error al cargar usuarios simples',
  rlsPolicyHint:
    'Problema de permisos en la base de datos. Revisa las políticas de acceso de los usuarios con PIN o contacta soporte.',
  emptyAccountsGrid:
    'No hay cuentas de miembros ni de usuarios simples en esta pantalla. Agrega una cuenta de miembro o pide a un administrador que cree usuarios simples.',
  markAttendance: 'Marcar asistencia',
};
