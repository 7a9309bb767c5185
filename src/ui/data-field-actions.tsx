/*
 * Shows a row of small icon buttons that fit the kind of a value: mail for an email, call and chat
 * for a phone number, and copy for every kind. Each button hands the value as text to a link or to
 * the clipboard.
 */
import { Check, Copy, Mail, MessageCircle, Phone } from 'lucide-react';
import type { ReactNode } from 'react';
import type { Translator } from '../i18n/translate';
import { Button } from './button';
import { useCopy } from './use-copy';

export type DataFieldType = 'email' | 'phone' | 'bankAccount';

/**
 * Keeps digits and plus signs, then encodes the plus, which a query would read as a space: "+1
 * (555) 010" becomes %2B1555010.
 */
const chatLink = (phone: string) =>
  `https://api.whatsapp.com/send?phone=${encodeURIComponent(phone.replace(/[^\d+]/g, ''))}`;

/**
 * The button holds nothing but an icon, so the title is also its accessible name.
 */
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
  const { isCopied, copy } = useCopy();
  // Null would become the text "null". DataModal avoids this by drawing the actions only for a
  // truthy value.
  const text = String(value);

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
      <FieldAction
        title={translator('Providers.copy')}
        onClick={() => copy(text).catch((error) => console.error('Failed to copy text: ', error))}
      >
        {isCopied ? <Check className="text-success" /> : <Copy />}
      </FieldAction>
    </div>
  );
}
