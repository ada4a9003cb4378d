import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { TotemUpgrade } from '#modules/heroes/heroTuTeng/HeroTuTengDataCenter';
import {
  m_totem_info_toc,
  m_totem_upgrade_toc,
  m_totem_upgrade_tos,
  p_totem,
} from '#modules/heroes/heroTuTeng/heroTuTengMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, shortage } from '../costs.ts';
import { attack, attributeCells, type Gain, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import { bagOf } from '../items/items.ts';
import { refusal } from '../refusal.ts';
import { stageOf } from '../stages.ts';
import { totemFragment } from './heroMaterials.ts';

const lastLevel = 30;
const sleepingFragments = 7;

const totems = [
  { name: '白虎', attributes: [attack, speed] },
  { name: '玄武', attributes: [hp, physicalDefence] },
  { name: '青龙', attributes: [attack, hp] },
  { name: '朱雀', attributes: [magicDefence, speed] },
  { name: '麒麟', attributes: [attack, physicalDefence, magicDefence] },
].map((totem, index) => ({ ...totem, totem_id: 1001 + index, skin: String(index + 1) }));

const weights = new Map([
  [hp, 300],
  [speed, 2],
]);

const fragmentPrice = (totemId: number, level: number): Price => [
  totemFragment(totemId),
  level === 0 ? sleepingFragments : 2 + level,
];
const silverPrice = (level: number): Price => [ItemConst.COST_SILVER, 5000 * (level + 1)];

/** The player's totems. Returning players have two that are awake and one that nearly is. */
const totemsOf = perPlayer((player) => {
  const isFar = stageOf(player).level > 30;
  return totems.map(({ totem_id }, index) => {
    const level = isFar ? Math.max(0, 6 - 4 * index) : 0;
    return new p_totem({ totem_id, level, exp: isFar && index === 2 ? 5 : 0 });
  });
});

const gainsAt = (attributes: readonly number[], level: number): Gain[] =>
  level > 0 ? attributes.map((code) => [code, (weights.get(code) ?? 25) * level]) : [];

/** What all heroes gain by totems. */
export const totemGains = (player: Player): Gain[] =>
  totemsOf(player).flatMap(({ level }, index) => gainsAt(totems[index].attributes, level));

function putIn(player: Player, totem: p_totem): Answers {
  const fragment = totemFragment(totem.totem_id);
  const owned = bagOf(player).count(fragment);
  const count = Math.min(owned, sleepingFragments - totem.exp);
  const payment = count > 0 && pay(player, [[fragment, count]]);
  if (!payment) return shortage(player, [[fragment, owned + 1]]);
  totem.exp += count;
  return payment;
}

function raise(player: Player, totem: p_totem): Answers {
  if (totem.level === 0 && totem.exp < sleepingFragments) return refusal('兽灵碎片不足');
  const prices = [silverPrice(totem.level)];
  if (totem.level > 0) prices.push(fragmentPrice(totem.totem_id, totem.level));
  const payment = pay(player, prices);
  if (!payment) return shortage(player, prices);
  totem.level++;
  totem.exp = 0;
  return payment;
}

function upgrade(player: Player, { totem_id, up_type }: m_totem_upgrade_tos): Answers {
  const totem = totemsOf(player).find((one) => one.totem_id === totem_id);
  if (!totem || totem.level >= lastLevel) return refusal('兽灵无法继续提升');
  const payment = up_type === TotemUpgrade.level ? raise(player, totem) : putIn(player, totem);
  if (!Array.isArray(payment)) return payment;
  const { level: new_level, exp: new_exp } = totem;
  return [...payment, new m_totem_upgrade_toc({ totem_id, up_type, new_level, new_exp })];
}

/** Totems, which make all heroes stronger. */
export const totemWorld = feature()
  .system(id.TUTENG, { name: '兽灵', about: '唤醒兽灵，守护武将。', level: 30 })
  .sparseTable(
    tables.cfg_totem_level,
    totems.flatMap(({ totem_id, name, skin, attributes }) =>
      numbersFrom(0, lastLevel).map((level) => ({
        totem_id,
        level,
        name,
        skin,
        need_level: Math.max(0, 5 * level - 20),
        cost_1: cellOf(fragmentPrice(totem_id, level)),
        cost_2: cellOf(silverPrice(level)),
        ...attributeCells(gainsAt(attributes, level)),
      })),
    ),
  )
  .answer(m_totem_upgrade_tos, (request, player) => upgrade(player, request))
  .enter((player) => new m_totem_info_toc({ infos: totemsOf(player) }))
  .opensWith(
    ModuleCommand.OPEN_HERO_TUTENG_LEVELUP_SUCCESS_DIALOG,
    () => new m_totem_upgrade_toc({ totem_id: 1001, up_type: 1, new_level: 7 }),
  );
