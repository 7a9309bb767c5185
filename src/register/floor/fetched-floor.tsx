import { lazyPart } from '../../ui/lazy-page';

/** The floor plan: modules of its own, as most registers begin with the list. */
export const FetchedFloorPlan = lazyPart('FloorPlan', () => import('./floor-plan'));
export const FetchedRoomControls = lazyPart('RoomControls', () => import('./room-controls'));
export const FetchedFloorControls = lazyPart('FloorControls', () => import('./floor-controls'));
