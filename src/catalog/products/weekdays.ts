/** As the week is read here, from Monday; 0 is Sunday. */
export const WEEKDAY_ORDER = [1, 2, 3, 4, 5, 6, 0] as const;

export const WEEKDAY_LABEL_KEYS = {
  0: 'Products.weekdaySun',
  1: 'Products.weekdayMon',
  2: 'Products.weekdayTue',
  3: 'Products.weekdayWed',
  4: 'Products.weekdayThu',
  5: 'Products.weekdayFri',
  6: 'Products.weekdaySat',
} as const;
