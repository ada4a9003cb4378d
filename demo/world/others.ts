import * as tables from '#core/config/allTables';
import { p_family_info, p_family_member, p_kv, p_role_profile } from '#core/net/sharedRecords';
import { FamilyDataCenter } from '#modules/family/FamilyDataCenter';
import { m_family_join_tos } from '#modules/family/familyMessages';
import type { p_role } from '#modules/login/loginMessages';
import { people } from '../content/people.ts';
import { feature } from '../server/World.ts';
import { refusal } from './refusal.ts';
import { levelsTo, rowsOf } from './rows.ts';
import { now } from './time.ts';

const day = 86_400;
const { FAMILY_TITLE_CHEN_YUAN, FAMILY_TITLE_ELITE, FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_OWNER } = FamilyDataCenter;

/** Worn by some, beside the names that power has earned them. */
const royalTitle = 1;

const names = [
  ['赵青锋', '陆听澜', '苏照雪', '凌云舟', '程牧野', '韩惊鸿'],
  ['独孤九城', '长风破浪', '西凉铁骑', '江上渔火'],
  ['长安少年', '北风其凉', '沈怀瑾', '许长歌', '白衣渡江', '周郎顾曲', '不动如山', '南山采薇'],
].flat();

export const legions = [
  { family_id: 301, family_name: '听雨楼' },
  { family_id: 302, family_name: '天下盟' },
  { family_id: 0, family_name: '' },
];
const legionAt = (index: number) => legions[index < 6 ? 0 : index < 10 ? 1 : 2]!;

/** The players around. The first six are in the player's legion. */
export const others: readonly p_role_profile[] = names.map(
  (role_name, index) =>
    new p_role_profile({
      ...legionAt(index),
      role_id: 5001 + index,
      role_name,
      level: 74 - ((index * 7) % 31),
      vip_level: (index * 5) % 12,
      power: 5_200_000 - index * 236_400,
      head: people[(index * 5) % people.length]!.id,
      prefix: (index * 3) % 8,
      title: new p_kv({ key: index % 5 === 1 ? royalTitle : 0, val: 1 }),
      server_id: 1 + (index % 3),
      server_key: 1 + (index % 3),
    }),
);

/** Some whom the player only meets on the arena's ladder. */
const surnames = ['上官', '欧阳', '慕容', '司徒', '夏侯', '诸葛', '南宫'];
const givenNames = ['云起', '无双', '飞羽', '若水', '长安', '惊雪'];
const powers = { first: 5_400_000, step: 52_000 };

const strangers = surnames.flatMap((surname, row) =>
  givenNames.map((given, column) => {
    const place = row + column * surnames.length;
    return new p_role_profile({
      role_id: 6001 + place,
      role_name: surname + given,
      level: 78 - Math.floor(place / 2),
      vip_level: (place * 7) % 11,
      power: powers.first - place * powers.step,
      head: people[(place * 7) % people.length]!.id,
      server_id: 1,
      server_key: 1,
    });
  }),
);

export const everybody: readonly p_role_profile[] = [...others, ...strangers];

const memberOf = ({ role_id, role_name, level, vip_level, head, power }: p_role_profile, family_title: number) =>
  new p_family_member({
    role_id,
    role_name,
    role_level: level,
    vip_level,
    head,
    power,
    family_title,
    is_online: true,
    login_time: now() - 3600,
    join_time: now() - 20 * day,
  });

/** The legion that the player leads together with a friend. */
export function legionOf({ base, attr }: p_role): p_family_info {
  const ranks = [FAMILY_TITLE_OWNER, FAMILY_TITLE_ELITE, FAMILY_TITLE_ELITE];
  const comrades = others.slice(0, 6).map((one, index) => memberOf(one, ranks[index] ?? FAMILY_TITLE_CHEN_YUAN));
  const { role_id, role_name, head } = base;
  const { level, vip_level, power } = attr;
  const player = new p_role_profile({ role_id, role_name, level, vip_level, head, power });
  const [owner] = others;
  return new p_family_info({
    ...legions[0],
    level: 5,
    owner_role_id: owner!.role_id,
    owner_role_name: owner!.role_name,
    flag_name: '雨',
    public_notice: '小楼一夜听春雨。',
    members: [...comrades, memberOf(player, FAMILY_TITLE_SEC_OWNER)],
    cur_members: comrades.length + 1,
  });
}

const headKind = 1;

/** The heads that players wear: those of heroes. */
export const neighbours = feature()
  .table(
    tables.cfg_role_profile,
    rowsOf(
      tables.cfg_role_profile,
      people.map(({ id, name }) => ({ fashion_id: id, type: headKind, need_hero_id: id, title_name: name })),
    ),
  )
  .table(tables.cfg_title, rowsOf(tables.cfg_title, [{ id: royalTitle, level: 1, icon: 'title_1' }]))
  .table(
    tables.cfg_prefix,
    rowsOf(
      tables.cfg_prefix,
      levelsTo(12).map((level) => ({ id: level, icon: level > 0 ? `title_${level}` : '', prefix_level: level })),
    ),
  )
  .table(tables.cfg_family_etc, [{ key: 'public_notice_length', value: '200' }])
  .answer(m_family_join_tos, () => refusal('主公已有军团'));
