import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { isCovered } from '#core/sight';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { Image } from '#engine/ui/Image';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { Camera } from '#world/Camera';
import { LaneDuel } from './LaneDuel.ts';
import { ArmyItem } from './view/ArmyItem.ts';
import { ReserveSign } from './view/ReserveSign.ts';
import { SiegeScenery } from './view/SiegeScenery.ts';
import { MarchList, WarCodes } from './WarCodes.ts';
import type { m_wars_march_list_toc, p_war_fight, p_war_march, p_war_pos } from './warsMessages.ts';

/** The ground at the walls. On it are three lanes with six places each, from the attackers' end to the defenders'. */
const field = { width: 1480, height: 1760 };
/** Wide windows see more of the wall. */
const wideField = { width: 2400, height: field.height };
const laneYs = [815, 1015, 1215];
const firstX = 220;
const lastX = 1260;
const places = 6;
const signs = { left: 90, right: 1390 };

/** The lanes stay in the middle, however wide the ground is. */
const areaOf = ({ width, height }: typeof field) => ({ x: (field.width - width) / 2, y: 0, width, height });

const duelStepMs = 200;
const chatterMs = 10_000;
/** The legion id of armies that follow a script. */
export const nobodysLegion = 1;
const Bubble = { Streak: 1, Chatter: 2 } as const;
const perTenThousand = 10_000;
const swords = { x: 15, y: -60 };
/** Three lanes strike every second. Only some blows are heard, with pauses of different lengths. */
const breath = { leastMs: 600, mostMs: 1700 };
const impactMs = 160;
/** How long the view stays with an army that has just come. */
const newcomerMs = 3000;
/** How long the view stays where the player has touched it: what he taps on next must not slide away. */
const ownLookMs = 8000;
/** The least time between two horn calls: not every fallen army has one. */
const betweenCallsMs = 6000;

/**
 * The battlefield of a city: armies come from both ends of three lanes, meet, duel and fall, all as the server decides. It
 * ends with the node that it fills.
 */
export class CountryWarMap extends Camera {
  override readonly window: Sprite;
  protected override readonly area = areaOf(GlobalConfig.isYeGame ? wideField : field);
  readonly armies = new Map<number, ArmyItem>();
  private readonly land = new Sprite();
  /** What stands at the walls, and burns on them. */
  readonly scenery: SiegeScenery;
  private readonly lanes: readonly Sprite[];
  private readonly reserves: readonly (readonly [left: ReserveSign, right: ReserveSign])[];
  private readonly seen = new Rectangle();
  /** The present duels, by lane. */
  private readonly duels = new Map<number, LaneDuel>();
  private quietUntil = 0;
  private calledAt = Number.NEGATIVE_INFINITY;
  private ownSide: number = WarCodes.SIDE_ATTACK;
  /** The side that the player wants to win, also when he has no army there. */
  private friends: number = WarCodes.SIDE_ATTACK;
  /** Until then the view stays where the player has touched it, instead of following the fight. */
  private heldUntil = 0;

  constructor(window: Sprite, ground: string, isWithinWalls: boolean) {
    super();
    this.window = window;
    window.addChildAt(this.land, 0);
    const { x, width, height } = this.area;
    this.land.addChild(new Image(ground)).pos(x, 0).size(width, height);
    this.scenery = this.land.addChild(new SiegeScenery(field.width / 2, isWithinWalls));
    this.lanes = laneYs.map(() => this.land.addChild(new Sprite()));
    // The front lanes lie over those behind them: a tap beside an army has to reach these.
    for (const lane of this.lanes) lane.mouseThrough = true;
    this.reserves = laneYs.map((y) => [this.addSign(signs.left, y), this.addSign(signs.right, y)]);
    window.on(EventType.MOUSE_DOWN, this, this.hold);
    window.timer.loop(duelStepMs, this, this.playDuels);
    window.timer.loop(chatterMs, this, this.chat);
    this.quickMoveTo(field.width / 2, field.height / 2);
  }

  private addSign(x: number, y: number): ReserveSign {
    return this.land.addChild(new ReserveSign()).pos(x, y);
  }

  protected override show(x: number, y: number, scale: number): void {
    const { width, height } = this.window;
    this.land.scale(scale).pos(width / 2 - x * scale, height / 2 - y * scale);
    this.seen.setTo(x - width / scale / 2, y - height / scale / 2, width / scale, height / scale);
    for (const army of this.armies.values()) army.showWithin(this.seen);
  }

