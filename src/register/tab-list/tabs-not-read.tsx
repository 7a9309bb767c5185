import { useTranslator } from '../../i18n/language-context';
import { BoltLoader } from '../../ui/bolt-loader';
import { Button } from '../../ui/button';

type TabsNotReadProps = { isError: boolean; onRetry: () => void };

/** In place of the list: nobody should take it for an empty house. */
export function TabsNotRead({ isError, onRetry }: TabsNotReadProps) {
  const translator = useTranslator();
  return (
    <div className="grid justify-items-center gap-4 px-6 py-16 text-center">
      {isError ? (
        <>
          <p>{translator('Errors.unexpectedError')}</p>
          <Button variant="outline" onClick={onRetry}>
            {translator('Global.retry')}
          </Button>
        </>
      ) : (
        <BoltLoader />
      )}
    </div>
  );
}
