import { ConfigManager } from '#core/config/ConfigManager';
import { SystemAccess } from '#core/SystemAccess';

/** The system that a chapter is about. Its row names it by a panel link. */
export function systemOf({ link }: ConfigManager.cfg_book_mission_chapter) {
  const [sysId = 0, childId = 0] = link.split('|').map(Number);
  return {
    name: ConfigManager.getSysOpenLvConfig(sysId, childId)?.systemName ?? '',
    isOpen: SystemAccess.isSysOpen(sysId, childId, false, false),
    /** What it takes to open the system. */
    condition: SystemAccess.getSysOpenDesc(sysId, { childId, isSystemName: false }),
  };
}
