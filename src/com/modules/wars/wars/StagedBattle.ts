/*
 * Plays a whole battle on a `CountryWarMap` by building the march, duel and camp records itself
 * and handing them to the field. Control runs through timers: six lines march in, then each fight
 * starts duels, waits until they end, and lets the winners advance, which leads to the next fight.
 * At four points the chain stops, dispatches `WAR_GUIDE_STOP` and goes on when `resume` is called.
 * The armies live in the field and are read back from there, while the battle keeps the reserves,
 * the exchange number and the pending step. Construction starts the script, and `end` cancels what
 * is still scheduled.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { p_hero_sm } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { type CountryWarMap, nobodysLegion } from './CountryWarMap.ts';
import type { ArmyItem } from './view/ArmyItem.ts';
import { MarchList, WarCodes } from './WarCodes.ts';
import { m_wars_march_list_toc, p_war_fight, p_war_hurt, p_war_march, p_war_pos } from './warsMessages.ts';

const { SIDE_ATTACK, SIDE_DEFEND } = WarCodes;
const lanes = [1, 2, 3] as const;
const middleLane = 2;
/**
 * Places on a lane run from 0, where attackers enter, to 5, where defenders enter.
 */
const edges = { [SIDE_ATTACK]: 0, [SIDE_DEFEND]: 5 };

const ms = { start: 1000, group: 1250, look: 200, pause: 1500, next: 1250 };
const secondsPerRound = 0.7;
/** The numbers of the exchanges that the defenders win. All others are won by the attackers. */
const defendersWin: readonly number[] = [2, 5];
/**
 * Numbers of exchanges, counted from 1, after which `advance` rests instead of timing the next
 * fight.
 */
const Exchange = { Reinforced: 5, Open: 7, Last: 8 } as const;

type Actor = readonly [hero: number, name: string];

/** Three armies, one for each lane. */
type Line = readonly [Actor, Actor, Actor];

/**
 * The foremost line comes first on both sides, as `marchIn` derives the places from this order.
 */
interface Cast {
  readonly defenders: readonly Line[];
  readonly reinforcements: Line;
  readonly attackers: readonly Line[];
}

const everywhere = (hero: number, name: string): Line => [
  [hero, name],
  [hero, name],
  [hero, name],
];
const footmen = 113102;
const riders = 114401;
const captains = 115101;
const general = 213101;
const guards: Actor = [footmen, '城防军'];
/** The player's army: its name is his own. */
const player: Actor = [215101, ''];

/**
 * The attackers' first two lines fall in exchanges 2 and 5, so the player has to be in the last
 * line to see the city taken.
 */
const casts: readonly Cast[] = [
  {
    defenders: [everywhere(footmen, '黄巾叛军'), everywhere(footmen, '黄巾叛军'), everywhere(riders, '黄巾叛军')],
    reinforcements: [
      [captains, '黄巾叛军'],
      [415401, '张梁'],
      [captains, '黄巾叛军'],
    ],
    attackers: [everywhere(general, '关羽'), everywhere(footmen, '简雍'), [[215501, '张飞'], player, [215201, '赵云']]],
  },
  {
    defenders: [everywhere(general, '黄巾叛军'), everywhere(footmen, '黄巾叛军'), everywhere(riders, '黄巾叛军')],
    reinforcements: [
      [captains, '黄巾叛军'],
      [415401, '张宝'],
      [captains, '黄巾叛军'],
    ],
    attackers: [
      everywhere(general, '夏侯惇'),
      [
        [215101, '曹仁'],
        [footmen, '乐进'],
        [footmen, '李典'],
      ],
      [[215501, '夏侯渊'], player, [215201, '于禁']],
    ],
  },
  {
    defenders: [everywhere(general, '叛乱将领'), everywhere(footmen, '叛乱将领'), everywhere(riders, '叛乱将领')],
    reinforcements: [
      [captains, '叛乱将领'],
      [captains, '华雄'],
      [captains, '叛乱将领'],
    ],
    attackers: [
      everywhere(general, '孙坚'),
      everywhere(footmen, '公孙瓒'),
      [[captains, '袁绍'], player, [215501, '袁术']],
    ],
  },
];

/**
 * The first fight for a city that a player sees. It follows a script, without the server: the attackers lose six armies
 * and take the city. Four times it rests until the guide has explained what happens.
 */
export class StagedBattle {
  private readonly field: CountryWarMap;
  private readonly cast: Cast;
  /** How many armies wait on each lane. */
  private readonly reserves = { [SIDE_ATTACK]: [3, 3, 3], [SIDE_DEFEND]: [5, 6, 5] };
  private exchange = 0;
  private lastId = 0;
  private goOn: (() => void) | null = null;

