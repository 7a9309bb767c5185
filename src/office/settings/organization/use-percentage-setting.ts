import { useState } from 'react';
import { useOrganization } from '../../../session/use-organization';
import { useSaveSetting } from '../use-save-setting';

export interface PercentageOptions {
  settingKey: 'serviceCharge' | 'iva';
  rateKey: 'serviceChargeRate' | 'ivaRate';
  /** Proposed when it is switched on for the first time. */
  defaultRate: number;
  maxRate: number;
}

/** A charge that is on or off, and its rate in percent. */
export function usePercentageSetting({
  settingKey,
  rateKey,
  defaultRate,
  maxRate,
}: PercentageOptions) {
  const { currentOrganization } = useOrganization();
  const { mutate, isPending: isUpdating } = useSaveSetting(`${settingKey} setting`);
  const storedRate = currentOrganization?.[rateKey];
  // Switched on without a rate, nothing is charged.
  const enabled = currentOrganization?.settings[settingKey]?.enabled === true && !!storedRate;
  const rate = storedRate ?? defaultRate;

  const [isEditing, setIsEditing] = useState(false);
  const [tempEnabled, setTempEnabled] = useState(enabled);
  const [tempRate, setTempRate] = useState(defaultRate);

  /** What saving would store. */
  const newRate = tempEnabled ? Math.min(Math.max(tempRate, 0), maxRate) : 0;

  const save = (wantedRate: number) =>
    mutate(
      { settings: { [settingKey]: { enabled: wantedRate > 0 } }, [rateKey]: wantedRate || null },
      { onSuccess: () => setIsEditing(false) },
    );

  return {
    enabled,
    rate,
    isUpdating,
    isEditing,
    tempEnabled,
    tempRate,
    newRate,
    setTempEnabled,
    setTempRate,
    handleToggleClick(isOn: boolean) {
      if (!isOn) return save(0);
      setTempEnabled(true);
      setTempRate(rate);
      setIsEditing(true);
    },
    handleConfirm: () => save(newRate),
    handleCancel: () => setIsEditing(false),
  };
}
