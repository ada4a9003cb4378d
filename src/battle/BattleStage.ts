import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { ResManager } from '#core/ResManager';
import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { Camp, leftWeapon, rightWeapon, standIn } from './actors.ts';
import { hideLateFighter } from './lateFighters.ts';
import { bossOf, type GuideStop } from './playback/FightPlayback.ts';
import { type FightStage, QuietStage } from './playback/FightStage.ts';
import type { FightState } from './playback/FightState.ts';
import { type FightSides, sidesOf } from './playback/sides.ts';
import {
  BuffTime,
  type m_fight_start_toc,
  p_fight_actor,
  type p_fight_rnd,
  type p_fight_step,
  type p_fight_turn,
  type p_fight_wpn,
  type p_rnd_event,
  type p_step_skill,
} from './recordMessages.ts';
import type { RoleBase } from './role/RoleBase.ts';
import type { SceneElementMgr } from './SceneElementMgr.ts';
import { preloadSkill } from './skill/preloadSkill.ts';
import { portraitUrl } from './view/FightDuoPingView.ts';

/** The eyes need a moment, however fast the fight is. */
const betweenActionsMs = 200;
/** Whatever becomes of a skill, the fight goes on so long after its last blow has begun. */
const longestSkillMs = 4000;
const afterHitMs = 200;
/** Buffs that come before a skill have their own moment. */
const blessingMs = 1000;
const roundHurtMs = 400;
/** The victors begin to cheer so long after the last enemy has fallen, and one after the other. */
const beforeCheerMs = 500;
const cheerStepMs = 90;
/** The camera stays with the last one who falls until he is gone. */
const fallMs = 1200;
/** How long after the blow the camera turns to the fallen. */
const beforeDwellingMs = 30;
const shoutMs = 900;
const runInDistance = 300;
const runInMs = 800;
const longestWaitForPicturesMs = 8000;
const skillsLoadedAhead = 2;

const tellRound = ({ round }: p_fight_rnd, number: number) =>
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FIGHT_ROUND, [round, number]);

/** The stage of a fight that is skipped: it only tells the numbers of the rounds. */
export class SkippedStage extends QuietStage {
  override beginRound(round: p_fight_rnd, number: number): void {
    tellRound(round, number);
  }
}

/** Shows a recorded fight on a battle scene, and tells the fight screen how it goes. */
export class BattleStage implements FightStage {
  private readonly scene: SceneElementMgr;
  private readonly record: m_fight_start_toc;
  private readonly stops: readonly GuideStop[];
  private readyAt = 0;
  private loadsUntil = 0;
  private farewellUntil = 0;
  private sides: FightSides | null = null;
  private state: FightState | null = null;
  /** The skills of the turn that are still to come. */
  private coming: p_step_skill[] = [];

  constructor(scene: SceneElementMgr, record: m_fight_start_toc, stops: readonly GuideStop[]) {
    this.scene = scene;
    this.record = record;
    this.stops = stops;
  }

  // ---- pace ----

  get isReady(): boolean {
    const { scene, readyAt } = this;
    if (scene.time.now < readyAt || scene.casting.isSplashing) return false;
    return !this.isLoading && ![...scene.allRole.values()].some((role) => role.isAttackState());
  }

  /** The place or somebody can't be seen yet, and still may come. */
  private get isLoading(): boolean {
    if (engine.clock.now() >= this.loadsUntil) return false;
    const { mapLayer, allRole } = this.scene;
    return !mapLayer.isPlaceThere || [...allRole.values()].some((role) => !role.isThere);
  }

  rest(ms: number): void {
    const { time } = this.scene;
    this.readyAt = time.now + ms + betweenActionsMs * time.speed;
  }

  after(ms: number, act: () => void): void {
    this.scene.timer.once(ms, this, act);
  }

  // ---- turns and rounds ----

  beginTurn(turn: p_fight_turn, state: FightState, isFresh: boolean): void {
    const { scene } = this;
    scene.reset();
    scene.state = this.state = state;
    scene.onFall = (role) => this.onFall(role);
    scene.onLife = () => this.tellLife();
    this.loadsUntil = engine.clock.now() + longestWaitForPicturesMs;
    this.sides = sidesOf(this.record, turn);
    this.placeSide(this.sides.left, Camp.Left);
    this.placeSide(this.sides.right, Camp.Right);
    if (turn === this.record.turns[0]) hideLateFighter(scene, this.stops);
    this.tellLife();
    this.coming = turn.rounds.flatMap(({ steps }) => steps.flatMap(({ skills }) => skills));
    if (isFresh) {
      this.runIn();
    } else {
      scene.refreshRoles();
      this.preloadSkills();
    }
    DispatchManager.dispatchEvent(ModuleCommand.NEW_TURN_INDEX, turn.turn);
  }