  constructor(field: CountryWarMap, variant: number) {
    this.field = field;
    // A variant without a cast gets the first one.
    this.cast = casts[variant] ?? casts[0];
    this.clear();
    this.after(ms.start, () => this.marchIn(0));
  }

  private after(delay: number, act: () => void): void {
    // The battle is the caller of its timers, so that `clearAll(this)` cancels whatever step is
    // pending.
    this.field.window.timer.once(delay, this, act);
  }

  private clear(): void {
    this.field.window.timer.clearAll(this);
    this.field.setMarches(new m_wars_march_list_toc({ type: MarchList.All }));
  }

  /** To be called when the guide has finished its explanation. */
  resume(): void {
    const { goOn } = this;
    // Cleared before the call, so that a second `resume` does nothing and a step that rests again
    // can store its own continuation.
    this.goOn = null;
    goOn?.();
  }

  end(): void {
    this.goOn = null;
    this.field.setCamps({ side: 0, lf_camps: [], rt_camps: [] });
    this.clear();
  }

  private rest(stop: number, goOn: () => void): void {
    // Stored before the event goes out, so that a listener may call `resume` at once.
    this.goOn = goOn;
    DispatchManager.dispatchEvent(ModuleCommand.WAR_GUIDE_STOP, stop);
  }

  // ---- armies ----

  /** Both sides come in three lines, the defenders first. */
  private marchIn(group: number): void {
    const { defenders, attackers } = this.cast;
    // With three defending lines, groups 0, 1 and 2 go to places 3, 4 and 5, and the attacking
    // groups 3, 4 and 5 to places 2, 1 and 0. The foremost lines thus face each other at 2 and 3.
    if (group < defenders.length) this.send(SIDE_DEFEND, defenders[group], 3 + group);
    else this.send(SIDE_ATTACK, attackers[group - defenders.length], defenders.length + 2 - group);
    if (group + 1 < defenders.length + attackers.length) this.after(ms.group, () => this.marchIn(group + 1));
    else this.after(ms.group, () => this.meet());
  }

  private meet(): void {
    this.showFront(SIDE_ATTACK);
    this.rest(1, () => this.fight());
  }

  private send(side: number, line: readonly (Actor | null)[], place: number): void {
    // A null actor leaves its lane out, while the others keep the lane of their index.
    const marches = line.flatMap((actor, index) => (actor ? this.march(side, lanes[index], actor, place) : []));
    const [lf_marches, rt_marches] = side === SIDE_ATTACK ? [marches, []] : [[], marches];
    // An army leaves the reserve as it enters the field. `count` adds both, so it has to run after
    // this and after `setMarches`, or the totals would be wrong.
    for (const { path_id } of marches) this.reserves[side as 1 | 2][path_id - 1]!--;
    this.field.setMarches(new m_wars_march_list_toc({ type: MarchList.More, lf_marches, rt_marches }));
    this.count();
  }

  private march(side: number, path_id: number, [hero, name]: Actor, end_pos: number): p_war_march {
    return new p_war_march({
      troop_id: ++this.lastId,
      path_id,
      side,
      actor_type: 1,
      family_id: nobodysLegion,
      hp_rate: 100,
      ...(name ? { actor_name: name } : { actor_name: roleState.myRoleName, actor_id: roleState.myRoleID }),
      actor_level: 1,
      cur_pos: edges[side as 1 | 2],
      end_pos,
      fighter_list: [new p_hero_sm({ type_id: hero, hero_type_id: hero, power: 1 })],
    });
  }

  /**
   * Returns a new array, so callers can sort it without disturbing the field's own order.
   */
  private armiesOf(side: number, lane?: number): ArmyItem[] {
    const isWanted = ({ info }: ArmyItem) => info.side === side && (lane === undefined || info.path_id === lane);
    return [...this.field.armies.values()].filter(isWanted);
  }

  private count(): void {
    const left = (side: 1 | 2) => this.reserves[side].reduce((sum, count) => sum + count, this.armiesOf(side).length);
    DispatchManager.dispatchEvent(ModuleCommand.WAR_ARMY_NUMBER_GUIDE, [left(SIDE_ATTACK), left(SIDE_DEFEND)]);
    // The screen resets the camps when it gets the numbers, so the reserves have to be shown after that.
    const { [SIDE_ATTACK]: lf_camps, [SIDE_DEFEND]: rt_camps } = this.reserves;
    this.field.setCamps({ side: SIDE_ATTACK, lf_camps, rt_camps });
  }

  // ---- exchanges ----

