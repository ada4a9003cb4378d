import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import type { m_fight_start_toc } from '#modules/campaign/fight/fightMessages';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import type { RoleBase } from './role/RoleBase.ts';
import type { SceneElementMgr } from './SceneElementMgr.ts';

const entranceX = -100;

/** In the first fights of the campaign a hero comes to help when a guide has told of him. */
const lateFighters = [
  { pass: 1, actor: 1, guide: GuideConst.ZHAO_YUN_HELP },
  { pass: 12, actor: 3, guide: GuideConst.GUA_YU },
] as const;

/** Only where the pass has that guide: nobody else would ever call him. */
export function hideLateFighter(scene: SceneElementMgr, { match_type }: m_fight_start_toc): void {
  if (match_type !== GameConst.MATCH_TYPE_MAIN_BATTLE) return;
  const { curGuajiPass } = GuaJiDataCenter.instance;
  const guides = ConfigManager.cfg_main_battleCache.get(curGuajiPass)?.guide ?? [];
  const late = lateFighters.find(({ pass, guide }) => pass === curGuajiPass && guides.some(([id]) => id === guide));
  const role = late && scene.findRole(late.actor);
  if (role) role.visible = false;
}

/** The fighter who was announced by a guide runs to his place. */
export function callLateFighter(scene: SceneElementMgr, guideId: number): RoleBase | null {
  const late = lateFighters.find(({ guide }) => guide === guideId);
  const role = late ? scene.findRole(late.actor) : null;
  if (!role) return null;
  role.visible = true;
  role.x = entranceX;
  role.move(role.birthPosX, role.birthPosY);
  return role;
}
