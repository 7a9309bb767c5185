/** Red is for what cannot wait. */
export const messageTone = (isUrgent: boolean) =>
  isUrgent
    ? 'border-destructive/40 bg-destructive/10 text-destructive'
    : 'border-warning/40 bg-warning/10 text-warning';
