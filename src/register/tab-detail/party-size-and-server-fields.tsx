/*
 * Shows the party size and the server of a tab as two fields and writes each change through
 * useTabSettings. The server is written as soon as a name is picked, the party size when its input
 * loses focus. The names on offer come from the members of the organization and its active simple
 * users, put together in useServerNames. Neither write is awaited, since useTabSettings reports a
 * failure by itself.
 */
import { useId, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { useOrganizationMembers } from '../../staff/use-organization-members';
import { useSimpleUsers } from '../../staff/use-simple-users';
import type { Tab } from '../../tabs/tab';
import { getTabServerName } from '../../tabs/tab-server';
import { Input } from '../../ui/input';
import { Label } from '../../ui/label';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../ui/select';
import { useTabSettings } from '../tab-actions/use-tab-settings';

/** How many they are, and who serves them. */
export function PartySizeAndServerFields({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const id = useId();
  const { updateServerName } = useTabSettings();
  // Until both sources have loaded, isLoading keeps the select disabled, so nobody chooses from
  // half a list.
  const { names, isLoading } = useServerNames();
  // Shown, not written: whoever works the device serves, until somebody is chosen.
  const server = getTabServerName(tab, useAuth()) ?? '';
  const [isChoosing, setIsChoosing] = useState(false);
  // The current server is added even when neither source knows the name, so that the select has an
  // item for its value. The Set drops repeats, because a name serves as both key and value: Ana,
  // Luis and again Ana give two items. Without a server nothing is added, which keeps an empty
  // item out of the list.
  const offered = [...new Set(server ? [...names, server] : names)];

  return (
    <div className="flex shrink-0 items-center gap-x-6 gap-y-2 border-b px-4 py-2">
      <div className="flex items-center gap-2">
        <Label htmlFor={`${id}-size`}>{translator('Tabs.partySize')}</Label>
        <PartySize key={tab.id} id={`${id}-size`} tab={tab} />
      </div>
      <div className="flex min-w-0 items-center gap-2">
        <Label htmlFor={`${id}-server`}>{translator('Tabs.serverName')}</Label>
        <Select
          value={server}
          disabled={isLoading}
          open={isChoosing}
          onOpenChange={setIsChoosing}
          onValueChange={(name) => void updateServerName(tab, name)}
        >
          <SelectTrigger id={`${id}-server`} className="min-w-0 md:w-56">
            <SelectValue placeholder={translator('Tabs.selectServer')}>{server}</SelectValue>
          </SelectTrigger>
          {/* A closed list would be drawn as well, out of sight. */}
          {isChoosing && (
            <SelectContent>
              {offered.map((name) => (
                <SelectItem key={name} value={name}>
                  {name}
                </SelectItem>
              ))}
            </SelectContent>
          )}
        </Select>
      </div>
    </div>
  );
}

/** Written once it is left: on the way to 12 they are not one. */
function PartySize({ id, tab }: { id: string; tab: Tab }) {
  const { updatePartySize } = useTabSettings();
  // Null means that nothing is being typed, and the stored size shows. An emptied field is ''
  // instead, so it stays empty and does not jump back to the stored size under the user's hands.
  const [text, setText] = useState<string | null>(null);
  const save = () => {
    // Typing 1500 gives 999. An empty field parses to NaN, which Math.min passes on.
    const size = Math.min(Number.parseInt(text ?? '', 10), 999);
    // NaN, zero and negative numbers fail the first test, so clearing the field leaves the stored
    // size alone. An unchanged size causes no write.
    if (size > 0 && size !== tab.partySize) void updatePartySize(tab, size);
    // Done in every case, so that a refused entry gives way to the stored size. Enter only blurs
    // the input and so comes through here once, too.
    setText(null);
  };
  return (
    <Input
      id={id}
      type="number"
      className="w-16 text-center"
      placeholder="0"
      value={text ?? tab.partySize ?? null}
      onChange={(event) => setText(event.target.value)}
      onBlur={save}
      onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
    />
  );
}

/**
 * Joins two independent sources into one list of plain names. It may hold repeats, which the
 * caller removes.
 */
function useServerNames() {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { members, isLoading: areMembersLoading } = useOrganizationMembers();
  const { data: simpleUsers = [], isLoading } = useSimpleUsers(organizationId, 'active', 60_000);
  // An empty full name falls through to the username, as || skips empty strings as well as missing
  // ones. Members with neither share the name 'Unknown' and end up as one choice.
  const names = [
    ...members.map(({ profile }) => profile?.full_name || profile?.username || 'Unknown'),
    ...simpleUsers.map(({ username }) => username),
  ];
  return { names, isLoading: isLoading || areMembersLoading };
}
