/*
 * Sends tables the whole way: `encodeTable` and `encodePack` write them, `ConfigParseManager`
 * opens the pack and reads it in timed slices, and the caches of `ConfigManager` show what
 * arrived. `open` has to come before `parseDataCC`, and nothing is read until `stage.wait` lets
 * time pass. Further tests damage packs, drive `TableReader` directly or give the writer rows that
 * don't fit. The parse manager and the caches are shared by all tests, so the hooks put them back
 * each time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { engine } from '#engine/Engine';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { inflate } from '#engine/io/zlib';
import { startStage, type TestStage } from '#test/testStage';
import { ConfigManager } from './ConfigManager.ts';
import { ConfigParseManager } from './ConfigParseManager.ts';
import { encodePack, encodeTable } from './encodePack.ts';
import { TableReader } from './TableReader.ts';
import { forgetRows, int, key, numbered, parsed, type Table, table, text } from './table.ts';

const { cfg_arena, cfg_music, cfg_grow_tips } = ConfigManager;

let stage: TestStage;

beforeEach(() => {
  stage = startStage();
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

afterEach(() => {
  // Just these three tables are emptied, so a test that reads another shared table has to add it
  // here.
  for (const filled of [cfg_arena, cfg_music, cfg_grow_tips] as Table[]) forgetRows(filled);
  ConfigParseManager.instance.setConfig(0, 0);
});

const music = (count: number) => Array.from({ length: count }, (_, id) => ({ id, music_name: `声音${id}` }));

/**
 * Unpacks first, because `parseCCConfigFile` takes the bytes already inflated. The result is false
 * for a pack that is refused.
 */
function open(pack: Uint8Array): boolean {
  return ConfigParseManager.instance.parseCCConfigFile(new ByteBuffer(inflate(pack)));
}

test('what the writer writes, the caches hold', () => {
  // The id 70,000 is above 65,535 and so needs four bytes, and the last letter is one that takes
  // two UTF-16 units.
  const rows = [
    { sys_id: 70_000, desc: '<font color="#ffffff">变强</font>', reward_1: '1001|5' },
    { sys_id: 2, desc: '', reward_1: '1002|1', reward_2: '𠮷|2' },
  ];
  expect(open(encodePack([encodeTable(cfg_grow_tips, rows)]))).toBe(true);
  ConfigParseManager.instance.parseDataCC();
  stage.wait(100);

  expect(ConfigManager.success).toBe(true);
  expect(ConfigManager.cfg_grow_tipsCache.get(2)).toEqual(rows[1]);
  // The second row uses `reward_2`, so the column exists for the whole table and the first row
  // gets an empty cell there.
  expect(ConfigManager.cfg_grow_tipsCache.get(70_000)).toEqual({ ...rows[0], reward_2: '' });
});

test('reading goes on in slices, and only the last one reports success', () => {
  open(encodePack([encodeTable(cfg_music, music(450)), encodeTable(cfg_arena, [{ key: 'a', value: '1' }])]));
  const heard: unknown[] = [];
  ConfigParseManager.instance.setProgessCallBack((...progress) => heard.push(progress));
  ConfigParseManager.instance.setFinishedCallBack(() => heard.push(ConfigManager.success));
  ConfigParseManager.instance.parseDataCC(0, 200);

  const slice = () => {
    stage.wait(30);
    const { cfg_musicCache, cfg_arenaCache, success } = ConfigManager;
    return [cfg_musicCache.size, cfg_arenaCache.size, ConfigParseManager.instance.pecent, success];
  };
  // The first slice opens the table without reading a row; then the 450 rows arrive as 200, 200
  // and 50. The single row of the second table comes one slice later, and success turns true only
  // with it.
  expect([slice(), slice(), slice(), slice(), slice()]).toEqual([
    [0, 0, 0.5, false],
    [200, 0, 0.5, false],
    [400, 0, 0.5, false],
    [450, 0, 1, false],
    [450, 1, 1, true],
  ]);
  // The last progress is told before the finish, and the finish callback already finds success
  // set.
  expect([heard[0], ...heard.slice(-2)]).toEqual([[1, 2], [2, 2], true]);
});

test('where a player waits already, a slice reads more', () => {
  open(encodePack([encodeTable(cfg_music, music(450))]));
  // The 400 set here wins over the 200 given to `parseDataCC`. Of the two slices that fit in 60
  // ms, the first opens the table and the second reads 400 rows.
  ConfigParseManager.instance.setConfig(0, 400);
  ConfigParseManager.instance.parseDataCC(0, 200);
  stage.wait(60);
  expect(ConfigManager.cfg_musicCache.size).toBe(400);
});

test('a slice ends with the step that uses up its time', () => {
  open(encodePack([encodeTable(cfg_music, music(450))]));
  ConfigParseManager.instance.parseDataCC(10, 50);
  let now = engine.clock.now();
  // Each look at the clock moves it on by 4 ms, so the result depends on the number of steps and
  // not on the speed of the machine.
  vi.spyOn(engine.clock, 'now').mockImplementation(() => (now += 4));
  stage.wait(30);
  // One step opened the table, two more took the time past 10 ms.
  expect(ConfigManager.cfg_musicCache.size).toBe(100);
});

