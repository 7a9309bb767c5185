import { readFileSync } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { type AddressInfo, createServer } from 'node:net';
import { join } from 'node:path';
import { errorMessage } from '../src/platform/failures';
import { createAreas } from './areas';
import { connectServer, startServer } from './database/server';
import { REGISTRY } from './functions/area';
import { startHttpServer } from './http/server';
import type { Switches } from './http/switches';
import { INVOICE_RELAY, invoiceRelay } from './invoice-relay';
import { fetchAt } from './local-network';
import { servePage } from './page';
import { PRACTICE } from './practice/practice';
import { openProjects, type Projects } from './projects';
import { projectsArea } from './projects-area';
import { findRunning, forgetRunning, noteRunning } from './running';
import type { Settings } from './settings';
import { bringUpToDate } from './up-to-date';

/** Held while the database starts, so that a second start ends here and not on the same data. */
const holdPort = (port: number, host: string) =>
  new Promise<{ port: number; release: () => Promise<void> }>((resolve, reject) => {
    const holder = createServer((socket) => socket.destroy()).once('error', reject);
    holder.listen(port, host, () => {
      const release = () => new Promise<void>((released) => holder.close(() => released()));
      resolve({ port: (holder.address() as AddressInfo).port, release });
    });
  });

/** Where another port or domain moved the projects of this machine. */
async function openRegistry(projects: Projects, moved: Map<string, string>) {
  const registry = projects.find(REGISTRY) ?? (await projects.create(REGISTRY));
  const tables = readFileSync(join(import.meta.dirname, 'functions/registry.sql'), 'utf8');
  await registry.owner.query(tables);
  for (const [from, to] of moved) {
    await registry.owner.query(
      'update organization_registry set supabase_url = $2 where supabase_url = $1',
      [from, to],
    );
  }
  return registry;
}

function readCertificate({ certificateFiles: files }: Settings) {
  try {
    return (
      files && { cert: readFileSync(files.cert, 'utf8'), key: readFileSync(files.key, 'utf8') }
    );
  } catch (error) {
    throw new Error(`The certificate can't be read: ${errorMessage(error)}`, { cause: error });
  }
}

export interface Backend {
  /** Where the page is. */
  url: string;
  projects: Projects;
  stop: () => Promise<void>;
}

/** Everything on one port: the page, the registry, and a project per organization. */
export async function startBackend(
  settings: Settings,
  options: { page?: string; switches?: Switches } = {},
): Promise<Backend> {
  const { dataFolder, databaseUrl, domain, host } = settings;
  const certificate = readCertificate(settings);
  const scheme = certificate ? 'https' : 'http';
  await mkdir(dataFolder, { recursive: true, mode: 0o700 });
  const running = await findRunning(dataFolder);
  if (running) throw new Error(`Mokara already runs on ${dataFolder}, at port ${running.port}.`);
  const { port, release } = await holdPort(settings.port, host);

  const undo = [release];
  const stop = async () => {
    for (const step of undo.splice(0).reverse()) await step();
  };
  try {
    const databaseFolder = join(dataFolder, 'postgres');
    const server = await (databaseUrl ? connectServer(databaseUrl) : startServer(databaseFolder));
    undo.push(server.stop);
    const urlOf = (slug: string) => `${scheme}://${slug}.${domain}:${port}`;
    const projects = await openProjects(server, dataFolder, urlOf);
    undo.push(projects.close);
    await server.requireChangeFeeds(projects.all().length);
    for (const project of projects.all()) await bringUpToDate(project);
    const registry = await openRegistry(projects, projects.moved);

    const url = `${scheme}://${domain}:${port}`;
    const areas = createAreas({
      ...settings,
      databaseFolder: databaseUrl ? undefined : databaseFolder,
      siteUrl: url,
      isKeyOf: (address, key) =>
        projects.all().some((project) => project.url === address && project.publicKey === key),
    });
    areas.calls['/projects/v1/'] = { answer: projectsArea(projects), limit: 10_000 };
    const practiceUrl = `${registry.url}${PRACTICE}`;
    const ownAddress = host === '0.0.0.0' || host === '::' ? '127.0.0.1' : host;
    const eInvoiceUrl = settings.eInvoiceUrl ?? `${practiceUrl}e-invoices`;
    areas.calls[INVOICE_RELAY] = invoiceRelay(
      eInvoiceUrl,
      settings.eInvoiceUrl ? fetch : fetchAt(ownAddress),
    );
    const installation = {
      registryUrl: registry.url,
      registryKey: registry.publicKey,
      eInvoiceUrl,
      invoiceRelayUrl: `${registry.url}${INVOICE_RELAY}`,
      invoicingPortalUrl: settings.invoicingPortalUrl,
      taxAuthorityUrl: settings.taxAuthorityUrl ?? `${practiceUrl}taxpayers`,
      bookingSiteUrl: settings.bookingSiteUrl ?? `${practiceUrl}booking`,
      aiApiUrl: settings.aiApiUrl ?? `${practiceUrl}assistant`,
      faceApiUrl: settings.faceApiUrl ?? `${practiceUrl}faces`,
      faceApiKey: settings.faceApiKey ?? 'practice',
      exchangeRateUrl: settings.exchangeRateUrl ?? `${practiceUrl}exchange-rate`,
      crashReportDsn: settings.crashReportDsn,
      makerUrl: settings.makerUrl,
      makerName: settings.makerName,
    };
    await release();
    const http = await startHttpServer({
      findProject: projects.find,
      areas,
      page: options.page ? servePage(options.page, installation) : undefined,
      port,
      host,
      certificate,
      proxy: settings.proxyAddress,
      switches: options.switches,
    });
    undo.push(http.stop);
    await noteRunning(dataFolder, {
      url,
      host: ownAddress,
      port,
      name: new URL(registry.url).host,
      key: registry.serviceKey,
    });
    undo.push(() => forgetRunning(dataFolder));
    return { url, projects, stop };
  } catch (error) {
    await stop();
    throw error;
  }
}
