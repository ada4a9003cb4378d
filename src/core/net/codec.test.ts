/*
 * Pins down the bytes that the codec puts on the wire. Two tables compare single kinds and whole
 * messages with bytes or lengths written by hand, with `hex` and `fromHex` turning buffers into
 * readable text and back. The later tests cover what bytes alone don't show: command ids, records
 * that share nothing, and the errors for input that ends early or is too long to count.
 */
import { describe, expect, test } from 'vitest';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { m_chaos_copy_info_tos } from '#modules/adventures/chaos/chaosMessages';
import { m_hero_list_toc, m_hero_upgrade_toc, m_hero_upgrade_tos } from '#modules/heroes/hero/heroMessages';
import { m_book_mission_op_tos } from '#modules/rewards/bookMission/bookMissionMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { m_daily_ad_code_fetch_tos } from '#modules/shop/payment/paymentMessages';
import { m_war_fight_help_toc } from '#modules/wars/war/warMessages';
import { m_wars_role_auto_op_tos, m_wars_team_op_tos } from '#modules/wars/wars/warsMessages';
import { bool, byte, type CCMessage, float64, int16, int32, type Kind, listOf, string } from './codec.ts';
import { m_login_auth_toc } from './connectionMessages.ts';
import { p_hero, p_kv, p_role_profile } from './sharedRecords.ts';

/**
 * `\B` matches only between two digits, so the last pair gets no space after it and an empty
 * buffer gives an empty text.
 */
function hex(write: (buffer: ByteBuffer) => void): string {
  const buffer = new ByteBuffer();
  write(buffer);
  return Buffer.from(buffer.toBytes()).toString('hex').toUpperCase().replace(/..\B/g, '$& ');
}

function fromHex(text: string): ByteBuffer {
  return new ByteBuffer(new Uint8Array(Buffer.from(text.replaceAll(' ', ''), 'hex')));
}

type Case<T = unknown> = [name: string, kind: Kind<T>, value: T, bytes: string];
/**
 * Checks each value against its own kind, then drops the type so that rows of different kinds fit
 * into one table.
 */
const wire = <T>(...row: Case<T>) => row as Case;

test.each([
  wire('a negative number', int32, -2, 'FF FF FF FE'),
  wire('a short one', int16, -300, 'FE D4'),
  wire('a byte has a sign', byte, -1, 'FF'),
  wire('true', bool, true, '01'),
  wire('an id beyond 32 bits', float64, 2 ** 53 - 1, '43 3F FF FF FF FF FF FF'),
  wire('an empty text', string, '', '00 00'),
  wire('a text counts its UTF-8 bytes', string, '提示', '00 06 E6 8F 90 E7 A4 BA'),
  wire('an empty list', listOf(int32), [], '00 00'),
  wire('each text of a list has its own length', listOf(string), ['a', ''], '00 02 00 01 61 00 00'),
  wire('a record is its fields', p_kv, new p_kv({ key: 1, val: 2 }), '00 00 00 01 00 00 00 02'),
])('%s', (_name, kind, value, bytes) => {
  // Both directions are held against the same bytes: a mere round trip would also pass if reader
  // and writer were wrong in the same way.
  expect(hex((buffer) => kind.write(buffer, value))).toBe(bytes);
  expect(kind.read(fromHex(bytes))).toEqual(value);
});

// A text is the exact bytes, a number only their count. Two goods take 19 bytes, 11 + 2 * 4; an
// undefined list becomes an empty one, whose count is still written.
test.each<[CCMessage, number | string]>([
  [new m_chaos_copy_info_tos(), 0],
  [new m_daily_ad_code_fetch_tos(), '00 00'],
  [new m_book_mission_op_tos({ op_type: 1 }), '00 01 00 00 00 00'],
  [new m_war_fight_help_toc(), '00 00 00 00 00 00 00 00 00 00 00 00'],
  [new m_hero_upgrade_tos({ goods_list: [7, 8] }), 19],
  [new m_hero_upgrade_tos({ goods_list: undefined }), 11],
  [new m_wars_team_op_tos({ hero_list: [1, 2, 3] }), 16 + 4 * 3],
  [new m_wars_role_auto_op_tos({ war_type: 1, op_type: 1, forage: 2 }), '00 01 00 01 00 00 00 02 00 00'],
])('%o', (message, expected) => {
  const bytes = hex((buffer) => message.pack(buffer));
  // Splitting an empty text gives one empty entry; without the filter a message without fields
  // would count as 1 byte.
  expect(typeof expected === 'number' ? bytes.split(' ').filter(Boolean).length : bytes).toBe(expected);
});

