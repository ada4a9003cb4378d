import { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import { hooks } from '#core/hooks';
import { roleState } from '#core/roleState';

/** Why the player can't leave the present fight, or null if he can. Beginners stay until its end. */
export function fightLockTip(): string | null {
  const rule =
    hooks.fights.isInFight && ConfigManager.cfg_misc_configCache.get(MiscConst.main_bottomLayer_fight_change);
  return rule && Number(rule.value) >= roleState.myLevel ? rule.comment : null;
}
