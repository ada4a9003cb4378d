/*
 * Runs the draw in three steps that build on each other: a nation, a rare hero of that nation,
 * then one or five draws. Each step sends the player back to the one before if that is missing,
 * except that an activity with a single hero needs no nation. What the server has confirmed lives
 * in lotteryVO; nation and hasChosen only bridge the time until its answer arrives. The answer
 * comes as an event, which clears hasChosen and takes over the nation. Refresh redraws everything
 * from lotteryVO and does nothing before its info is there.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { HeroFigure } from '#modules/heroes/hero/HeroFigure';
import { pityOnPage } from '#modules/heroes/lottery/drawTerms';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { HeroActLotteryDialogUI } from '#res/heroAct/HeroActLotteryDialogUI';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { showPayable } from '#ui/controls/showPayable';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { countDown } from '../../activity/countDown.ts';
import { fillScreen, growWithScreen } from '../fullScreen.ts';
import { HeroActDataCenter, HeroActShopType } from '../HeroActDataCenter.ts';
import type { Chance } from '../HeroActLotteryVO.ts';
import { markParts } from '../markParts.ts';
import { HeroActLotteryGoodsItem } from '../view/HeroActLotteryGoodsItem.ts';
import { HeroActSubRankView } from '../view/HeroActSubRankView.ts';
import { HeroActNationDialog } from './HeroActNationDialog.ts';

const { HERO_ACT_LOTTERY } = ActSubType;
const columns = 6;

/** The draw of the hero activity: the player chooses who shall be rare, and draws. */
export class HeroActLotteryDialog extends HeroActLotteryDialogUI {
  /** The nation in view; 0 before one is chosen. */
  private nation = 0;
  private figure!: HeroFigure;
  private pool!: UIList<HeroActLotteryGoodsItem>;
  /**
   * Keeps a second question from opening above the first; it is cleared when the first is answered
   * or closed.
   */
  private isAskingForNation = false;
  /** Whether the player has chosen a hero, though the server hasn't said so yet. */
  private hasChosen = false;

  protected override initData(): void {
    fillScreen(this);
    this.isChangeTopGoodsShow = true;
    // Before the server has told of a rare hero, this asks for the files of hero 0.
    this.resName = filesOfHero(HeroActDataCenter.instance.lotteryVO.rareHero?.typeId ?? 0);
  }

  protected override initUI(): void {
    this.figure = new HeroFigure(this.heroImg, 0.78);
    growWithScreen(this, this.heroBox);
    this.pool = UIList.SetUIList(this, this.poolBox, HeroActLotteryGoodsItem);
    this.pool.SetRepeat(columns, 3);
    this.pool.SetSpace(8, 10);
    this.pool.isBoxCenter = this.pool.isBoxVerticalCenter = true;
    this.rankBox.addChild(new HeroActSubRankView());
    // Set once and left on, as the button itself is visible only while no hero is chosen.
    this.SetRedPoint(this.btnSelect, true);
  }

  protected override addClick(): void {
    const center = HeroActDataCenter.instance;
    for (const button of [this.btnSelect, this.btnChange]) this.addOnClick(this, button, this.chooseHero);
    this.addOnClick(this, this.btnChangeNation, this.chooseNation);
    this.addOnClick(this, this.btn1, () => this.draw(1));
    this.addOnClick(this, this.btn5, () => this.draw(5));
    this.addOnClick(this, this.btnGift, () => center.openHeroActShop(HeroActShopType.PAYMENT_SHOP));
    this.addOnClick(this, this.btnTreasure, () => center.openHeroActShop(HeroActShopType.NORMAL_SHOP));
  }

  protected override addEvent(): void {
    this.addEventListener(`${ModuleCommand.UPDATE_TIME_ACT_INFO}${ActBigType.HERO_ACT}`, this, (subType: number) => {
      // The event is shared by all parts of the hero activity, and only news of the draw matters
      // here.
      if (subType !== HERO_ACT_LOTTERY) return;
      this.hasChosen = false;
      this.takeNation();
      // Drawn now, as the server has just told what the draws cost.
      HeroActLotteryDialog.refreshShowItem();
    });
  }

  private get lottery() {
    return HeroActDataCenter.instance.lotteryVO;
  }

  /**
   * With a single hero the nation may stay 0, and no question for it is asked.
   */
  private get isForAllNations(): boolean {
    return Boolean(HeroActDataCenter.instance.getCfgShow()?.single_hero_img);
  }

  override onOpen(): void {
    if (this.lottery.info) {
      // Data from an earlier visit is used at once. Without it the dialog waits for the event,
      // which leads to takeNation as well.
      this.takeNation();
      this.Refresh();
    } else HeroActDataCenter.instance.askFor(HERO_ACT_LOTTERY);
  }

  /** Turns to the nation of the chosen hero, or lets the player choose one. */
  private takeNation(): void {
    // A nation of 0 from the server must not wipe out the one the player is looking at, so that
    // one stays as the fallback.
    this.nation = this.lottery.nation || this.nation;
    if (this.nation === 0 && !this.isForAllNations) this.chooseNation();
  }

  // ---- drawing ----

  override getShowItemID1(): number {
    // Until the cost is known, or if its type is 0, silver is shown.
    return this.lottery.info?.cost.type_id || GameConst.ITEM_TYPE_SILVER;
  }

