/*
 * Plays a mailbox in which suppliers leave invoices for a restaurant. The orders are built once,
 * when the module loads, from the demo's supplies and a fixed list of beers, each with its total
 * and its XML. Listing leaves out those that the company has acknowledged, and acknowledging
 * records their ids in the project's database. The mailbox itself never changes, so what differs
 * between companies is only those records.
 */
import { z } from 'zod';
import { ingredients, providers, supplierCode } from '../../demo/supplies';
import { json } from '../../http/answers';
import { readJson } from '../../http/json-body';
import type { PracticeCall } from '../practice';
import { forgetOldest } from '../practice-tables';
import { practiceDatabase } from './documents';

type Line = { code: string; name: string; unit: string; quantity: number; price: number };

const beers: Line[] = [
  { code: 'CER-NAC-350', name: 'CERVEZA NACIONAL 350ML', unit: 'Unid', quantity: 48, price: 810 },
  { code: 'CER-LIG-350', name: 'CERVEZA LIGHT 350ML', unit: 'Unid', quantity: 24, price: 810 },
  {
    code: 'CER-IPA-330',
    name: 'CERV ARTESANAL IPA 330ML',
    unit: 'Unid',
    quantity: 12,
    price: 1580,
  },
  {
    code: 'CER-ROJ-330',
    name: 'CERV ARTESANAL ROJA 330ML',
    unit: 'Unid',
    quantity: 12,
    price: 1620,
  },
];

/** A third of what the demo keeps of everything that this supplier sells. */
const suppliesFrom = (provider: string): Line[] =>
  ingredients
    .filter((group) => group.provider === provider)
    .flatMap(({ items }) => items)
    .map(({ name, unit, cost, stock }) => ({
      code: supplierCode(name),
      name: name.toUpperCase(),
      unit: unit === 'unit' ? 'Unid' : unit,
      quantity: Math.round(stock / 3),
      price: cost,
    }));

/** What suppliers have sent to the restaurant's mailbox. */
const mailbox = [
  { provider: 'Verduras de Zarcero', lines: suppliesFrom('Verduras de Zarcero') },
  { provider: 'Distribuidora La Sabana', lines: suppliesFrom('Distribuidora La Sabana') },
  { provider: 'Licores del Valle', lines: beers },
].map(({ provider, lines }, place) => {
  // The supplier's place among `providers` makes the number: the first gets `3101000010`, the
  // second `3101000011`. Reordering that list changes the tax ids.
  const taxId = `31010000${10 + providers.findIndex(({ name }) => name === provider)}`;
  // Twenty digits, ten fixed and ten counted: the first order gets `00100001010000000001`. The key
  // below wraps them to fifty: 3 + 18 + 20 + 9.
  const consecutive = `0010000101${String(place + 1).padStart(10, '0')}`;
  const invoice = {
    provider,
    taxId,
    consecutive,
    key: `506${'0'.repeat(18)}${consecutive}100000000`,
  };
  // Derived from the place in the list, so an id survives restarts and still matches the
  // acknowledgements stored for it. Reordering the mailbox would attach those to other orders.
  return {
    id: `00000000-0000-4000-8000-${String(place + 1).padStart(12, '0')}`,
    invoice_clave: invoice.key,
    emisor_nombre: provider,
    emisor_numero: taxId,
    total_invoice: totalOf(lines),
    xml: writeInvoice(invoice, lines),
  };
});

function totalOf(lines: Line[]) {
  // The beers come to 38880 + 19440 + 18960 + 19440 = 96720. Rounding to cents removes the residue
  // of binary fractions, such as 0.30000000000000004 for three times 0.1.
  const total = lines.reduce((sum, { quantity, price }) => sum + quantity * price, 0);
  return Math.round(total * 100) / 100;
}

function writeInvoice(
  {
    provider,
    taxId,
    consecutive,
    key,
  }: Record<'provider' | 'taxId' | 'consecutive' | 'key', string>,
  lines: Line[],
) {
  const details = lines.map(
    ({ code, name, unit, quantity, price }, place) => `
    <LineaDetalle>
      <NumeroLinea>${place + 1}</NumeroLinea>
      <Codigo>0000000000000</Codigo>
      <CodigoComercial><Tipo>01</Tipo><Codigo>${code}</Codigo></CodigoComercial>
      <Cantidad>${quantity.toFixed(3)}</Cantidad>
      <UnidadMedida>${unit}</UnidadMedida>
      <Detalle>${name}</Detalle>
      <PrecioUnitario>${price.toFixed(5)}</PrecioUnitario>
    </LineaDetalle>`,
  );
  return `<?xml version="1.0" encoding="utf-8"?>
<FacturaElectronica xmlns="https://practica.example/facturaElectronica">
  <Clave>${key}</Clave>
  <NumeroConsecutivo>${consecutive}</NumeroConsecutivo>
  <Emisor>
    <Nombre>${provider}</Nombre>
    <Identificacion><Tipo>02</Tipo><Numero>${taxId}</Numero></Identificacion>
  </Emisor>
  <DetalleServicio>${details.join('')}
  </DetalleServicio>
  <ResumenFactura><TotalComprobante>${totalOf(lines).toFixed(5)}</TotalComprobante></ResumenFactura>
</FacturaElectronica>`;
}

/** The invoices that a restaurant hasn't fetched yet. */
export async function listProviderOrders(call: PracticeCall, company: string) {
  const database = await practiceDatabase(call.project);
  const { rows } = await database.query<{ id: string }>(
    'select id from practice.fetched_orders where company = $1',
    [company],
  );
  const fetched = new Set(rows.map(({ id }) => id));
  // Orders carry the time of the request, so the same one shows a later `created_at` each time it
  // is listed.
  const created_at = new Date().toISOString();
  return json(
    200,
    mailbox.filter(({ id }) => !fetched.has(id)).map((order) => ({ ...order, created_at })),
  );
}

export async function acknowledgeProviderOrders(call: PracticeCall, company: string) {
  const { ids } = await readJson(call, z.object({ ids: z.array(z.string()) }));
  const database = await practiceDatabase(call.project);
  // Going through the mailbox instead of `ids` drops unknown and repeated ids, so one call stores
  // at most one row per order. Acknowledging again changes nothing, and an empty list inserts no
  // rows.
  await database.query(
    `insert into practice.fetched_orders (company, id)
     select $1, unnest($2::text[]) on conflict do nothing`,
    [company, mailbox.map(({ id }) => id).filter((id) => ids.includes(id))],
  );
  // Once an acknowledgement is forgotten here, its order is listed again.
  await forgetOldest(database, 'fetched_orders');
  return json(200, {});
}
