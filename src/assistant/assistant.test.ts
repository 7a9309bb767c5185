import { expect, test } from 'vitest';
import { buildAiApiPath, normalizeAiAddress } from './ai-client';
import { classifyHelpChatError, HelpChatHttpError } from './help-chat/help-chat-errors';
import { parseChatInline } from './help-chat/parse-chat-inline';
import { parseChatMarkdown } from './help-chat/parse-chat-markdown';
import { periodOf } from './stock-insights/insights';

test('the address of the service may end as it likes', () => {
  expect([' https://ai.example/api/ ', 'https://ai.example'].map(normalizeAiAddress)).toEqual([
    'https://ai.example',
    'https://ai.example',
  ]);
  expect(buildAiApiPath('café/1', '/chat/')).toBe('/api/caf%C3%A9%2F1/chat');
});

test.each([
  [new HelpChatHttpError(401, ''), { code: 'sessionExpired' }],
  [new HelpChatHttpError(404, '{"error":"Organization not found"}'), { code: 'notConfigured' }],
  [new HelpChatHttpError(404, ''), { code: 'endpointNotFound' }],
  [
    new HelpChatHttpError(400, '{"details":["a",{"msg":"b"},{"message":"c"},4," "]}'),
    { code: 'badRequest', details: ['a', 'b', 'c'] },
  ],
  [new HelpChatHttpError(502, '<html>'), { code: 'server' }],
  [new HelpChatHttpError(403, 'null'), { code: 'unknown' }],
  [new TypeError('Failed to fetch'), { code: 'network' }],
  [new Error('broken off'), { code: 'streamFailed' }],
])('%s is told as what it is', (error, told) => {
  expect(classifyHelpChatError(error)).toEqual(told);
});

test('a reply that broke off is not taken for a service out of reach', () => {
  expect(classifyHelpChatError(new TypeError('network error'), true).code).toBe('streamFailed');
});

test('a reply is headings, paragraphs and nested lists', () => {
  const item = (text: string, number?: number, children: unknown[] = []) => ({
    text,
    children,
    ...(number && { number }),
  });
  expect(
    parseChatMarkdown('### Pay\r\n## no\nSteps:\n1. Open\n        - deep\n2) Pay\n\n*word* stays'),
  ).toEqual([
    { kind: 'heading', text: 'Pay' },
    { kind: 'paragraph', lines: ['## no', 'Steps:'] },
    { kind: 'list', items: [item('Open', 1, [item('deep')]), item('Pay', 2)] },
    { kind: 'paragraph', lines: ['*word* stays'] },
  ]);
});

test('marks work where they mean something, and links lead only to the web', () => {
  const kinds = (text: string) =>
    parseChatInline(text).map(({ kind, text: inner }) => [kind, inner]);
  expect(kinds('**a** *b* `c` _d_ [e](https://f.example)')).toEqual([
    ['bold', 'a'],
    ['text', ' '],
    ['italic', 'b'],
    ['text', ' '],
    ['code', 'c'],
    ['text', ' '],
    ['italic', 'd'],
    ['text', ' '],
    ['link', 'e'],
  ]);
  for (const plain of ['snake_case_word', '** a**', '[x](javascript:alert)']) {
    expect(parseChatInline(plain).every(({ kind }) => kind === 'text')).toBe(true);
  }
});

test('the same week of last year ends on this day', () => {
  const today = new Date(2024, 1, 29);
  expect(periodOf('previousYear', { from: today, to: today }, today)).toEqual({
    startDate: '2023-02-22',
    endDate: '2023-02-28',
  });
});
