// Runs in the page before its own scripts. PAGE_ORIGIN and PLATFORM are filled in.
if (location.origin === PAGE_ORIGIN && self === top) {
  const waiting = new Map();
  let lastId = 0;
  const tell = (channel, request, id) =>
    dispatchEvent(
      new CustomEvent('mokara:call', { detail: JSON.stringify({ channel, request, id }) }),
    );
  const ask = (channel) => (request) =>
    new Promise((resolve, reject) => {
      lastId += 1;
      waiting.set(lastId, { resolve, reject });
      tell(channel, request, lastId);
    });
  addEventListener('mokara:reply', ({ detail }) => {
    const { id, result, error } = JSON.parse(detail);
    const call = waiting.get(id);
    waiting.delete(id);
    if (error === undefined) call?.resolve(result);
    else call?.reject(new Error(error));
  });
  const bridge = {
    isDesktop: true,
    platform: PLATFORM,
    syncLanguage: (language) => tell('sync-language', language),
    printEscposTcp: ask('printer:printEscposTcp'),
    listPrinters: ask('printer:list'),
    testPrinter: ask('printer:test'),
    listWindowsPrinters: ask('printer:listWindows'),
    printEscposWindowsRaw: ask('printer:printEscposWindowsRaw'),
    testWindowsPrinter: ask('printer:testWindows'),
  };
  Object.defineProperty(globalThis, 'desktopBridge', { value: Object.freeze(bridge) });

  // The host closes a refused window anyway; here the page learns that it got none. Without a size
  // a new window would be a full browser with an address bar.
  const open = globalThis.open.bind(globalThis);
  globalThis.open = (address, name = '_blank', features = '') => {
    const url = URL.parse(address || 'about:blank', location.href);
    if (name === '_self') return open(address, name, features);
    if (!['http:', 'https:', 'blob:'].includes(url?.protocol)) return null;
    return open(url.href, name, `popup,width=1000,height=760,${features}`);
  };
  // Likewise a form that answers in a new window, which needs one that is there to have a size.
  const submit = HTMLFormElement.prototype.submit;
  HTMLFormElement.prototype.submit = function () {
    if (this.target === '_blank') {
      const address = URL.createObjectURL(new Blob());
      this.target = `form-${Date.now()}`;
      this.rel = '';
      const opened = globalThis.open(address, this.target);
      setTimeout(() => {
        URL.revokeObjectURL(address);
        opened.opener = null;
      });
    }
    submit.call(this);
  };
  addEventListener('click', (event) => {
    const link = event.target.closest?.('a[target=_blank]');
    if (!link || event.defaultPrevented) return;
    event.preventDefault();
    globalThis.open(link.href, '_blank', 'noopener');
  });
}
