import type { accountSwitcher as english } from '../en/account-switcher';

export const accountSwitcher: typeof english = {
  accounts: 'Cuentas',
  addAccount: 'Agregar cuenta',
  addAccountDescription: 'Inicia sesión con otra organización para agregarla a este dispositivo.',
  organizationSlug: 'Slug de la organización',
  switchTo: 'Cambiar cuenta',
  incorrectPassword: 'Contraseña incorrecta. Intenta de nuevo.',
  switchError: 'No se pudo cambiar de cuenta. Intenta de nuevo.',
  addAccountError: 'No se pudo agregar la cuenta. Intenta de nuevo.',
  enterPassword: 'Ingresar contraseña',
  removeAccount: 'Eliminar cuenta',
  removeConfirm:
    'Esta cuenta se eliminará de este dispositivo. Podrás volver a agregarla iniciando sesión otra vez.',
  continue: 'Continuar',
  remove: 'Eliminar',
};
