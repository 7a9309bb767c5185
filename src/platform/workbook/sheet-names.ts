/** Excel opens no workbook whose sheets are named otherwise. */
export const sanitizeSheetName = (name: string) => name.replace(/[:\\/?*[\]]/g, '-').slice(0, 31);

/** Leads to the top of a sheet of the same workbook. */
export const buildSheetLink = (sheetName: string) => `#'${sheetName.replaceAll("'", "''")}'!A1`;