  private placeSide({ actors, weapons }: FightSides['left'], camp: number): void {
    const isSoldier = GlobalConfig.isYeGame || MiscConst.show_fight_soldier === 1;
    const inOrder = [...actors].sort((a, b) => a.actor_sn - b.actor_sn);
    inOrder.forEach((actor, loadIndex) => {
      const place = (actor.actor_sn % 100) + (camp === Camp.Left ? 0 : 100);
      const role = this.scene.addRole(actor, camp, place, { isSoldier, loadIndex });
      const vitality = this.state?.vitalityOf(actor.actor_sn);
      if (vitality) role.setVitality(vitality);
    });
    if (weapons[0]) this.placeWeapon(weapons[0], camp);
  }

  /** Nobody sees a weapon itself: its skills come from its place. */
  private placeWeapon({ wpn_sn }: p_fight_wpn, camp: number): void {
    const actor = new p_fight_actor({ actor_sn: standIn(wpn_sn), hp: 1, max_hp: 1 });
    const role = this.scene.addRole(actor, camp, camp === Camp.Left ? leftWeapon : rightWeapon);
    role.visible = false;
  }

  /** All run in together, as soon as everybody can be seen. */
  private runIn(): void {
    const roles = [...this.scene.allRole.values()].filter(({ visible }) => visible);
    for (const role of roles) {
      role.x += role.camp === Camp.Left ? -runInDistance : runInDistance;
      role.visible = false;
    }
    // Nothing happens before they stand.
    this.readyAt = Number.POSITIVE_INFINITY;
    const enter = () => {
      if (this.isLoading) return;
      this.scene.timer.clear(this, enter);
      this.rest(runInMs);
      // Only now: on a slow line they would keep the armies waiting.
      this.preloadSkills();
      for (const role of roles) {
        role.visible = true;
        role.move(role.birthPosX, role.birthPosY);
      }
    };
    this.scene.timer.frameLoop(1, this, enter);
  }

  private preloadSkills(): void {
    for (const skill of this.coming.slice(0, skillsLoadedAhead)) preloadSkill(skill);
    // Great skills are announced with the head of their hero, and with his portrait in the skin that he wears.
    for (const { hero, data } of this.scene.allRole.values()) {
      if (hero) ResManager.loadFightEffect(UrlConfig.getHeroHeadByCfg(hero));
      if (data && data.skin_id > 0) ResManager.loadFightEffect(portraitUrl(data.skin_id));
    }
  }

  /** Before the first blow of all, both armies shout. */
  beginRound(round: p_fight_rnd, number: number): void {
    tellRound(round, number);
    if (number === 1) this.shout(this.standing);
  }

  /** Only the player's own fights count what his side has done. */
  endRound(damage: number): void {
    const total = this.sides?.isMine ? damage : 0;
    this.after(roundHurtMs, () => DispatchManager.dispatchEvent(ModuleCommand.UPDATE_ROUND_HURT, total));
  }

  // ---- actions ----

  cast(skill: p_step_skill, step: p_fight_step): void {
    const { scene } = this;
    const source = skill.src_actor_sn || step.src_actor_sn;
    const isAble = !this.state?.isDead(source);
    const listeners = {
      // By then a portrait may have run over the screen, or another blow have been struck.
      onBegin: () => this.rest(longestSkillMs),
      onHit: (showMs: number) => this.onHit(showMs),
    };
    const play = () => scene.casting.play(skill, step, isAble, listeners);
    this.settle();
    // Whoever comes back to a fight has missed the first ones.
    this.coming.splice(0, this.coming.indexOf(skill) + 1);
    const next = this.coming[skillsLoadedAhead - 1];
    if (next) preloadSkill(next);
    // A skill without a look of its own has nothing to wait for: its results show at once.
    const castMs = isAble && scene.casting.isSeen(skill) ? longestSkillMs : 0;
    const hasBlessing = skill.add_buffs.some(({ before_hurt }) => before_hurt === BuffTime.BeforeHit);
    const poseMs = hasBlessing && isAble ? blessingMs : 0;
    this.rest(poseMs + castMs);
    if (poseMs > 0) scene.findRole(standIn(source))?.fsm.pose();
    // A moment later, as the walk through the record gives the buffs only after this call.
    if (hasBlessing) this.after(0, () => scene.landing.showBuffs(skill.add_buffs, BuffTime.BeforeHit));
    this.after(poseMs, play);
  }

