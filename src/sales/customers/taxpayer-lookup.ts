import { errorMessage } from '../../platform/failures';
import { installationSettings } from '../../platform/settings';

type Activity = { estado?: string; tipo?: string; codigo?: string };

export type TaxpayerInfo = {
  nombre: string;
  tipoIdentificacion: string;
  actividades?: Activity[];
};

const SHORTEST_IDENTIFICATION = 9;
const TIME_LIMIT_MS = 5_000;

/** Who has this identification, as far as the tax authority tells. Never throws: it only saves typing. */
export async function lookupTaxpayer(identification: string): Promise<TaxpayerInfo | null> {
  const identificacion = identification.trim();
  if (identificacion.length < SHORTEST_IDENTIFICATION) return null;
  try {
    const query = new URLSearchParams({ identificacion });
    const answer = await fetch(`${installationSettings().taxAuthorityUrl}/fe/ae?${query}`, {
      signal: AbortSignal.timeout(TIME_LIMIT_MS),
    });
    if (!answer.ok) throw new Error(`Request failed with status code ${answer.status}`);
    const found = (await answer.json()) as Partial<TaxpayerInfo>;
    return found.nombre && found.tipoIdentificacion ? (found as TaxpayerInfo) : null;
  } catch (error) {
    console.warn('Hacienda consult by Id API lookup failed', errorMessage(error));
    return null;
  }
}

/** The principal activity, else any active one, else whatever there is. */
export function pickActivityCode(activities: Activity[] = []) {
  const active = activities.filter(({ estado, codigo }) => estado === 'A' && codigo);
  const chosen = active.find(({ tipo }) => tipo === 'P') ?? active[0] ?? activities[0];
  return chosen?.codigo ?? '';
}