  /** Where a place of a lane is. */
  getPosByDis(lane: number, place: number): Point {
    return new Point(firstX + ((lastX - firstX) * place) / (places - 1), laneYs[lane - 1] ?? laneYs[0]);
  }

  // ---- who waits behind the lanes ----

  setCamps({
    side,
    lf_camps,
    rt_camps,
  }: {
    side: number;
    lf_camps: readonly number[];
    rt_camps: readonly number[];
  }): void {
    if (side > 0) this.ownSide = side;
    for (const [index, [left, right]] of this.reserves.entries()) {
      left.count = lf_camps[index] ?? 0;
      right.count = rt_camps[index] ?? 0;
    }
  }

  // ---- armies ----

  set friendlySide(side: number) {
    this.friends = side;
    for (const army of this.armies.values()) this.mark(army);
  }

  private mark(army: ArmyItem): void {
    army.isFriend = army.info.side === this.friends;
  }

  setMarches({ type, lf_marches, rt_marches, fight_list }: m_wars_march_list_toc): void {
    const isAll = type === MarchList.All;
    if (isAll) this.clear();
    const isFirst = this.armies.size === 0;
    for (const march of [...lf_marches, ...rt_marches]) this.addArmy(march);
    if (isAll) {
      DispatchManager.dispatchEvent(ModuleCommand.START_GAME_MUSIC, 'bg_city_war1');
      this.startDuels(fight_list);
    }
    // A player who has just come to a fight sees the duels first.
    if (isAll && this.duels.size > 0) return;
    const newcomer = this.worthALook(this.ownSide === WarCodes.SIDE_DEFEND ? rt_marches : lf_marches, isFirst);
    if (!newcomer) return;
    this.follow(this.getPosByDis(newcomer.path_id, newcomer.end_pos));
    this.window.timer.once(newcomerMs, this, this.followFight);
  }

  /** Moves the view to the present duels or, before the first one, between both sides. */
  private followFight(): void {
    if (this.duels.size > 0) this.followDuels();
    else this.follow({ x: field.width / 2 });
  }

  /** The army to which the view moves when it comes: the player's own or, on an empty field, one that marches. */
  private worthALook(newcomers: readonly p_war_march[], isFirst: boolean): p_war_march | undefined {
    const mine = newcomers.find(({ actor_id }) => actor_id === roleState.myRoleID);
    if (mine || !isFirst) return mine;
    return newcomers.find(({ cur_pos, end_pos }) => cur_pos !== end_pos) ?? newcomers[0];
  }

  override offsetPos(x: number, y: number): void {
    this.hold();
    super.offsetPos(x, y);
  }

  private hold(): void {
    this.heldUntil = engine.clock.now() + ownLookMs;
  }

  /** Moves the view along the lanes, unless the player has just touched it. */
  follow({ x }: { x: number }): void {
    if (engine.clock.now() >= this.heldUntil) this.MoveTo(x, field.height / 2);
  }

  /** Moves the view to the present duels. */
  private followDuels(): void {
    const places = [...this.duels.values()].flatMap(({ left, right }) => [left.x, right.x]);
    if (places.length > 0) this.follow({ x: (Math.min(...places) + Math.max(...places)) / 2 });
  }

  private addArmy(march: p_war_march): void {
    const { troop_id, path_id, cur_pos, end_pos } = march;
    this.armies.get(troop_id)?.destroy();
    const army = new ArmyItem(march);
    const { x, y } = this.getPosByDis(path_id, cur_pos);
    this.lanes[path_id - 1]?.addChild(army).pos(x, y);
    this.armies.set(troop_id, army);
    this.mark(army);
    army.showWithin(this.seen);
    army.on(EventType.CLICK, this, () => this.openInfo(army));
    if (cur_pos !== end_pos) this.run(army, end_pos);
  }

