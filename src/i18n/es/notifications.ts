import type { notifications as english } from '../en/notifications';

export const notifications: typeof english = {
  accountCreated: '¡Cuenta creada con éxito! Por favor, revisa tu correo para verificar tu cuenta.',
};
