import { expect, test, vi } from 'vitest';
import { CCMessage, type Message } from '#core/net/codec';
import { sampleFor } from '#demo/play/sampleFor';
import { features } from '#demo/world/features';
import { faults } from '#engine/core/faults';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { RichText } from '#engine/ui/RichText';
import { featureControllers } from '#modules/controllers';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakeContent.ts';
import { registeredDialogs } from './registeredDialogs.ts';

type Change = (field: string, value: unknown) => unknown;

const trap = `<a href='event:trap'>trap</a><img src='trap.png'></img><font size='99'>trap</font>`;
const longName = trap + '长'.repeat(200 - trap.length);
const day = 86_400;
const endless = 0x7fffffff;

/** What players have typed. */
const typed = /name$|notice$|^(flag|content|msg)$/;
const isTime = (field: string) => /time/.test(field);
const isKey = (field: string) => /id$|type|skin/.test(field);

const peers: [string, Change][] = [
  [
    'with markup in names, and with amounts and times below zero',
    (field, value) => {
      if (typeof value === 'string') return value && typed.test(field) ? longName : value;
      return typeof value === 'number' && !isKey(field) ? -Math.abs(value) : value;
    },
  ],
  [
    'a day ahead, with things that no table knows',
    (field, value) => {
      if (typeof value !== 'number') return value;
      if (isTime(field) && value > day) return value + day;
      return /type_id$|skill/.test(field) ? 987_654 : value;
    },
  ],
  [
    'that counts without end',
    (field, value) => (typeof value === 'number' && !isKey(field) && !isTime(field) ? endless : value),
  ],
];

/** A copy whose values have been changed, in all its records. */
function changed(message: Message, change: Change): Message {
  const buffer = new ByteBuffer();
  message.pack(buffer);
  buffer.pos = 0;
  const copy = new (message.constructor as new (source: ByteBuffer) => Message)(buffer);
  changeAll(copy, change);
  return copy;
}

function changeAll(record: object, change: Change): void {
  for (const [field, value] of Object.entries(record)) {
    if (Array.isArray(value) || value instanceof CCMessage) changeAll(value, change);
    else Object.assign(record, { [field]: change(field, value) });
  }
}

const demo = useDemoWorld(features, featureControllers());
const dialogs = registeredDialogs();

test.for(peers)('every dialog stands a server %s', async ([, change]) => {
  const game = demo.enter((message) => changed(message, change));
  const seen: string[] = [];
  let current = '';
  faults.report = (error) => seen.push(`${current}: ${(error as Error).stack}`);
  const writing = vi.spyOn(RichText.prototype, 'innerHTML', 'set');
  for (const [name, , event] of dialogs) {
    current = name;
    game.raise(event, sampleFor(event, game.player));
    game.closeDialogs();
    await arrive(game.stage);
  }
  const markup = writing.mock.calls.map(([html]) => String(html));
  writing.mockRestore();
  expect(seen).toEqual([]);
  expect(markup.filter((html) => /<(a href='event:|img src='|font size='99'>)trap/.test(html))).toEqual([]);
});
