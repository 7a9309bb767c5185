type OpenRegister = (options?: { silentSuccess?: boolean }) => Promise<boolean>;

/**
 * Opens the cash drawer, and says so when it can't. The cashier's printer does that; it is connected
 * here once there is one, and until then nothing on the screen speaks of a drawer that opens.
 */
export const openRegisterWithFeedback = null as OpenRegister | null;
