import * as tables from '#core/config/allTables';
import { LookType } from '#core/constants/LookType';
import type { Message } from '#core/net/codec';
import { RoleDataCenter } from '#modules/people/role/RoleDataCenter';
import {
  m_profile_change_toc,
  m_profile_change_tos,
  m_profile_info_toc,
  m_profile_info_tos,
  m_profile_update_toc,
  p_profile_option,
} from '#modules/people/role/roleMessages';
import { lords } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { holds } from '../costs.ts';
import { wonFashions } from '../events/fashions.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { pennant } from '../items/itemTypes.ts';
import { appearanceOf, famous } from '../others.ts';
import { refusal } from '../refusal.ts';
import { plainLooks, roleOf } from '../role.ts';
import { yuanOf } from '../shop/payment.ts';

const { TYPE_HEAD, TYPE_HEAD_FRAME, TYPE_BODY_SHOW, TYPE_CHAT_SKIN_SHOW } = LookType;
const { HEAD_MAN, HEAD_WOMAN, BODY_SHOW_MAN, BODY_SHOW_WOMAN } = RoleDataCenter;

/** Cells that show a hero or the lord himself as a player's figure. */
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

/** Cells of a frame that comes with a VIP level. The screen of that level shows it as well. */
const paidWith = (vipLevel: number) => ({
  need_charge: yuanOf[vipLevel],
  desc: `累计充值满${yuanOf[vipLevel]}元`,
});

const frames = [
  { title_name: '初出茅庐', desc: '进入游戏即可获得' },
  { title_name: '锦衣玉食', ...paidWith(7) },
  { title_name: '富甲一方', ...paidWith(8) },
  { title_name: '一掷千金', ...paidWith(9) },
  { title_name: '龙争虎斗', desc: '竞技场取胜获得锦旗即可激活', need_item: pennant },
  { title_name: '君临天下', ...paidWith(13), show_level: 70 },
  { title_name: '天下无双', desc: '群雄逐鹿夺冠获得' },
].map((frame, index) => ({
  ...frame,
  fashion_id: plainLooks.head_frame + index,
  type: TYPE_HEAD_FRAME,
  head_img: `${plainLooks.head_frame + index}_1`,
  ext_1: `frame_bg_${index || 'def'}`,
  sort: index,
}));
const trophy = frames.find(({ title_name }) => title_name === '天下无双')!;

const bubbles = ['夜色', '梅花', '青玉'].map((title_name, index) => ({
  fashion_id: plainLooks.chat_bubble + index,
  type: TYPE_CHAT_SKIN_SHOW,
  title_name,
  need_vip: 5 * index,
}));

/** The level of the role from which players can appear as their heroes. */
const levelOfFigures = 30;
const appearances = famous.map(({ id, name }) => ({
  fashion_id: appearanceOf(id),
  type: TYPE_BODY_SHOW,
  title_name: name,
  need_hero_id: id,
  hero_type_id: id,
  need_level: levelOfFigures,
}));

const fieldOf: Readonly<Record<number, 'head' | 'head_frame' | 'appearance' | 'chat_bubble'>> = {
  [TYPE_HEAD]: 'head',
  [TYPE_HEAD_FRAME]: 'head_frame',
  [TYPE_BODY_SHOW]: 'appearance',
  [TYPE_CHAT_SKIN_SHOW]: 'chat_bubble',
};

/** The looks that the player can wear, by kind. */
function looksOf(player: Player): Map<number, number[]> {
  const heroTypes = rosterOf(player).map(({ type_id }) => type_id);
  const { attr, ext } = roleOf(player);
  const { level, vip_level, pay_money } = attr;
  // A pack may have lifted the player to a VIP level for less money. It counts as if he had paid all of it.
  const worth = Math.max(pay_money, yuanOf[vip_level] ?? 0);
  const figures = level >= levelOfFigures ? heroTypes.map(appearanceOf) : [];
  const isOwned = (frame: (typeof frames)[number]) =>
    frame.fashion_id === plainLooks.head_frame ||
    ('need_charge' in frame && frame.need_charge <= worth) ||
    ('need_item' in frame && holds(player, [pennant, 1])) ||
    (frame === trophy && ext.pvp_champion_times > 0);
  return new Map([
    [TYPE_HEAD, [HEAD_MAN, HEAD_WOMAN, ...heroTypes]],
    [TYPE_HEAD_FRAME, frames.filter(isOwned).map(({ fashion_id }) => fashion_id)],
    [TYPE_BODY_SHOW, [BODY_SHOW_MAN, BODY_SHOW_WOMAN, ...figures, ...wonFashions(player)]],
    [TYPE_CHAT_SKIN_SHOW, bubbles.filter(({ need_vip }) => need_vip <= vip_level).map(({ fashion_id }) => fashion_id)],
  ]);
}

/** The looks that the client knows of, as a text for each kind. */
const toldOf = perPlayer((player) => new Map([...looksOf(player)].map(([type, looks]) => [type, looks.join()])));

/** Tells the player of new looks, after a hero has come to him or his VIP level has risen. */
function tellOfNews(player: Player): Message[] {
  const told = toldOf(player);
  const news = [...looksOf(player)].filter(([type, looks]) => told.get(type) !== looks.join());
  for (const [type, looks] of news) told.set(type, looks.join());
  return news.map(([type, option_list]) => {
    return new m_profile_update_toc({ update: new p_profile_option({ type, option_list }) });
  });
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

/** How players appear: as the lord, or as their own heroes. */
export const looks = feature()
  .sparseTable(tables.cfg_role_profile, [...baseLooks, ...frames, ...bubbles, ...appearances])
  .table(tables.cfg_random_pvp_head_frame, [{ id: trophy.fashion_id, icon: 'star_1', icon_num: 3 }])
  .sparseTable(
    tables.cfg_hero_base,
    lords.map((type_id) => {
      const name = String(type_id);
      return { type_id, icon: name, skin: name, skin_2d: name, skin_half: name, skin_half_scale: 100 };
    }),
  )
  .afterwards(tellOfNews)
  .answer(m_profile_info_tos, (_, player) => profileOf(player))
  .answer(m_profile_change_tos, (request, player) => changeLook(player, request));
