import type { Sprite } from '#engine/display/Sprite';
import type { Button } from '#engine/ui/Button';
import { emphasize } from '#ui/controls/emphasize';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MissionStatus } from './missions.ts';

interface MissionRow {
  readonly button: Button;
  /** Stands in the button's place when the reward was taken. */
  readonly stamp: Sprite;
  readonly progress?: Sprite;
  /** What the button says when there is something to take. */
  readonly take?: string;
  /** Whether there is a way to where the mission is done. Without one, the button waits in grey for the reward. */
  readonly leadsOn?: boolean;
}

/** The button of a mission leads to where it is done, and then takes its reward. */
export function showMissionStatus(
  status: number,
  { button, stamp, progress, take = '领 奖', leadsOn = true }: MissionRow,
): void {
  const isReady = status === MissionStatus.Ready;
  stamp.visible = status === MissionStatus.Taken;
  button.visible = !stamp.visible;
  if (progress) progress.visible = button.visible;
  emphasize(button, isReady || !leadsOn);
  button.gray = !isReady && !leadsOn;
  button.label = isReady || button.gray ? take : '前 往';
  RedPointMgr.ins.SetRedPoint(button, isReady);
}
