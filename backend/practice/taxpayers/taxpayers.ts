/*
 * Answers two look-ups from memory: product codes, which are passed on to findCabysCodes, and
 * taxpayers, which are found by identification in a fixed table. Other paths get a 404.
 */
import { json } from '../../http/answers';
import { findCabysCodes } from '../cabys/cabys';
import type { PracticeService } from '../practice';

const PHYSICAL = '01';
const COMPANY = '02';

/** Made-up people and companies: the real register is nobody's to practise with. */
const known: Record<string, { nombre: string; tipoIdentificacion: string; codigo: string }> = {
  '102340567': { nombre: 'ANA LUCIA MORA SOLANO', tipoIdentificacion: PHYSICAL, codigo: '6920.0' },
  '204560789': { nombre: 'JORGE VARGAS CHAVES', tipoIdentificacion: PHYSICAL, codigo: '7110.1' },
  '303330333': { nombre: 'MARIELA QUIROS ARCE', tipoIdentificacion: PHYSICAL, codigo: '8621.1' },
  '3101000001': {
    nombre: 'COMERCIAL LAS BRUMAS SOCIEDAD ANONIMA',
    tipoIdentificacion: COMPANY,
    codigo: '4711.0',
  },
  '3101000002': {
    nombre: 'INGENIERIA CERRO CHATO SOCIEDAD ANONIMA',
    tipoIdentificacion: COMPANY,
    codigo: '4100.1',
  },
  '3101000004': {
    nombre: 'FERRETERIA EL JILGUERO SOCIEDAD ANONIMA',
    tipoIdentificacion: COMPANY,
    codigo: '4752.0',
  },
  '3102000003': {
    nombre: 'CAFETALERA RIO FRIO SOCIEDAD DE RESPONSABILIDAD LIMITADA',
    tipoIdentificacion: COMPANY,
    codigo: '1079.3',
  },
};

/** Stands in for the tax authority's public look-ups: who has this identification, what is this? */
export const taxpayers: PracticeService = async ({ path, query }) => {
  if (path === 'fe/cabys') return findCabysCodes(query);
  if (path !== 'fe/ae') return json(404, { message: 'Not found' });
  // The keys are strings and must match exactly, without dashes or spaces. A request without an
  // identification takes the same path as an unknown one.
  const found = known[query.get('identificacion') ?? ''];
  if (!found) return json(404, { code: 404, status: 'No existe el contribuyente (práctica)' });
  // The activity code is taken out of the flat entry because the answer nests it: 3101000001 gives
  // its name and type 02 at the top, and 4711.0 inside the one entry of actividades.
  const { codigo, ...taxpayer } = found;
  return json(200, {
    ...taxpayer,
    actividades: [{ estado: 'A', tipo: 'P', codigo, descripcion: 'Actividad de práctica' }],
  });
};
