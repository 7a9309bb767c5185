import { format } from 'date-fns';
import { useRef, useState } from 'react';
import { useTranslator } from '../i18n/language-context';
import { useOrganizationContext } from '../session/organization-context';
import { usePermissions } from '../session/use-permissions';
import { DatePicker } from '../ui/date-picker';
import { OfficePage } from '../ui/office-page';
import { PageLoading } from '../ui/page-loading';
import { ReadFailure } from '../ui/read-failure';
import { SegmentedControl } from '../ui/segmented-control';
import { StateMessage } from '../ui/state-message';
import { useIsPhoneWidth } from '../ui/use-device';
import { DayBalance } from './close-out/day-balance';
import { OpenRegisterButton } from './close-out/open-register-button';
import { OpenTabsAlert } from './close-out/open-tabs-alert';
import { toLocalDate } from './close-out-dates';
import { ShiftClosuresPanel } from './shifts/shift-closures-panel';
import { useCashDay } from './use-cash-day';
import { useOpenTabsOfDay } from './use-open-tabs-of-day';
import { useShownDate } from './use-shown-date';
import { AddWithdrawalButton } from './withdrawals/add-withdrawal-button';
import { WithdrawalsListDialog } from './withdrawals/withdrawals-list-dialog';

type View = 'balance' | 'shiftClosures';

/** Where the money of one business date is counted. */
export function CashBalancing() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const { can } = usePermissions();
  const isPhone = useIsPhoneWidth();
  const [date, setDate] = useShownDate();
  const [view, setView] = useState<View>('balance');
  const top = useRef<HTMLDivElement>(null);
  if (!currentOrganization) {
    return <StateMessage title={translator('Global.pleaseSelectAOrganization')} />;
  }

  const showBalance = (shownDate: string) => {
    setDate(shownDate);
    setView('balance');
    requestAnimationFrame(() => top.current?.scrollIntoView({ behavior: 'smooth' }));
  };

  const datePicker = (
    <DatePicker
      selectedDate={toLocalDate(date)}
      setSelectedDate={(chosen) => setDate(format(chosen, 'yyyy-MM-dd'))}
      formatString={isPhone ? 'PPP' : 'P'}
      className="max-md:w-full"
    />
  );

  return (
    <div ref={top} className="flex min-w-0 grow flex-col">
      <OfficePage
        title={translator('Cash.cashAndBalancing')}
        description={translator('Cash.cashAndBalancingDesc')}
        views={
          <SegmentedControl.Root
            value={view}
            onValueChange={(chosen) => chosen && setView(chosen as View)}
          >
            <SegmentedControl.Item value="balance">
              {translator('Cash.cashAndBalancing')}
            </SegmentedControl.Item>
            <SegmentedControl.Item value="shiftClosures">
              {translator('Cash.shiftClosure')}
            </SegmentedControl.Item>
          </SegmentedControl.Root>
        }
        actions={
          <>
            <OpenRegisterButton />
            {can('createWithdrawals') && <AddWithdrawalButton date={date} />}
            {!isPhone && datePicker}
          </>
        }
        // On phones the date is what stays in sight.
        filters={isPhone && datePicker}
      >
        <CashOfDay key={date} date={date} view={view} onView={setView} onDate={showBalance} />
      </OfficePage>
    </div>
  );
}

type CashOfDayProps = {
  date: string;
  view: View;
  onView: (view: View) => void;
  onDate: (date: string) => void;
};

function CashOfDay({ date, view, onView, onDate }: CashOfDayProps) {
  const { day, hasFailed, retry } = useCashDay(date);
  const openTabs = useOpenTabsOfDay(date);
  const [isListOpen, setIsListOpen] = useState(false);
  const [continuesWithToday, setContinuesWithToday] = useState(false);
  const openList = () => setIsListOpen(true);

  if (hasFailed) return <ReadFailure onRetry={retry} />;
  if (!day) return <PageLoading />;
  return (
    <>
      {view === 'balance' ? (
        <DayBalance
          day={day}
          continuesWithToday={continuesWithToday}
          onContinueWithToday={() => setContinuesWithToday(true)}
          onWithdrawalsClick={openList}
          onGoToShiftClosures={() => onView('shiftClosures')}
          onDate={onDate}
        />
      ) : (
        <ShiftClosuresPanel
          day={day}
          openTabsCount={openTabs.length}
          onWithdrawalsClick={openList}
        />
      )}
      <OpenTabsAlert day={day} openTabs={openTabs} />
      {isListOpen && <WithdrawalsListDialog day={day} onClose={() => setIsListOpen(false)} />}
    </>
  );
}
