import type { user as english } from '../en/user';

export const user: typeof english = {
  createUser: 'Crear Usuario',
  createNewUser: 'Crear nuevo usuario',
  createUserDesc:
    'Crear una nueva cuenta de usuario para tu organización. El usuario podrá acceder a la aplicación y realizar acciones según su rol asignado.',
  CreateFirstUser: 'Crear el Primer Usuario',
  memberReactivated: 'Miembro reactivado',
  memberReactivatedDesc: 'El miembro ha sido reactivado correctamente.',
  userCreatedSuccessfully: 'Usuario creado con éxito.',
  userCreatedSuccessfullyDesc: 'ha sido creado y agregado a la organización.',
  alreadyMember: 'Esta persona ya es miembro activo de la organización',
  existingAccountFound:
    'Ya existe una cuenta con este correo. Se agregará a tu organización con su acceso actual.',
  checkingEmail: 'Verificando correo…',
};
