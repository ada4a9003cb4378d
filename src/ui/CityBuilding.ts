import { GlobalConfig } from '#core/GlobalConfig';
import { EventType } from '#engine/core/EventType';
import { GlowFilter } from '#engine/display/Filter';
import { PolygonArea } from '#engine/display/HitArea';
import type { Sprite } from '#engine/display/Sprite';
import { Component } from '#engine/ui/Component';

const pointedAt = [new GlowFilter('#ffff00', 12)];

/** A building of the city. It takes the pointer where it is drawn; its name is the panel id of its system. */
export class CityBuilding extends Component {
  /** The corners of what takes the pointer: x,y,x,y … */
  set outline(corners: string) {
    this.hitArea = new PolygonArea(corners.split(',').map(Number));
  }

  /** On a desktop it shines while the pointer rests on it. */
  shineUnderPointer(): void {
    if (!GlobalConfig.isNormalPC) return;
    this.on(EventType.MOUSE_OVER, this, () => {
      this.filters = pointedAt;
    });
    this.on(EventType.MOUSE_OUT, this, () => {
      this.filters = null;
    });
  }

  /** 0 for a building without a system of its own. */
  get systemId(): number {
    return Number(this.name) || 0;
  }

  /** Carries the name, and what there is to say about the system. */
  get title(): Sprite | null {
    return this.getChildByName('title');
  }

  get lock(): Sprite | null {
    return this.getChildByName('lock');
  }
}