  private draw(times: number): void {
    if (!this.lottery.info) return;
    // A hero just chosen counts before the server confirms him, so a quick click on draw doesn't
    // bring the selection up again.
    if (this.lottery.chose_id > 0 || this.hasChosen) {
      HeroActDataCenter.instance.draw(times);
      return;
    }
    TipsUtil.showTips('请先选择武将！');
    this.chooseHero();
  }

  // ---- choosing ----

  private chooseHero(): void {
    // Also reached from draw, when the player tries to draw without a hero.
    const { info, chose_id } = this.lottery;
    if (!info) return;
    if (this.nation === 0 && !this.isForAllNations) {
      this.chooseNation();
      return;
    }
    this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_LOTTERY_SELECT_GOODS_DIALOG, {
      listData: this.lottery.getNationCfgList(this.nation),
      select_id: chose_id,
      // Gets the key of the config row, not the hero's type id.
      choose: (key) => this.decideFor(key),
    });
  }

  private decideFor(hero: number): void {
    // Takes the result of the request as the flag, so that a choice that was not sent doesn't open
    // the way to drawing.
    this.hasChosen = HeroActDataCenter.instance.m_hero_act_lottery_chose_tos(hero);
  }

  /** Lets the player choose a nation, as without one there is nobody to draw. */
  private chooseNation(): void {
    // The question may be open already: each state of the draw leads here.
    if (this.isAskingForNation) return;
    this.isAskingForNation = true;
    new HeroActNationDialog().open(false, (nation: number) => {
      // The question may outlive this dialog, whose controls can't be touched once it is
      // destroyed.
      if (this.destroyed) return;
      this.isAskingForNation = false;
      if (nation > 0) this.lookAt(nation);
      else if (this.nation === 0) this.close();
    });
  }

  private lookAt(nation: number): void {
    // Compared before the field is overwritten, or no nation would ever be new.
    const isNew = nation !== this.nation;
    this.nation = nation;
    const first = this.lottery.getNationCfgList(nation)[0];
    // A new nation starts with its first hero as the choice. Picking the same nation again leaves
    // the chosen hero alone.
    if (isNew && first) this.decideFor(first.key);
    this.Refresh();
  }

  // ---- what is shown ----

  protected override Refresh(): void {
    const { lottery } = this;
    if (!lottery.info) return;
    countDown(this, this.txtTime, lottery.end_time);
    markParts(this, [[HeroActDataCenter.TYPE_SUB_RED_ID_PAYMENT_SHOP, this.btnGift]]);
    const chosen = lottery.getChoseCfg(lottery.chose_id);
    const { isForAllNations } = this;
    this.imgNation.visible = !isForAllNations && this.nation > 0;
    if (this.nation > 0) this.imgNation.skin = `hero_act/nation_${this.nation}.png`;
    this.btnSelect.visible = this.imgNoHero.visible = !chosen;
    // Changing makes sense only if the nation offers more than one hero.
    this.btnChange.visible = Boolean(chosen) && lottery.getNationCfgList(this.nation).length > 1;
    this.btnChangeNation.visible = Boolean(chosen) && !isForAllNations;
    // Without a confirmed choice the figure is shown with 0, even if lotteryVO has a rare hero.
    this.figure.show(chosen ? (lottery.rareHero?.typeId ?? 0) : 0);
    // Each config row has its own position, as the figures differ in shape.
    if (chosen) this.heroImg.pos(chosen.pos_x, chosen.pos_y);
    this.showPool(lottery.rareHero, chosen !== undefined);
    const { gains: gift } = lottery.info;
    const icon = gift && HtmlUtil.GetHtmlImg(UrlConfig.getGoodsIconByTypeId(gift.type_id), 30, 30);
    this.htmlDesc.innerHTML = gift ? `每次必得${icon}x${gift.num}与以下任意奖励` : '';
    this.showCosts();
  }

  /**
   * Puts the rare hero in front of the common rewards. While none is chosen his place stays, with
   * a type id of 0; without any rare hero the whole pool is empty.
   */
  private showPool(rare: Chance | undefined, isChosen: boolean): void {
    const hero = rare && ConfigManager.cfg_hero_baseCache.get(rare.typeId);
    // The draw's table names the hero, but the pool shows the item of the complete hero, looked up
    // in his base row. The copy keeps the shared record unchanged.
    const first = rare && { ...rare, typeId: isChosen ? (hero?.hero_complete_id ?? 0) : 0 };
    this.pool.array = first ? [first, ...this.lottery.show_rewards] : [];
  }

  private showCosts(): void {
    const { cost } = this.lottery.info ?? {};
    if (!cost) return;
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(cost.type_id);
    this.imgCost1.skin = this.imgCost5.skin = UrlConfig.getGoodsIconByTypeId(cost.type_id);
    // A server that doesn't count the draws to the hero has the item that pays for them say how many it takes at most.
    const atMost = ConfigManager.cfg_itemCache.get(cost.type_id)?.desc ?? '';
    this.htmlPromise.innerHTML = pityOnPage(LotteryDataCenter.TYPE_HERO_ACT_LOTTERY) || atMost;
    const draws = [[this.txtCost1, this.btn1, 1] as const, [this.txtCost5, this.btn5, 5] as const];
    for (const [label, button, times] of draws) {
      // At a cost of 2 a single draw takes 2 and a series 10. With 9 owned, the first button is
      // payable and the second is not.
      const price = times * cost.num;
      label.text = `x${price}`;
      showPayable(label, button, owned >= price);
    }
    this.SetRedPoint(this.btn5, this.lottery.canDrawSeries, this.btn5.width - 24, 0);
  }
}