// Seven bytes are the leading four, the two that hold the length of the first name, and one byte
// of that name.
test.each([
  ['cut off', (pack: Uint8Array) => pack.subarray(0, pack.length - 3)],
  ['cut off in a name', (pack: Uint8Array) => pack.subarray(0, 7)],
])('a pack that is %s is refused', (_, damage) => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  const pack = inflate(encodePack([encodeTable(cfg_music, music(3))]));
  // `slice` copies the damaged bytes into a buffer of their own. The view from `subarray` would
  // still have the missing bytes behind it in its buffer.
  expect(ConfigParseManager.instance.parseCCConfigFile(new ByteBuffer(damage(pack).slice()))).toBe(false);
  expect(report).toHaveBeenCalledOnce();
});

test('a damaged table is left out, and those behind it arrive', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { name, body } = encodeTable(cfg_music, music(3));
  const arena = encodeTable(cfg_arena, [{ key: 'a', value: '1' }]);
  // Before the letters of the columns stand 8 + 11 + 2 + 4 = 25 bytes, so a cut at 30 falls among
  // the columns, ahead of any row. `encodePack` writes the shortened length, so the pack itself
  // stays whole and the next table is found.
  expect(open(encodePack([{ name, body: body.subarray(0, 30) }, arena]))).toBe(true);
  ConfigParseManager.instance.parseDataCC();
  stage.wait(100);
  const { cfg_musicCache, cfg_arenaCache, success } = ConfigManager;
  expect([cfg_musicCache.size, cfg_arenaCache.size, success]).toEqual([0, 1, true]);
  expect(report).toHaveBeenCalledOnce();
});

test('what a pack holds beside its tables is passed over', () => {
  const arena = encodeTable(cfg_arena, [{ key: 'a', value: '1' }]);
  expect(open(encodePack([arena, { name: 'notes', body: new Uint8Array(4) }]))).toBe(true);
  ConfigParseManager.instance.parseDataCC();
  stage.wait(100);
  expect([ConfigManager.cfg_arenaCache.size, ConfigManager.success]).toEqual([1, true]);
});

test('cells are read by the letters of the pack, and one bad row spoils no other', () => {
  class cfg_test extends table({
    id: key(int),
    price: int,
    list: parsed((cell) => JSON.parse(cell || '[]') as number[]),
  }) {}
  const rows: cfg_test[] = [];
  cfg_test.listeners.push({ file: (row) => rows.push(row as cfg_test), forget() {} });

  const body = new ByteBuffer();
  body.writeUTFString('made by hand');
  body.writeUint32(3);
  // `price` is an integer column of the table but comes as Float64 here, and `x` is a letter that
  // the reader doesn't know.
  body.writeUTFString('28x?a');
  for (const name of ['id', 'price', 'newer', 'isOpen', 'list']) body.writeUTFString(name);
  // Each row has four cells for five columns, as nothing is written for `newer`. The broken list
  // makes `JSON.parse` throw while the row is mended, before a listener gets it.
  for (const [id, list] of [
    [1, '[1,2]'],
    [500, '[broken'],
    [3, '[]'],
  ] as const) {
    body.writeUint16(id);
    body.writeFloat64(-0.5);
    body.writeBoolean(id === 1);
    body.writeUTFString(list);
  }
  // Writing left the position at the end, and the reader starts wherever it stands.
  body.pos = 0;

  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(new TableReader(cfg_test, body, body.length).next(10)).toBe(true);
  expect(rows).toEqual([
    { id: 1, price: -0.5, isOpen: true, list: [1, 2] },
    { id: 3, price: -0.5, isOpen: false, list: [] },
  ]);
  expect(report.mock.calls[0][0]).toBe("cfg_test: row 2 can't be used");
});

test('a row that does not fit its table stops the build and is named', () => {
  // The numbers end at 2, which makes `cost_3` an unknown column below.
  class cfg_price extends table({ id: key(int), name: text, cost_: numbered(text, 1, 2) }) {}
  const problem = (...rows: object[]) => {
    try {
      // The cast lets misfit rows past the compiler, so that the checks at run time are what
      // answers.
      encodeTable(cfg_price, rows as never);
    } catch (error) {
      return (error as Error).message;
    }
    return 'none';
  };
  const good = { id: 1, name: '剑', cost_1: '1001|5' };

  expect([
    problem(good, { ...good, id: 2, cost_2: '1002|5' }),
    problem(good, { id: 2 }),
    problem({ ...good, color: 3 }),
    problem({ ...good, cost_3: '1001|5' }),
    problem(good, good),
    problem({ ...good, name: 7 }),
  ]).toEqual([
    'none',
    'cfg_price, row 2 (id 2): column "name" is missing',
    'cfg_price, row 1 (id 1): the table has no column "color"',
    'cfg_price, row 1 (id 1): the table has no column "cost_3"',
    'cfg_price, row 2 (id 1): an earlier row has the same key',
    'cfg_price, row 1 (id 1): "name" is 7, not a string',
  ]);
});
