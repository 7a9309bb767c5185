import { Info } from 'lucide-react';
import { installationSettings } from '../../platform/settings';
import { Alert, AlertDescription } from '../../ui/alert';
import { PasswordField, TextField } from '../sign-in/text-field';
import type { OrganizationSignupForm } from './sign-up-organization';

type StepFieldsProps = {
  stepIndex: number;
  form: OrganizationSignupForm;
  setValue: (field: keyof OrganizationSignupForm, value: string) => void;
};

export function StepFields({ stepIndex, form, setValue }: StepFieldsProps) {
  const bind = (field: keyof OrganizationSignupForm) => ({
    value: form[field],
    onChange: (text: string) => setValue(field, text),
  });

  if (stepIndex === 0) {
    return (
      <>
        <TextField
          label="Nombre Completo"
          placeholder="María Rodríguez Solano"
          autoComplete="name"
          autoFocus
          {...bind('fullName')}
        />
        <TextField
          label="Email"
          type="email"
          placeholder="maria@example.com"
          autoComplete="email"
          {...bind('email')}
        />
        <PasswordField
          label="Contraseña"
          placeholder="••••••••"
          hint="Mínimo 6 caracteres"
          autoComplete="new-password"
          {...bind('password')}
        />
        <TextField
          label="Confirmar contraseña"
          type="password"
          placeholder="••••••••"
          autoComplete="new-password"
          {...bind('confirmPassword')}
        />
      </>
    );
  }

  if (stepIndex === 1) {
    return (
      <>
        <TextField
          label="Nombre de Organización"
          placeholder="Mi Restaurante"
          autoComplete="organization"
          autoFocus
          {...bind('organizationName')}
        />
        <TextField
          label="Identificador único (automático)"
          placeholder="mi-restaurante"
          hint="Se genera automáticamente, pero puedes editarlo"
          autoComplete="off"
          {...bind('organizationSlug')}
        />
      </>
    );
  }

  return (
    <>
      <Alert>
        <Info />
        <AlertDescription>
          Necesitas un proyecto de Supabase separado para tu organización. <ProjectsLink /> y obtén
          las credenciales.
        </AlertDescription>
      </Alert>
      <TextField
        label="URL de Supabase"
        type="url"
        placeholder="https://tu-proyecto.supabase.co"
        autoFocus
        autoComplete="off"
        {...bind('supabaseUrl')}
      />
      <TextField
        label="Anon Key (Clave Pública)"
        placeholder="eyJhbGciOiJIUzI1NiIs..."
        autoComplete="off"
        {...bind('supabaseAnonKey')}
      />
      <PasswordField
        label="Service Role Key (Clave Privada)"
        placeholder="eyJhbGciOiJIUzI1NiIs..."
        hint="⚠️ Necesaria para crear usuarios. Mantén esta clave segura."
        autoComplete="off"
        {...bind('supabaseServiceKey')}
      />
    </>
  );
}

function ProjectsLink() {
  const address = installationSettings().projectsUrl;
  return (
    <a
      href={address}
      target="_blank"
      rel="noreferrer"
      className="text-primary underline underline-offset-2"
    >
      Crea uno en {address}
    </a>
  );
}
