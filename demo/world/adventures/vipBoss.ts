import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_pre_fight_event } from '#core/net/sharedRecords';
import { m_vip_boss_info_toc, m_vip_boss_info_tos } from '#modules/adventures/vipBoss/vipBossMessages';
import { m_vip_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import { personNamed, personWith } from '../../content/people.ts';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { battalionAgainst } from '../campaign/garrisons.ts';
import { adviceFor } from '../campaign/lineUpAdvice.ts';
import type { Tactic } from '../campaign/resistance.ts';
import { likeliest, successOf } from '../campaign/suspense.ts';
import { amountCells, type Price, refund, stacksOf } from '../costs.ts';
import { carriedBy } from '../gear/divineWeapons.ts';
import { attack, hp } from '../items/attributes.ts';
import { boss, leader } from '../monsters.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { bossPlace, type FightMode, firstSide, sideLedBy } from '../sides.ts';
import { adviceOn, leadThrough } from '../start/helpingHands.ts';
import { today } from '../time.ts';
import { climbOf, floorsFinished } from './trialClimb.ts';

const { MATCH_TYPE_VIP_BOSS: matchType } = GameConst;
const { COST_GOLD, ITEM_HERO_STAGE_BIG, EQUIP_WAKEFUL } = ItemConst;

interface Kind {
  readonly type: number;
  readonly vip_level: number;
  readonly boss: ReturnType<typeof boss>;
  readonly goal: number;
  /** The tactic of his army. Without one, he is just strong. */
  readonly tactic?: Tactic;
}

const kinds: readonly Kind[] = [
  // 袁绍 stands among his advisers. His place is such that he doesn't hide them.
  {
    type: 1,
    vip_level: 3,
    boss: { ...leader(personNamed('袁绍')), type_id: 1_130_001, level: 60 },
    goal: 60,
    tactic: 'sages',
  },
  { type: 2, vip_level: 6, boss: boss(1_130_002, '董卓', 80), goal: 70 },
];
/** After how many days the bosses leave. They come back on the next day. */
const days = 7;
const comeOn = perPlayer(() => today());
const daysLeft = (player: Player) => days - ((today() - comeOn(player)) % days);
/** Which of their stays this is, from 0. */
const visitTo = (player: Player) => Math.floor((today() - comeOn(player)) / days);
/** How many floors of the tower weaken them: one more than a returning player has finished. */
const floorsWanted = 3;

const gainsOf = (kind: number): Price[] => [
  [COST_GOLD, 100 * kind],
  [ITEM_HERO_STAGE_BIG, 10 * kind],
  [EQUIP_WAKEFUL, 5 * kind],
];

/** Which kinds of boss the player has beaten today. */
const beatenBy = perDay(() => new Set<number>());
/** The state of the day on which the running fight has begun, and for which it counts. */
const running = perPlayer((player) => ({ beaten: beatenBy(player) }));

function info(player: Player, kind: number): m_vip_boss_info_toc {
  const { boss, goal } = kinds[kind - 1];
  const task = (event_type: number, reached: number, max_progress: number) =>
    new p_pre_fight_event({ event_type, progress: Math.min(reached, max_progress), max_progress });
  return new m_vip_boss_info_toc({
    type: kind,
    boss_id: boss.type_id,
    is_pass: beatenBy(player).has(kind),
    is_unlock: true,
    remain_days: daysLeft(player),
    event_list: [task(1, roleOf(player).attr.level, goal), task(2, floorsFinished(climbOf(player).best), floorsWanted)],
  });
}

const isWeakened = (player: Player, kind: number) =>
  info(player, kind).event_list.some(({ progress, max_progress }) => progress >= max_progress);

/** The fights with these bosses. */
export const vipBossFights: FightMode = {
  begin(player, _target, [type = 1]) {
    const kind = kinds[type - 1];
    if (!kind) return refusal('该首领不存在');
    if (roleOf(player).attr.vip_level < kind.vip_level) return refusal('VIP等级不足');
    running(player).beaten = beatenBy(player);
    return beatenBy(player).has(type) ? refusal('今日已挑战成功,请明日再来') : [];
  },
  foes(player, _target, [kind = 1]) {
    // He is as strong as the heroes whom he has found: what they learn while he stays brings them further.
    const own = firstSide(player, matchType, 10 * visitTo(player) + kind);
    const { boss, tactic } = kinds[kind - 1];
    const leader = personWith(boss.hero_id);
    const strength = isWeakened(player, kind) ? 0.94 : 1.05;
    const side = tactic
      ? battalionAgainst(own, tactic, leader.name, strength)
      : sideLedBy(leader, own, kind, strength + 0.05 * kind);
    // An army with a tactic has places of its own.
    const standing = tactic ? {} : { place: bossPlace };
    return side.map((one) => (one.person === leader ? { ...one, ...standing, monster: boss.type_id } : one));
  },
  nameOf: () => '尊享首领',
  end(player, _target, { isWon }, [kind = 1]) {
    const { beaten } = running(player);
    const isFirst = isWon && !beaten.has(kind);
    if (isFirst) beaten.add(kind);
    const gains = isFirst ? gainsOf(kind) : [];
    const rewards = stacksOf(gains);
    return [
      ...refund(player, gains),
      info(player, kind),
      new m_vip_boss_fight_result_toc({ is_success: isWon, rewards }),
      ...(isWon ? [] : counsel(player, kind)),
    ];
  },
};

/** The client names the kind of boss, and no target. */
const anyTarget = 0;

/** After a defeat by an army with a tactic: who should take whose place, as tried out with the player's own heroes. */
function counsel(player: Player, kind: number): Message[] {
  const { tactic } = kinds[kind - 1];
  if (!tactic) return [];
  const foes = vipBossFights.foes(player, anyTarget, [kind]);
  // With the dice of the fight itself, so that the advice holds.
  const fight = (side: readonly Combatant[]) => (way: string) =>
    new Battle(side, foes, `${matchType} ${anyTarget}${way}`, carriedBy(player));
  const prospectOf = (side: readonly Combatant[], tries?: number) => successOf(likeliest(fight(side), tries));
  const { words } = adviceFor(player, { matchType, target: kind, prospectOf });
  return [new m_guide_hint_toc({ guide_id: adviceOn[tactic] }), ...leadThrough(words, player)];
}

/** The last day of a server's life on which they appear. */
const lastDay = 365;

/** Bosses for players of some VIP level. */
export const vipBoss = feature()
  // The first boss has an entry of its own on the idle screen.
  .sparseTable(tables.cfg_activity_icon, [{ id: id.VIP_BOSS_7 }])
  .system(id.VIP_BOSS_10, { name: '尊享首领', vipLevel: kinds[1].vip_level, isPart: true })
  .icon(id.VIP_BOSS_10, { at: id.GENG_DUO, order: 70 })
  .table(
    tables.cfg_monster,
    kinds.map(({ boss }) => boss),
  )
  .table(
    tables.cfg_vip_boss,
    kinds.flatMap(({ type, vip_level, goal }) =>
      numbersFrom(0, lastDay).map((openDays) => ({
        type,
        openDays,
        vip_level,
        event_name_1: `主公等级达到${goal}级`,
        event_name_2: `无双试炼最高通过第${floorsWanted}层`,
        sys_id_1: linkTo('fight'),
        sys_id_2: String(id.TRIAL),
        debuff_attr_1: `${attack}|1000`,
        debuff_attr_2: `${hp}|1000`,
        ...amountCells('rewards_', gainsOf(type)),
      })),
    ),
  )
  .answer(m_vip_boss_info_tos, ({ type }, player) => (kinds[type - 1] ? info(player, type) : refusal('该首领不存在')))
  .enter((player) => kinds.map(({ type }) => info(player, type)))
  .opensWith(ModuleCommand.OPEN_VIP_BOSS_DIALOG, () => 2)
  .opensWith(ModuleCommand.OPEN_VIP_BOSS_FIGHT_TIP_DIALOG, () => 2);
