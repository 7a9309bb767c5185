import type { offline as english } from '../en/offline';

export const offline: typeof english = {
  sessionKept:
    'Tu sesión expiró. Esta cuenta sigue en este dispositivo y se sincroniza cuando vuelvas a iniciar sesión.',
  bannerMessage:
    'Estás sin conexión. Puedes seguir trabajando: los cambios se sincronizarán cuando vuelva la conexión.',
  deviceFull:
    'Este dispositivo ya no puede guardar nada. No cierres esta ventana hasta que se envíe: {{count}}. Después libera espacio.',
  copyOutdated:
    'Este dispositivo ya no puede guardar nada. Si se abre de nuevo sin conexión, mostraría cuentas viejas. Libera espacio.',
  unsentTitle: '¿Cerrar sesión y perder lo que falta enviar?',
  unsentDescription:
    'Órdenes y pagos sin enviar: {{count}}. Al cerrar sesión se eliminan. Se envían en cuanto vuelva la conexión.',
  leaveUnsentTitle: '¿Cambiar antes de que todo se envíe?',
  leaveUnsentDescription:
    'Órdenes y pagos sin enviar: {{count}}. Quedan en este dispositivo y no se envían hasta que alguien vuelva a iniciar sesión aquí en {{organization}}.',
  leaveUnsent: 'Cambiar de todos modos',
  notChecked:
    'No hay conexión, así que no se pudo comprobar. Puede que esté bien: inténtalo cuando vuelva la conexión.',
  needsConnection: 'Esto necesita conexión. Inténtalo de nuevo cuando vuelva.',
  lockedOut: 'No hay conexión. Nadie podrá iniciar sesión en este dispositivo hasta que vuelva.',
  signOutTitle: '¿Cerrar sesión?',
  signOutAnyway: 'Eliminar y cerrar sesión',
  failedButton: 'Sin registrar: {{count}}',
  failedTitle: 'Sin registrar',
  failedDescription:
    'El sistema no pudo registrar esto tal como está. Nada se pierde: queda en este dispositivo hasta que lo reintentes o lo descartes.',
  documentsDescription: 'Estas ventas están guardadas. Solo les falta el documento electrónico.',
  failedOpening: 'Cuenta nueva: {{name}}',
  failedOrder: 'Orden: {{name}}',
  failedPayment: 'Pago: {{name}}',
  failedTicket: 'Tiquete electrónico',
  failedMail: 'Correo a los administradores',
  reasonTabGone: 'Esta cuenta se cerró o se eliminó en otro dispositivo.',
  notOrdered: 'Sin pedir: {{products}}',
  reasonAlreadyPaid: 'Esta cuenta ya se pagó en otro dispositivo.',
  reasonTicketUnsure:
    'Es posible que este tiquete ya se haya emitido. Revisa la venta antes de emitirlo de nuevo.',
  reasonRefused: 'El sistema lo rechazó: {{message}}',
  reasonProductGone:
    'Un producto de esta orden se eliminó del catálogo. Pide otra cosa en su lugar y luego descártala.',
  reasonChoicesChanged: 'Lo que lleva cambió en el catálogo desde que se eligió.',
  notRecordedHint: 'Nada se pierde: está en "Sin registrar".',
  paymentWaits: 'El pago de esta cuenta espera por esto.',
  tryingAgain: 'Reintentando…',
  orderOnNewTab: 'Pasar a una cuenta nueva',
  onNewTab: 'Ahora en una cuenta nueva: {{name}}',
  unnamedTab: 'Cuenta nueva',
  discard: 'Descartar',
  discardTitle: '¿Descartarlo para siempre?',
  discardDescription: '"{{name}}" se eliminará de este dispositivo. No se puede deshacer.',
  pageNotHere: 'Esta página necesita conexión',
  pageNotHereDescription: 'Se abre cuando vuelva la conexión. Mientras tanto, la caja funciona.',
};
