/** 539 is "8h 59m", and 45 is "45m". */
export function formatMinutes(minutes: number) {
  const hours = Math.floor(minutes / 60);
  return hours > 0 ? `${hours}h ${minutes % 60}m` : `${minutes}m`;
}
