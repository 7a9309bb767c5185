// Cuts Inter to the letters of Spanish and English, the weights in use and tabular figures: 22 kB in
// place of 48. Run it with `node src/ui/fonts/cut-fonts.mjs` when the font has a new version.
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';

const files = join(import.meta.dirname, '../../../node_modules/@fontsource-variable/inter/files');

const latin1 = Array.from({ length: 0xff - 0x1f }, (_, index) => String.fromCharCode(0x20 + index));

async function cut(source, letters, target) {
  const font = await subsetFont(readFileSync(join(files, source)), letters, {
    targetFormat: 'woff2',
    variationAxes: { wght: { min: 400, max: 700 } },
    keepFeatures: ['kern', 'tnum'],
  });
  writeFileSync(join(import.meta.dirname, target), font);
  console.log(`${target}: ${font.length} bytes`);
}

await cut('inter-latin-wght-normal.woff2', `${latin1.join('')}–—‘’“”•…−`, 'inter-latin.woff2');
// It is kept among the rare letters, and stands before every price.
await cut('inter-latin-ext-wght-normal.woff2', '₡', 'inter-colon-sign.woff2');