test('commands are known by the name of their answer', () => {
  const { SYSTEM_HEARTBEAT, HERO_LIST, LOGIN_AUTH, HERO_UPGRADE, CHAT_CHANNEL, TOWER_BATTLE_INFO } = SocketCommand;
  expect([SYSTEM_HEARTBEAT, HERO_LIST, LOGIN_AUTH, HERO_UPGRADE]).toEqual([1378944, 2429568, 656644, 2429571]);
  expect([CHAT_CHANNEL, TOWER_BATTLE_INFO]).toEqual([9 * 65536 + 912, 153 * 65536 + 19584]);
  const upgrade = new m_hero_upgrade_tos();
  // The same id in its two parts: 37 * 65536 + 4739 = 2429571.
  expect([upgrade.protoId(), upgrade.childProtoId()]).toEqual([37, 4739]);
});

describe('a message', () => {
  test('comes out as it went in, with records of their own', () => {
    const skills = [1, 2, 3].map((key) => new p_kv({ key, val: key * 10 }));
    const hero = new p_hero({ hero_id: 5, power: 12_345_678_901, skill_list: skills });
    hero.fight.hp = 1e12;
    const buffer = new ByteBuffer();
    new m_hero_list_toc({ hero_list: [hero, new p_hero()] }).pack(buffer);
    // Packing leaves the position at the end, where nothing is left to read.
    buffer.pos = 0;

    const read = new m_hero_list_toc();
    read.unpack(buffer);
    expect(read.hero_list).toEqual([hero, new p_hero()]);
    // `toEqual` ignores classes, so a plain object would have passed above.
    expect(read.hero_list[0].skill_list[1]).toBeInstanceOf(p_kv);
    expect(new Set(read.hero_list[0].skill_list).size).toBe(3);
    expect(buffer.bytesAvailable).toBe(0);
  });

  test('starts with defaults that no other shares', () => {
    const profile = new p_role_profile({ role_name: '赵云' });
    expect([profile.role_name, profile.level, profile.title.key]).toEqual(['赵云', 0, 0]);
    expect(new p_role_profile().title).not.toBe(profile.title);
    expect(new p_hero().skill_list).not.toBe(new p_hero().skill_list);
  });

  test('names the field that its bytes end in', () => {
    // One hero, its `hero_id` 5, then a single byte for `type_id`. The list's message passes the
    // error on unchanged, so the innermost record is named.
    const heroWithoutEnd = fromHex('00 01 00 00 00 05 00');
    expect(() => m_hero_list_toc.read(heroWithoutEnd)).toThrow('p_hero.type_id: 4 bytes wanted, 1 left');
    const endlessList = fromHex('00 00 00 01 00 01 00 00 00 02 00 00 00 03 FF FF 00');
    expect(() => m_hero_upgrade_toc.read(endlessList)).toThrow(/^m_hero_upgrade_toc\.\w+: \d bytes wanted/);
    expect(() => m_login_auth_toc.read(fromHex(''))).toThrow('m_login_auth_toc.err_code');
  });

  test('too long to be counted is not sent', () => {
    // 30,000 characters would fit a 16-bit count, but their 90,000 UTF-8 bytes don't.
    const tooLong = new m_daily_ad_code_fetch_tos({ code: '字'.repeat(30_000) });
    expect(() => tooLong.pack(new ByteBuffer())).toThrow('90000 bytes');
    // One entry more than 16 bits can count.
    const tooMany = new m_hero_upgrade_tos({ goods_list: new Array(65_536).fill(1) });
    expect(() => tooMany.pack(new ByteBuffer())).toThrow('65536 entries');
  });
});
