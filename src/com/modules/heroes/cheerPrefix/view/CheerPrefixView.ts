/*
 * Shows the player's title beside the next one, with the attributes of both and what the promotion
 * takes, or the title alone if none follows. Refresh reads both titles from the data centre and
 * fills one of two boxes. The level, power and item needed are those of the present title, not of
 * the next. The button runs through the same conditions again when it is tapped, and sends the
 * request only if all of them hold.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { Rectangle } from '#engine/geom/Rectangle';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { has } from '#modules/items/bag/canPay';
import { CommonAttrBaseItem } from '#modules/items/common/CommonAttrBaseItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { CheerPrefixViewUI } from '#res/cheerPrefix/CheerPrefixViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CheerPrefixDataCenter } from '../CheerPrefixDataCenter.ts';
import { titlePicture } from '../titlePicture.ts';

type Title = ConfigManager.cfg_prefix;

/** The light effect has the size of the small titles before players' names. Here it has to be larger. */
const titleLight = 2.6;

const colorOf = (isMet: boolean) => (isMet ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED);

const attributesOf = (title: Title) => FightAttrMgr.instance.parseAttrVo(title);

/** The player's title, and the way to the next one. */
export class CheerPrefixView extends CheerPrefixViewUI {
  private now!: UIList<CommonAttrBaseItem>;
  private next!: UIList<CommonAttrBaseItem>;
  private last!: UIList<CommonAttrBaseItem>;

  protected override initUI(): void {
    this.now = this.listIn(this.attrList1);
    this.next = this.listIn(this.attrList2);
    this.last = this.listIn(this.maxattlist);
    this.costItem.isNotShowTips = true;
    this.costItem.payAt(this.okbtn);
  }

  private listIn(box: Box): UIList<CommonAttrBaseItem> {
    const list = UIList.SetUIList(this, box, CommonAttrBaseItem);
    list.SetSpace(0, 16);
    return list;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okbtn, this.promote);
  }

  protected override Refresh(): void {
    const { title, nextTitle } = CheerPrefixDataCenter.instance;
    // Exactly one of the two boxes is visible, even when there is no title yet and the rest of the
    // refresh is skipped.
    this.normalBox.visible = nextTitle !== undefined;
    this.maxBox.visible = !nextTitle;
    if (!title) return;
    if (nextTitle) this.showStep(title, nextTitle);
    else {
      this.showTitle(this.maxpic, title);
      this.last.array = attributesOf(title);
    }
  }

  private showTitle(picture: Image, title: Title): void {
    picture.skin = titlePicture(title);
    // The rectangle has the picture's own size and is taken after the skin is set. The enlarged
    // light belongs to the picture, so it is cut at these edges.
    picture.scrollRect = new Rectangle(0, 0, picture.width, picture.height);
    this.ShowEffectCenter('title', picture, true).scale(titleLight);
  }

  private showStep(title: Title, next: Title): void {
    const { myLevel, myPower } = DataCenter;
    const { level_limit, power_limit } = title;
    this.showTitle(this.nowpic, title);
    this.showTitle(this.nextpic, next);
    this.now.array = attributesOf(title);
    this.next.array = attributesOf(next);
    // Skill points of a title are totals, so the gain is their difference: from 30 to 45 shows 15.
    this.gettxt.text = `获得战法点：${next.skill_points - title.skill_points}`;
    this.needlvtxt.text = `${myLevel}/${level_limit}`;
    this.needlvtxt.color = colorOf(myLevel >= level_limit);
    this.needpowertxt.text = `${StringUtil.powerFormat(myPower)}/${StringUtil.powerFormat(power_limit)}`;
    this.needpowertxt.color = colorOf(myPower >= power_limit);
    // The word for "none" appears only where setCell reports that there is no item to show.
    this.showitemtxt.text = this.costItem.setCell(title.need_item) ? '' : '无';
    this.hintTxt.text = [
      myLevel < level_limit ? '【等级不足,不可晋升】' : '',
      myPower < power_limit ? '【战力不足,不可晋升】' : '',
    ]
      .filter(Boolean)
      .join('\n');
    // Only level and power make the button grey. A missing item doesn't, since a tap then leads to
    // where it can be had.
    this.okbtn.gray = this.hintTxt.text !== '';
    this.SetRedPoint(this.okbtn, CheerPrefixDataCenter.instance.updatePrefixRed(), this.okbtn.width - 20, 0);
  }

  private promote(): void {
    const { title } = CheerPrefixDataCenter.instance;
    if (!title) return;
    const cost = goodsCell(title.need_item);
    // The first condition that fails is the only one the player hears of: level, then power, then
    // the item. Titles that cost no item skip the last check.
    if (roleState.myLevel < title.level_limit) TipsUtil.showTips('等级不足,不可晋升');
    else if (DataCenter.myPower < title.power_limit) TipsUtil.showTips('战力不足, 不可晋升');
    else if (cost && !has(cost.typeId, cost.num)) {
      this.dispatchEvent(ModuleCommand.OPEN_GOODS_PATH_DIALOG, GoodsVO.GetVoByTypeId(cost.typeId));
    } else CheerPrefixDataCenter.instance.m_prefix_upgrade_tos();
  }
}
