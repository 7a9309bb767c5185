import { Navigate, useSearchParams } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { CURRENT_APP_VERSION } from '../../platform/version';
import { useAuthStore } from '../../session/auth-store';
import { isSimpleUserOperator } from '../../session/operator';
import { useOrganization } from '../../session/use-organization';
import { usePermissions } from '../../session/use-permissions';
import { OfficePage } from '../../ui/office-page';
import { StateMessage } from '../../ui/state-message';
import { SettingsMenu } from './settings-menu';
import { sectionsFor } from './settings-sections';

/** The address says which section is open, so that others can link to it. */
export function SettingsManagement() {
  const translator = useTranslator();
  const [parameters, setParameters] = useSearchParams();
  const { currentOrganization } = useOrganization();
  const sections = useSections();
  const wanted = parameters.get('section');
  const section = sections.find(({ id }) => id === wanted) ?? sections[0];

  if (wanted === 'messages') return <Navigate to="/messages" replace />;
  if (!currentOrganization || !section) {
    return <StateMessage title={translator('Global.pleaseSelectAOrganization')} />;
  }
  return (
    <OfficePage
      title={translator('Settings.settings')}
      description={translator('Settings.settingsDesc')}
    >
      <div className="@container">
        <div className="grid @2xl:grid-cols-[minmax(11rem,15rem)_minmax(0,1fr)] grid-cols-[minmax(0,1fr)] items-start gap-4">
          <SettingsMenu
            sections={sections}
            current={section.id}
            onChoose={(id) => setParameters({ section: id }, { replace: true })}
          />
          <section.Panel />
        </div>
      </div>
      <p className="text-muted-foreground text-xs">Version {CURRENT_APP_VERSION}</p>
    </OfficePage>
  );
}

function useSections() {
  const isPinUser = useAuthStore((state) => isSimpleUserOperator(state.activeOperator));
  const { isAdminOrManager, isAccountant } = usePermissions();
  return sectionsFor({
    isManager: !isPinUser && isAdminOrManager(),
    isAccountant: !isPinUser && isAccountant(),
  });
}
