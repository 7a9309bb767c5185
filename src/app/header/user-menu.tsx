/*
 * The menu behind the operator's button, with what its entries open: the invoicing question, the
 * help chat and the sign-out question. These dialogs are rendered beside the menu and not within
 * it, because its content goes away when it closes. The hooks for signing out and for the portal
 * hold their own state; the menu only starts them and renders their questions. Much of the care
 * here is for the focus, which a closing menu would otherwise pull back to its button.
 */
import { ChefHat, Compass, FileText, LogOut, MessageCircleQuestion } from 'lucide-react';
import { type ComponentType, useRef, useState } from 'react';
import type { HelpChatProps } from '../../assistant/help-chat/help-chat';
import { useTranslator } from '../../i18n/language-context';
import { navigateTo } from '../../platform/navigation';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { notify } from '../../ui/notify';
import { Spinner } from '../../ui/spinner';
import { replayTour } from '../tour/tour-state';
import { SignOutQuestion } from './sign-out-question';
import { ThemeToggle } from './theme-toggle';
import { useInvoicingPortal } from './use-invoicing-portal';
import { useSignOut } from './use-sign-out';
import { UserMenuButton } from './user-menu-button';

export function UserMenu() {
  const translator = useTranslator();
  const signingOut = useSignOut();
  const portal = useInvoicingPortal();
  const trigger = useRef<HTMLButtonElement>(null);
  const [HelpChat, setHelpChat] = useState<ComponentType<HelpChatProps>>();
  const [isChatOpen, setIsChatOpen] = useState(false);
  // Set when the chat is chosen and read when the menu closes. A ref is enough, since nothing
  // drawn depends on it.
  const chatTakesFocus = useRef(false);

  /** Fetched by whoever asks for it: without a connection it has nobody to talk to. */
  const openChat = async () => {
    // Must come before the await: the menu closes while the chat is still being fetched.
    chatTakesFocus.current = true;
    try {
      const chat = await import('../../assistant/help-chat/help-chat');
      // Wrapped in a function, because React would call a bare component as an updater and store
      // what it returned.
      setHelpChat(() => chat.HelpChat);
      setIsChatOpen(true);
    } catch (error) {
      console.warn('The help chat could not be fetched:', error);
      notify.error(translator('HelpChat.errorNetwork'));
    }
  };

  // The header loads this component on the first press, so the menu starts open; otherwise that
  // press would seem to do nothing.
  return (
    <>
      <DropdownMenu defaultOpen>
        <DropdownMenuTrigger asChild>
          <UserMenuButton ref={trigger} isLeaving={signingOut.isLeaving} />
        </DropdownMenuTrigger>
        <DropdownMenuContent
          align="end"
          sideOffset={6}
          className="min-w-72 whitespace-nowrap"
          onCloseAutoFocus={(event) => {
            // Keeps the focus from returning to the button when the chat is about to take it. The
            // reset below makes the next closing an ordinary one.
            if (chatTakesFocus.current) event.preventDefault();
            chatTakesFocus.current = false;
          }}
        >
          {portal.isOffered && (
            // The menu closes first: it would take the focus from the question.
            <DropdownMenuItem disabled={portal.isOpening} onSelect={() => setTimeout(portal.ask)}>
              {portal.isOpening ? <Spinner /> : <FileText />}
              {translator('Global.goToFacturador')}
            </DropdownMenuItem>
          )}
          <DropdownMenuItem onSelect={() => navigateTo('/kitchen')}>
            <ChefHat />
            {translator('Kitchen.title')}
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={openChat}>
            <MessageCircleQuestion />
            {translator('HelpChat.menuItem')}
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={replayTour}>
            <Compass />
            {translator('Navigation.tourReplay')}
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <div className="flex items-center justify-between py-1 pr-1 pl-2 text-sm">
            {translator('Settings.theme')}
            {/* An entry, so that the arrow keys reach it; the menu stays open for the next theme. */}
            <DropdownMenuItem
              asChild
              className="justify-center"
              onSelect={(event) => event.preventDefault()}
            >
              <ThemeToggle />
            </DropdownMenuItem>
          </div>
          <DropdownMenuItem onSelect={signingOut.ask}>
            <LogOut />
            {translator('Global.signOut')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      {portal.question}
      {HelpChat && (
        <HelpChat open={isChatOpen} onOpenChange={setIsChatOpen} returnFocusRef={trigger} />
      )}
      <SignOutQuestion {...signingOut} />
    </>
  );
}
