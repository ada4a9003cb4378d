import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { doings } from '#core/net/Doings';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { Tween } from '#engine/core/Tween';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { CallType, GoodsPathButtonItem, GoodsPathButtonItemVo } from '#modules/shop/shop/GoodsPathButtonItem';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { UILabel } from '#ui/controls/UILabel';
import { drawReading } from '#ui/dialogs/drawReading';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPage, TabPageClass } from '#ui/tabs/UITabData';
import { HeroSkinDataCenter } from '../../heroSkin/HeroSkinDataCenter.ts';
import { HeroSoulDataCenter } from '../../heroSoul/HeroSoulDataCenter.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { isOfNation } from '../HeroRoster.ts';
import { totemDot } from '../lineUpDots.ts';
import { HeroFightSoulEquipSlotListView } from '../view/HeroFightSoulEquipSlotListView.ts';
import { HeroInfoFightSoulView } from '../view/HeroInfoFightSoulView.ts';
import { HeroLevelUpdateView } from '../view/HeroLevelUpdateView.ts';
import { HeroOutfit } from '../view/HeroOutfit.ts';
import { HeroStageView } from '../view/HeroStageView.ts';
import { HeroStarUpdateView } from '../view/HeroStarUpdateView.ts';
import { HeroSumView } from '../view/HeroSumView.ts';
import { HeroPortraitDialog } from './HeroPortraitDialog.ts';

const { HERO_INFO, TUTENG, ACT_HERO_LIST, NEW_BUY } = PanelEventConstants;
const { TAB_SUM, TAB_LEVEL, TAB_STAGE, TAB_STAR, TAB_FIGHT_SOUL } = HeroDataCenter;
const { LEVEL_UPDATE, STAGE_UPDATE, STAR_UPDATE } = HeroDataCenter;

/** Which hero to show, and where to begin. Without a hero, all are shown from the first one on. */
export interface HeroInfoParam {
  readonly hero: p_hero | null;
  /** For previews of a type. */
  readonly type_id: number;
  readonly index?: number;
  /** Whether only the pages of the hero's nation can be turned. */
  readonly isShowSingleNation?: boolean;
}

/** A link to a page, which may also name the hero to begin with. */
export interface HeroLink extends PanelLink {
  readonly hero?: p_hero;
}

/** A page of the dialog: it shows the hero that `select_hero_id` names. */
interface HeroPage extends TabPage {
  UpdateInfo(): void;
}

/** In the order of their ids. */
const pages: readonly [name: string, page: TabPageClass][] = [
  ['总览', HeroSumView],
  ['升级', HeroLevelUpdateView],
  ['进阶', HeroStageView],
  ['升星', HeroStarUpdateView],
  ['战魂', HeroInfoFightSoulView],
];
/** These pages are so high that they take the place of the gear beside the hero. */
const highPages: readonly number[] = [TAB_STAGE, TAB_STAR];

const raisedSounds: Readonly<Record<number, number>> = {
  [LEVEL_UPDATE]: MusicUtil.HERO_LEVEL_UPDATE,
  [STAGE_UPDATE]: MusicUtil.HEOR_STAGE_UPDATE,
  [STAR_UPDATE]: MusicUtil.HEOR_STAR_UPDATE,
};
/** The pictures of the button that leads to what can be raised. */
const growthIcons: Readonly<Record<number, string>> = { [TAB_LEVEL]: '2', [TAB_STAGE]: '3', [TAB_STAR]: '4' };
const awakeningIcon = '5';

const gainsAbove = { x: 360, y: 170 };
/** On pages without his gear, the lines leave the hero's face free. */
const besideFace = -190;

/** So long after the last level that a hero has gained, the player may have done with him. */
const nextHeroMs = 600;

/** Many changes may come at once: the screen is drawn once for all of them. */
const refreshDelay = 100;

/** One of the player's heroes: what it wears, what it can do, and everything that makes it grow. */
export class HeroInfoDialog extends HeroPortraitDialog {
  /** The nation whose heroes are looked through; 0 for all. */
  private nation = 0;
  /** The ids of all heroes as they stood when the screen opened: the lists below sort them anew as they grow. */
  private order: readonly number[] = [];
  private tabs!: UITab<TabPageWItem>;
  private outfit!: HeroOutfit;
  private souls!: HeroFightSoulEquipSlotListView;
  private power!: UILabel;
  private dailyGift?: GoodsPathButtonItem;

