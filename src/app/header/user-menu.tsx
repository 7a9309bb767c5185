import { ChefHat, Compass, FileText, LogOut, MessageCircleQuestion } from 'lucide-react';
import { Suspense, useRef, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { navigateTo } from '../../platform/navigation';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { Spinner } from '../../ui/spinner';
import { HelpChat } from '../shell-slots';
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
  const [isChatOpen, setIsChatOpen] = useState<boolean>();
  const chatTakesFocus = useRef(false);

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
          {HelpChat && (
            <DropdownMenuItem
              onSelect={() => {
                chatTakesFocus.current = true;
                setIsChatOpen(true);
              }}
            >
              <MessageCircleQuestion />
              {translator('HelpChat.menuItem')}
            </DropdownMenuItem>
          )}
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
      {HelpChat && isChatOpen !== undefined && (
        <Suspense fallback={null}>
          <HelpChat open={isChatOpen} onOpenChange={setIsChatOpen} returnFocusRef={trigger} />
        </Suspense>
      )}
      <SignOutQuestion {...signingOut} />
    </>
  );
}
