/*
 * Shows the hero whom the player follows, with his figure, power, equipment or souls, and the
 * pages of the activity as tabs. onOpen asks the server for the state, builds the tabs and draws
 * at once with what is known. Refresh reads everything anew from the data centers, so a change of
 * hero needs no state of its own here. The only choice the dialog itself holds is whether souls or
 * equipment are shown.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { Rectangle } from '#engine/geom/Rectangle';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipItem } from '#modules/heroes/hero/HeroEquipItem';
import { HeroFigure } from '#modules/heroes/hero/HeroFigure';
import { placesOf } from '#modules/heroes/hero/placesOf';
import { HeroFightSoulEquipItem } from '#modules/heroes/heroSoul/HeroFightSoulEquipItem';
import { HeroSoulDataCenter } from '#modules/heroes/heroSoul/HeroSoulDataCenter';
import { HeroUpActDailogUI } from '#res/heroUpAct/HeroUpActDailogUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { countDown } from '../../activity/countDown.ts';
import { HeroUpActDataCenter } from '../HeroUpActDataCenter.ts';
import { HeroUpActHeroUpgradeView } from '../view/HeroUpActHeroUpgradeView.ts';
import { HeroUpActPaymentShopView } from '../view/HeroUpActPaymentShopView.ts';
import { HeroUpActRankRewardView } from '../view/HeroUpActRankRewardView.ts';

const { TAB_1, TAB_2, TAB_3 } = HeroUpActDataCenter;
const { HERO_UP_ACT } = PanelEventConstants;
const shownPlaces = 5;
const placeScale = 0.9;
/**
 * Stands in for the hero when the player doesn't own the one he follows. Both ids are 0, so
 * showPlaces can run the same way without a check for a missing hero.
 */
const nobody = { hero_id: 0, temple_hero_id: 0 };
const activity = () => HeroUpActDataCenter.instance;

/** The hero whom the player follows, with what he wears, and what growing him brings. */
export class HeroUpActDialog extends HeroUpActDailogUI {
  private tabs!: UITab<TabPageWItem>;
  private equips!: UIList<HeroEquipItem>;
  private souls!: UIList<HeroFightSoulEquipItem>;
  /**
   * Kept across refreshes, so new data doesn't throw the player back from the souls to the
   * equipment.
   */
  private showsSouls = false;
  private figure!: HeroFigure;

  protected override initData(): void {
    this.isTopDialog = true;
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_heroGrowth.jpg');
    this.resName = [UrlConfig.HERO_UP_ACT_RES, UrlConfig.HERO_INFO_RES, UrlConfig.FAMILY_RANK_ACTIVITY];
  }

  protected override initUI(): void {
    this.figure = new HeroFigure(this.heroImg, 0.8);
    // Limits what is drawn to the size of the box, so a figure larger than it is cut off at the
    // edges.
    this.heroBox.scrollRect = new Rectangle(0, 0, this.heroBox.width, this.heroBox.height);
    this.tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetTabSize(216, 60);
    this.tabs.SetSpace(14);
    this.equips = UIList.SetUIList(this, this.equipListBox, HeroEquipItem, null, false);
    this.equips.SetSpace(9);
    this.souls = UIList.SetUIList(this, this.soulListBox, HeroFightSoulEquipItem, null, false);

    // The scale is set on the box around the list, so it shrinks the souls together with the gaps
    // between them.
    this.soulListBox.scale(placeScale, placeScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnChangeHero, () => {
      this.dispatchEvent(ModuleCommand.OPEN_HERO_UP_ACT_SELECT_HERO_DIALOG);
    });
    this.addOnClick(this, this.btnChangeEquip, () => {
      this.showsSouls = !this.showsSouls;
      // Only the places depend on the switch, so the rest of the dialog isn't drawn again.
      this.showPlaces();
    });
  }

  /**
   * Without a child_id the first tab is opened.
   */
  override onOpen({ child_id = TAB_1 }: Partial<PanelLink>): void {
    activity().ask();
    // The shop's entry is prepared apart from the others because it goes into the tabs only where
    // showRecharge allows it.
    const shop = systemTab(HERO_UP_ACT, TAB_2, '超值礼包', { page: HeroUpActPaymentShopView });
    this.tabs.array = [
      systemTab(HERO_UP_ACT, TAB_1, '升星有礼', { page: HeroUpActHeroUpgradeView }),
      ...(GlobalConfig.showRecharge ? [shop] : []),
      systemTab(HERO_UP_ACT, TAB_3, '战力排行', { page: HeroUpActRankRewardView }),
    ];
    // A negative index is raised to 0, so an id that has no index among the tabs opens the first
    // one. The tabs must be filled before this lookup.
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(child_id));
    this.Refresh();
  }

  protected override Refresh(): void {
    const { end_time } = activity();
    // An end_time of 0 means that no end is known yet, and then no countdown is started.
    if (end_time > 0) countDown(this, this.txtTime, end_time);
    const { cfg_hero_baseCache: types } = ConfigManager;
    const banner = activity().getMiscCfg()?.banner;
    if (banner) this.posterImg.skin = UrlConfig.getResUIUrl('heroUpAct', `${banner}.png`);
    // A type without a base row yields an empty array, which flatMap drops, so the title gets no
    // gap or stray separator.
    const names = activity().heroTypes.flatMap((typeId) => types.get(typeId)?.name ?? []);
    this.txtTitle.text = names.length > 0 ? `活动武将：${names.join('、')}` : '';
    const { hero } = this;
    // The head is cleaned first because it is then filled in one of two ways: from the player's
    // own hero, or from the base row when he doesn't own him.
    this.head.Clean();
    if (hero) this.head.SetInfo(hero);
    else this.head.setInfoByCfg(types.get(activity().getSelectHero()));
    // The figure is drawn by type, so it also appears for a hero whom the player doesn't own. In
    // that case imgNotHero is shown and the power is 0.
    this.figure.show(activity().getSelectHero());
    this.imgNotHero.visible = !hero;
    this.txtPower.text = StringUtil.powerFormat(hero?.power ?? 0);
    this.showPlaces();
  }

  /**
   * Looked up at each read, so it follows both a new choice and a hero gained meanwhile.
   */
  private get hero() {
    return HeroDataCenter.instance.getHeroByTypeId(activity().getSelectHero());
  }

  /**
   * Sets the switch's label and fills both lists, though only one is visible. The label names what
   * a tap would show next, not what is shown now.
   */
  private showPlaces(): void {
    const hero = this.hero ?? nobody;
    this.btnChangeEquip.label = this.showsSouls ? '看装备' : '看战魂';
    this.soulListBox.visible = this.showsSouls;
    this.equipListBox.visible = !this.showsSouls;
    this.souls.parameter = { isMyHeroAndShowOperateBtn: true, isShowName: true };
    // Heroes in the temple have the souls of their main hero.
    this.souls.array = HeroSoulDataCenter.instance.getHeroSoulEquip(hero.temple_hero_id || hero.hero_id);
    // Only the first five places are shown; those after them are cut off.
    this.equips.array = placesOf(hero).slice(0, shownPlaces);
  }
}
