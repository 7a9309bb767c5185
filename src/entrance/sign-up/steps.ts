import { Building2, Database, type LucideIcon, UserRound } from 'lucide-react';
import { isEmail } from '../../platform/is-email';
import type { OrganizationSignupForm } from './sign-up-organization';

interface Step {
  Icon: LucideIcon;
  heading: string;
  description: string;
  label: string;
  /** What is wrong with the fields of this step. */
  findFault: (form: OrganizationSignupForm) => string | null;
}

// Organizations sign up in Costa Rica: the wizard speaks Spanish, whatever the language of the page.
export const STEPS: readonly Step[] = [
  {
    Icon: UserRound,
    heading: 'Información Personal',
    description: 'Crea tu cuenta de usuario',
    label: 'Usuario',
    findFault: ({ email, password, fullName, confirmPassword }) => {
      if (!email || !password || !fullName || !confirmPassword) {
        return 'Por favor completa todos los campos de información personal';
      }
      if (!isEmail(email)) return 'Email: escribe una dirección completa, como maria@example.com';
      if (password.length < 6) return 'La contraseña debe tener al menos 6 caracteres';
      return password === confirmPassword ? null : 'Las contraseñas no coinciden';
    },
  },
  {
    Icon: Building2,
    heading: 'Información de Organización',
    description: 'Configura tu organización',
    label: 'Organización',
    findFault: ({ organizationName, organizationSlug }) =>
      organizationName && organizationSlug
        ? null
        : 'Por favor completa todos los campos de la organización',
  },
  {
    Icon: Database,
    heading: 'Configuración de Base de Datos',
    description: 'Conecta tu base de datos de Supabase',
    label: 'Base de Datos',
    findFault: ({ supabaseUrl, supabaseAnonKey, supabaseServiceKey }) =>
      supabaseUrl && supabaseAnonKey && supabaseServiceKey
        ? null
        : 'Por favor completa todos los campos de la base de datos',
  },
];
