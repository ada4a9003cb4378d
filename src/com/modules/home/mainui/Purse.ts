import { GlobalConfig } from '#core/GlobalConfig';
import type { Button } from '#engine/ui/Button';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import { getMore, hasMore } from '#modules/rewards/tax/getMore';
import { TaxDataCenter } from '#modules/rewards/tax/TaxDataCenter';
import { PurseUI } from '#res/mainui/PurseUI';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { TopInsAuto } from '#ui/dialogs/TopInsAuto';
import { showAmount } from './showAmount.ts';

const margin = 8;

/** What the player has of the two items that a screen deals in, on the screen itself: it covers the main screen's bar. */
export class Purse extends PurseUI {
  private types!: readonly [number, number];

  protected override initData(): void {
    this.name = 'purse';
    this.types = [0, 0];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnItem1, () => getMore(this.types[0]));
    this.addOnClick(this, this.btnItem2, () => getMore(this.types[1]));
  }

  /** Places the purse on a screen without a title bar. */
  standAlone(): void {
    const { btnItem1, btnItem2, ground } = this;
    btnItem1.pos(margin, margin);
    btnItem2.pos(btnItem1.width + 2 * margin, margin);
    this.size(btnItem2.x + btnItem2.width + margin, btnItem1.height + 2 * margin);
    ground.visible = true;
  }

  show(types: readonly [number, number]): void {
    this.types = types;
    this.drawAnew();
  }

  protected override Refresh(): void {
    const [first, second] = this.types;
    showAmount(this.imgItem1, this.item1Txt, first);
    showAmount(this.imgItem2, this.item2Txt, second);
    this.showWayToMore(first, this.btnItem1, this.add1);
    this.showWayToMore(second, this.btnItem2, this.add2);
  }

  private showWayToMore(typeId: number, button: Button, sign: Image): void {
    button.mouseEnabled = sign.visible = hasMore(typeId);
    this.SetRedPoint(button, sign.visible && TaxDataCenter.instance.checkRed(typeId), 126, -4, 0.6);
  }
}

/**
 * Gives a purse to each open screen that deals in something and doesn't let the player see the bar. A pop-up needs none
 * where the page behind it shows the same.
 */
export function showPurses(isBarSeenOver: (screen: BaseDialog) => boolean): void {
  let seenBehind = '';
  for (const screen of dialogs.children) {
    if (!(screen instanceof BaseDialog) || !screen.isViewBuilt || screen.destroyed) continue;
    const purse = placeIn(screen).getChildByName('purse') as Purse | null;
    const types = [screen.getShowItemID1(), screen.getShowItemID2()] as const;
    const isWanted = screen.dealsInItems && !isBarSeenOver(screen) && !(screen.isPopUp && seenBehind === `${types}`);
    if (isWanted) (purse ?? addPurse(screen)).show(types);
    else purse?.destroy();
    if (!screen.isPopUp) seenBehind = `${isWanted ? types : screen.itemsInSight}`;
  }
}

/** Where the purse of a screen is added: to the title, if there is one. */
function placeIn(screen: BaseDialog) {
  const { topIns } = screen as { topIns?: unknown };
  return topIns instanceof TopInsAuto && topIns.visible ? topIns : screen;
}

function addPurse(screen: BaseDialog): Purse {
  const place = placeIn(screen);
  const purse = place.addChild(new Purse());
  purse.right = margin;
  if (place !== screen) {
    purse.y = 2;
  } else if (screen.isFullScreen) {
    purse.standAlone();
    // Screens that are lower than the window stand in its middle.
    purse.y = (GlobalConfig.excursion_y - screen.y) / GlobalConfig.uiScale + margin;
  } else {
    // Pop-ups have the purse above their frame.
    purse.y = -purse.height - margin;
  }
  return purse;
}
