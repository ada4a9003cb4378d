import { ConfigManager } from '#core/config/ConfigManager';
import { SystemAccess } from '#core/SystemAccess';

/** The badge of a system that has opened; it goes when the player has looked at the system. */
export class NewTipsVo {
  /** The panel. */
  eventId: number;
  /** The place in it; 0 is the panel itself. */
  childId: number;
  /** Once found open, a system isn't asked again. */
  isSysOpen = false;
  /** The player has seen it. */
  isClick: boolean;
  private tipsIndex = -1;

  constructor(eventId = 0, childId = 0, isClick = false) {
    this.eventId = eventId;
    this.childId = childId;
    this.isClick = isClick;
  }

  /** Whether the badge shows. */
  get isTips(): boolean {
    this.isSysOpen ||= SystemAccess.isOpen(this.eventId) && SystemAccess.isOpen(this.eventId, this.childId);
    return this.isSysOpen && !this.isClick;
  }

  /** How the opening is announced: above 0 with a badge, from 10 on also with a dialog. */
  get open_tips_index(): number {
    if (this.tipsIndex === -1) {
      this.tipsIndex = ConfigManager.getSysOpenLvConfig(this.eventId, this.childId)?.open_tips_index ?? 0;
    }
    return this.tipsIndex;
  }
}
