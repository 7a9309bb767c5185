/*
 * Looks up goods and services by a search term at the tax authority's address from the
 * installation settings, and turns whatever goes wrong into one error that keeps its cause.
 */
import { installationSettings } from '../../platform/settings';

/** An entry of the tax authority's catalogue of goods and services. */
export type CabysCode = {
  codigo: string;
  descripcion?: string;
  /** Percent. */
  impuesto?: number;
};

export async function fetchCabysCodes(term: string, signal?: AbortSignal): Promise<CabysCode[]> {
  try {
    const address = `${installationSettings().taxAuthorityUrl}/fe/cabys?q=${encodeURIComponent(term)}`;
    const answer = await fetch(address, {
      signal,
      headers: { accept: 'application/json', 'content-type': 'application/json' },
    });
    // fetch does not reject on a status such as 404 or 500, so that is done here.
    if (!answer.ok) throw new Error(`The tax authority answered with ${answer.status}`);
    const { cabys }: { cabys: CabysCode[] } = await answer.json();
    return cabys;
  } catch (error) {
    // A cancelled search is not logged, but it still rejects like any other failure.
    if (!signal?.aborted) console.error('Error fetching product cabys code:', error);
    throw new Error('Failed to fetch product cabys code', { cause: error });
  }
}
