export const PRINT_DOCUMENT_TYPES = [
  'tab_check',
  'payment_receipt',
  'test_page',
  'dispatch_order',
  'dispatch_cancellation',
  'cash_balance',
  'cash_withdrawal',
  'open_cash_drawer',
] as const;

export type PrintDocumentType = (typeof PRINT_DOCUMENT_TYPES)[number];

export type TextAlign = 'left' | 'center' | 'right';

export type PrintCommand =
  | { method: 'addTextAlign'; params: [TextAlign] }
  /** Multipliers of width and height, 1 to 8. */
  | { method: 'addTextSize'; params: [width: number, height: number] }
  | { method: 'addTextFont'; params: ['font_a' | 'font_b'] }
  /** Printers heed only `bold`. */
  | {
      method: 'addTextStyle';
      params: [reverse: boolean, underline: boolean, bold: boolean, 'color_1'];
    }
  /** Carries its own line ends. */
  | { method: 'addText'; params: [string] }
  | { method: 'addFeedLine'; params: [lines: number] }
  /** Opens the cash drawer. */
  | { method: 'addPulse'; params: [] }
  | { method: 'addCut'; params: [] };

/** A document before it is known which printer it goes to. It also travels as JSON, to a print station. */
export type PrintTemplate = {
  commands: PrintCommand[];
  metadata: { type: PrintDocumentType; timestamp: Date };
};

type Part = PrintCommand | Part[] | false | undefined;

/** Takes the commands in groups; what is left out may stand there as false or undefined. */
export const createTemplate = (type: PrintDocumentType, ...parts: Part[]): PrintTemplate => ({
  commands: flatten(parts),
  metadata: { type, timestamp: new Date() },
});

const flatten = (parts: Part[]): PrintCommand[] =>
  parts.flatMap((part) => (Array.isArray(part) ? flatten(part) : part ? [part] : []));

export const align = (to: TextAlign): PrintCommand => ({ method: 'addTextAlign', params: [to] });
export const size = (width: number, height: number): PrintCommand => ({
  method: 'addTextSize',
  params: [width, height],
});
export const font = (name: 'font_a' | 'font_b'): PrintCommand => ({
  method: 'addTextFont',
  params: [name],
});
export const bold = (isOn: boolean): PrintCommand => ({
  method: 'addTextStyle',
  params: [false, false, isOn, 'color_1'],
});
export const text = (content: string): PrintCommand => ({ method: 'addText', params: [content] });
export const line = (content: string) => text(`${content}\n`);
export const lines = (contents: string[]) => contents.map(line);
export const feed = (count: number): PrintCommand => ({ method: 'addFeedLine', params: [count] });
export const openDrawer: PrintCommand = { method: 'addPulse', params: [] };

/** Lifts the last line above the blade. */
export const closingFeed = feed(3);
