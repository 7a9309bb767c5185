/*
 * Lets a manager edit one person's exceptions from their role in a side sheet. The overrides are
 * cleaned once at opening and kept as the baseline, while every switch and the discount field
 * replace a separate draft. Nothing is stored until save, which hands the cleaned draft and the
 * baseline to onSave. Rights the editor lacks are shown but cannot be switched.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import {
  countPermissionOverrides,
  hasPermission,
  PERMISSION_GROUPS,
  type PermissionKey,
  type PermissionOverrides,
  roleHasPermission,
  sanitizePermissionOverrides,
} from '../../session/permissions';
import { Button } from '../../ui/button';
import {
  Sheet,
  SheetContent,
  SheetDescription,
  SheetFooter,
  SheetHeader,
  SheetTitle,
} from '../../ui/sheet';
import { Spinner } from '../../ui/spinner';
import { SwitchRow } from '../../ui/switch-row';
import { MaxDiscountRow } from './max-discount-row';
import { areSameOverrides, withPermission } from './override-changes';
import { OverrideNote } from './override-note';

type PermissionOverrideEditorProps = {
  userName: string;
  role: string;
  roleLabel: string;
  overrides: PermissionOverrides;
  /**
   * The opened set goes along so that the receiver can tell what was changed here from what
   * somebody else stored meanwhile.
   */
  onSave: (overrides: PermissionOverrides, opened: PermissionOverrides) => void;
  onClose: () => void;
  /**
   * While true, the switches, the discount field and the buttons are disabled, so the draft on
   * screen stays the one that was sent.
   */
  isSaving: boolean;
  /** Nobody grants what they may not do themselves. */
  editorCan: (key: PermissionKey) => boolean;
  editorMaxDiscount: number;
};

/**
 * The order here is the order on screen. Each id picks its keys from PERMISSION_GROUPS, and the
 * tabs section also carries the discount row.
 */
const GROUPS = [
  { id: 'tabs', label: 'Permissions.groupTabs' },
  { id: 'catalog', label: 'Permissions.groupCatalog' },
  { id: 'cash', label: 'Permissions.groupCash' },
] as const;

/** Where one person may do more or less than their role. Give it the person's id as its key. */
export function PermissionOverrideEditor({
  userName,
  role,
  roleLabel,
  overrides,
  onSave,
  onClose,
  isSaving,
  editorCan,
  editorMaxDiscount,
}: PermissionOverrideEditorProps) {
  const translator = useTranslator();
  // The initializer runs only at mount, so overrides read again later neither move the baseline
  // nor wipe the draft. That is why another person needs another key. Cleaning before the first
  // comparison keeps stored leftovers from counting as an unsaved change.
  const [opened] = useState(() => sanitizePermissionOverrides(overrides, role));
  // Starts as the very same object as the baseline, so the draft must be replaced and never
  // mutated; otherwise the baseline would change with it and save would stay disabled.
  const [draft, setDraft] = useState(opened);

  // Explains a switch by the first reason that applies: the editor may not grant it, it is an
  // exception, or it follows the role.
  const noteOf = (key: PermissionKey) => {
    if (!editorCan(key)) return translator('Permissions.cannotGrant');
    // Compared with undefined, because false is an exception too: it marks a right of the role
    // that was taken away.
    if (draft[key] !== undefined) {
      return translator(draft[key] ? 'Permissions.added' : 'Permissions.removed');
    }
    const isIncluded = roleHasPermission(role, key);
    return translator(isIncluded ? 'Permissions.includedInRole' : 'Permissions.notIncludedInRole', {
      role: roleLabel,
    });
  };

  // The sheet is open for as long as it is rendered, and closing is up to the parent through
  // onClose. Switches show the effective right, role and draft combined. Save is enabled only when
  // the draft differs from the baseline, so a switch flipped and flipped back leaves it disabled.
  return (
    <Sheet open onOpenChange={onClose}>
      <SheetContent className="w-full p-0 sm:max-w-md">
        <SheetHeader className="border-b p-5 pr-16">
          <SheetTitle>{translator('Permissions.title')}</SheetTitle>
          <SheetDescription>
            {translator('Permissions.description', { name: userName, role: roleLabel })}
          </SheetDescription>
        </SheetHeader>
        <div className="grid grow content-start gap-6 px-5">
          {GROUPS.map(({ id, label }) => (
            <section key={id} aria-labelledby={`permissions-${id}`} className="grid gap-4">
              <h3 id={`permissions-${id}`} className="font-semibold text-sm">
                {translator(label)}
              </h3>
              {PERMISSION_GROUPS[id].map((key) => (
                <SwitchRow
                  key={key}
                  id={`permission-${key}`}
                  label={translator(`Permissions.${key}`)}
                  note={
                    <OverrideNote
                      description={translator(`Permissions.${key}Desc`)}
                      isException={draft[key] !== undefined}
                    >
                      {noteOf(key)}
                    </OverrideNote>
                  }
                  checked={hasPermission(role, draft, key)}
                  disabled={isSaving || !editorCan(key)}
                  onCheckedChange={(isOn) => setDraft(withPermission(draft, role, key, isOn))}
                />
              ))}
              {id === 'tabs' && (
                <MaxDiscountRow
                  role={role}
                  roleLabel={roleLabel}
                  draft={draft}
                  onChange={setDraft}
                  editorMaxDiscount={editorMaxDiscount}
                  disabled={isSaving}
                />
              )}
            </section>
          ))}
        </div>
        <SheetFooter className="sticky bottom-0 border-t bg-background px-5 py-3">
          <Button
            variant="ghost"
            className="sm:mr-auto"
            disabled={isSaving || countPermissionOverrides(draft) === 0}
            onClick={() => setDraft({})}
          >
            {translator('Permissions.resetToRole')}
          </Button>
          <Button variant="outline" disabled={isSaving} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button
            disabled={isSaving || areSameOverrides(opened, draft)}
            onClick={() => onSave(sanitizePermissionOverrides(draft, role), opened)}
          >
            {isSaving && <Spinner />}
            {translator('Global.save')}
          </Button>
        </SheetFooter>
      </SheetContent>
    </Sheet>
  );
}
