/*
 * Shows one mount at a time with its stars, its skills and three tabbed pages for training it. The
 * mount is no field of the dialog: it lives in RideDataCenter.instance.equip, which is written
 * here and read back through a getter. Opening, the arrow buttons and RIDE_INFO_CHANGE_RIDE go
 * through showRide, which sets equip and then runs Refresh. Refresh draws the mount, tells the
 * page in front to update itself and sets the red points. Results of training come in as events
 * that carry the type of the step, and their handlers here just play sounds and effects.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { RideDialogUI } from '#res/ride/RideDialogUI';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { UIList } from '#ui/lists/UIList';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../RideDataCenter.ts';
import { RideSkillDataCenter } from '../RideSkillDataCenter.ts';
import { skillOfMount } from '../RideSkillItemVo.ts';
import { RideHunLianView } from '../view/RideHunLianView.ts';
import { RideSkillItemWithBtn } from '../view/RideSkillItemWithBtn.ts';
import { RideStarView3 } from '../view/RideStarView3.ts';
import { RideUpdateView3 } from '../view/RideUpdateView3.ts';
import type { RidePage } from '../view/steps.ts';

const { TYPE_UPDATE_LEVEL, TYPE_UPDATE_STAR, TYPE_UPDATE_HUNLIAN, TYPE_LEARN_SKILL, TYPE_SKILL_UPDATE_LEVEL } =
  RideDataCenter;

/**
 * The order is that of the tabs. refreshHeroRedPoint finds a tab's type by its place in this list,
 * so the tabs have to be built from it unsorted. The type also serves as the tab's id, which
 * openTab looks up.
 */
const pages: readonly [type: number, name: string, page: TabPageClass][] = [
  [TYPE_UPDATE_LEVEL, '升级', RideUpdateView3],
  [TYPE_UPDATE_STAR, '升星', RideStarView3],
  [TYPE_UPDATE_HUNLIAN, '强化', RideHunLianView],
];

export interface RideParam extends Partial<PanelLink> {
  /** The mount to train. Links name none: then it is the first one. */
  readonly goods?: GoodsVO;
  /** The kind of training to begin with. */
  readonly type?: number;
  /** Whether the mount's tip comes back when the player leaves. */
  readonly isShowTips?: boolean;
}

