/*
 * A menu entry that shows a picture for its system, follows that system's red point and runs its
 * opening function on a tap.
 */
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { SmithyItemUI } from '#res/smithy/SmithyItemUI';
import { TabRedPoint } from '#ui/tabs/TabRedPoint';
import type { UITabData } from '#ui/tabs/UITabData';

/** One thing that the smithy does; opens its screen once the player has got that far. */
export class SmithyItem extends SmithyItemUI {
  private system!: UITabData<() => void>;
  private redPoint!: TabRedPoint;

  static pictureOf(id: number): string {
    return UrlConfig.getResUIUrl('smithy', `smithy_type_${id}.png`);
  }

  protected override initData(): void {
    // Made before any data comes, since UpdateItem only points it at another system.
    this.redPoint = new TabRedPoint(this, 620, 4);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.open);
  }

  UpdateItem(system: UITabData<() => void>): void {
    this.system = system;
    this.typeImg.skin = SmithyItem.pictureOf(system.childId);
    this.redPoint.follow(system);
  }

  private open(): void {
    const { eventId, childId, data } = this.system;
    // `data` is the function that opens the screen; it runs only if the event and child id are
    // open.
    if (SystemAccess.isOpen(eventId, childId)) data();
  }
}
