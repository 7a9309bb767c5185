/*
 * Holds the changelog parser to its rules with small invented texts, then checks the real
 * changelog against the version in package.json.
 */
import { expect, test } from 'vitest';
import changelogText from '../../../CHANGELOG.md?raw';
import { version } from '../../../package.json';
import { hasChangelogChanges, parseChangelog } from './changelog';

// "### Changes" is not the known word "changed", so its line joins `added`. "### Fix" comes before
// any known kind in 1.0.0, so "lost" is dropped. Only the first dash is cut off, which leaves "-
// Dos guiones".
test('reads the changes of each version, whatever the line ends and the other headings', () => {
  const entries = parseChangelog(
    [
      '# Changelog',
      '- not a change',
      '## [Unreleased]',
      '### Added',
      '- not released',
      '## [2.0.0] - 2026-12-03',
      '- before any heading',
      '### ADDED today',
      '- Mesas',
      '  continues here',
      '  - Salas',
      '-',
      '### Changes',
      '- Joins the ones before',
      '### fixed',
      '-- Dos guiones',
      '## [1.0.0]',
      '### Fix',
      '- lost',
    ].join('\r\n'),
  );
  expect([...entries.values()]).toEqual([
    {
      version: '2.0.0',
      date: '2026-12-03',
      added: ['Mesas', 'Salas', 'Joins the ones before'],
      changed: [],
      fixed: ['- Dos guiones'],
      removed: [],
    },
    { version: '1.0.0', date: undefined, added: [], changed: [], fixed: [], removed: [] },
  ]);
  expect(hasChangelogChanges(entries.get('1.0.0'))).toBe(false);
});

test('a version that comes twice starts anew', () => {
  const text = '## [1.0.0]\n### Added\n- old\n## [1.0.0]\n### Added\n- new';
  expect(parseChangelog(text).get('1.0.0')?.added).toEqual(['new']);
});

// Fails when the version in package.json is raised without a change listed for it.
test('the version on the way to the restaurants says what is new in it', () => {
  expect(hasChangelogChanges(parseChangelog(changelogText).get(version))).toBe(true);
});