  private onHit(showMs: number): void {
    this.rest(showMs + afterHitMs);
    // Also after the last skill of a round or a fight, which no other one follows.
    this.scene.timer.once(showMs + afterHitMs, this, this.settle);
    if (this.coming.length === 0) this.after(beforeCheerMs, () => this.cheer());
  }

  /**
   * Each fall can be felt. A fight turns with the last one of a side, and with a boss: his men shrink back, and the others
   * shout.
   */
  private onFall(fallen: RoleBase): void {
    this.tellFall(fallen);
    const comrades = this.standing.filter(({ camp }) => camp === fallen.camp);
    const isBoss = fallen.camp === Camp.Right && fallen.hero?.type_id === bossOf(this.record);
    const isDecisive = comrades.length === 0 || isBoss;
    this.after(beforeDwellingMs, () => (isDecisive ? this.scene.dwellOn(fallen) : this.scene.noteFall()));
    // Cheering doesn't wait for the end of the last blow.
    if (comrades.length === 0) {
      this.farewellUntil = this.scene.time.now + fallMs;
      this.after(beforeCheerMs, () => this.cheer());
    }
    if (!isBoss || comrades.length === 0) return;
    for (const comrade of comrades) if (!comrade.isAttackState()) comrade.fsm.getHit();
    this.shout(this.standing.filter(({ camp }) => camp !== fallen.camp));
  }

  private tellFall({ hero, camp, lastStriker }: RoleBase): void {
    const victor = this.scene.findRole(lastStriker)?.hero ?? null;
    if (hero)
      DispatchManager.dispatchEvent(ModuleCommand.FIGHT_FALL, { fallen: hero, victor, isOwn: camp === Camp.Left });
  }

  /** Whoever comes later doesn't count yet. */
  private tellLife(): void {
    const here = [...this.scene.allRole.values()].filter(({ visible, hp }) => visible || hp <= 0);
    const shareOf = (camp: number) => {
      const side = here.filter((role) => role.camp === camp);
      const sumOf = (key: 'hp' | 'max_hp') => side.reduce((sum, role) => sum + role[key], 0);
      return Math.max(0, sumOf('hp')) / Math.max(1, sumOf('max_hp'));
    };
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SIDES_LIFE, [shareOf(Camp.Left), shareOf(Camp.Right)]);
  }

  private shout(roles: readonly RoleBase[]): void {
    const shouting = this.raiseArms(roles);
    this.scene.sound(MusicUtil.BATTLE_CRY);
    this.after(shoutMs, () => {
      for (const { avtoar, fsm } of shouting) if (avtoar.aniName === ESkeletonAction.VICTORY) fsm.stand();
    });
  }

  private get standing(): RoleBase[] {
    return [...this.scene.allRole.values()].filter(({ visible, hp }) => visible && hp > 0);
  }

  /** Brings everybody back to his place, in full light. */
  private settle(): void {
    this.scene.timer.clear(this, this.settle);
    this.scene.casting.settle();
  }

  showEvent({ skill_hurts, add_buffs }: p_rnd_event, time: BuffTime): void {
    this.scene.landing.showEventHurts(skill_hurts);
    this.scene.landing.showBuffs(add_buffs, time);
  }

  refresh(): void {
    // All blows have landed by now. Hit points that still differ have changed without a blow, as by a revival.
    for (const [actor, role] of this.scene.allRole) {
      const hp = this.state?.vitalityOf(actor)?.hp ?? role.hp;
      if (hp !== role.hp) role.updateCurrentHp(hp);
    }
    // The fight screen may have come only now.
    this.tellLife();
    this.scene.refreshRoles();
  }

  /** Lets the victors cheer, one after the other. Whoever still strikes or runs home joins them at the next call. */
  cheer(): void {
    const { standing } = this;
    const [camp, ...others] = new Set(standing.map((role) => role.camp));
    if (camp === undefined || others.length > 0) return;
    this.after(Math.max(0, this.farewellUntil - this.scene.time.now), () => this.honour(camp));
    this.raiseArms(standing);
  }

  private honour(camp: number): void {
    this.scene.mapLayer.honour(camp);
    DispatchManager.dispatchEvent(ModuleCommand.FIGHT_HONOUR);
  }

  private raiseArms(roles: readonly RoleBase[]): RoleBase[] {
    const resting = roles.filter((role) => !role.isAttackState() && role.avtoar.aniName !== ESkeletonAction.VICTORY);
    resting.forEach((role, index) => {
      this.after(cheerStepMs * ((2 * index) % 5), () => role.playAni(ESkeletonAction.VICTORY, true));
    });
    return resting;
  }
}
