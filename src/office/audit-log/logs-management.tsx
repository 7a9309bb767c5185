/*
 * Lets an admin choose a period and a log, and shows that log once it is asked for. The choices
 * and the question asked are kept apart: the fields change the period and the type, and the button
 * copies both into the query. The view and the export button work from the query alone, and any
 * new choice clears it. So nothing is read while somebody is still choosing, and a log doesn't
 * stand under fields that say something else.
 */
import { ScrollText } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { usePermissions } from '../../session/use-permissions';
import { Button } from '../../ui/button';
import { Label } from '../../ui/label';
import { OfficePage } from '../../ui/office-page';
import { Panel } from '../../ui/panel';
import { RestrictedAccess } from '../../ui/restricted-access';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../ui/select';
import { StateMessage } from '../../ui/state-message';
import type { LogPeriod } from './log-period';
import { LOG_TYPES } from './log-types';
import { PeriodField, wholeDay } from './period-field';

/** What the page shows is what was asked for, until something else is chosen. */
interface LogQuery extends LogPeriod {
  id: string;
}

/** Who did what, for the owner's eyes. */
export function LogsManagement() {
  const translator = useTranslator();
  const { isAdmin } = usePermissions();
  // Starts as today from beginning to end, which suits the single day that PeriodField starts
  // with.
  const [period, setPeriod] = useState(() => wholeDay(new Date()));
  // Empty until a log is chosen, which keeps the run button disabled.
  const [typeId, setTypeId] = useState('');
  const [query, setQuery] = useState<LogQuery | null>(null);
  // Undefined while there is no query, because no log has an undefined id. The prompt is shown
  // then.
  const shown = LOG_TYPES.find(({ id }) => id === query?.id);

  // Comes after the hooks, which React needs in the same order on every render. Without admin
  // rights no view is rendered, so no log is read.
  if (!isAdmin()) return <RestrictedAccess />;
  return (
    <OfficePage
      title={translator('Home.logs')}
      description={translator('Logs.description')}
      filters={
        <>
          <PeriodField
            period={period}
            onChange={(chosen) => {
              setPeriod(chosen);
              // Clearing the query takes the old result away at once; otherwise it would stay
              // under the newly chosen period until the button is pressed.
              setQuery(null);
            }}
          />
          <Label htmlFor="log-type" className="sr-only">
            {translator('Logs.logType')}
          </Label>
          <div className="flex flex-1 basis-72 gap-2 md:max-w-96">
            <LogTypeSelect
              value={typeId}
              onChange={(id) => {
                setTypeId(id);
                setQuery(null);
              }}
            />
            <Button
              className="max-md:px-3"
              disabled={!typeId}
              onClick={() => setQuery({ id: typeId, ...period })}
            >
              {translator('Logs.run')}
            </Button>
          </div>
          {query && shown?.ExportButton && <shown.ExportButton from={query.from} to={query.to} />}
        </>
      }
    >
      {query && shown ? (
        <shown.View
          key={`${query.from.getTime()} ${query.to.getTime()}`}
          from={query.from}
          to={query.to}
        />
      ) : (
        <Panel>
          <StateMessage icon={<ScrollText />} title={translator('Logs.selectAndRunPrompt')} />
        </Panel>
      )}
    </OfficePage>
  );
}

type LogTypeSelectProps = { value: string; onChange: (id: string) => void };

/**
 * Controlled by the page. The trigger carries the id that the hidden label points to, so the two
 * have to change together.
 */
function LogTypeSelect({ value, onChange }: LogTypeSelectProps) {
  const translator = useTranslator();
  return (
    <Select value={value} onValueChange={onChange}>
      <SelectTrigger id="log-type" className="min-w-0 flex-1">
        <SelectValue placeholder={translator('Logs.selectLogType')} />
      </SelectTrigger>
      <SelectContent>
        {LOG_TYPES.map(({ id, labelKey }) => (
          <SelectItem key={id} value={id}>
            {translator(labelKey)}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  );
}
