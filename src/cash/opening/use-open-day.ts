import { useState } from 'react';
import { roundMoney } from '../../catalog/amounts/prices';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { DayAlreadyOpenedError } from '../cash-day-service';
import { sendOpeningDiscrepancyEmail } from '../cash-mails';
import { useOperatorName } from '../use-operator-name';
import type { DayOpeningStatus } from './use-day-opening-status';

/** Opens the day with the cash that was counted. Whether it is open afterwards. */
export function useOpenDay(status: DayOpeningStatus) {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const openedByName = useOperatorName();
  const { isFirstOpening, latestCashBalance, expectedCash, createOpeningAsync } = status;
  // Pressed again after a lost answer, it is still the same opening.
  const [id] = useState(generateUuid);

  return async (countedCash: number, notes: string) => {
    if (!currentOrganization) return false;
    try {
      const opening = await createOpeningAsync({
        id,
        previousCashBalanceId: latestCashBalance?.id ?? null,
        expectedCash: isFirstOpening ? countedCash : expectedCash,
        countedCash,
        notes,
        openedByName,
      });
      notify.success(translator('Cash.openDaySuccess'));
      if (roundMoney(opening.cashDifference) !== 0) {
        // The day is open; nobody waits at the till for a mail.
        sendOpeningDiscrepancyEmail(opening, currentOrganization, latestCashBalance).catch(
          (error) => {
            console.error('Error sending opening float discrepancy email:', error);
            notify.warning(translator('Cash.openDayEmailError'), {
              description: translator('Offline.notRecordedHint'),
            });
          },
        );
      }
      return true;
    } catch (error) {
      if (error instanceof DayAlreadyOpenedError) {
        notify.info(translator('Cash.openDayAlreadyOpened'));
        return true;
      }
      console.error('Error opening the day:', error);
      notify.error(translator('Cash.openDayError'), {
        description: describeFailure(error, translator),
      });
      return false;
    }
  };
}
