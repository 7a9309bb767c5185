/*
 * Shows a button that opens the inventory insights dialog and keeps whether it is open; without a
 * current organization it shows nothing.
 */
import { Sparkles } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { Button } from '../../ui/button';
import { InventoryInsightsDialog } from './inventory-insights-dialog';

export function InsightsButton() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const [isOpen, setIsOpen] = useState(false);
  // Placed after the hooks, which React needs in the same order at each render. Below it the
  // dialog can count on an organization.
  if (!currentOrganization) return null;
  return (
    <>
      <Button variant="outline" onClick={() => setIsOpen(true)}>
        <Sparkles />
        {translator('AI.insights')}
      </Button>
      <InventoryInsightsDialog
        open={isOpen}
        onOpenChange={setIsOpen}
        currentOrganization={currentOrganization}
      />
    </>
  );
}
