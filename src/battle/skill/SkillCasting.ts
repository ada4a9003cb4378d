import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_client_p6_skill } from '#core/config/tables/battle';
import { ESkillType } from '#core/constants/ESkillType';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { Camp, isOthers, standIn } from '../actors.ts';
import { crowd } from '../hurt/turns.ts';
import { leaningX, rolePos } from '../places.ts';
import { type p_fight_step, p_step_skill } from '../recordMessages.ts';
import type { RoleBase } from '../role/RoleBase.ts';
import type { SceneElementMgr } from '../SceneElementMgr.ts';
import { maskZOrder } from '../SceneLayer.ts';
import { FightDuoPingView } from '../view/FightDuoPingView.ts';
import { FightWhiteScreenView } from '../view/FightWhiteScreenView.ts';
import { EffectFly } from './EffectBase.ts';
import { CombatType, SkillAttackVo } from './SkillAttackVo.ts';
import { effectsOf } from './SkillMgr.ts';

/** The z-order of those whom a skill is about: over all other figures, but below all names. */
const foreground = 200;
const announceMs = 400;
/**
 * A blow on the back row falls between two fighters of the front row. These stand no further away from it than this.
 */
const reach = { across: 200, down: 150 };
/** An attacker may be hidden up to this height, in pixels: then only his legs are. */
const mostHidden = 90;
/** How often to look whether the attackers are back in their places. */
const homecomingMs = 50;

/** Who wants to know how far a skill is. */
type Listeners = Partial<Pick<SkillAttackVo, 'onBegin' | 'onHit'>>;

/** Brings skills onto the stage: who acts on whom, in how many blows, and with what pomp. */
export class SkillCasting {
  /** A portrait runs over the screen: nothing else begins meanwhile. */
  isSplashing = false;
  private readonly scene: SceneElementMgr;
  private splash: FightDuoPingView | null = null;
  private backdrop: FightWhiteScreenView | null = null;

  constructor(scene: SceneElementMgr) {
    this.scene = scene;
  }

  /**
   * Plays a skill of a record. Skills that only follow from others, and those of fighters who can't act any more, have
   * nothing but their results.
   */
  play(skill: p_step_skill, step: p_fight_step, isAble: boolean, listeners: Listeners = {}): void {
    const { scene } = this;
    const skillInfo = isAble ? lookOf(skill) : null;
    const source = skill.src_actor_sn || step.src_actor_sn;
    const userRole = scene.findRole(standIn(source));
    const cast = new SkillAttackVo({
      skillInfo,
      userRole,
      stepSkill: skill,
      fightStep: step,
      ...this.aimOf(skill, userRole),
    });
    if (isAble && this.isSeen(skill)) Object.assign(cast, listeners);
    if (skillInfo && userRole) this.perform(cast);
    else scene.landing.show(cast, 0);
  }

  /** Skills that others have triggered may have no look of their own. */
  isSeen(skill: p_step_skill): boolean {
    return lookOf(skill) !== null || skill.trig_skill_id === 0;
  }

  /** Whom a skill goes for, and where its caster runs to. */
  private aimOf(skill: p_step_skill, caster: RoleBase | null): Partial<SkillAttackVo> {
    const { scene } = this;
    const numbers = new Set(skill.skill_hurts.map(({ dest_actor_sn }) => dest_actor_sn));
    const hurt = [...numbers].flatMap((number) => scene.findRole(number) ?? []);
    const aim = scene.findRole(skill.jump_actor_sn);
    const [tarX, tarY] = aim ? [aim.x - aim.hurtX, aim.y] : (rolePos(skill.jump_actor_sn) ?? [0, 0]);
    return { targetInfo: aim ?? hurt[0] ?? caster, otherTargetInfo: hurt.length > 1 ? hurt : [], tarX, tarY };
  }

  /** Lets a fighter or divine weapon act. Whoever has a portrait shows it first. */
  perform(cast: SkillAttackVo): void {
    const { skillInfo, userRole } = cast;
    if (!skillInfo || !userRole) return;
    if (!fliesToEach(cast)) cast.otherTargetInfo = [];
    this.lift(cast, userRole);
    const isWeapon = isOthers(userRole.actor_sn);
    if (isWeapon || kindOf(skillInfo) === ESkillType.active_skill) this.scene.sound(MusicUtil.GREAT_SKILL);
    const act = () => (isWeapon ? this.scene.skillMgr.UserSkill(cast) : this.attack(cast, userRole, skillInfo));
    if (isWeapon || skillInfo.fulleffname.length > 1) this.showSplash(skillInfo, userRole, act);
    else act();
  }

