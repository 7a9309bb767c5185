import { randomBytes, randomInt } from 'node:crypto';
import { join } from 'node:path';
import { z } from 'zod';
import { RegistryClient } from '../../src/data/registry-client';
import type { Backend } from '../backend';
import { REGISTRY } from '../functions/area';
import { connectAt } from '../local-network';
import { readPrivateFile, writePrivateFile } from '../private-file';
import type { Settings } from '../settings';
import { createDemo } from './create-demo';

const SLUG = 'demo';

const shape = z.object({
  email: z.string(),
  password: z.string(),
  pinUsers: z.array(
    z.object({ name: z.string(), role: z.enum(['cashier', 'manager']), pin: z.string() }),
  ),
  /** False while it is being made: the next start begins anew. */
  isReady: z.boolean(),
});
type DemoAccess = z.infer<typeof shape>;

const newPin = () => String(randomInt(10_000)).padStart(4, '0');

const newAccess = (): DemoAccess => ({
  email: 'ana@demo.example',
  password: randomBytes(9).toString('base64url'),
  pinUsers: [
    { name: 'Marcela', role: 'manager', pin: newPin() },
    { name: 'Esteban', role: 'cashier', pin: newPin() },
    { name: 'Yuliana', role: 'cashier', pin: newPin() },
  ],
  isReady: false,
});

/** The demo organization, made on an empty data folder; none where somebody made their own. */
export async function openDemo(
  { projects, url }: Backend,
  { dataFolder, host }: Pick<Settings, 'dataFolder' | 'host'>,
): Promise<DemoAccess | undefined> {
  const file = join(dataFolder, 'demo.json');
  const stored = await readPrivateFile(file, shape);
  if (stored === undefined && projects.all().some(({ slug }) => slug !== REGISTRY))
    return undefined;
  const access = stored ?? newAccess();
  if (access.isReady) return access;
  await writePrivateFile(file, access);

  const registry = projects.find(REGISTRY);
  if (!registry) throw new Error('There is no registry.');
  const project = projects.find(SLUG) ?? (await projects.create(SLUG));
  const connect = connectAt(['0.0.0.0', '::', 'localhost'].includes(host) ? undefined : host);
  await createDemo(
    {
      email: access.email,
      password: access.password,
      confirmPassword: access.password,
      fullName: 'Ana Vargas',
      organizationName: 'Soda La Amistad',
      organizationSlug: SLUG,
      supabaseUrl: project.url,
      supabaseAnonKey: project.publicKey,
      supabaseServiceKey: project.serviceKey,
    },
    access.pinUsers,
    {
      registry: new RegistryClient(connect({ url: registry.url, anonKey: registry.publicKey })),
      connect,
      origin: url,
    },
  );
  // Nobody reads the mail that asks for it.
  await project.owner.query('update auth.users set email_confirmed_at = now()');

  const ready = { ...access, isReady: true };
  await writePrivateFile(file, ready);
  return ready;
}

export const describeDemo = ({ email, password, pinUsers }: DemoAccess) =>
  [
    'A soda to try it out:',
    `  Organization  ${SLUG}`,
    `  E-mail        ${email}`,
    `  Password      ${password}`,
    `  PINs          ${pinUsers.map(({ name, pin }) => `${name} ${pin}`).join(', ')}`,
    '  Printer       npm run printer shows what npm run desktop prints',
  ].join('\n');
