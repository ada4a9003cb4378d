import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ESkillType } from '#core/constants/ESkillType';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_casting_info, type p_role_profile } from '#core/net/sharedRecords';
import {
  m_casting_soul_info_toc,
  m_casting_soul_upgrade_toc,
  m_casting_soul_upgrade_tos,
} from '#modules/gear/castingSoul/castingSoulMessages';
import { signOfSkill } from '../../content/skillSigns.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, shortage } from '../costs.ts';
import { soulIron } from '../heroes/heroMaterials.ts';
import {
  attack,
  attributeCells,
  type Gain,
  hp,
  inWords,
  magicDefence,
  physicalDefence,
  speed,
} from '../items/attributes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import { stageOf } from '../stages.ts';
import { serverDayOf } from '../start/serverDays.ts';

const stages = numbersFrom(1, 6);
const slots = numbersFrom(1, 9);
const slotNames = ['天枢', '天璇', '天玑', '天权', '玉衡', '开阳', '摇光', '洞明', '阵眼'];

const souls = [
  { name: '破军', codes: [attack, hp] },
  { name: '贪狼', codes: [hp, speed] },
  { name: '武曲', codes: [physicalDefence, attack] },
  { name: '文曲', codes: [magicDefence, hp] },
].map((soul, index) => ({ ...soul, soul_id: index + 1, skill_id: 230_101 + index }));

const weights = new Map([
  [hp, 14],
  [speed, 0.05],
]);
const levelFor = (stage: number) => 25 + 8 * stage;
/** The day of the server's life from which each stage can be cast. */
const firstDays = [1, 7, 14, 30, 60, 90];
const dayFor = (stage: number) => firstDays[stage - 1];
const price = (stage: number, slot: number): Price => [soulIron, 4 * stage + slot];

function gainOf(codes: readonly number[], stage: number, slot: number): Gain {
  const code = codes[slot % codes.length];
  return [code, Math.round(30 * stage * (weights.get(code) ?? 1))];
}

/** What the skill of a soul gives all heroes. Each full ring raises its level. */
const skillGain = (codes: readonly number[], level: number): Gain => {
  const code = codes[0];
  return [code, Math.round(100 * level * (weights.get(code) ?? 1))];
};
const fullRings = ({ stage, slot }: p_casting_info) => stage - 1 + Number(slot === slots.length);

/** The souls that the player has cast. Returning players have nearly filled the first ring of each. */
const castBy = perPlayer((player) =>
  souls.map(({ soul_id }) => {
    const slot = soul_id === 1 && stageOf(player).level > 60 ? slots.length - 2 : 0;
    return new p_casting_info({ soul_id, stage: 1, slot });
  }),
);

/** What all heroes gain by cast souls. */
export const gainsOfCast = (infos: readonly p_casting_info[]): Gain[] =>
  infos.flatMap((soul) => {
    const { soul_id, stage, slot: cast } = soul;
    const { codes } = souls[soul_id - 1];
    const isFilled = (ring: number, slot: number) => ring < stage || (ring === stage && slot <= cast);
    const filled = stages.flatMap((ring) =>
      slots.filter((slot) => isFilled(ring, slot)).map((slot) => gainOf(codes, ring, slot)),
    );
    return fullRings(soul) > 0 ? [...filled, skillGain(codes, fullRings(soul))] : filled;
  });
export const soulGains = (player: Player): Gain[] => gainsOfCast(castBy(player));

