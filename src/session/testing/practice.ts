import type { TestProject } from '../../../backend/testing/project';
import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import { useOrganizationStore } from '../organization-store';

/** Connects a test's device to the practice services of its project, with a key of the test's choice. */
export function connectPractice(project: TestProject) {
  const installation = {
    registryUrl: project.url,
    registryKey: project.publicKey,
    eInvoiceUrl: `${project.url}/practice/e-invoices`,
    faceApiUrl: `${project.url}/practice/faces/`,
    faceApiKey: 'key',
    taxpayerLookupUrl: `${project.url}/practice/taxpayers`,
  };
  Object.assign(document, {
    getElementById: () => ({ textContent: JSON.stringify(installation) }),
  });
  const { slug } = project.project;
  useOrganizationStore.setState({ currentOrganizationSlug: slug });
  return (haciendaApiKey: string) =>
    queryClient.setQueryData(queryKeys.organization(slug), { organization: { haciendaApiKey } });
}
