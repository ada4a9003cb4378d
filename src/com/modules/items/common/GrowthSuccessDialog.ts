import { UrlConfig } from '#core/UrlConfig';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { GrowthSuccessDialogUI } from '#res/common/GrowthSuccessDialogUI';
import { GrowthSuccessItemUI } from '#res/common/GrowthSuccessItemUI';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FightAttrMgr } from '../attributes/FightAttrMgr.ts';

/** What has grown, as it was or as it is. */
export interface GrowthSide {
  /** Several are shown in a row. */
  readonly icon: string | readonly string[];
  readonly name: string;
  readonly isGray?: boolean;
  /** How high the picture is for its width, where it isn't square. */
  readonly flatness?: number;
  /** Heads stand in a cell of their hero's colour. */
  readonly quality?: number;
}

interface GrowthRow {
  readonly name: string;
  readonly before: string;
  readonly after: string;
}

/** The numbers of the titles' pictures. */
export const GrowthTitle = { Achieved: 133, Raised: 135, LevelUp: 137 } as const;

export interface Growth {
  /** One of {@link GrowthTitle}. */
  readonly title: number;
  readonly before: GrowthSide;
  readonly after: GrowthSide;
  readonly rows: readonly GrowthRow[];
  readonly note?: string;
}

/** Every attribute that the later row has, with what the earlier one had of it. */
export function comparison(before: object | undefined, after: object | undefined, prefix = ''): GrowthRow[] {
  const old = FightAttrMgr.instance.parseAttrVo(before);
  return FightAttrMgr.instance.parseAttrVo(after).map(({ code, name, valString }) => ({
    name: prefix + name,
    before: old.find((attribute) => attribute.code === code)?.valString ?? '0',
    after: valString,
  }));
}

const aroundNote = 24;

/** Celebrates that something has grown. A tap closes it. */
export class GrowthSuccessDialog extends GrowthSuccessDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
    // The change of the player's power floats by only after the growth has shown, also if its pictures take a while to
    // come.
    FlyTexts.isAutoFlyPower = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ title, before, after, rows, note = '' }: Growth): void {
    this.topIns.setTitleIcon(`reward_title_${title}.png`);
    showIcons(this.oldIcons, before);
    showIcons(this.newIcons, after);
    this.oldTxt.text = before.name;
    this.newTxt.text = after.name;
    this.noteTxt.innerHTML = note;
    const list = UIList.SetUIList(this, this.rowBox, GrowthSuccessItem);
    list.SetSpace(0, 6);
    list.array = rows;
    this.fitBand(list, note);
  }

  /** The note follows the rows, and the band ends with what it tells. */
  private fitBand({ spareHeight }: UIList, note: string): void {
    const rowsEnd = this.rowBox.y + this.rowBox.height - spareHeight;
    this.noteTxt.y = rowsEnd + aroundNote;
    const end = note ? this.noteTxt.y + this.noteTxt.contextHeight : rowsEnd;
    const below = this.height - this.topIns.height;
    this.topIns.height = end + 2 * aroundNote;
    this.fitHeight(this.topIns.height + below);
  }
}

const largestIcon = 120;

function showIcons(box: Box, { icon, isGray = false, flatness = 1, quality }: GrowthSide): void {
  const skins = [icon].flat();
  const size = Math.min(largestIcon, box.width / skins.length);
  const left = (box.width - size * skins.length) / 2;
  box.gray = isGray;
  if (quality !== undefined) {
    const cell = new Image(`${UrlConfig.COMMON_PATH}itemBg${quality}.png`);
    box.addChild(cell).pos(left, 0).size(size, size);
  }
  skins.forEach((skin, index) => {
    box
      .addChild(new Image(skin))
      .pos(left + size * index, (largestIcon - size * flatness) / 2)
      .size(size, size * flatness);
  });
}

class GrowthSuccessItem extends GrowthSuccessItemUI {
  UpdateItem({ data: { name, before, after } }: UIListItemData<GrowthRow>): void {
    this.nameTxt.text = name;
    this.oldTxt.text = before;
    this.newTxt.text = after;
  }
}
