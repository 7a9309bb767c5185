import { useTranslator } from '../i18n/language-context';
import { BoltLoader } from './bolt-loader';

type PageLoadingProps = { text?: string };

/** In place of a page, or of a panel's content, that is being fetched. */
export function PageLoading({ text }: PageLoadingProps) {
  const translator = useTranslator();
  return (
    <div className="flex grow flex-col items-center justify-center gap-4 p-6">
      <BoltLoader size="lg" />
      <p className="text-muted-foreground">{text ?? translator('Global.loading')}</p>
    </div>
  );
}