  private attack(cast: SkillAttackVo, caster: RoleBase, skill: cfg_client_p6_skill): void {
    const { skill_id, short_icon, short_bg } = skill;
    const kind = kindOf(skill);
    const isGreat = kind === ESkillType.active_skill;
    if (isGreat) caster.showSkillName(skill_id);
    if (isGreat) this.leanInOn(caster, cast.targetInfo ?? caster);
    this.scene.timer.once(isGreat ? announceMs : 0, this, () => caster.fsm.attack(blowsOf(cast, this.scene)));
    this.scene.mapLayer.setDark(darkens(skill));
    if (hasBackdrop(skill)) this.showBackdrop(short_icon, short_bg);
  }

  /** Leans in on the middle between the caster and his target. */
  private leanInOn({ x, y }: RoleBase, target: RoleBase): void {
    this.scene.mapLayer.leanIn(leaningX((x + target.x) / 2), (y + target.y) / 2);
  }

  // ---- who can be seen ----

  /**
   * Lifts those whom a skill is about before the others, and marks their places. Where something darkens they stand above
   * that, elsewhere below all names.
   */
  private lift(cast: SkillAttackVo, caster: RoleBase): void {
    const { targetInfo, skillInfo } = cast;
    const touched = touchedBy(cast);
    const isAttack = skillInfo && kindOf(skillInfo) === ESkillType.normal_skill;
    const above = skillInfo && darkens(skillInfo) ? maskZOrder : foreground;
    this.stepAside(cast, caster, touched, above);
    for (const role of touched.flatMap((number) => this.scene.findRole(number) ?? [])) {
      role.setZOrder(above + role.birthZOrder);
      role.setfloorSkin(caster.actor_sn, caster.camp);
    }
    const targetOrder = targetInfo?.birthZOrder ?? 0;
    const ownOrder = caster.birthZOrder + (isAttack ? 1 : -1);
    caster.setZOrder(above + (caster.birthZOrder > targetOrder ? ownOrder : targetOrder));
    caster.setfloorSkin(caster.actor_sn, caster.camp);
  }

  /** Makes the names of all whom the skill isn't about faint, and clears the view on an attack on the back row. */
  private stepAside(cast: SkillAttackVo, caster: RoleBase, touched: readonly number[], above: number): void {
    // Among so many numbers and words their own names turn faint, too.
    const isCrowd = new Set(touched).size >= crowd;
    for (const [number, role] of this.scene.allRole) {
      const isAside = role !== caster && role !== cast.targetInfo && !touched.includes(number);
      const nearer = isAside ? nearerThanBlow(role, cast) : 0;
      role.stepAside(isAside || (isCrowd && role !== caster), nearer);
      // A fighter who hides only the attacker's legs stays in front of him. Behind him, he would have the attacker on
      // his face.
      const hidden = role.bodyHeight * role.scaleSize - nearer;
      if (nearer > 0 && above === foreground && hidden < mostHidden) role.setZOrder(above + role.birthZOrder);
    }
    const roles = [...this.scene.allRole.values()];
    const isAnyFaint = roles.some(({ filters, hp }) => filters && hp > 0);
    for (const role of roles) role.clearGround(isAnyFaint);
  }

  /** Brings everybody back to his place, in full light. */
  settle(): void {
    this.lineUp();
    this.scene.mapLayer.setDark(false);
    this.scene.mapLayer.leanBack();
  }

  /**
   * Gives figures and names their usual order back. Attackers who are still on their way home stay in front until then.
   */
  private lineUp(): void {
    const { timer, allRole } = this.scene;
    timer.clear(this, this.lineUp);
    const roles = [...allRole.values()];
    const areHome = !roles.some((role) => role.isAttackState());
    for (const role of roles) {
      if (!role.isAttackState()) role.resetZOrder();
      if (!areHome) continue;
      role.stepAside(false);
      role.clearGround(false);
    }
    if (!areHome) timer.once(homecomingMs, this, this.lineUp);
  }

  // ---- pomp ----

