import { subMonths } from 'date-fns';
import { ChartNoAxesColumn, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { usePermissions } from '../../session/use-permissions';
import { Button } from '../../ui/button';
import { OfficePage } from '../../ui/office-page';
import { type Client, EMPTY_CLIENT, toFormValues } from './client';
import { ClientInfoDialog } from './client-info-dialog';
import { ClientList } from './client-list';
import { ClientSearchBar } from './client-search-bar';
import { ClientFormDialog } from './form/client-form-dialog';
import { ClientSalesReportDialog, type Period } from './report/client-sales-report-dialog';
import { useSaveClient } from './use-save-client';

export function ClientsPage() {
  const translator = useTranslator();
  const { isAdminOrManager } = usePermissions();
  const { saveClient, isSaving } = useSaveClient();
  const [search, setSearch] = useState('');
  const [form, setForm] = useState<{ id: string; edited?: Client }>();
  const [shown, setShown] = useState<Client>();
  const [isReportOpen, setIsReportOpen] = useState(false);
  const [period, setPeriod] = useState<Period>(() => ({
    from: subMonths(new Date(), 1),
    to: new Date(),
  }));

  const addClient = () => setForm({ id: generateUuid() });
  return (
    <OfficePage
      title={translator('Clients.clients')}
      description={translator('Clients.clientsDesc')}
      filters={<ClientSearchBar onSearch={setSearch} />}
      actions={
        <>
          {isAdminOrManager() && (
            <Button variant="outline" onClick={() => setIsReportOpen(true)}>
              <ChartNoAxesColumn />
              {translator('Clients.salesReport')}
            </Button>
          )}
          <Button onClick={addClient}>
            <Plus />
            {translator('Clients.addClient')}
          </Button>
        </>
      }
    >
      <ClientList
        search={search}
        onAdd={addClient}
        onEdit={(client) => setForm({ id: client.id, edited: client })}
        onShowInfo={setShown}
      />
      {form && (
        <ClientFormDialog
          purpose="client"
          defaultValues={form.edited ? toFormValues(form.edited) : EMPTY_CLIENT}
          canSetDiscount={isAdminOrManager()}
          isSubmitting={isSaving}
          onClose={() => setForm(undefined)}
          onSubmit={async (values) => {
            if (await saveClient(form.id, values, form.edited)) setForm(undefined);
          }}
        />
      )}
      {shown && <ClientInfoDialog client={shown} onClose={() => setShown(undefined)} />}
      {isReportOpen && (
        <ClientSalesReportDialog
          period={period}
          onPeriodChange={setPeriod}
          onClose={() => setIsReportOpen(false)}
        />
      )}
    </OfficePage>
  );
}
