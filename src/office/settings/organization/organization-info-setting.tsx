import { Pencil } from 'lucide-react';
import { type FormEvent, useState } from 'react';
import { changedFields } from '../../../data/changed-fields';
import { useTranslator } from '../../../i18n/language-context';
import type { TranslationKey } from '../../../i18n/translate';
import { getLegalIdentity } from '../../../session/legal-identity';
import type { Organization, OrganizationSettings } from '../../../session/organization';
import { useOrganization } from '../../../session/use-organization';
import { Button } from '../../../ui/button';
import { Input } from '../../../ui/input';
import { Label } from '../../../ui/label';
import { useTapShield } from '../../../ui/tap-shield';
import { SettingGroup } from '../setting-group';
import { useSaveSetting } from '../use-save-setting';

interface Field {
  name: keyof ReturnType<typeof storedTexts>;
  label: TranslationKey;
  placeholder?: TranslationKey;
  type?: string;
  maxLength?: number;
  isFixed?: true;
}

const FIELDS: Field[] = [
  { name: 'name', label: 'Settings.organizationName', maxLength: 255 },
  { name: 'slogan', label: 'Settings.organizationSlogan', maxLength: 255 },
  { name: 'slug', label: 'Settings.organizationId', isFixed: true },
  {
    name: 'email',
    label: 'Settings.organizationEmail',
    placeholder: 'Settings.emailPlaceholder',
    type: 'email',
    maxLength: 255,
  },
  {
    name: 'phone',
    label: 'Settings.organizationPhone',
    placeholder: 'Settings.phonePlaceholder',
    type: 'tel',
    maxLength: 20,
  },
  {
    name: 'address',
    label: 'Settings.organizationAddress',
    placeholder: 'Settings.addressPlaceholder',
  },
  { name: 'legalName', label: 'Settings.organizationLegalName' },
  { name: 'legalId', label: 'Settings.organizationLegalId' },
];

const storedTexts = (organization: Organization) => {
  const { name, slogan = '', slug, email = '', phone = '', address = '', settings } = organization;
  const { name: legalName = '', idNumber: legalId = '' } = getLegalIdentity(settings);
  return { name, slogan, slug, email, phone, address, legalName, legalId };
};

/** Only what was typed: another device may have changed the rest since the edit began. */
function readChanges(form: HTMLFormElement, stored: ReturnType<typeof storedTexts>) {
  const typed = Object.fromEntries(new FormData(form)) as typeof stored;
  const { legalName, legalId, ...texts } = changedFields(typed, stored);
  return {
    ...texts,
    settings: ({ legalIdentity }: OrganizationSettings) => ({
      legalIdentity: {
        name: legalName === undefined ? legalIdentity?.name : legalName.trim() || undefined,
        idNumber: legalId === undefined ? legalIdentity?.idNumber : legalId.trim() || undefined,
      },
    }),
  };
}

/** Who the restaurant is: on receipts, on mails, and for the tax authority. */
export function OrganizationInfoSetting() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganization();
  const { mutate, isPending } = useSaveSetting('organization');
  // Read again during the edit, the organization may be another; what counts is what was shown.
  const [opened, setOpened] = useState<ReturnType<typeof storedTexts> | null>(null);
  const isEditing = opened !== null;
  useTapShield(isEditing);
  if (!currentOrganization) return null;

  const texts = opened ?? storedTexts(currentOrganization);
  const save = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    mutate(readChanges(event.currentTarget, texts), { onSuccess: () => setOpened(null) });
  };
  return (
    <SettingGroup title={translator('Settings.organizationInformation')}>
      {/* Each edit begins with what is stored by then. */}
      <form key={String(isEditing)} className="grid gap-4" onSubmit={save}>
        <div className="grid @2xl:grid-cols-2 items-end gap-4">
          {FIELDS.map(({ name, label, placeholder = label, isFixed, ...field }) => (
            <div key={name} className="grid content-start gap-2">
              <Label htmlFor={`organization-${name}`}>{translator(label)}</Label>
              <Input
                id={`organization-${name}`}
                name={name}
                {...(isEditing ? { defaultValue: texts[name] } : { value: texts[name] })}
                placeholder={translator(placeholder)}
                disabled={!isEditing || isFixed || isPending}
                {...field}
              />
            </div>
          ))}
        </div>
        {isEditing ? (
          <div className="flex gap-2">
            <Button type="submit" disabled={isPending}>
              {translator('Sales.save')}
            </Button>
            <Button
              type="button"
              variant="outline"
              disabled={isPending}
              onClick={() => setOpened(null)}
            >
              {translator('Global.cancel')}
            </Button>
          </div>
        ) : (
          <Button
            type="button"
            variant="outline"
            className="w-fit"
            onClick={() => setOpened(texts)}
          >
            <Pencil />
            {translator('Settings.edit')}
          </Button>
        )}
      </form>
      <p className="text-muted-foreground text-sm">
        {translator('Settings.contactSupportToModify')}
      </p>
    </SettingGroup>
  );
}
