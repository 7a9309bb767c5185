import { plainText } from '../../../src/i18n/plain-text';
import { json } from '../../http/answers';

/** A few entries of the kind that a soda needs. The codes are made up: never invoice with them. */
const catalogue = [
  ['6331000000100', 'Servicio de suministro de comidas en restaurante', 13],
  ['6331000000200', 'Servicio de suministro de comidas para llevar', 13],
  ['6340000000100', 'Servicio de suministro de bebidas en bar', 13],
  ['2413100000100', 'Cerveza de malta', 13],
  ['2449000000100', 'Refresco gaseoso embotellado', 13],
  ['2441000000100', 'Agua embotellada sin gas', 13],
  ['2391101000100', 'Café tostado y molido', 1],
  ['2211000000100', 'Leche fluida entera', 1],
  ['2349000000100', 'Pan cuadrado blanco', 1],
  ['2316100000100', 'Arroz pilado', 1],
  ['0111000000100', 'Maíz en grano para siembra', 0],
  ['2367000000100', 'Postre de repostería fresca', 13],
] as const;

/** Stands in for the tax authority's catalogue of goods and services. */
export const findCabysCodes = (query: URLSearchParams) => {
  const term = plainText(query.get('q') ?? '');
  const found = catalogue.filter((entry) => plainText(entry.join(' ')).includes(term));
  const cabys = found.map(([codigo, descripcion, impuesto]) => ({ codigo, descripcion, impuesto }));
  return json(200, { total: cabys.length, cantidad: cabys.length, cabys });
};
