/*
 * Tells the user that a page is not ready yet, in Spanish for "es" and in English for any other
 * language.
 */
import { useLanguage } from '../i18n/language-context';

export function ComingSoon() {
  const { userLanguage } = useLanguage();
  return (
    <div className="flex grow items-center justify-center p-6 text-center">
      <p className="text-muted-foreground">
        {userLanguage === 'es'
          ? 'Esta página llega pronto. ¡Gracias por la paciencia!'
          : 'This page is coming soon. Thank you for your patience!'}
      </p>
    </div>
  );
}
