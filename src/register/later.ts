/**
 * What the register will have and does not have yet, each with one place to connect it. Until then
 * no screen offers it.
 */

/** Tabs that sit at a table are then reached through the floor plan, and leave the list. */
export const HAS_FLOOR_PLAN: boolean = false;
