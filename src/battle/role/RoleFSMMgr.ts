import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { type Course, moveTo } from '../course.ts';
import { SceneType } from '../SceneType.ts';
import { CombatType, type SkillAttackVo } from '../skill/SkillAttackVo.ts';
import type { RoleBase } from './RoleBase.ts';

const { STAND, RUN, DEATH, GET_HIT, BLOCK, DODGE, ATTACK, SPRINT, KILL } = ESkeletonAction;

const pixelsPerSecond = { run: 300, charge: 1800, dash: 450, protect: 2700 };
const stopsBeforeTarget = 80;
/** Attack animations move their fighter forwards. He starts so far back that he ends in front of his target. */
const lunge = 45;
/** How far a dash goes on beyond its target, and from how far behind his place the fighter comes back. */
const dashLength = 400;

/**
 * What a fighter does: one action at a time, each a course that goes on from frame to frame. When it has come to its end
 * the fighter stands. The dead do nothing more, unless they are told to stand.
 */
export class RoleFSMMgr {
  /** The action of `ESkeletonAction` that the fighter is in. */
  curActionName: string = STAND;
  private readonly role: RoleBase;
  private course: Course | null = null;

  constructor(role: RoleBase) {
    this.role = role;
  }

  get isAttacking(): boolean {
    return this.curActionName === ATTACK || this.curActionName === SPRINT;
  }

  update(seconds: number): void {
    const { course } = this;
    // A course may itself lead to another action.
    if (course?.next(seconds).done && course === this.course) this.stand();
  }

  // ---- orders ----

  stand(): void {
    this.begin(STAND, null);
    this.role.playAni(STAND, true);
  }

  die(): void {
    if (this.begin(DEATH, null)) this.role.playAni(DEATH);
  }

  /** Some blows are warded off in part. */
  getHit(isWarded = false): void {
    this.begin(GET_HIT, play(this.role, isWarded && this.role.avtoar.can(BLOCK) ? BLOCK : GET_HIT));
  }

  /** Leaps out of a blow's way, unless he is striking himself. */
  dodge(): void {
    if (!this.isAttacking && this.role.avtoar.can(DODGE)) this.begin(GET_HIT, play(this.role, DODGE));
  }

  /** Calls something down on himself or others before he strikes. */
  pose(): void {
    this.begin(KILL, play(this.role, KILL));
  }

  /** On the spot. */
  run(): void {
    if (this.begin(RUN, null)) this.role.playAni(RUN, true);
  }

  runTo(x: number, y: number): void {
    this.begin(RUN, run(this.role, x, y));
  }

  attack(casts: readonly SkillAttackVo[] = []): void {
    const { role } = this;
    const isOnMap = role.scene.sceneType === SceneType.GUA_JI_NEW;
    if (!isOnMap && casts[0] && charges(casts[0])) this.begin(SPRINT, charge(role, casts));
    else this.begin(ATTACK, strike(role, casts));
  }

  /** Stands before another fighter to take a blow for him. */
  protect(x: number, y: number): void {
    this.begin(SPRINT, protect(this.role, x, y));
  }

  private begin(name: string, course: Course | null): boolean {
    if (this.curActionName === DEATH && name !== STAND) return false;
    // Whoever has left his place to attack is back on it at once.
    if (this.curActionName === SPRINT) this.role.resetbBirthPos();
    this.curActionName = name;
    this.course = course;
    course?.next();
    return true;
  }
}

const charges = ({ skillInfo }: SkillAttackVo) =>
  skillInfo?.combat_type === CombatType.MoveToTar || skillInfo?.combat_type === CombatType.MoveToSprint;

// ---- courses ----

function* untilPlayed(role: RoleBase): Course {
  while (role.avtoar.playTimer === 0) yield;
}

function* play(role: RoleBase, action: string): Course {
  role.playAni(action);
  yield* untilPlayed(role);
}

function* run(role: RoleBase, x: number, y: number): Course {
  role.playAni(RUN, true);
  yield* moveTo(role, x, y, pixelsPerSecond.run);
}

/** Strikes from where he stands, blow by blow. */
function* strike(role: RoleBase, casts: readonly SkillAttackVo[]): Course {
  if (casts.length === 0) yield* play(role, ATTACK);
  for (const cast of casts) {
    role.playAni(cast.skillInfo?.action || ATTACK);
    role.ShowSkillEffect(cast);
    yield* untilPlayed(role);
  }
}

/** Runs up to the target, strikes and comes back. */
function* charge(role: RoleBase, casts: readonly SkillAttackVo[]): Course {
  const aim = aimOf(casts[0]) ?? role;
  const direction = role.x < aim.x ? 1 : -1;
  role.playAni(SPRINT);
  yield* moveTo(role, aim.x - (stopsBeforeTarget + lunge) * direction, aim.y, pixelsPerSecond.charge);
  const [first] = casts;
  if (first?.skillInfo?.combat_type === CombatType.MoveToSprint) {
    yield* dashThrough(role, first, direction);
  } else {
    yield* strike(role, casts);
    yield* goHome(role, pixelsPerSecond.charge);
  }
}

function aimOf({ tarX, tarY, targetInfo }: SkillAttackVo): { x: number; y: number } | null {
  if (tarX !== 0 && tarY !== 0) return { x: tarX, y: tarY };
  return targetInfo && { x: targetInfo.birthPosX - targetInfo.hurtX, y: targetInfo.birthPosY };
}

/** Strikes while he runs on through the target, and comes back from behind his own lines. */
function* dashThrough(role: RoleBase, cast: SkillAttackVo, direction: number): Course {
  role.playAni(SPRINT);
  role.ShowSkillEffect(cast);
  yield* moveTo(role, role.x + dashLength * direction, role.y, pixelsPerSecond.dash);
  role.pos(role.birthPosX - dashLength * direction, role.birthPosY);
  yield* goHome(role, pixelsPerSecond.dash);
}

function* protect(role: RoleBase, x: number, y: number): Course {
  role.playAni(SPRINT);
  yield* moveTo(role, x + stopsBeforeTarget * role.scaleX, y, pixelsPerSecond.protect);
  yield* play(role, GET_HIT);
  yield* goHome(role, pixelsPerSecond.protect);
}

/** Whoever is still thrown back by a blow sets out when he has his feet on the ground again. */
function* goHome(role: RoleBase, speed: number): Course {
  while (role.isKnockedBack) yield;
  role.playAni(SPRINT);
  yield* moveTo(role, role.birthPosX, role.birthPosY, speed);
}