  protected override initUI(): void {
    super.initUI();
    this.power = UILabel.create(this.powerTxt);
    this.outfit = new HeroOutfit(this);
    this.souls = this.fightSoulBox.addChild(new HeroFightSoulEquipSlotListView());
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, this.OnSelectMenuTab, false);
    this.tabs.SetTabSize(126, 58);
    this.tabs.SetSpace(7);
    this.setTabs();
  }

  /** Makes the tabs. The last ones come only when their pages open, so that beginners have fewer to look at. */
  private setTabs(): void {
    const lastOpen = pages.findLastIndex((_, id) => SystemAccess.isOpen(HERO_INFO, id));
    if (this.tabs.length === lastOpen + 1) return;
    const { selectedIndex } = this.tabs;
    this.tabs.array = pages.slice(0, lastOpen + 1).map(([name, page], id) => systemTab(HERO_INFO, id, name, { page }));
    if (selectedIndex >= 0) this.tabs.selectedIndex = selectedIndex;
  }

  protected override addClick(): void {
    super.addClick();
    const openSoulSkills = () =>
      this.dispatchEvent(ModuleCommand.OPEN_HERO_SOUL_SKILL_PREVIEW_DIALOG, this.cfg?.career ?? 0);
    this.addOnClick(this, this.leftBtn, () => this.turn(-1));
    this.addOnClick(this, this.rightBtn, () => this.turn(1));
    this.addOnClick(this, this.canUpdateBtn, () => this.ChangeTab(this.growthTab));
    this.addOnClick(this, this.tuteng, () => this.dispatchEvent(ModuleCommand.OPEN_HERO_TUTENG_DIALOG));
    this.addOnClick(this, this.btnHeorSoulSkill, openSoulSkills);
    this.txtShareTips.on(EventType.LINK, this, this.showMainHero);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ON_HERO_UPGRADE, this, this.onUpgrade);
    this.addEventListener(ModuleCommand.CHANGE_HERO_TAB, this, this.ChangeTab);
    this.addEventListener(ModuleCommand.SKIP_TAB_HERO_INFO_DIALOG, this, this.ChangeTab);
    this.addEventListener(ModuleCommand.HERO_SKIN_UPDATE, this, this.UpdateBodyShow);
  }

  // ---- which hero ----

  override onOpen({ hero, index = 0, isShowSingleNation = false }: HeroInfoParam): void {
    this.nation = hero && isShowSingleNation ? nationOf(hero) : 0;
    this.order = HeroDataCenter.instance.hero_list.map(({ hero_id }) => hero_id);
    const first = hero ?? this.guidedHero ?? this.heroes[0];
    if (!first) {
      this.close();
      return;
    }
    this.showHero(first);
    this.ChangeTab(index);
  }

  get pageParam(): HeroInfoParam {
    return { hero: this.hero, type_id: 0, index: this.tab, isShowSingleNation: this.nation > 0 };
  }

  /** The heroes whose pages can be turned. Some may have gone since the screen opened. */
  private get heroes(): readonly p_hero[] {
    return HeroDataCenter.instance
      .heroesOf(this.order)
      .filter(({ type_id }) => isOfNation(ConfigManager.cfg_hero_baseCache.get(type_id), this.nation));
  }

  /** A running guide names the hero that it is about. */
  private get guidedHero(): p_hero | null {
    return HeroDataCenter.instance.getHeroByTypeId(GuideConst.selectHeroId);
  }

  /** The server may send the hero anew at any time: it is looked up by its id. */
  private get hero(): p_hero {
    return HeroDataCenter.instance.selectedHero ?? this.heroes[0];
  }

  private get heroIndex(): number {
    return this.heroes.findIndex(({ hero_id }) => hero_id === HeroDataCenter.instance.select_hero_id);
  }

  private turn(by: number): void {
    const next = this.heroes[this.heroIndex + by];
    if (!next) return;
    // Messages about the gains of the hero before don't show over the next one.
    doings.turn();
    this.showHero(next);
  }

  private showHero({ hero_id }: p_hero): void {
    HeroDataCenter.instance.select_hero_id = hero_id;
    this.souls.setHeroId(hero_id);
    this.UpdateBodyShow();
    this.RefreshInfo();
  }

  private UpdateBodyShow(): void {
    const { type_id, skin_id } = this.hero;
    const cfg = ConfigManager.cfg_hero_baseCache.get(type_id);
    if (cfg) this.showFigure(cfg, skin_id || type_id);
  }

  protected override onClose(): void {
    super.onClose();
    HeroDataCenter.instance.select_hero_id = 0;
  }

  // ---- what is shown of it ----

  protected override Refresh(): void {
    this.setTabs();
    const hero = HeroDataCenter.instance.selectedHero;
    if (hero) this.outfit.show(hero);
    this.refreshSoon();
  }

  private refreshSoon(): void {
    if (!this.timer.getHandler(this, this.readInfo)) this.timer.once(refreshDelay, this, this.readInfo);
  }

  /** Draws the hero anew, but not before a reveal that is about to come: the screen would tell its news too early. */
  private readInfo(): void {
    if (dialogs.isComing('HeroShowDialog')) this.refreshSoon();
    else drawReading(this, () => this.RefreshInfo());
  }

  RefreshInfo(): void {
    const hero = HeroDataCenter.instance.selectedHero;
    if (!hero) {
      this.close();
      return;
    }
    const lineUp = HeroDataCenter.instance.getHeroLineUpType(hero.hero_id);
    this.tuteng.visible = SystemAccess.isOpen(TUTENG);
    this.showHead(hero, hero.star);
    this.stateImg.visible = lineUp === HeroDataCenter.LINE_UP_FIGHT || lineUp === HeroDataCenter.LINE_UP_YUAN_JUN;
    this.stateImg.skin = `common/state_${lineUp === HeroDataCenter.LINE_UP_FIGHT ? 1 : 2}.png`;
    this.showPower(hero);
    this.leftBtn.disabled = this.heroIndex <= 0;
    this.rightBtn.disabled = this.heroIndex >= this.heroes.length - 1;
    this.outfit.show(hero);
    this.page?.UpdateInfo();
    this.showSides();
    this.showDailyGift();
    this.refreshHeroRedPoint();
  }

  private showPower({ hero_id, power }: p_hero): void {
    const text = StringUtil.powerFormat(power);
    if (this.power.checkIsTempDataChange(hero_id)) this.power.text = text;
    else this.power.setNumberLerp(text, true, true, 500);
  }

  private onUpgrade(upType: number, heroId: number): void {
    // The player may have turned to another one before the answer came.
    if (heroId !== HeroDataCenter.instance.select_hero_id) return;
    if (upType === LEVEL_UPDATE) EffectUtil.ScaleEffect(this.ShowEffect('shengji', this.heroImg, false, 0, -300));
    const sound = raisedSounds[upType];
    if (sound) GameSoundManager.instance.musicIdPlay(sound);
    this.refreshSoon();
    this.timer.once(nextHeroMs, this, this.pointToNext);
  }

  /** Draws the player's eye to the arrow behind which another hero can gain levels: he needn't go back to the list. */
  private pointToNext(): void {
    const next = this.heroes[this.heroIndex + 1];
    if (this.tab === TAB_LEVEL && next && HeroDataCenter.instance.IsCanLevelUpdate(next))
      TweenUtil.toScaleAndRevert(this.rightBtn, 1.3, 200, 0);
  }

  // ---- pages ----

  private get page(): HeroPage | null {
    return this.tabs.curBaseView as HeroPage | null;
  }

  private get tab(): number {
    return Math.max(0, this.tabs.selectedIndex);
  }

  /** Turns to a page by its id. If it is still closed, the player is told so and stays where he is. */
  ChangeTab(id = TAB_SUM): void {
    const wanted = id in pages ? id : TAB_SUM;
    this.tabs.selectedIndex = SystemAccess.isSysOpen(HERO_INFO, wanted) ? wanted : this.tab;
  }

  private OnSelectMenuTab(): void {
    this.fitFoot(this.page);
    this.page?.UpdateInfo();
    this.showSides();
    this.showDailyGift();
  }

  /** Shows what lies beside the figure, unless a high page leaves no room for it. */
  private showSides(): void {
    const { tab, hero } = this;
    const isHigh = highPages.includes(tab);
    const isSouls = tab === TAB_FIGHT_SOUL;
    this.sideBox.visible = !isHigh;
    this.equipBox.visible = this.masterBtn.visible = !isSouls;
    this.fightSoulBox.visible = this.btnHeorSoulSkill.visible = isSouls;
    this.equipLoadBtnBox.visible = !isHigh && !isSouls;
    this.showLabelShareTips(hero, isHigh);
    this.showGrowth(hero);
  }

  /** Where floating lines about the hero's gains begin, on the stage: they leave his face free. */
  get placeForGains(): Point {
    const aside = this.sideBox.visible ? 0 : besideFace;
    return this.localToGlobal(new Point(gainsAbove.x + aside, gainsAbove.y));
  }

  // ---- heroes in the temple ----

  private showLabelShareTips(hero: p_hero, isHidden: boolean): void {
    const main = HeroDataCenter.checkIsInTemple(hero) ? HeroDataCenter.getTempleMainHero(hero.hero_id) : null;
    this.txtShareTips.visible = main !== null && !isHidden;
    if (!main) return;
    const name = ConfigManager.cfg_hero_baseCache.get(main.type_id)?.name ?? '';
    const link = ColorUtil.GetColorHtml(`<a href='main'>${name}</a>`, ColorUtil.TOTAL_GREEN);
    this.txtShareTips.innerHTML = `与${link}共享${this.tab === TAB_FIGHT_SOUL ? '战魂' : '装备'}`;
  }

  private showMainHero(): void {
    const main = HeroDataCenter.getTempleMainHero(this.hero.hero_id);
    // The main hero may be of another nation than the heroes whose pages are turned.
    if (main) this.showHero(main);
  }

  // ---- what waits to be done ----

  private get growthTab(): number {
    return HeroDataCenter.instance.isCanUpdate(this.hero.hero_id, false).type;
  }

  /** Shows a button that leads to the page where the hero can be raised, if there is one. */
  private showGrowth({ type_id, star }: p_hero): void {
    const { canUpdateBtn: button, growthTab } = this;
    const icon =
      growthTab === TAB_STAR && HeroDataCenter.isCanAwaken(type_id, star) ? awakeningIcon : growthIcons[growthTab];
    const isShown = this.tab === TAB_SUM && icon !== undefined;
    if (isShown) button.skin = `heroInfo/update_${icon}.png`;
    if (isShown === button.visible) return;
    button.visible = isShown;
    Tween.clearAll(button);
    button.y = Number(button.top);
    // Upwards, as the foot begins below it in low windows.
    if (isShown) TweenUtil.onUpDown(button, -6, 800);
  }

  refreshHeroRedPoint(): void {
    const { instance: heroes } = HeroDataCenter;
    const { hero } = this;
    const isOwn = !HeroDataCenter.checkIsInTemple(hero);
    const reds: Readonly<Record<number, () => boolean>> = {
      [TAB_SUM]: () => heroes.IsCanTabSumSingle(hero),
      [TAB_LEVEL]: () => heroes.IsCanLevelUpdate(hero),
      [TAB_STAGE]: () => heroes.IsCanStageUpdate(hero),
      [TAB_STAR]: () => heroes.isCanStarOrColorUpdate(hero),
      [TAB_FIGHT_SOUL]: () => HeroSoulDataCenter.instance.isHeroSoulTabRedPoint(hero.hero_id),
    };
    this.tabs.itemList.forEach((view, tab) => {
      view.SetRedPoint(view, isOwn && reds[tab]());
    });
    this.SetRedPoint(this.skinbtn, HeroSkinDataCenter.instance.skin_activite_heroId === hero.type_id);
    this.SetRedPoint(this.tuteng, RedPointMgr.ins.IsCheckRedPoint(ACT_HERO_LIST, totemDot));
    this.callToOthers();
  }

  /** Marks the arrows behind which somebody else of the line-up can grow: the player needn't go back to the list. */
  private callToOthers(): void {
    const { heroes, heroIndex } = this;
    const canGrow = ({ hero_id }: p_hero) => HeroDataCenter.instance.isCanUpdate(hero_id, false, true).bol;
    this.SetRedPoint(this.leftBtn, heroes.slice(0, heroIndex).some(canGrow));
    this.SetRedPoint(this.rightBtn, heroes.slice(heroIndex + 1).some(canGrow));
  }

  // ---- experience to buy ----

  private showDailyGift(): void {
    // Newcomers are asked for money with the other offers, not at their first training.
    const isOffered = this.tab === TAB_LEVEL && MenuDataCenter.instance.isIconOpen(NEW_BUY);
    const price = isOffered ? PaymentDataCenter.instance.dailyGiftPrice : 0;
    if (price > 0) this.offerDailyGift(price);
    else if (this.dailyGift) this.dailyGift.visible = false;
  }

  private offerDailyGift(price: number): void {
    const openShop = () =>
      this.dispatchEvent(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_EVERYDAY_SHOP });
    if (!this.dailyGift) {
      this.dailyGift = this.sideBox.addChild(new GoodsPathButtonItem());
      // Over his shoulder: the chest and what he holds stay free.
      this.dailyGift.scale(0.85).pos(126, 4);
    }
    const offer = new GoodsPathButtonItemVo({
      callType: CallType.Button,
      itemTypeId: ItemConst.ITEM_HERO_EXP_CARD,
      btnName: `${price}元`,
      clickCallback: new Handler(this, openShop),
    });
    this.dailyGift.setVo(offer);
  }
}

const nationOf = ({ type_id }: p_hero) => ConfigManager.cfg_hero_baseCache.get(type_id)?.nation ?? 0;
