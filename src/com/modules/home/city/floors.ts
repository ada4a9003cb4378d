import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import type { BaseView } from '#ui/BaseView';
import { RedPointMgr } from '#ui/RedPointMgr';
import type { RedPointVo } from '#ui/RedPointVo';

interface FloorView extends BaseView {
  floor1: Sprite;
  floor2: Sprite;
}

/** Shows the dots of a building's two floors, whose sub ids follow the given one. A press on the view keeps it open. */
export function followFloors(view: FloorView, panelId: number, redIdBefore: number): void {
  const showDot = (floor: number, isRed: boolean) => {
    if (floor === 1) view.SetRedPoint(view.floor1, isRed);
    else if (floor === 2) view.SetRedPoint(view.floor2, isRed);
  };
  for (const floor of [1, 2]) showDot(floor, RedPointMgr.ins.IsCheckRedPoint(panelId, redIdBefore + floor));
  view.addEventListener(ModuleCommand.RED_CHILD_CHANGE, view, ({ eventId, redId, isRedState }: RedPointVo) => {
    if (eventId === panelId) showDot(redId - redIdBefore, isRedState);
  });
  view.on(EventType.MOUSE_DOWN, view, (event: StageEvent) => event.stopPropagation());
}