/** Trains the player's mounts, one after the other. */
export class RideDialog extends RideDialogUI {
  private tabs!: UITab<TabPageWItem>;
  private stars!: UIList<HeroStarBigItem>;
  private skills!: UIList<RideSkillItemWithBtn>;
  private isFromTip = false;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
  }

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.starList, HeroStarBigItem);
    this.stars.isBoxCenter = true;
    this.skills = UIList.SetUIList(this, this.skillBox, RideSkillItemWithBtn);
    // A skill on each side of the mount.
    this.skills.SetSpace(432);
    this.tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, this.viewBox, this.showPage, false);
    this.tabs.SetTabSize(150, 60);
    this.tabs.SetSpace(6);
    this.tabs.array = pages.map(([type, name, page]) =>
      systemTab(PanelEventConstants.RIDE_FORGE, type, name, { page }),
    );
    EffectUtil.ScaleEffect(this.ShowEffectCenter('zq_zhanshi', this.effectbox, true), 2);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftBtn, () => this.turn(-1));
    this.addOnClick(this, this.rightBtn, () => this.turn(1));
    this.addOnClick(this, this.skillShowBtn, () => this.dispatchEvent(ModuleCommand.OPEN_RIDE_SKILL_SHOW_DIALOG));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.RIDE_UPDATE_SUCCESS, this, this.onRaised);
    this.addEventListener(ModuleCommand.RIDE_UPDATE_FAILED, this, this.onFailed);
    this.addEventListener(ModuleCommand.RIDE_INFO_CHANGE_RIDE, this, this.showRide);
    this.addEventListener(ModuleCommand.OPEN_RIDE_TAB, this, this.openTab);
  }

  /**
   * `type` wins over `child_id`, and with neither the dialog begins at levels; the default can use
   * `child_id` because that is unpacked first. The mount is set before the tab, so that a page
   * brought forward finds the right one in equip. Without mounts the player gets the hint, and
   * showRide closes the dialog by way of Refresh.
   */
  override onOpen({ goods, child_id, type = child_id ?? TYPE_UPDATE_LEVEL, isShowTips = false }: RideParam): void {
    if (this.rides.length === 0) TipsUtil.showTips('主公当前暂未获得坐骑');
    this.isFromTip = isShowTips;
    this.showRide(goods ?? this.rides[0] ?? null);
    this.openTab(type);
  }

  /**
   * Gives the present state in the shape that onOpen takes, so that opening with it leads back to
   * the same mount, tab and way of leaving.
   */
  get pageParam(): RideParam {
    return { goods: this.ride ?? undefined, type: this.tabs.selectData.childId, isShowTips: this.isFromTip };
  }

  protected override OnClickCloseBtn(): void {
    super.OnClickCloseBtn();
    if (this.isFromTip && this.ride) TipsUtil.ShowGoodsVoToTips(this.ride, true, true);
  }

  // ---- which mount ----

  private get ride(): GoodsVO | null {
    return RideDataCenter.instance.equip;
  }

  private get rides(): GoodsVO[] {
    return RideDataCenter.instance.getAllMyRideList(false);
  }

  /**
   * Compares ids and not objects, so a GoodsVO from an earlier list still finds its place. Both
   * ids have to agree. For null, or for a mount that has left the list, the result is -1.
   */
  private placeOf(ride: GoodsVO | null): number {
    return this.rides.findIndex(({ oid, hero_id }) => oid === ride?.oid && hero_id === ride.hero_id);
  }

  /**
   * Stores the object from the current list and not the one passed in. A place of -1 yields
   * undefined, which becomes null here, and Refresh then closes the dialog.
   */
  private showRide(ride: GoodsVO | null): void {
    RideDataCenter.instance.equip = this.rides[this.placeOf(ride)] ?? null;
    this.Refresh();
  }

  /**
   * Stops at both ends: with three mounts, going right from place 2 asks for rides[3], which is
   * undefined, so the present mount stays. If the present mount is no longer listed, either button
   * leads to the first one.
   */
  private turn(by: number): void {
    const { rides } = this;
    const place = this.placeOf(this.ride);
    this.showRide(rides[place < 0 ? 0 : place + by] ?? this.ride);
  }

  // ---- what it shows ----

  /** Looks the trained mount up anew: when the player comes back, the objects for what heroes wear are new ones. */
  protected override Refresh(): void {
    // Unlike showRide, this keeps the old object when the mount isn't found, so the dialog closes
    // just when equip is empty.
    const ride = this.rides[this.placeOf(this.ride)] ?? this.ride;
    RideDataCenter.instance.equip = ride;
    if (!ride) {
      this.close();
      return;
    }
    const place = this.placeOf(ride);
    // An unlisted mount has place -1, which leaves both buttons usable as long as there are mounts
    // to turn to. With an empty list -1 equals length - 1, and the right one is disabled.
    this.leftBtn.disabled = place === 0;
    this.rightBtn.disabled = place === this.rides.length - 1;
    this.itemNameTxt.text = ride.name;
    const look = ConfigManager.getRideUpdate(ride.typeId, ride.star, ride.strength)?.show;
    this.sourceImg.skin = look ? `${UrlConfig.RIDE_URL}${look}.png` : '';
    HeroStarBigItem.setUiStarList(this.stars, ride.star);
    // Slots count from 1. isShowButton is the flag that RideSkillDetailTipDialog checks before it
    // offers to forget, raise or reset a skill.
    this.skills.array = [1, 2].map((slot) =>
      Object.assign(skillOfMount(ride, slot), { isShowButton: true, isCanLoadSkill: true }),
    );
    // The page in front has to follow the mount even when the tab stays the same.
    this.showPage();
    this.refreshHeroRedPoint();
  }

  private showPage(): void {
    // Gear has nothing to do with skills.
    this.skillBox.visible = this.skillShowBtn.visible = this.tabs.selectData.childId !== TYPE_UPDATE_HUNLIAN;
    // There may be no page yet, hence the null check. The cast relies on the classes in `pages`
    // having UpdateData, so a page added there needs it too.
    (this.tabs.curBaseView as RidePage | null)?.UpdateData();
  }

  private openTab(type: number): void {
    this.tabs.selectedIndex = this.tabs.getIdToIndex(type);
  }

  /**
   * The tab for levels also turns red when a skill of the mount can be raised, as skills have no
   * tab of their own. A type without an entry counts as not red.
   */
  refreshHeroRedPoint(): void {
    const { ride } = this;
    if (!ride) return;
    const rides = RideDataCenter.instance;
    const isRed: Readonly<Record<number, boolean>> = {
      [TYPE_UPDATE_LEVEL]:
        rides.CheckIsCanLevelUp(ride) || RideSkillDataCenter.instance.CheckIsRideSkillCanLevelUp(ride),
      [TYPE_UPDATE_STAR]: rides.CheckIsCanStarUp(ride),
      [TYPE_UPDATE_HUNLIAN]: rides.CheckHunlianRed(ride),
    };
    this.tabs.itemList.forEach((tab, place) => {
      tab.SetRedPoint(tab, isRed[pages[place][0]] ?? false);
    });
  }

  // ---- what became of it ----

  private onRaised(type: number): void {
    // A new star brings both the sound and the burst. For skills the event tells the type but not
    // the slot, so the effect plays on each skill cell shown.
    if (type === TYPE_UPDATE_LEVEL || type === TYPE_UPDATE_STAR) {
      GameSoundManager.instance.musicIdPlay(MusicUtil.HERO_LEVEL_UPDATE);
    }
    if (type === TYPE_UPDATE_STAR) this.burst('zq_tupo');
    if (type === TYPE_LEARN_SKILL || type === TYPE_SKILL_UPDATE_LEVEL) {
      for (const skill of this.skills.itemList) skill.showSkillItemEff('common_daojuhuoqu');
    }
  }

  private onFailed(type: number): void {
    if (type === TYPE_UPDATE_STAR) this.burst('zq_tupo2');
  }

  private burst(effect: string): void {
    EffectUtil.ScaleEffect(this.ShowEffectCenter(effect, this.effectbox), 2);
  }
}
