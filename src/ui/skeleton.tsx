/*
 * Offers a pulsing, rounded block whose size comes from the caller.
 */
import { styled } from './styled';

export const Skeleton = styled('div', 'animate-pulse rounded-md bg-muted', 'Skeleton');
