import { decodeJwt } from 'jose';
import type { BackendClient } from '../../data/backend-client';
import { isMissingFunctionError } from '../../platform/failures';

interface NewProject {
  url: string;
  anonKey: string;
  serviceKey: string;
}

/** What opens everything must never reach the registry, which gives the public key to anybody. */
function isPrivateKey(key: string) {
  if (key.startsWith('sb_secret_')) return true;
  try {
    return decodeJwt(key).role === 'service_role';
  } catch {
    return false;
  }
}

/** `URL.canParse` is missing on iPads before iPadOS 17. */
function isWebAddress(text: string) {
  try {
    return /^https?:\/\//i.test(text) && Boolean(new URL(text));
  } catch {
    return false;
  }
}

function findKeyFault({ url, anonKey, serviceKey }: NewProject) {
  if (!isWebAddress(url)) {
    return 'URL de Supabase: escribe la dirección completa, que empieza con https://';
  }
  if (!isPrivateKey(anonKey)) return null;
  return isPrivateKey(serviceKey)
    ? 'Anon Key: esta es la clave privada. Aquí va la pública.'
    : 'Las dos claves están cambiadas: la pública va en Anon Key y la privada en Service Role Key.';
}

/** Asks the project itself, and names the field that is wrong; in Spanish, as the wizard speaks. */
export async function findProjectFault(
  project: NewProject,
  open: (key: string, authStorageKey: string) => BackendClient,
) {
  const fault = findKeyFault(project);
  if (fault) return fault;
  const service = open(project.serviceKey, 'sign-up-private-key');
  const anyone = open(project.anonKey, 'sign-up-public-key');

  const { error, status } = await service.rpc('exec_sql', { sql: 'select 1' });
  // A stranger who may not call the function gets a 401 as well.
  if (error?.code === '42501') return 'Service Role Key: esta no es la clave privada del proyecto.';
  if (status === 401) return 'Service Role Key: el proyecto no acepta esta clave.';
  if (isMissingFunctionError(error)) {
    return 'Al proyecto le falta la función exec_sql: ejecute una vez exec_sql.sql en su editor de SQL, como dice el README.';
  }
  // No answer at all, or that of another server.
  if ([0, 404, 405].includes(status)) {
    return `URL de Supabase: ningún proyecto responde en ${project.url}`;
  }

  const read = await anyone.from('profiles').select('id').limit(1);
  const isRefused = read.status === 401 && read.error?.code !== '42501';
  return isRefused ? 'Anon Key: el proyecto no acepta esta clave.' : null;
}
