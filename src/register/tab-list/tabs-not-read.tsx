import { BoltLoader } from '../../ui/bolt-loader';
import { ReadFailure } from '../../ui/read-failure';

type TabsNotReadProps = { isError: boolean; onRetry: () => void };

/** In place of the list: nobody should take it for an empty house. */
export const TabsNotRead = ({ isError, onRetry }: TabsNotReadProps) => (
  <div className="grid justify-items-center px-6 py-16">
    {isError ? <ReadFailure onRetry={onRetry} /> : <BoltLoader />}
  </div>
);