  private fight(): void {
    const winner = defendersWin.includes(++this.exchange) ? SIDE_DEFEND : SIDE_ATTACK;
    // From 3 to 7 rounds, the same on the three lanes, so that their duels last equally long: 2.1
    // to 4.9 seconds.
    const rounds = 3 + Math.floor(5 * Math.random());
    this.field.startDuels(lanes.flatMap((lane) => this.duelOn(lane, winner, rounds) ?? []));
    this.after(ms.look, () => this.waitForDuels(winner));
  }

  /** A duel between the foremost armies of both sides on a lane; null if one side has none. */
  private duelOn(path_id: number, winner: number, rounds: number): p_war_fight | null {
    // Attackers walk towards higher places and defenders towards lower ones, so the foremost is
    // the highest here and the lowest below.
    const [attacker] = this.armiesOf(SIDE_ATTACK, path_id).sort((one, other) => other.info.end_pos - one.info.end_pos);
    const [defender] = this.armiesOf(SIDE_DEFEND, path_id).sort((one, other) => one.info.end_pos - other.info.end_pos);
    if (!attacker || !defender) return null;
    const { info: victor } = winner === SIDE_ATTACK ? attacker : defender;
    // The loser drops to 0 and the winner loses less than 20 points. The new rate is written back
    // to the army, so its next duel starts from there: 100 may become 88, then 75.
    const hurt = ({ info }: ArmyItem) => {
      const new_hp_rate = info.side === winner ? info.hp_rate - 20 * Math.random() : 0;
      const old_hp_rate = info.hp_rate;
      info.hp_rate = new_hp_rate;
      return new p_war_hurt({
        troop_id: info.troop_id,
        hp_hurt: -2000 - 99_999 * Math.random(),
        old_hp_rate,
        new_hp_rate,
      });
    };
    return new p_war_fight({
      path_id,
      round_cnt: rounds,
      fight_result: winner,
      win_cnt: victor.win_cnt + 1,
      finish_time: roleState.serverTimeSeconds + secondsPerRound * rounds,
      lf_hurt: hurt(attacker),
      rt_hurt: hurt(defender),
    });
  }

  private waitForDuels(winner: number): void {
    // Asks the field every 200 ms instead of reckoning the end from the rounds, so the winners
    // don't step forward while a duel is still shown.
    if ([...this.field.armies.values()].some(({ isFighting }) => isFighting)) {
      this.after(ms.look, () => this.waitForDuels(winner));
    } else this.after(ms.pause, () => this.advance(winner));
  }

  /** The winners step forward. After a victory of the defenders their reinforcements arrive. */
  private advance(winner: number): void {
    const step = winner === SIDE_ATTACK ? 1 : -1;
    // The winner's waiting lines move up too: after exchange 1 the attackers go from 2, 1 and 0 to
    // 3, 2 and 1. The filter keeps armies off both edges, so after exchange 7 the attackers at 4
    // stay there and the guards can enter at 5.
    const list = this.armiesOf(winner)
      .map(({ info: { troop_id, end_pos } }) => new p_war_pos({ troop_id, end_pos: end_pos + step }))
      .filter(({ end_pos }) => end_pos >= 1 && end_pos <= 4);
    this.field.move(list);
    this.showFront(winner);
    if (winner === SIDE_DEFEND) this.send(SIDE_DEFEND, this.cast.reinforcements, edges[SIDE_DEFEND]);
    this.count();
    const fight = () => this.fight();
    // The rest after the last exchange has an empty continuation: `resume` then starts nothing
    // more, and the map stays as it is until `end`.
    if (this.exchange === Exchange.Reinforced) this.rest(2, fight);
    else if (this.exchange === Exchange.Open) this.rest(3, () => this.sendGuards());
    else if (this.exchange === Exchange.Last) this.rest(4, () => {});
    else this.after(ms.next, fight);
  }

  private showFront(side: number): void {
    const places = this.armiesOf(side, middleLane).map(({ info }) => info.end_pos);
    // Without this, `Math.max` or `Math.min` of no places would give an infinite position to
    // follow.
    if (places.length === 0) return;
    const front = side === SIDE_ATTACK ? Math.max(...places) : Math.min(...places);
    this.field.follow(this.field.getPosByDis(middleLane, front));
  }

  /**
   * Takes the last reserve. The middle lane starts with 6 defenders: three lines, two
   * reinforcements and this one. In exchange 8 the outer lanes have no defender, so `duelOn`
   * returns null there and a single duel is fought.
   */
  private sendGuards(): void {
    this.send(SIDE_DEFEND, [null, guards, null], edges[SIDE_DEFEND]);
    this.after(ms.next, () => this.fight());
  }
}
