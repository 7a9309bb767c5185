import { useTranslator } from '../i18n/language-context';

/** In place of a page that the operator's role does not open. */
export function RestrictedAccess() {
  const translator = useTranslator();
  return (
    <div className="flex h-64 flex-col items-center justify-center gap-2 text-center">
      <h2 className="font-semibold text-xl">{translator('Home.restrictedAccess')}</h2>
      <p className="text-muted-foreground">{translator('Home.noPermissionsToAccess')}</p>
    </div>
  );
}
