import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import type { BaseView } from '#ui/dialogs/BaseView';
import { drawReading } from '#ui/dialogs/drawReading';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';

interface FloorView extends BaseView {
  floor1: Sprite;
  floor2: Sprite;
}

/** Shows the dots of a building's two floors, whose sub ids follow the given one. A press on the view keeps it open. */
export function followFloors(view: FloorView, panelId: number, redIdBefore: number): void {
  const showDots = () => {
    for (const [index, floor] of [view.floor1, view.floor2].entries()) {
      view.SetRedPoint(floor, RedPointMgr.ins.IsCheckRedPoint(panelId, redIdBefore + index + 1));
    }
  };
  drawReading(view, showDots, showDots);
  view.on(EventType.MOUSE_DOWN, view, (event: StageEvent) => event.stopPropagation());
}
