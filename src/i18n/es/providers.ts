import type { providers as english } from '../en/providers';

export const providers: typeof english = {
  addProvider: 'Agregar proveedor',
  providerManagement: 'Gestión de proveedores',
  manageProvidersDesc: 'Gestiona tus proveedores y vendedores',
  editProvider: 'Editar proveedor',
  addNewProvider: 'Agregar nuevo proveedor',
  updateProviderDetails: 'Actualizar detalles del proveedor',
  enterProviderDetails: 'Ingrese los detalles del proveedor para agregar a tus proveedores',
  providerNamePlaceholder: 'p.ej., ABC Distribuidores',
  providerName: 'Nombre del proveedor',
  phoneNumber: 'Número de teléfono',
  updateProvider: 'Actualizar proveedor',
  noProvidersFound: 'No se encontraron proveedores',
  noProvidersMatch:
    'Ningún proveedor coincide con tus criterios de búsqueda. Intenta ajustar tus términos de búsqueda.',
  noProvidersYet: 'Aún no hay proveedores',
  startBuildingYourNetwork:
    'Comienza agregando tu primer proveedor para gestionar a tus proveedores.',
  addyourFirstProvider: 'Agrega tu primer proveedor',
  phoneNumberPlaceholder: 'p.ej., +1 (555) 123-4567',
  bankPlaceholder: 'p.ej., Banco Nacional',
  bankAccountPlaceholder: 'p.ej., 1234567890',
  searchProviderPlaceholder: 'Buscar proveedores por nombre, correo o banco...',
  notesPlaceholder: 'Notas adicionales sobre este proveedor',
  confirmDeleteProviderTitle: '¿Eliminar proveedor?',
  notSet: 'No definido',
  call: 'Llamar',
  copy: 'Copiar',
  noNotes: 'Sin notas adicionales',
  sendEmail: 'Enviar correo',
  emailPlaceholder: 'p.ej., pedidos@example.com',
};
