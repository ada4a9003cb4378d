import { screenAround } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { pathOf } from '#engine/display/pathOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { nodeAt } from '#engine/input/hitTest';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';

/** A picture that doesn't say itself what it shows. */
export interface Named {
  /** Empty for none. */
  readonly nameAtRest: string;
  readonly nameColor?: string;
}

const restMs = 400;
/** Above all that lies in a dialog. */
const plateOrder = 100_000;
const room = { beside: 16, height: 40, below: 4 };

/**
 * Names what a mouse rests on, until it leaves, presses, or what it rests on goes away. What has been pressed answers to
 * that alone: it is named again when the mouse comes back to it.
 */
export function nameAtRest(screen: Sprite): void {
  let pressed: Sprite | null = null;
  engine.stage.on(EventType.MOUSE_DOWN, screen, ({ target }: StageEvent) => {
    pressed = ownerOfName(target);
    screen.timer.clear(screen, showNameOf);
  });
  engine.stage.on(EventType.MOUSE_MOVE, screen, ({ target, touches }: StageEvent) => {
    if (pressed !== ownerOfName(target)) pressed = null;
    if (touches.length === 0 && !pressed) screen.timer.once(restMs, screen, showNameOf, [target]);
  });
}

function showNameOf(target: Sprite): void {
  const { pointer, stage } = engine;
  const named = ownerOfName(target);
  if (!named || pointer.isPressed() || nodeAt(stage, pointer.x, pointer.y) !== target) return;
  const plate = new NamePlate(named);
  const end = () => plate.destroy();
  for (const event of [EventType.MOUSE_OUT, EventType.MOUSE_DOWN, EventType.MOUSE_WHEEL, EventType.UNDISPLAY])
    named.once(event, plate, end);
  plate.once(EventType.REMOVED, plate, () => named.offAllCaller(plate));
}

const isNamed = (node: Sprite & Partial<Named>): node is Sprite & Named => Boolean(node.nameAtRest);

const ownerOfName = (target: Sprite): (Sprite & Named) | null => pathOf(target).find(isNamed) ?? null;

/** The plate with the name. It belongs to the dialog of what it names, and ends with that at the latest. */
class NamePlate extends Image {
  constructor(named: Sprite & Named) {
    super(`${UrlConfig.COMMON_PATH}content_bg.png`);
    const label = this.addChild(new Label(named.nameAtRest));
    label.fontSize = 20;
    label.bold = true;
    label.color = named.nameColor ?? ColorUtil.FONT_WHITE;
    label.centerX = label.centerY = 0;
    this.sizeGrid = '15,15,15,15';
    this.size(label.width + 2 * room.beside, room.height);
    this.anchor(0.5, 1);
    this.mouseEnabled = false;
    this.zOrder = plateOrder;
    this.standAbove(named);
  }

  private standAbove(named: Sprite): void {
    const screen = screenAround(named);
    const top = named.localToGlobal(new Point(named.width / 2, -room.below));
    const { x, y } = screen.globalToLocal(top);
    this.pos(x, y);
    screen.addChild(this);
  }
}
