import { ConfigManager } from '#core/config/ConfigManager';
import { GameUtil } from '#ui/GameUtil';

/** The system that a chapter leads to, by its panel link. */
export function systemOf({ link }: ConfigManager.cfg_book_mission_chapter) {
  const [sysId = 0, childId = 0] = link.split('|').map(Number);
  return {
    name: ConfigManager.getSysOpenLvConfig(sysId, childId)?.systemName ?? '',
    isOpen: GameUtil.isSysOpen(sysId, childId, false, false),
    /** Why it is closed. */
    condition: GameUtil.getSysOpenDesc(sysId, { childId, isSystemName: false }),
  };
}
