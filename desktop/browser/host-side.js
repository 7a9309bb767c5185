// Runs beside the page, in a context that the page's scripts cannot enter: only here does the
// host's function exist. PAGE_ORIGIN is filled in.
if (location.origin === PAGE_ORIGIN && self === top) {
  addEventListener('mokara:call', (event) => globalThis.callHost(event.detail));

  /**
   * A question at the corner, away from the button to pay. It takes no focus: somebody who is typing
   * an amount must not answer it with Enter.
   */
  globalThis.askPerson = (title, detail, buttons) =>
    new Promise((resolve) => {
      const host = document.createElement('div');
      const root = host.attachShadow({ mode: 'closed' });
      const style = document.createElement('style');
      style.textContent = `
        :host { all: initial; }
        section { position: fixed; left: 16px; bottom: 16px; z-index: 2147483647; width: 320px;
          max-width: calc(100vw - 32px); box-sizing: border-box; padding: 16px; border-radius: 12px;
          border: 1px solid var(--border, #888); background: var(--popover, Canvas);
          color: var(--popover-foreground, CanvasText); box-shadow: 0 8px 32px #0004;
          font: 14px/1.45 'Inter Variable', system-ui, sans-serif; }
        h2 { margin: 0 0 4px; font-size: 16px; }
        p { margin: 0 0 16px; }
        div { display: flex; flex-wrap: wrap; gap: 8px; }
        button { flex: 1 0 auto; min-height: 44px; padding: 0 14px; border-radius: 8px; font: inherit;
          font-weight: 600; cursor: pointer; border: 1px solid var(--border, #888);
          background: var(--secondary, ButtonFace); color: var(--secondary-foreground, ButtonText); }
        button:first-child { border-color: transparent; background: var(--primary, #1d5d7a);
          color: var(--primary-foreground, #fff); }
        button:focus-visible { outline: 2px solid var(--ring, #1d5d7a); outline-offset: 2px; }
      `;
      const add = (parent, name, text = '') => {
        const element = document.createElement(name);
        element.textContent = text;
        parent.append(element);
        return element;
      };
      root.append(style);
      const box = add(root, 'section');
      box.setAttribute('role', 'dialog');
      box.setAttribute('aria-label', title);
      add(box, 'h2', title);
      add(box, 'p', detail);
      const row = add(box, 'div');
      buttons.forEach((text, place) => {
        add(row, 'button', text).addEventListener('click', () => {
          host.remove();
          resolve(place);
        });
      });
      document.documentElement.append(host);
    });
}