  private showSplash(skill: cfg_client_p6_skill, caster: RoleBase, act: () => void): void {
    const { scene } = this;
    this.splash ??= scene.mapLayer.addChild(new FightDuoPingView());
    this.isSplashing = true;
    this.splash.play(skill, caster, scene.time, () => {
      this.isSplashing = false;
      act();
    });
  }

  private showBackdrop(icon: string, picture: string): void {
    const { mapLayer, time } = this.scene;
    if (!mapLayer.background) return;
    this.backdrop ??= new FightWhiteScreenView(mapLayer, time);
    // A nearer camera would push the name among the buttons above.
    mapLayer.layOver(this.backdrop);
    this.backdrop.play(icon, picture);
  }

  /** A skill has hit: the picture behind the fighters fades, and the camera goes back. */
  onHit(): void {
    this.scene.mapLayer.leanBack();
    this.backdrop?.burst();
  }

  clear(): void {
    this.scene.timer.clearAll(this);
    this.isSplashing = false;
    this.splash?.stop();
    this.backdrop?.stop();
  }
}

const kindOf = ({ skill_id }: cfg_client_p6_skill) => ConfigManager.cfg_skillCache.get(skill_id)?.type ?? 0;

const hasBackdrop = ({ short_icon, short_bg }: cfg_client_p6_skill) => short_icon !== '' || short_bg !== '';

/** Whether everybody whom the skill isn't about stands in the dark. */
const darkens = (skill: cfg_client_p6_skill) => !hasBackdrop(skill) && kindOf(skill) > ESkillType.normal_skill;

/** The numbers of all fighters whom a skill hurts, or gives a buff. */
function touchedBy({ stepSkill }: SkillAttackVo): number[] {
  const { skill_hurts = [], add_buffs = [] } = stepSkill ?? {};
  return [
    ...skill_hurts.map(({ dest_actor_sn }) => dest_actor_sn),
    ...add_buffs.flatMap(({ actor_list }) => actor_list.map(({ key }) => key)),
  ];
}

const lookOf = ({ skill_id, trig_skill_id }: p_step_skill): cfg_client_p6_skill | null =>
  ConfigManager.cfg_client_p6_skillCache.get(skill_id || trig_skill_id) ?? null;

/**
 * How much nearer to the player a fighter stands than the blow of somebody who has run up to the back row, in pixels.
 * Only the two of the front row between whom the attacker strikes count: the one behind him is below 0, all others are
 * 0.
 */
function nearerThanBlow({ camp, birthPosX, birthPosY }: RoleBase, { skillInfo, targetInfo }: SkillAttackVo): number {
  if (!targetInfo || camp !== targetInfo.camp || skillInfo?.combat_type !== CombatType.MoveToTar) return 0;
  const across = (birthPosX - targetInfo.birthPosX) * (camp === Camp.Left ? 1 : -1);
  const nearer = birthPosY - targetInfo.birthPosY;
  return across > 0 && across < reach.across && Math.abs(nearer) < reach.down ? nearer : 0;
}

/** Some skills send their effects to each target. */
const fliesToEach = (cast: SkillAttackVo) =>
  effectsOf(cast).some((id) => ConfigManager.cfg_client_p6_effectCache.get(id)?.fly === EffectFly.FLY_MULTIPLE);

/**
 * The blows of a skill. Each but the last has one hurt; the last has all that is left. Whoever runs on through his
 * target has time for a single one.
 */
function blowsOf(cast: SkillAttackVo, scene: SceneElementMgr): SkillAttackVo[] {
  const skill = cast.stepSkill!;
  const count = Math.min(skill.play_cnt, skill.skill_hurts.length);
  if (count < 2 || cast.skillInfo?.combat_type === CombatType.MoveToSprint) return [cast];
  const first = skill.skill_hurts.slice(0, count - 1).map((hurt) => {
    const { dest_actor_sn: jump_actor_sn } = hurt;
    const stepSkill = new p_step_skill({ skill_id: skill.skill_id, jump_actor_sn, skill_hurts: [hurt] });
    return cast.with({ stepSkill, targetInfo: scene.findRole(jump_actor_sn), onHit: null });
  });
  const stepSkill = new p_step_skill({ ...skill, skill_hurts: skill.skill_hurts.slice(count - 1) });
  return [...first, cast.with({ stepSkill })];
}
