import { ArrowLeft, ArrowRight } from 'lucide-react';
import { Link } from 'react-router';
import { Button } from '../../ui/button';
import { Logo } from '../../ui/logo';
import { FormError } from '../sign-in/form-error';
import { Progress } from './progress';
import { RegisteredDialog } from './registered-dialog';
import { StepFields } from './step-fields';
import { STEPS } from './steps';
import { useSignupWizard } from './use-signup-wizard';

/** Turns an empty project into an organization, in three steps. */
export function Signup() {
  const wizard = useSignupWizard();
  const { step, stepIndex, isLoading } = wizard;
  const isLastStep = stepIndex === STEPS.length - 1;
  const createLabel = isLoading ? 'Creando cuenta...' : 'Crear Cuenta';

  return (
    <main className="flex grow items-center justify-center p-4 sm:p-6">
      <form
        noValidate
        onSubmit={wizard.submit}
        className="grid w-full max-w-2xl gap-6 rounded-2xl border bg-card p-5 shadow-sm sm:p-8"
      >
        <Logo className="h-8" />
        <div className="grid gap-1">
          <h1 className="font-semibold text-2xl tracking-tight">Crear Cuenta con Organización</h1>
          <p className="text-muted-foreground text-sm">{step.description}</p>
        </div>
        <Progress stepIndex={stepIndex} />
        <h2 className="flex items-center gap-2 font-semibold text-lg">
          <step.Icon aria-hidden className="size-5 text-primary" />
          {step.heading}
        </h2>
        <StepFields
          key={stepIndex}
          stepIndex={stepIndex}
          form={wizard.form}
          setValue={wizard.setValue}
        />
        <FormError>{wizard.error}</FormError>
        <div className="flex flex-wrap justify-between gap-2">
          <Button
            type="button"
            variant="outline"
            size="lg"
            className="max-sm:px-4"
            disabled={stepIndex === 0}
            onClick={wizard.goBack}
          >
            <ArrowLeft />
            Anterior
          </Button>
          <Button
            type="submit"
            size="lg"
            className="max-sm:px-4"
            disabled={isLoading}
            // The second half of a double click was not meant for the next step.
            onClick={(event) => event.detail > 1 && event.preventDefault()}
          >
            {isLastStep ? (
              createLabel
            ) : (
              <>
                Siguiente
                <ArrowRight />
              </>
            )}
          </Button>
        </div>
        <p className="text-center text-muted-foreground text-sm">
          ¿Ya tienes cuenta?{' '}
          <Link to="/auth" className="text-primary underline underline-offset-4">
            Iniciar sesión
          </Link>
        </p>
      </form>
      {wizard.registration && (
        <RegisteredDialog registration={wizard.registration} onClose={wizard.closeRegistration} />
      )}
    </main>
  );
}
