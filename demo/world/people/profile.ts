import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_goods, p_hero, p_hero_profile, p_kv, type p_role_profile, p_sweapon } from '#core/net/sharedRecords';
import { RoleDataCenter } from '#modules/people/role/RoleDataCenter';
import {
  m_profile_change_toc,
  m_profile_change_tos,
  m_profile_info_toc,
  m_profile_info_tos,
  m_role_look_profile_toc,
  m_role_look_profile_tos,
  m_role_rename_info_toc,
  m_role_rename_info_tos,
  m_role_rename_toc,
  m_role_rename_tos,
  p_profile_option,
  p_show_weapon,
} from '#modules/people/role/roleMessages';
import {
  m_title_list_toc,
  m_title_list_tos,
  m_title_load_toc,
  m_title_load_tos,
  p_title,
} from '#modules/people/title/titleMessages';
import { divineWeapons } from '../../content/divineWeapons.ts';
import { lords, people } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import type { Combatant } from '../campaign/battle.ts';
import { type Price, pay, shortage } from '../costs.ts';
import { wonFashions } from '../events/fashions.ts';
import { soulsOf } from '../gear/castingSoul.ts';
import { symbolsOf } from '../gear/familySymbol.ts';
import { weaponOf } from '../gear/lordItems.ts';
import { rosterOf, strengthen } from '../heroes/heroes.ts';
import { chartsOf } from '../heroes/zhenTu.ts';
import { attack, attributeCells, type Gain, hp } from '../items/attributes.ts';
import { equipment } from '../items/itemTypes.ts';
import { levelGiftsAt } from '../levels.ts';
import { everybody, others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { type FightMode, ownSide, rivalSide } from '../sides.ts';
import { day, now } from '../time.ts';

const contest = GameConst.MATCH_TYPE_CONTEST;

// ---- names ----

const renameCost = 200;
const longestName = 7;
const names = perPlayer(() => ({ isFirst: true }));

function rename(player: Player, { new_name }: m_role_rename_tos) {
  const state = names(player);
  if (new_name.trim() === '') return refusal('请输入名称');
  if (new_name.length > longestName) return refusal(`名称不能超过${longestName}个字`);
  if (others.some(({ role_name }) => role_name === new_name)) return refusal('该名称已被使用');
  const price: Price[] = state.isFirst ? [] : [[ItemConst.COST_GOLD, renameCost]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  roleOf(player).base.role_name = new_name;
  state.isFirst = false;
  return [...paid, new m_role_rename_toc({ new_name })];
}

// ---- other players ----

/** Whom players only meet in the wars between servers, which bring them along. */
export const foreignLords: p_role_profile[] = [];
export const playerOf = (roleId: number) => [...everybody, ...foreignLords].find(({ role_id }) => role_id === roleId);
const gone = () => refusal('该玩家不存在');

const heroesPerPlayer = 6;
const equippedHeroes = 4;

/** Each has six heroes of his own, the stronger the higher his level is. */
export function heroesOf({ role_id, level }: Pick<p_role_profile, 'role_id' | 'level'>): p_hero_profile[] {
  return Array.from({ length: heroesPerPlayer }, (_, place) => {
    const { id } = people[(role_id * 7 + place * 5) % people.length]!;
    const hero = {
      hero_id: place + 1,
      type_id: id,
      level: level - 3 * place,
      star: 1 + (level % 5),
      stage: level - 20,
    };
    return new p_hero_profile({
      hero_info: strengthen(new p_hero(hero)),
      equips: place < equippedHeroes ? armourOf(role_id, place) : [],
    });
  });
}

/** Those who stand further back have less. */
const armourOf = (role_id: number, place: number) =>
  equipment
    .filter(({ color }) => color === 2 + (role_id % 3))
    .slice(place)
    .map(({ type_id, kind, name }, index) => new p_goods({ id: index + 1, type_id, kind, name, num: 1, strength: 20 }));

function lookAt({ role_id, way, match_type }: m_role_look_profile_tos) {
  const profile = playerOf(role_id);
  if (!profile) return gone();
  const type_id = weaponOf(1 + (role_id % divineWeapons.length));
  const weapon_info = new p_show_weapon({ load_list: [type_id], all_weapons: [new p_sweapon({ type_id, star: 2 })] });
  const hero_list = heroesOf(profile);
  const fighter_id_list = hero_list.map(({ hero_info }) => hero_info.hero_id);
  const collections = {
    zhentu_info: chartsOf(role_id),
    casting_info: soulsOf(role_id),
    bingfu_info: symbolsOf(role_id),
  };
  return new m_role_look_profile_toc({
    ...{ role_id, way, match_type, profile, hero_list, fighter_id_list, weapon_info },
    ...collections,
  });
}

/** They fight as well as their lord's power says: who has half as much again as the player is far ahead. */
export function foesOf(player: Player, matchType: number, rival: p_role_profile): Combatant[] {
  const ratio = rival.power / roleOf(player).attr.power;
  const heroes = heroesOf(rival).map(({ hero_info }) => hero_info);
  return rivalSide(ownSide(player, matchType), heroes, ratio ** 2);
}

/** Friendly fights against the heroes whom a player shows. They cost nothing and bring nothing. */
export const duels: FightMode = {
  begin: (_, target) => (playerOf(target) ? [] : gone()),
  foes: (player, target) => foesOf(player, contest, playerOf(target)!),
  nameOf: (target) => playerOf(target)!.role_name,
  end: () => [],
};

// ---- looks ----

const { TYPE_HEAD, TYPE_HEAD_FRAME, TYPE_BODY_SHOW, TYPE_CHAT_SKIN_SHOW } = LookType;
const { HEAD_MAN, HEAD_WOMAN, BODY_SHOW_MAN, BODY_SHOW_WOMAN } = RoleDataCenter;

/** Without a look that he has won, a player appears as the lord or the lady himself. */
const figureOf = (id: number) => ({ need_hero_id: id, hero_type_id: id });

const baseLooks = [
  { fashion_id: HEAD_MAN, type: TYPE_HEAD, title_name: '男主公' },
  { fashion_id: HEAD_WOMAN, type: TYPE_HEAD, title_name: '女主公' },
  {
    fashion_id: BODY_SHOW_MAN,
    type: TYPE_BODY_SHOW,
    title_name: '男主公',
    ...figureOf(lords[0]),
    need_level: 1,
  },
  {
    fashion_id: BODY_SHOW_WOMAN,
    type: TYPE_BODY_SHOW,
    title_name: '女主公',
    ...figureOf(lords[1]),
    need_level: 1,
  },
];

const frames = [
  { title_name: '初出茅庐', desc: '进入游戏即可获得' },
  { title_name: '锦衣玉食', desc: '累计充值满68元' },
  { title_name: '富甲一方', desc: '累计充值满328元' },
  { title_name: '一掷千金', desc: '累计充值满648元' },
  { title_name: '龙争虎斗', desc: '活动兑换获得', need_item: 12000134 },
  { title_name: '君临天下', desc: '累计充值满9998元', show_level: 70 },
].map((frame, index) => ({
  ...frame,
  fashion_id: 2001 + index,
  type: TYPE_HEAD_FRAME,
  head_img: `${2001 + index}_1`,
  ext_1: `frame_bg_${index}`,
  sort: index,
}));

const bubbles = ['夜色', '梅花', '青玉'].map((title_name, index) => ({
  fashion_id: 400001 + index,
  type: TYPE_CHAT_SKIN_SHOW,
  title_name,
  need_vip: 5 * index,
}));

/** Away from the ids of heads, which are those of the heroes. */
const appearanceOf = (heroType: number) => 3_000_000 + heroType;

const appearances = people
  .filter(({ quality }) => quality >= 5)
  .map(({ id, name }) => ({
    fashion_id: appearanceOf(id),
    type: TYPE_BODY_SHOW,
    title_name: name,
    need_hero_id: id,
    hero_type_id: id,
    need_level: 30,
  }));

const fieldOf: Readonly<Record<number, 'head' | 'head_frame' | 'appearance' | 'chat_bubble'>> = {
  [TYPE_HEAD]: 'head',
  [TYPE_HEAD_FRAME]: 'head_frame',
  [TYPE_BODY_SHOW]: 'appearance',
  [TYPE_CHAT_SKIN_SHOW]: 'chat_bubble',
};

/** What the player has unlocked, by kind. */
function looksOf(player: Player): Map<number, number[]> {
  const heroTypes = rosterOf(player).map(({ type_id }) => type_id);
  const { vip_level } = roleOf(player).attr;
  return new Map([
    [TYPE_HEAD, [HEAD_MAN, HEAD_WOMAN, ...heroTypes]],
    [TYPE_HEAD_FRAME, frames.slice(0, 2).map(({ fashion_id }) => fashion_id)],
    [TYPE_BODY_SHOW, [BODY_SHOW_MAN, BODY_SHOW_WOMAN, ...heroTypes.map(appearanceOf), ...wonFashions(player)]],
    [TYPE_CHAT_SKIN_SHOW, bubbles.filter(({ need_vip }) => need_vip <= vip_level).map(({ fashion_id }) => fashion_id)],
  ]);
}

export const profileOf = (player: Player) =>
  new m_profile_info_toc({
    hero_list: rosterOf(player).map(({ type_id }) => type_id),
    active_list: [...looksOf(player)].map(([type, option_list]) => new p_profile_option({ type, option_list })),
  });

function changeLook(player: Player, { change_type, new_val }: m_profile_change_tos) {
  const field = fieldOf[change_type];
  if (!field || !looksOf(player).get(change_type)?.includes(new_val)) return refusal('尚未激活');
  roleOf(player).base[field] = new_val;
  return new m_profile_change_toc({ change_type, new_val });
}

// ---- titles ----

const titles = (
  [
    { id: 2, get_path: '竞技场每日排名第一获得', gains: [[attack, 1200]] },
    { id: 3, get_path: '累计登录7天获得', gains: [[hp, 8000]] },
    {
      id: 4,
      get_path: '通关第5章获得',
      gains: [
        [attack, 800],
        [hp, 6000],
      ],
    },
    {
      id: 5,
      get_path: '国战活动获得',
      gains: [
        [attack, 2000],
        [hp, 12_000],
      ],
    },
  ] satisfies { id: number; get_path: string; gains: Gain[] }[]
).map((title) => ({ ...title, level: 1, icon: `title_${title.id}` }));

/** What all heroes have from the title that their lord wears. */
export const badgeGains = (player: Player): readonly Gain[] =>
  titles.find(({ id }) => id === roleOf(player).base.title.key)?.gains ?? [];

const ownTitles = () => [
  new p_title({ id: 3, level: 1 }),
  new p_title({ id: 4, level: 1, end_time: now() + 3 * day + 5 * 3600 }),
];

/** Wears a title, or takes it off when it is worn. */
function wearTitle(player: Player, { title_id }: m_title_load_tos) {
  const { base } = roleOf(player);
  if (!ownTitles().some(({ id }) => id === title_id)) return refusal('未拥有该称号');
  const isWorn = base.title.key === title_id;
  base.title = isWorn ? new p_kv() : new p_kv({ key: title_id, val: 1 });
  return new m_title_load_toc({ op_type: isWorn ? 2 : 1, title: base.title });
}

/** How players present themselves: by name, and by the looks of their own heroes. */
export const profile = feature()
  .table(tables.cfg_misc_config, [{ key: 'role_rename_cost_gold', value: String(renameCost), comment: '' }])
  .table(
    tables.cfg_role_profile,
    rowsOf(tables.cfg_role_profile, [...baseLooks, ...frames, ...bubbles, ...appearances]),
  )
  .table(
    tables.cfg_hero_base,
    rowsOf(
      tables.cfg_hero_base,
      lords.map((type_id) => {
        const name = String(type_id);
        return { type_id, icon: name, skin: name, skin_2d: name, skin_half: name, skin_half_scale: 100 };
      }),
    ),
  )
  .table(
    tables.cfg_title,
    rowsOf(
      tables.cfg_title,
      titles.map(({ gains, ...row }) => ({ ...row, ...attributeCells(gains) })),
    ),
  )
  .answer(m_profile_info_tos, (_, player) => profileOf(player))
  .answer(m_profile_change_tos, (request, player) => changeLook(player, request))
  .answer(m_title_list_tos, () => new m_title_list_toc({ title_list: ownTitles() }))
  .answer(m_title_load_tos, (request, player) => wearTitle(player, request))
  .table(tables.cfg_pvp_map, [{ mapId: contest, match_type: contest, scenename: 'scene1', name: '切磋' }])
  .answer(m_role_look_profile_tos, lookAt)
  .answer(m_role_rename_info_tos, (_, player) => new m_role_rename_info_toc({ is_first: names(player).isFirst }))
  .answer(m_role_rename_tos, (request, player) => rename(player, request))
  .opensWith(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, () => ({
    old_level: 68,
    new_level: 69,
    old_vip: 7,
    new_vip: 8,
    goodsList: levelGiftsAt(2).map(([item]) => ({ item })),
  }))
  .opensWith(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, () => heroesOf(others[0]!)[0]);
