/*
 * Lets a server send distorted messages and expects that no dialog reports an error. Each entry of
 * `peers` is a rule that gets a field's name and value and returns the value to send instead.
 * `demo.enter` applies it to what the server says, except for heartbeats, and the errors are
 * gathered under the name of the dialog raised last.
 */
import { expect, test } from 'vitest';
import { m_system_heartbeat_toc } from '#core/net/connectionMessages';
import { sampleFor } from '#demo/play/sampleFor';
import { faults } from '#engine/core/faults';
import { useDemoWorld } from './demoGame.ts';
import { type Change, changed } from './fakes/changedMessages.ts';
import { arrive } from './fakes/fakeContent.ts';
import { allDialogs } from './screens/registeredDialogs.ts';

const longName = '长'.repeat(200);
const day = 86_400;
const endless = 0x7fffffff;

/** What players have typed. */
const typed = /name$|notice$|^(flag|content|msg)$/;
const isTime = (field: string) => /time/.test(field);
const isKey = (field: string) => /id$|type|skin/.test(field);

const peers: [string, Change][] = [
  [
    'with endless names, and with amounts and times below zero',
    (field, value) => {
      // An empty text stays empty, since `value &&` returns it before the name is tested.
      if (typeof value === 'string') return value && typed.test(field) ? longName : value;
      // Minus the absolute value is below zero whatever the sign was: 5 and -5 both become -5.
      // Times are changed here too, but keys aren't.
      return typeof value === 'number' && !isKey(field) ? -Math.abs(value) : value;
    },
  ],
  [
    'a day ahead, with things that no table knows',
    (field, value) => {
      if (typeof value !== 'number') return value;
      // Small values are spans and stay: 3600 is kept, while 1_700_000_000 becomes 1_700_086_400.
      if (isTime(field) && value > day) return value + day;
      return /type_id$|skill/.test(field) ? 987_654 : value;
    },
  ],
  [
    'that counts without end',
    (field, value) => (typeof value === 'number' && !isKey(field) && !isTime(field) ? endless : value),
  ],
];

const demo = useDemoWorld();
const dialogs = allDialogs();

test.for(peers)('every dialog stands a server %s', async ([, change]) => {
  // By its own numbers in the heartbeats the client knows what has arrived.
  const game = demo.enter((message) =>
    message instanceof m_system_heartbeat_toc ? message : changed(message, change),
  );
  const seen: string[] = [];
  let current = '';
  // Errors may come late, so `arrive` is awaited before `current` changes; each is then told under
  // its own dialog.
  faults.report = (error) => seen.push(`${current}: ${(error as Error).stack}`);
  for (const [name, event] of dialogs) {
    current = name;
    game.raise(event, sampleFor(event, game.player));
    game.closeDialogs();
    await arrive(game.stage);
  }
  expect(seen).toEqual([]);
});
