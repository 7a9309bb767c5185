/**
 * The tab of a table stays on the page, hidden, after it was closed. A dialog below a menu is hidden
 * as well, but the menu marks what it hides.
 */
export const isDialogOpen = () =>
  document.querySelector('[role$=dialog]:not([aria-hidden=true]), [data-aria-hidden]') !== null;