  private openInfo({ info }: ArmyItem): void {
    if (info.family_id === nobodysLegion) return;
    const duel = [...this.duels.values()].find(({ left, right }) => left.info === info || right.info === info);
    if (duel) {
      DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_ROLE_VS_DIALOG, [duel.left.info, duel.right.info]);
    } else {
      DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_ROLE_INFO_DIALOG, info);
    }
  }

  move(list: readonly p_war_pos[]): void {
    for (const { troop_id, end_pos } of list) {
      const army = this.armies.get(troop_id);
      // An army that is there already must not interrupt its blow.
      if (army && army.info.end_pos !== end_pos) this.run(army, end_pos);
    }
  }

  private run(army: ArmyItem, place: number): void {
    army.info.end_pos = place;
    army.runTo(this.getPosByDis(army.info.path_id, place), () => army.showWithin(this.seen));
  }

  remove(troopIds: readonly number[]): void {
    for (const id of troopIds) {
      this.armies.get(id)?.destroy();
      this.armies.delete(id);
    }
  }

  private clear(): void {
    for (const lane of [...this.duels.keys()]) this.endEffect(lane);
    this.duels.clear();
    this.remove([...this.armies.keys()]);
  }

  // ---- duels ----

  startDuels(fights: readonly p_war_fight[]): void {
    for (const fight of fights) {
      const left = this.armies.get(fight.lf_hurt.troop_id);
      const right = this.armies.get(fight.rt_hurt.troop_id);
      if (!left || !right) continue;
      const present = this.duels.get(fight.path_id);
      // The server may repeat a duel: it simply goes on.
      if (present?.left === left && present.right === right) continue;
      this.endDuel(fight.path_id);
      this.duels.set(fight.path_id, new LaneDuel(fight, left, right, engine.clock.now()));
      const middle = this.getPosByDis(fight.path_id, (left.info.end_pos + right.info.end_pos) / 2);
      const lane = this.lanes[fight.path_id - 1];
      EffectUtil.ShowEffect('jian', lane, true, middle.x + swords.x, middle.y + swords.y);
    }
    this.followDuels();
  }

  /** Lets the two armies of a duel be heard in turn, unless something covers the battlefield. */
  private soundBlow({ fight, left, right }: LaneDuel): void {
    const now = engine.clock.now();
    if (now < this.quietUntil || isCovered(this.window)) return;
    this.quietUntil = now + breath.leastMs + Math.random() * (breath.mostMs - breath.leastMs);
    const { weapon } = fight.cur_round % 2 === 1 ? left : right;
    if (fight.cur_round === 1) GameSoundManager.instance.musicIdPlay(MusicUtil.BATTLE_CRY);
    GameSoundManager.instance.playInTurn(weapon.sound, false);
    const impact = weapon.mark?.sound;
    if (impact) this.window.timer.once(impactMs, this, () => GameSoundManager.instance.playInTurn(impact, false));
  }

  private playDuels(): void {
    for (const [lane, duel] of this.duels) {
      const isBroken = duel.left.destroyed || duel.right.destroyed;
      const { cur_round } = duel.fight;
      if (isBroken || duel.goOn(engine.clock.now())) this.endDuel(lane);
      else if (duel.fight.cur_round > cur_round) this.soundBlow(duel);
    }
  }

  private endEffect(lane: number): void {
    this.lanes[lane - 1].getChildByName('jian')?.destroy();
  }

  private endDuel(lane: number): void {
    const duel = this.duels.get(lane);
    if (!duel) return;
    this.duels.delete(lane);
    this.endEffect(lane);
    this.followDuels();
    const { winner, loser } = duel.end();
    if (!loser.destroyed) this.fall(loser);
    if (winner.destroyed) return;
    winner.setKillNum(duel.fight.win_cnt);
    winner.showVictory();
    this.boast(winner, duel.fight.win_cnt);
    if (engine.clock.now() - this.calledAt < betweenCallsMs || isCovered(this.window)) return;
    this.calledAt = engine.clock.now();
    GameSoundManager.instance.musicIdPlay(MusicUtil.DUEL_WON);
  }

  private fall(army: ArmyItem): void {
    this.armies.delete(army.info.troop_id);
    if (engine.stage.isFocused) army.toDead();
    else army.destroy();
  }

  // ---- what they say ----

  private boast(army: ArmyItem, wins: number): void {
    const line = ConfigManager.cfg_war_bubbleCache.get(Bubble.Streak)?.find(({ value }) => value === wins);
    if (line && Math.random() * perTenThousand <= line.rate)
      army.say(line.dialog, this.seen, [...this.armies.values()]);
  }

  /** Where one side is gone, nobody has to be encouraged. */
  private chat(): void {
    const all = [...this.armies.values()];
    if (new Set(all.map(({ info }) => info.side)).size < 2) return;
    const line = ArrayUtil.anyOf(ConfigManager.cfg_war_bubbleCache.get(Bubble.Chatter) ?? []);
    if (!line) return;
    // Whoever has somebody right behind him leaves the word to another one.
    const first = Math.floor(Math.random() * all.length);
    [...all.slice(first), ...all.slice(0, first)].some((army) => army.say(line.dialog, this.seen, all));
  }
}
