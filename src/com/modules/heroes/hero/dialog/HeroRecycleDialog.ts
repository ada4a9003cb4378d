import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { EquipReturnGoodsVo } from '#modules/items/goods/EquipReturnGoodsVo';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { activityHooks } from '#modules/start/mission/activityHooks';
import { HeroRecycleDialogUI } from '#res/hero/HeroRecycleDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroPickerView } from '../HeroPickerView.ts';
import { hasGrown, returnsOf } from '../heroCosts.ts';
import { lineUpsOf } from '../lineUpWarning.ts';

/** Up to so many kinds of items that come back stand in one centred row. */
const shortRow = 3;

/** Lets a hero be reborn: it begins anew, and what it has cost comes back. */
export class HeroRecycleDialog extends HeroRecycleDialogUI {
  private hero: p_hero | null = null;
  private isFree = false;
  private picker!: HeroPickerView;
  private grid!: UIList<GoodsItem>;
  private row!: UIList<GoodsItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.HERO_INHERIT_RES, UrlConfig.HERO_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.picker = this.heroBox.addChild(new HeroPickerView());
    this.picker.onChoose = (hero) => this.onSelectHeroData(hero);
    this.grid = UIList.SetUIList(this, this.goodsList, GoodsItem);
    this.grid.SetSpace(28, 16);
    this.grid.isBoxCenter = true;
    this.row = UIList.SetUIList(this, this.goodsList2, GoodsItem);
    this.row.SetRepeat(4, 1);
    this.row.SetSpace(28);
    this.row.isBoxCenter = true;
    this.emptyView.UpdateInfo('主公,还没有武将可以重生哦~');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.rebirthBtn, this.onRebirthBtnClick);
  }

  protected override Refresh(): void {
    this.showPrice(activityHooks.openOf(ActBigType.HERO_RESET).includes(ActSubType.HERO_RESET));
    const heroes = HeroDataCenter.instance.hero_list.filter(hasGrown).sort((a, b) => a.power - b.power);
    this.picker.show(heroes);
  }

  /** Rebirth costs nothing while its activity runs. */
  private showPrice(isFree: boolean): void {
    // Closes the question that still says that it is free: the player reads the price first.
    if (this.isFree && !isFree) this.dispatchEvent(ModuleCommand.CLOSE_EQUIP_RETURN_DIALOG);
    this.isFree = isFree;
    const price = GameValues.gold(MiscConst.hero_recycle_cost);
    this.rebirthBtn.label = isFree ? '免费重生' : `${price}元宝 重生`;
    this.rebirthBtn.greyFor(this, !isFree && price > DataCenter.myGold);
  }

  private onSelectHeroData(hero: p_hero | null): void {
    this.hero = hero;
    const returns = hero ? returnsOf(hero) : [];
    const isShort = returns.length <= shortRow;
    this.row.array = isShort ? returns : [];
    // The short row lies over the first line of the grid.
    this.goodsList2.visible = isShort;
    this.grid.array = isShort ? [] : returns;
    this.emptyView.visible = hero === null;
    this.rebirthBtn.visible = hero !== null;
  }

  // ---- rebirth ----

  private onRebirthBtnClick(): void {
    const { hero } = this;
    if (!hero) return;
    const missed = lineUpsOf(hero);
    if (missed) this.warn(hero, `${missed}，重生将初始化武将所有养成，`);
    else this.showEquipReturn(hero);
  }

  /** Tells where the hero would be missed, and offers the way to a line-up from which he may be taken first. */
  private warn({ hero_id }: p_hero, text: string): void {
    const { instance: heroes } = HeroDataCenter;
    const [type] = heroes.getHeroLineUpTypeList(hero_id);
    // An earlier press may have let the hero be reborn while the question was open.
    const goOn = () => {
      const asked = heroes.getHero(hero_id);
      if (asked && hasGrown(asked)) this.showEquipReturn(asked);
    };
    if (!type) {
      TipsUtil.showDialog(this, `${text}是否继续重生？`, '提示', goOn, { okName: '继续重生' });
      return;
    }
    TipsUtil.showDialog(this, `${text}请选择前往布阵或继续重生`, '提示', goOn, {
      okName: '继续重生',
      cancelName: '前往布阵',
      cancelCall: () => this.dispatchEvent(...heroes.getLineUpTypePanelEvent(type)),
    });
  }

  private showEquipReturn(hero: p_hero): void {
    const request = new EquipReturnGoodsVo({
      type: EquipReturnGoodsVo.HERO_REBIRTH,
      heroId: hero.hero_id,
      goodsList: returnsOf(hero),
    });
    this.dispatchEvent(ModuleCommand.OPEN_EQUIP_RETURN_DIALOG, request);
  }
}
