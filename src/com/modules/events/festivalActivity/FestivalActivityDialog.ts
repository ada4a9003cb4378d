import { ActBigType } from '#core/constants/ActBigType';
import { type HubPage, TimeActivityDialog } from '../timeActivity/TimeActivityDialog.ts';
import { festivals } from './FestivalActivityDataCenter.ts';

/** Links name the pages of a festival by their places. The missions come first anyway. */
const shopPlace = 1;

/** The festival of the New Year. */
export class FestivalActivityDialog extends TimeActivityDialog {
  protected override get ownType(): number {
    return ActBigType.FESTIVAL_ACT_YUANDAN;
  }

  override onOpen(page: HubPage | null): void {
    const shop = festivals.find(({ bigType }) => bigType === this.ownType)?.shop;
    super.onOpen(page?.child_id === shopPlace ? { ...page, child_id: shop } : page);
  }
}

/** The festival in the middle of the winter. */
export class FestivalShengDanActivityDialog extends FestivalActivityDialog {
  protected override get ownType(): number {
    return ActBigType.FESTIVAL_ACT_SHENGDAN;
  }
}
