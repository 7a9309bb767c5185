import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import tailwindcss from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin, type Rolldown } from 'vite';

const PAGES = join(import.meta.dirname, 'src/app/pages.ts');
const OFFLINE_PAGES = /\/src\/(register|kitchen|staff\/fast-switch|entrance\/sign-in)\//;
/** Without a connection they have nobody to talk to. */
const ONLINE_PARTS = /\/src\/assistant\/|\/@sentry\//;

/**
 * Left alone, the build makes a file of each part that two screens share, and a slow register opened
 * a page from seventy of them. The first screens get what they need and no more; the kit of all the
 * others comes at once.
 */
const FILES = [
  { name: 'start', tags: ['$initial' as const], priority: 4 },
  { name: 'tabs-page', test: /src.register.tabs-page/, priority: 3 },
  { name: 'auth', test: /src.entrance.sign-in.auth\./, priority: 2 },
  { name: 'kit', minShareCount: 4, priority: 1 },
];

/** The files that the register can reach by itself; those of the office come when first opened. */
function filesOfRegister(bundle: Rolldown.OutputBundle, pages: readonly string[]) {
  const isForLater = (id: string) =>
    (pages.includes(id) && !OFFLINE_PAGES.test(id)) || ONLINE_PARTS.test(id);
  const files = new Set<string>();
  const add = (name: string) => {
    const file = bundle[name];
    if (file?.type !== 'chunk' || files.has(name)) return;
    files.add(name);
    file.imports.forEach(add);
    for (const part of file.dynamicImports) {
      const target = bundle[part];
      const id = target?.type === 'chunk' && target.facadeModuleId;
      if (!id || !isForLater(id)) add(part);
    }
  };
  for (const file of Object.values(bundle)) {
    if (file.type === 'chunk' && file.isEntry) add(file.fileName);
    if (file.type === 'asset' && !file.fileName.endsWith('.js')) files.add(file.fileName);
  }
  return files;
}

/** Puts the service worker beside the page, with the list of the files that the page consists of. */
const serviceWorker: Plugin = {
  name: 'service-worker',
  apply: 'build',
  generateBundle: {
    // The build drops some of its files at the very end.
    order: 'post',
    handler(_options, bundle) {
      const names = Object.keys(bundle).filter((name) => name.startsWith('assets/'));
      const pages = this.getModuleInfo(PAGES)?.dynamicallyImportedIds ?? [];
      const register = filesOfRegister(bundle, pages);
      const paths = (files: string[]) => JSON.stringify(files.map((name) => `/${name}`));
      const path = join(import.meta.dirname, 'src/app/service-worker/service-worker.js');
      const source = [
        `const REGISTER_FILES = ${paths(names.filter((name) => register.has(name)))};`,
        `const OTHER_FILES = ${paths(names.filter((name) => !register.has(name)))};`,
        readFileSync(path, 'utf8'),
      ].join('\n');
      this.emitFile({ type: 'asset', fileName: 'service-worker.js', source });
    },
  },
};

export default defineConfig({
  plugins: [react(), tailwindcss(), serviceWorker],
  build: {
    outDir: 'dist/page',
    target: 'es2022',
    rolldownOptions: {
      // With them the PDF writer turns web pages into pictures; reports are drawn line by line.
      external: ['canvg', 'dompurify', 'html2canvas'],
      output: { codeSplitting: { groups: FILES } },
    },
  },
});
