import { HandCoins } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { CreateWithdrawalDialog } from './create-withdrawal-dialog';

export function AddWithdrawalButton({ date }: { date: string }) {
  const translator = useTranslator();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button variant="outline" onClick={() => setIsOpen(true)}>
        <HandCoins />
        {translator('Cash.addWithdrawal')}
      </Button>
      {isOpen && <CreateWithdrawalDialog date={date} onClose={() => setIsOpen(false)} />}
    </>
  );
}
