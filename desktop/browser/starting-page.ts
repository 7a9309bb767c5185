/** Shown until the backend answers; the first start of all builds the page, and takes a while. */
const STARTING_PAGE = `<!doctype html><meta charset="utf-8"><title>Mokara</title>
<style>
  html { color-scheme: light dark; }
  body { min-height: 100vh; margin: 0; display: grid; place-content: center; text-align: center;
    background: light-dark(#f7f4ef, #171310); color: light-dark(#2b2520, #ece7e0);
    font: 16px/1.5 system-ui, sans-serif; }
  h1 { margin: 0; font-size: 32px; }
  p { margin: 8px 24px; max-width: 60ch; white-space: pre-line; }
</style>
<h1>Mokara</h1><p role="status"></p>
<script>
  document.querySelector('p').textContent =
    navigator.language.startsWith('es') ? 'Iniciando…' : 'Starting…';
</script>`;

export const startingPage = `data:text/html;charset=utf-8,${encodeURIComponent(STARTING_PAGE)}`;

/** Run in that page, it says why the program could not start. */
export const showFailure = (reason: string) =>
  `document.querySelector('p').textContent = ${JSON.stringify(reason)}`;
