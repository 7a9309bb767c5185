/*
 * Checks the search, the choice between filters by category and by provider, and the rules for
 * stock that is out or low. The articles are small made-up ones, passed through `toFiltered` with
 * their category names before they are filtered.
 */
import { expect, test } from 'vitest';
import type { Article } from './article';
import { isLowOnStock, isOutOfStock } from './article';
import {
  ALL,
  chooseFilterType,
  chooseOption,
  filterArticles,
  NO_FILTER,
  toFiltered,
} from './article-filter';

/**
 * The name doubles as the id, and one is in stock unless `more` says otherwise.
 */
const article = (name: string, more: object = {}): Article => ({
  id: name,
  name,
  stock: 1,
  ...more,
});

// Case doesn't matter, and names, providers, SKUs and the last argument of `toFiltered` are all
// searched. A space at the end counts, so "cerveza " finds nothing.
test.each([
  ['cerv', ['Cerveza']],
  ['sabana', ['Cerveza', 'Arroz']],
  ['ARR-1', ['Arroz']],
  ['granos', ['Arroz']],
  ['cerveza ', []],
])('the search "%s" finds %j', (search, found) => {
  const provider = { name: 'La Sabana' } as Article['provider'];
  const articles = [
    toFiltered(article('Cerveza', { provider }), 'Bebidas'),
    toFiltered(article('Arroz', { provider, sku: 'arr-1' }), 'Abarrotes', 'Granos'),
    toFiltered(article('Sal'), 'Abarrotes'),
  ];
  const names = filterArticles(articles, { ...NO_FILTER, search }).map(({ name }) => name);
  expect(names).toEqual(found);
});

test('only the filter of the chosen kind restricts, and the other one is forgotten', () => {
  const articles = [
    toFiltered(article('Cerveza', { providerId: 'p1' }), 'Bebidas'),
    toFiltered(article('Arroz', { providerId: 'p2' }), 'Abarrotes'),
  ];
  // No kind is chosen first, so this also shows that `NO_FILTER` starts out with categories.
  const byCategory = chooseOption(NO_FILTER, 'Bebidas');
  expect(filterArticles(articles, byCategory)).toMatchObject([{ name: 'Cerveza' }]);
  // The kind has to be chosen before the option, which goes to whichever kind is current. Arroz is
  // not in Bebidas, so finding it proves that the category no longer restricts.
  const byProvider = chooseOption(chooseFilterType(byCategory, 'providers'), 'p2');
  expect(filterArticles(articles, byProvider)).toMatchObject([{ name: 'Arroz' }]);
  // Going back to categories drops "p2" as well, which leaves the filter as it was at the start.
  expect(chooseFilterType(byProvider, 'categories')).toEqual({ ...NO_FILTER, provider: ALL });
});

// Low means at or below a minimum that is above 0, so 5 of 5 is low while 0 of 0 is only out. An
// article that isn't tracked is neither, whatever its numbers say.
test.each([
  ['nothing left, no minimum', { stock: 0 }, true, false],
  ['nothing left, a minimum of 0', { stock: 0, minimumStockLevel: 0 }, true, false],
  ['nothing left of what has a minimum', { stock: 0, minimumStockLevel: 5 }, true, true],
  ['as much as the minimum', { stock: 5, minimumStockLevel: 5 }, false, true],
  ['not counted', { stock: 0, minimumStockLevel: 5, avoidTracking: true }, false, false],
])('stock: %s', (_, more, isOut, isLow) => {
  const counted = article('Cerveza', more);
  expect([isOutOfStock(counted), isLowOnStock(counted)]).toEqual([isOut, isLow]);
});
