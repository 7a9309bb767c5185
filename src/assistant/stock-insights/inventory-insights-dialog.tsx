import { useMutation } from '@tanstack/react-query';
import { Sparkles } from 'lucide-react';
import { useState } from 'react';
import { providersQuery } from '../../catalog/catalog-queries';
import { useTranslator } from '../../i18n/language-context';
import { installationSettings } from '../../platform/settings';
import type { Organization } from '../../session/organization';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { Button } from '../../ui/button';
import { ChoiceField } from '../../ui/choice-field';
import { DatePicker } from '../../ui/date-picker';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { SegmentedControl } from '../../ui/segmented-control';
import { StateMessage } from '../../ui/state-message';
import { aiClient } from '../ai-client';
import {
  type InventoryInsight,
  last30Days,
  orderText,
  type PeriodMode,
  periodOf,
  shortagesIn,
} from './insights';
import { InventoryInsightCard } from './inventory-insight-card';

const MODES = {
  last30Days: ['AI.last30Days', 'AI.generateInsightsForLast30Days'],
  previousYear: ['AI.previousYearSameWeek', 'AI.generateInsightsForPreviousYear'],
  customRange: ['AI.customRange', 'AI.generateInsightsForCustomRange'],
} as const;

type DialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  currentOrganization: Organization;
};

/** What the stock needs, as the AI service sees it, and an order for what will run out. */
export function InventoryInsightsDialog({ open, onOpenChange, currentOrganization }: DialogProps) {
  const translator = useTranslator();
  const { data: providers } = useOrganizationQuery(providersQuery, { enabled: open });
  const [mode, setMode] = useState<PeriodMode>('last30Days');
  const [custom, setCustom] = useState(() => last30Days(new Date()));
  const [providerId, setProviderId] = useState('');
  const { id: organizationId, slug } = currentOrganization;
  const request = useMutation({
    mutationFn: () =>
      aiClient.post<{ insights?: InventoryInsight[] }>(slug, 'inventory-insights', {
        organizationId,
        ...periodOf(mode, custom, new Date()),
        providerId,
      }),
  });
  const insights = request.data?.insights;
  const shortages = shortagesIn(insights ?? []);
  const share = () => {
    const text = encodeURIComponent(orderText(shortages, translator, new Date()));
    window.open(
      `${installationSettings().whatsAppUrl}/?text=${text}`,
      '_blank',
      'noopener,noreferrer',
    );
  };

  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="flex max-h-dvh max-w-3xl flex-col gap-0 p-0 sm:max-h-[calc(100dvh-3rem)]">
        <DialogHeader className="shrink-0 border-b py-4 pr-16 pl-5">
          <DialogTitle className="flex items-center gap-2">
            <Sparkles className="size-5 text-primary" />
            {translator('AI.insights')}
          </DialogTitle>
          <DialogDescription>{translator(MODES[mode][1])}</DialogDescription>
        </DialogHeader>
        <div className="grid min-h-0 grow content-start gap-4 overflow-y-auto p-5">
          <SegmentedControl.Root
            aria-label={translator('AI.insights')}
            value={mode}
            onValueChange={(chosen) => {
              if (!chosen) return;
              setMode(chosen as PeriodMode);
              if (chosen === 'customRange') setCustom(last30Days(new Date()));
            }}
          >
            {Object.entries(MODES).map(([value, [label]]) => (
              <SegmentedControl.Item
                key={value}
                value={value}
                className="max-sm:px-1 max-sm:text-xs"
              >
                {translator(label)}
              </SegmentedControl.Item>
            ))}
          </SegmentedControl.Root>
          {mode === 'customRange' && (
            <div className="flex flex-wrap items-end gap-2">
              <DayField
                label={translator('AI.from')}
                day={custom.from}
                onChange={(from) => setCustom({ ...custom, from })}
              />
              <span className="flex h-control items-center text-muted-foreground max-sm:hidden">
                –
              </span>
              <DayField
                label={translator('AI.to')}
                day={custom.to}
                onChange={(to) => setCustom({ ...custom, to })}
              />
            </div>
          )}
          <div className="flex flex-wrap items-end gap-3">
            <ChoiceField
              id="insights-provider"
              className="min-w-56 grow"
              label={translator('AI.selectProvider')}
              placeholder={translator(
                providers?.length === 0
                  ? 'AI.noProvidersAvailable'
                  : 'AI.selectProviderPlaceholder',
              )}
              disabled={request.isPending || !providers?.length}
              value={providerId}
              onChange={setProviderId}
              options={providers?.map(({ id, name }) => ({ value: id, label: name })) ?? []}
            />
            <Button disabled={request.isPending} onClick={() => request.mutate()}>
              {translator('AI.getInsights')}
            </Button>
          </div>
          {request.isPending && <PageLoading text={translator('AI.generatingInsights')} />}
          {request.isError && <ReadFailure onRetry={request.mutate} />}
          {insights?.length === 0 && <StateMessage title={translator('AI.noInsightsAvailable')} />}
          {insights && insights.length > 0 && (
            <>
              <h3 className="font-semibold">
                {translator('AI.insightsResults')} ({insights.length})
              </h3>
              <ul className="grid gap-3">
                {insights.map((insight) => (
                  <InventoryInsightCard key={insight.product_id} insight={insight} />
                ))}
              </ul>
            </>
          )}
        </div>
        <footer className="flex shrink-0 flex-wrap justify-end gap-2 border-t p-4">
          {shortages.length > 0 && (
            // The app's green is too light for white letters.
            <Button className="bg-[#25D366] text-black hover:bg-[#25D366]/90" onClick={share}>
              {translator('AI.whatsappShare')}
            </Button>
          )}
          <Button variant="outline" onClick={() => onOpenChange(false)}>
            {translator('Global.close')}
          </Button>
        </footer>
      </DialogContent>
    </Dialog>
  );
}

type DayFieldProps = { label: string; day: Date; onChange: (day: Date) => void };

const DayField = ({ label, day, onChange }: DayFieldProps) => (
  <fieldset>
    <legend className="mb-2 font-medium text-sm leading-none">{label}</legend>
    <DatePicker label={label} selectedDate={day} setSelectedDate={onChange} formatString="PP" />
  </fieldset>
);
