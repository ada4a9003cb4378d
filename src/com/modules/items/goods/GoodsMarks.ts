import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { GoodsClaimedUI } from '#res/base/GoodsClaimedUI';
import { GoodsGemStackUI } from '#res/base/GoodsGemStackUI';
import { GoodsMiddleShowUI } from '#res/base/GoodsMiddleShowUI';
import { GoodsMinLevelUI } from '#res/base/GoodsMinLevelUI';
import { GoodsTimeMarkUI } from '#res/base/GoodsTimeMarkUI';
import { GoodsEquipInfo } from './GoodsEquipInfo.ts';
import { GoodsVO } from './GoodsVO.ts';
import { GoodsZhentuView } from './GoodsZhentuView.ts';

type MarkName = 'chart' | 'forged' | 'rare' | 'corner' | 'time' | 'minLevel' | 'claimed' | 'gems' | 'title' | 'content';

/** Items that last for some hours. */
const hourKinds: readonly number[] = [1107, 1108, 1130];

/** A picture over the cells of all items, or of one type. */
export interface CellTitle {
  titleUrl?: string;
  titleShowId?: number;
}

/**
 * What only some items show in their cell. A mark is made when the first item that has it comes, and lasts with the
 * cell: for other items it is hidden.
 */
export class GoodsMarks {
  private readonly box: Box;
  private readonly made = new Map<MarkName, Sprite>();

  constructor(box: Box) {
    this.box = box;
  }

  hideAll(): void {
    for (const mark of this.made.values()) mark.visible = false;
  }

  /** Shows or hides a mark. Does nothing for one that no item has needed so far. */
  setVisible(name: MarkName, visible: boolean): void {
    const mark = this.made.get(name);
    if (mark) mark.visible = visible;
  }

  /** Shows the marks that an item has by itself. `minLevel` is the level that it needs; 0 where that isn't said. */
  showOf(vo: GoodsVO, title: CellTitle, minLevel: number): void {
    const { light } = vo.item;
    if (light > 100 && light < 200) this.showImage('rare', `${UrlConfig.COMMON_PATH}ji_ping_${light}.png`);
    if (vo.cornerMark) this.showCorner(`${UrlConfig.COMMON_PATH}${vo.cornerMark}.png`);
    this.showTime(vo);
    if (minLevel > 0) this.show('minLevel', () => new GoodsMinLevelUI()).numTxt.value = minLevel;
    this.showClaimed(vo.isShowReward);
    this.showGems(vo);
    this.showTitle(vo, title);
    if (vo.kind === ItemConst.ITEM_KIND_HONGBAO) this.showContent(vo);
  }

  /** Shows a formation chart, which stands in the place of the icon. */
  showChart(place: number): GoodsZhentuView {
    return this.show('chart', () => new GoodsZhentuView(), place);
  }

  /** Shows what the smithy has made of the item. */
  showForged(vo: GoodsVO): void {
    this.show('forged', () => new GoodsEquipInfo()).setData(vo);
  }

  /** Covers a reward that was claimed. */
  showClaimed(isClaimed: boolean): void {
    if (isClaimed) this.show('claimed', () => new GoodsClaimedUI());
    else this.setVisible('claimed', false);
  }

  /** Shows a picture in the corner; none if `skin` is empty. */
  showCorner(skin: string): void {
    if (skin) this.showImage('corner', skin);
    else this.setVisible('corner', false);
  }

  private showTime({ kind, item }: GoodsVO): void {
    const { open_day_limit: openDay, prop_value: hours } = item;
    if (openDay > 0) {
      if (roleState.serverOpenedDay < openDay) this.showTimeText('未解锁', ColorUtil.FONT_RED_ITEM);
    } else if (hourKinds.includes(kind)) {
      this.showTimeText(`${hours}小时`, ColorUtil.FONT_WHITE);
    }
  }

  private showTimeText(text: string, color: string): void {
    const { timeTxt } = this.show('time', () => new GoodsTimeMarkUI());
    timeTxt.text = text;
    timeTxt.color = color;
  }

  /** Shows how many small gems a gem or a piece of the lord's equipment is worth. */
  private showGems({ isStone, isRoleEquip, prop_value, item }: GoodsVO): void {
    const worthOfEquipment = isRoleEquip ? Number.parseInt(item.params_list, 10) : 0;
    const stack = isStone ? prop_value : worthOfEquipment;
    if (stack > 0) this.show('gems', () => new GoodsGemStackUI()).numTxt.text = `+${stack}`;
  }

  /** Shows the picture of a privilege that gives more of the item. */
  private showTitle({ typeId }: GoodsVO, { titleUrl = '', titleShowId = 0 }: CellTitle): void {
    const isForItem = titleShowId === 0 || titleShowId === typeId;
    if (titleUrl.length > 3 && isForItem && GlobalConfig.showRecharge) this.showImage('title', titleUrl);
  }

  /** Shows what a red packet holds. */
  private showContent({ typeId }: GoodsVO): void {
    const content = goodsCell(ConfigManager.cfg_family_hongbaoItemCache.get(typeId)?.total_rewards ?? '');
    const { icon, numTxt } = this.show('content', () => new GoodsMiddleShowUI());
    if (!content) return;
    const reward = GoodsVO.GetVoByTypeId(content.typeId, content.num);
    icon.skin = reward.skin;
    numTxt.text = MoneyTransformUtil.MoneyFormat(reward.showUINum);
  }

  private showImage(name: MarkName, skin: string): void {
    this.show(name, () => new Image()).skin = skin;
  }

  private show<Mark extends Sprite>(name: MarkName, create: () => Mark, place = this.box.numChildren): Mark {
    let mark = this.made.get(name) as Mark | undefined;
    if (!mark) {
      mark = this.box.addChildAt(create(), place);
      this.made.set(name, mark);
    }
    mark.visible = true;
    return mark;
  }
}
