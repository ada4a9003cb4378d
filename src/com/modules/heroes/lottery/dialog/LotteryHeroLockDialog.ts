import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { ColorUtil } from '#core/util/ColorUtil';
import { LotteryHeroLockDialogUI } from '#res/lottery/LotteryHeroLockDialogUI';
import { UIList } from '#ui/lists/UIList';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { getTodayLimitClientHeroIds, getTodayLimitHeroIds } from '../heroCalendar.ts';
import { LotteryHeroHeadItem } from '../view/LotteryHeroHeadItem.ts';
import { LotteryHeroLockItem, type Place } from '../view/LotteryHeroLockItem.ts';

const tavern: Place & { warning: string } = {
  warning: '注意：已拥有该武将时，可正常抽取该武将',
  owned: '已拥有该武将，可正常抽取该武将',
  arrived: '已解锁（可正常抽取）',
  arrival: '后来到酒馆（解锁可抽卡）',
};

const shop: Place & { warning: string } = {
  warning: '注意：已拥有该武将时，可正常刷新出该武将碎片',
  owned: '已拥有该武将，可刷新出该武将碎片',
  arrived: '已解锁（刷新时有概率出现碎片）',
  arrival: '后来到武将商店（刷新时有概率出现碎片）',
};

/** The heroes that the calendar of the server still holds back from the tavern and the shop of heroes. */
export class LotteryHeroLockDialog extends LotteryHeroLockDialogUI {
  /** The texts for the place from which the player has come. */
  private words = tavern;
  private coming!: UIList<LotteryHeroLockItem>;
  private here!: UIList<LotteryHeroHeadItem>;

  protected override initUI(): void {
    this.coming = UIList.SetUIList(this, this.lockBox, LotteryHeroLockItem);
    this.coming.SetSpace(0, 5);
    this.here = UIList.SetUIList(this, this.headsBox, LotteryHeroHeadItem);
    this.here.SetSpace(20, 10);
  }

  /** `panelId` is the panel from which the player has come: that of the tavern, or of the shop. */
  override onOpen(panelId: number): void {
    this.words = panelId === PanelEventConstants.LOTTERY_NORMAL ? tavern : shop;
    this.Refresh();
  }

  /** Heroes arrive with a new day, or join the player meanwhile. */
  protected override Refresh(): void {
    const { words } = this;
    this.htmlWarning.innerHTML = ColorUtil.GetColorHtml(words.warning, ColorUtil.FONT_RED);
    const heldBack = getTodayLimitHeroIds();
    const isComing = (hero: number) =>
      heldBack.includes(hero) && HeroDataCenter.instance.getHeroByTypeId(hero) === null;
    const heroes = getTodayLimitClientHeroIds();
    const coming = heroes.filter(isComing);
    this.coming.parameter = words;
    this.coming.array = coming;
    this.here.array = heroes.filter((hero) => !isComing(hero));
    this.txtAllHere.visible = coming.length === 0;
    this.txtNobody.visible = coming.length === heroes.length;
  }
}
