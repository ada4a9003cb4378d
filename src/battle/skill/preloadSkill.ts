/*
 * Goes from a step's buffs and skill row to the skeletons and pictures they name, and requests
 * them early. Skeletons pass one by one through warmSkeleton, which skips empty names and cached
 * templates; pictures are gathered and requested together at the end. Nothing is returned or
 * awaited, so a caller can't tell from here when loading is done.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ResManager } from '#core/ResManager';
import { UrlConfig } from '#core/UrlConfig';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import type { p_step_skill } from '../recordMessages.ts';
import { portraitUrl } from '../view/FightDuoPingView.ts';
import { nameBurst } from '../view/FightWhiteScreenView.ts';

/** Loads what a skill will show, so that it needn't wait for it. */
export function preloadSkill({ skill_id, trig_skill_id, add_buffs }: p_step_skill): void {
  // A skill_id of 0 falls back to trig_skill_id.
  const row = ConfigManager.cfg_client_p6_skillCache.get(skill_id || trig_skill_id);
  // Comes before the row check, so a step without a skill row still warms its buffs.
  for (const { buff_type } of add_buffs) warmEffect(ConfigManager.cfg_buff_typeCache.get(buff_type)?.effect ?? 0);
  if (!row) return;
  const { fulleffname, short_effect, short_icon, short_bg, effect_id } = row;
  const [shortName] = short_icon.split('|');
  for (const id of effect_id.length > 1 ? numberList(effect_id) : []) warmEffect(id);
  if (short_effect.length > 1) warmSkeleton(short_effect, ESkeletonType.EFFECT);
  const pictures: string[] = [];
  if (shortName) {
    warmSkeleton(nameBurst, ESkeletonType.EFFECT);
    pictures.push(`${UrlConfig.BASE_RES_URL}skill_joint/${shortName}.png`);
  }
  if (fulleffname.length > 1) pictures.push(`${UrlConfig.BASE_RES_URL}skill_joint/${row.skill_id}.png`);
  if (fulleffname.includes('.sk')) warmSkeleton(fulleffname, ESkeletonType.MODEL_LIHUI);
  else if (fulleffname.length > 1) pictures.push(portraitUrl(fulleffname));
  if (short_bg) pictures.push(`${UrlConfig.SCENE_P6_RES_URL}${short_bg}.jpg`);
  if (pictures.length > 0) ResManager.loadFightEffect(pictures);
}

/** An effect, and the one that its hit has. */
function warmEffect(id: number): void {
  const row = ConfigManager.cfg_client_p6_effectCache.get(id);
  // Goes one level deep: the hit's own hit_effect_id isn't followed.
  const hit = ConfigManager.cfg_client_p6_effectCache.get(row?.hit_effect_id ?? 0);
  if (row) warmSkeleton(row.effect, ESkeletonType.EFFECT);
  if (hit) warmSkeleton(hit.effect, ESkeletonType.EFFECT);
}

/** Leaves the template of a cell like `name.sk,x,y` loading for whoever needs it. */
export function warmSkeleton(cell: string, type: number): void {
  // `name.sk,40,-20` becomes `name`.
  const name = cell.split(',')[0].replace('.sk', '');
  const { ins: skeletons } = SkeletonManager;
  // The skeleton is made only to start the load, so it is destroyed at once instead of being left
  // without an owner.
  if (name && !skeletons.checkHasTempletCache(name, type)) skeletons.createSkeleton(name, type).destroy();
}
