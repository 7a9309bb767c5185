/** Only the days of the two moments count. */
export interface LogPeriod {
  from: Date;
  to: Date;
}
