import { format } from 'date-fns';
import { align, closingFeed, createTemplate, feed, size, text } from './print-template';

export const buildTestPageTemplate = () =>
  createTemplate(
    'test_page',
    align('center'),
    size(2, 2),
    text('TEST PAGE'),
    feed(1),
    size(1, 1),
    text('Epson Printer Test'),
    feed(1),
    text(`Date: ${format(new Date(), 'dd/MM/yyyy HH:mm:ss')}`),
    feed(1),
    text('If you can see this, the printer is working!'),
    closingFeed,
  );
