import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';

type System = ConfigManager.cfg_sys_openlv;

/** Finds the system that opens next, for as long as there is one to look forward to. */
export class OpeningPreview {
  /** The systems that haven't been seen open, soonest first. */
  private systems: System[] | null = null;
  private isStarted = false;

  /** The system that opens next; null before the preview itself is open, and when everything is. */
  next(): System | null {
    this.isStarted ||= SystemAccess.isOpen(PanelEventConstants.PREVIEW);
    if (!this.isStarted) return null;
    this.systems ??= [...ConfigManager.cfg_sys_mian_previewCache].sort(
      (a, b) => a.openDays - b.openDays || a.guaji_pass - b.guaji_pass || a.openLevel - b.openLevel,
    );
    const first = this.systems.findIndex(
      ({ eventId, childId }) => !SystemAccess.isSysOpen(eventId, childId, false, false),
    );
    this.systems.splice(0, first < 0 ? this.systems.length : first);
    // Hidden systems are passed over, but may show later. Some of those behind them are open already.
    const isAwaited = ({ eventId, childId }: System) =>
      !SystemAccess.hideIosShenheIcon(eventId) && !SystemAccess.isSysOpen(eventId, childId, false, false);
    return this.systems.find(isAwaited) ?? null;
  }
}
