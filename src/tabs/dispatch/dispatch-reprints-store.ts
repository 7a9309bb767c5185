import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { deviceStorage } from '../../platform/storage';
import { generateUuid } from '../../platform/uuid';
import type { DispatchPrintTab, DispatchReprintRecord } from './dispatch-print';
import { readPrintData, readReprintRecord } from './dispatch-reprints';

type DispatchReprints = {
  /** Of each tab, in the order they were committed. */
  byTabId: Record<string, DispatchReprintRecord[]>;
  addRecord: (organizationId: string, tabId: string, printData: DispatchPrintTab) => void;
  getForTab: (tabId: string) => DispatchReprintRecord[];
  replaceForTab: (tabId: string, records: DispatchReprintRecord[]) => void;
  clearForTab: (tabId: string) => void;
  /** The orders of a tab that joins another one go along. */
  moveToTab: (tabId: string, targetTabId: string) => void;
  /** Forgets the tabs of an organization that other registers have closed. */
  keepOnlyTabs: (organizationId: string, openTabIds: string[]) => void;
};

/** The orders of the open tabs, kept on the device so that they can be printed again offline. */
export const useDispatchReprintsStore = create<DispatchReprints>()(
  persist(
    (set, get) => ({
      byTabId: {},

      addRecord: (organizationId, tabId, data) => {
        const printData = readPrintData(data);
        const record = {
          id: generateUuid(),
          organizationId,
          tabId,
          printData,
          createdAt: printData.createdAt,
        };
        get().replaceForTab(tabId, [...(get().byTabId[tabId] ?? []), record]);
      },

      getForTab: (tabId) => (get().byTabId[tabId] ?? []).map(readReprintRecord),

      replaceForTab: (tabId, records) =>
        set(({ byTabId: { [tabId]: _, ...others } }) => ({
          byTabId: records.length ? { ...others, [tabId]: records.map(readReprintRecord) } : others,
        })),

      clearForTab: (tabId) => get().replaceForTab(tabId, []),

      moveToTab: (tabId, targetTabId) => {
        const { getForTab, replaceForTab, clearForTab } = get();
        const moved = getForTab(tabId).map((record) => ({ ...record, tabId: targetTabId }));
        replaceForTab(targetTabId, [...getForTab(targetTabId), ...moved]);
        clearForTab(tabId);
      },

      keepOnlyTabs: (organizationId, openTabIds) => {
        const isGone = ([tabId, [record]]: [string, DispatchReprintRecord[]]) =>
          record?.organizationId === organizationId && !openTabIds.includes(tabId);
        const all = Object.entries(get().byTabId);
        if (!all.some(isGone)) return;
        set({ byTabId: Object.fromEntries(all.filter((entry) => !isGone(entry))) });
      },
    }),
    {
      name: 'dispatch-reprints',
      storage: createJSONStorage(() => deviceStorage),
      partialize: ({ byTabId }) => ({ byTabId }),
    },
  ),
);
