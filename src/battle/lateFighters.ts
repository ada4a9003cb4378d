/*
 * Hides a fighter whom a guide is going to call, and lets him run in once that guide speaks. Both
 * steps pick the entry by its guide and look for the role in the same way, so that whoever was
 * hidden is also the one who appears.
 */
import { Camp } from './actors.ts';
import { battleHooks, type LateFighter } from './battleHooks.ts';
import type { GuideStop } from './playback/FightPlayback.ts';
import type { RoleBase } from './role/RoleBase.ts';
import type { SceneElementMgr } from './SceneElementMgr.ts';

const entranceX = -100;

function find(scene: SceneElementMgr, { actor, hero }: LateFighter): RoleBase | null {
  const usual = scene.findRole(actor);
  const isHim = (role: RoleBase) => role.camp === Camp.Left && role.hero?.type_id === hero;
  // The hero may stand at another number than his entry says. He is then sought on the left side,
  // and the role at that number serves if he is nowhere.
  if (hero === undefined || (usual && isHim(usual))) return usual;
  return [...scene.allRole.values()].find(isHim) ?? usual;
}

/** Only where that guide will speak: nobody else would ever call him. */
export function hideLateFighter(scene: SceneElementMgr, stops: readonly GuideStop[]): void {
  const late = battleHooks.lateFighters.find(({ guide }) => stops.some(([id]) => id === guide));
  const role = late && find(scene, late);
  if (role) role.visible = false;
}

/** The fighter who was announced by a guide runs to his place. */
export function callLateFighter(scene: SceneElementMgr, guideId: number): RoleBase | null {
  const late = battleHooks.lateFighters.find(({ guide }) => guide === guideId);
  const role = late ? find(scene, late) : null;
  if (!role) return null;
  role.visible = true;
  role.x = entranceX;
  role.move(role.birthPosX, role.birthPosY);
  return role;
}
