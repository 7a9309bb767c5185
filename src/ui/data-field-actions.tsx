import { Check, Copy, Mail, MessageCircle, Phone } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import type { Translator } from '../i18n/translate';
import { Button } from './button';

const COPIED_SHOWN_MS = 2_000;

export type DataFieldType = 'email' | 'phone' | 'bankAccount';

const chatLink = (phone: string) =>
  `https://api.whatsapp.com/send?phone=${encodeURIComponent(phone.replace(/[^\d+]/g, ''))}`;

function FieldAction({
  title,
  onClick,
  children,
}: {
  title: string;
  onClick: () => void;
  children: ReactNode;
}) {
  return (
    <Button
      type="button"
      variant="ghost"
      size="icon"
      title={title}
      aria-label={title}
      className="size-8 border border-primary/40 [&_svg]:size-3"
      onClick={onClick}
    >
      {children}
    </Button>
  );
}

type DataFieldActionsProps = { value: unknown; type: DataFieldType; translator: Translator };

/** Starts a mail, a call or a chat, or copies the value. */
export function DataFieldActions({ value, type, translator }: DataFieldActionsProps) {
  const [isCopied, setIsCopied] = useState(false);
  const text = String(value);

  const copy = async () => {
    try {
      await navigator.clipboard.writeText(text);
      setIsCopied(true);
      setTimeout(() => setIsCopied(false), COPIED_SHOWN_MS);
    } catch (error) {
      console.error('Failed to copy text: ', error);
    }
  };

  return (
    <div className="flex gap-1">
      {type === 'email' && (
        <FieldAction
          title={translator('Providers.sendEmail')}
          onClick={() => window.open(`mailto:${text}`, '_self')}
        >
          <Mail />
        </FieldAction>
      )}
      {type === 'phone' && (
        <>
          <FieldAction
            title={translator('Providers.call')}
            onClick={() => window.open(`tel:${text}`, '_self')}
          >
            <Phone />
          </FieldAction>
          <FieldAction
            title="WhatsApp"
            onClick={() => window.open(chatLink(text), '_blank', 'noopener')}
          >
            <MessageCircle />
          </FieldAction>
        </>
      )}
      <FieldAction title={translator('Providers.copy')} onClick={copy}>
        {isCopied ? <Check className="text-success" /> : <Copy />}
      </FieldAction>
    </div>
  );
}
