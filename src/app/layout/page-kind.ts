/** These fill the screen by themselves, without header and menu. */
export const isBarePage = (path: string) => path === '/fast-switch' || path === '/kitchen';

/** Everything around the register: pages that the office's menu leads to. */
export const isOfficePage = (path: string) => path !== '/tabs' && !isBarePage(path);