/** Fills the next slot of a soul. When the ring is full the next one begins, unless it was the last. */
function cast(player: Player, { soul_id }: m_casting_soul_upgrade_tos): Answers {
  const soul = castBy(player).find((one) => one.soul_id === soul_id);
  if (!soul || soul.slot >= slots.length) return refusal('已满级');
  if (roleOf(player).attr.level < levelFor(soul.stage)) return refusal('主公等级不足');
  if (serverDayOf(player) < dayFor(soul.stage)) return refusal(`开服${dayFor(soul.stage)}天开启`);
  const prices = [price(soul.stage, soul.slot + 1)];
  const paid = pay(player, prices);
  if (!paid) return shortage(player, prices);
  soul.slot++;
  if (soul.slot === slots.length && soul.stage < stages.length) Object.assign(soul, { stage: soul.stage + 1, slot: 0 });
  return [...paid, new m_casting_soul_upgrade_toc({ soul_id, new_stage: soul.stage, new_slot: soul.slot })];
}

// ---- the ring ----

const middle = { x: 360, y: 270 };
const radius = 208;

// The other slots stand around the last one.
const ring = slots.map((slot) => {
  if (slot === slots.length) return middle;
  const angle = (slot / (slots.length - 1)) * 2 * Math.PI - Math.PI / 2;
  return { x: middle.x + Math.cos(angle) * radius, y: middle.y + Math.sin(angle) * radius };
});

// The lines between one slot and the next.
const lines = ring.slice(0, -1).map(({ x, y }, index) => {
  const next = ring[index + 1];
  const length = Math.hypot(next.x - x, next.y - y);
  const angle = (Math.atan2(next.y - y, next.x - x) * 180) / Math.PI;
  return [x, y, length, 8, angle].map(Math.round).join('|');
});

/** Souls that are cast slot by slot. */
export const castingSoul = feature()
  .system(id.CASTING_SOUL, { name: '铸魂', about: '铸就战魂，全军受益。', level: 34 })
  .icon(id.CASTING_SOUL, { at: id.MAIN_ROLE, order: 80 })
  .table(
    tables.cfg_casting_soul,
    souls.flatMap(({ soul_id, codes }) =>
      stages.flatMap((stage) =>
        slots.map((slot) => ({
          soul_id,
          stage,
          solt_id: slot,
          solt_name: slotNames[slot - 1],
          slot_skin: `slot_${soul_id}_${slot}`,
          role_lv: levelFor(stage),
          open_day: dayFor(stage),
          cost_1: cellOf(price(stage, slot)),
          ...attributeCells([gainOf(codes, stage, slot)]),
        })),
      ),
    ),
  )
  .table(
    tables.cfg_casting_soul_open,
    souls.map(({ soul_id, name, skill_id }) => ({ soul_id, name, skill_id })),
  )
  .table(
    tables.cfg_casting_soul_layout,
    souls.map(({ soul_id }) => ({
      soul_id,
      bg_res: `ring_${soul_id}`,
      ...numbered(
        'slot_pos_',
        ring.map(({ x, y }) => `${Math.round(x)}|${Math.round(y)}`),
      ),
      ...numbered('line_pos_', lines),
    })),
  )
  .sparseTable(
    tables.cfg_skill,
    souls.map(({ skill_id, name, codes }) => ({
      skill_id,
      name,
      color: 5,
      icon: signOfSkill(name),
      type: ESkillType.passive_skill,
      skill_desc: `全体武将${inWords([skillGain(codes, 1)])}`,
    })),
  )
  .sparseTable(
    tables.cfg_skill_level,
    souls.flatMap(({ skill_id, codes }) =>
      stages.map((level) => ({
        skill_id,
        level,
        power: 300 * level,
        skill_desc: `全体武将${inWords([skillGain(codes, level)])}`,
      })),
    ),
  )
  .enter((player) => new m_casting_soul_info_toc({ infos: castBy(player) }))
  .answer(m_casting_soul_upgrade_tos, (request, player) => cast(player, request));

/** The souls that another player has cast: some slots of the first ring. */
export const soulsOf = ({ role_id, level }: Pick<p_role_profile, 'role_id' | 'level'>) =>
  souls.map(({ soul_id }) => {
    const slot = level < levelFor(1) ? 0 : (role_id + 2 * soul_id) % slots.length;
    return new p_casting_info({ soul_id, stage: 1, slot });
  });
