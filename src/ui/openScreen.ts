import { DispatchManager, type EventName } from '#core/DispatchManager';
import { TipsUtil } from './TipsUtil.ts';

/** Raises the event that opens a screen. Where nothing answers to it yet, the player is told. */
export function openScreen(event: EventName, data: unknown = null): void {
  if (!DispatchManager.dispatchEvent(event, data)) TipsUtil.showTips('暂未开放！');
}
