/*
 * Lets the player fill the places of a travel mission with heroes and sends them off. The mission
 * comes in on opening and fixes the number of places; `chosen` then holds who stands where. Clicks
 * in the hero list, clicks on a place and the one-key button all change `chosen` and end in
 * `showChosen`, which derives the places, the demands, the grey state of the button and the marks
 * in the list from it. Score and hero list are drawn separately by `Refresh`. Sending passes the
 * ids to TravelDataCenter, and the dialog then waits for the answer.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { textColor } from '#core/util/palette';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { nationTabs } from '#modules/heroes/hero/nationTabs';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TravelHeroDialogUI } from '#res/travel/TravelHeroDialogUI';
import { showPayable } from '#ui/controls/showPayable';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TravelDataCenter } from '../TravelDataCenter.ts';
import type { TravelMissionVo } from '../TravelMissionVo.ts';
import { TravelHeroItem, type TravelHeroLook } from '../view/TravelHeroItem.ts';
import { TravelMissionReItem, type TravelNeed } from '../view/TravelMissionReItem.ts';

const isFree = ({ hero_id }: p_hero) => !TravelDataCenter.instance.isTravelHero(hero_id);
/**
 * Undefined for a hero without a config row, who is then listed under nation 0 only.
 */
const nationOf = ({ type_id }: p_hero) => ConfigManager.cfg_hero_baseCache.get(type_id)?.nation;

/** Chooses who is sent on a mission. */
export class TravelHeroDialog extends TravelHeroDialogUI implements TravelHeroLook {
  private mission!: TravelMissionVo;
  /** The nation whose heroes are listed; 0 for all. */
  private nation = 0;
  /** The heroes on the places of the mission; null for a free place. */
  private chosen!: (p_hero | null)[];
  private heroes!: UIList<TravelHeroItem>;
  private places!: UIList<TravelHeroItem>;
  private needs!: UIList<TravelMissionReItem>;

  protected override initData(mission: TravelMissionVo): void {
    this.mission = mission;
    // The length never changes afterwards, as places are emptied but not removed. A mission
    // without a config row has no places.
    this.chosen = Array.from({ length: mission.cfg?.need_hero_num ?? 0 }, () => null);
  }

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.heroList, TravelHeroItem, this.choose, false);
    this.heroes.SetSpace(8, 10);
    // The rows get the dialog itself, through which they can ask `isChosen`.
    this.heroes.parameter = this;
    this.places = UIList.SetUIList(this, this.selectHeroList, TravelHeroItem, this.release, false);
    // Puts each place below the demand that its hero has to meet.
    this.places.SetSpace(47.5);
    this.places.isBoxCenter = true;
    this.needs = UIList.SetUIList(this, this.missionRequireList, TravelMissionReItem);
    this.needs.SetSpace(8);
    this.needs.isBoxCenter = true;
    nationTabs(this, this.nationBox, (nation) => this.showNation(nation));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.oneKeyBtn, this.chooseAll);
    this.addOnClick(this, this.doBtn, this.dispatch);
  }

  override onOpen(): void {
    const { cfg } = this.mission;
    this.titleTxt.text = cfg?.name ?? '';
    this.goodItem.SetGoodsVoData(GoodsVO.GetGoodsByString(cfg?.rewards ?? ''));
    this.timeTxt.text = DateUtil.GetHMS(cfg?.finish_time ?? 0);
    this.Refresh();
    this.showChosen();
  }

  protected override Refresh(): void {
    const { travel_cost } = TravelDataCenter;
    const { myTravelScore } = DataCenter;
    this.costTxt.text = `${myTravelScore}/${travel_cost}`;
    const colors = [textColor.onPaperStrong, ColorUtil.FONT_RED] as const;
    showPayable(this.costTxt, this.doBtn, myTravelScore >= travel_cost, colors);
    this.showHeroes();
  }

  // ---- who can go ----

  /** The heroes who can be sent, those with the fewest stars first. */
  private get free(): p_hero[] {
    // `filter` makes a new list, so `reverse` and `sort` leave `hero_list` alone. The sort keeps
    // the order of equals: A with 3 stars, B with 1 and C with 3 become B, C, A. Turned round
    // again in `showHeroes`, they read A, C, B, with equals in their original order.
    return HeroDataCenter.instance.hero_list
      .filter(isFree)
      .reverse()
      .sort((a, b) => a.star - b.star);
  }

  private showNation(nation: number): void {
    this.nation = nation;
    this.showHeroes();
    this.heroes.ScrollTo(0);
  }

  /** Lists the heroes with the most stars first, and those who are away last. */
  private showHeroes(): void {
    const { nation } = this;
    const away = HeroDataCenter.instance.hero_list.filter((hero) => !isFree(hero)).sort((a, b) => a.star - b.star);
    this.heroes.array = [...this.free.reverse(), ...away].filter((hero) => nation === 0 || nationOf(hero) === nation);
    this.emptyTips.visible = this.heroes.length === 0;
  }

  isChosen(hero: p_hero): boolean {
    // Compares the records themselves, not their ids.
    return this.chosen.includes(hero);
  }

  // ---- who goes ----

  private choose({ data }: UIListItemData): void {
    const hero: p_hero = data;
    this.heroes.SetIndex(-1);
    const place = this.chosen.indexOf(null);
    // A full mission (`place` is -1), a hero who is away and one already chosen change nothing, so
    // nobody can stand on two places.
    if (place < 0 || !isFree(hero) || this.isChosen(hero)) return;
    this.chosen[place] = hero;
    this.showChosen();
  }

  private release({ index }: UIListItemData): void {
    this.places.SetIndex(-1);
    // Leaves a gap instead of closing up, so the others keep their places. The next hero chosen
    // takes the first gap.
    this.chosen[index] = null;
    this.showChosen();
  }

  /**
   * Fills the places with heroes of as few stars as possible: one who has the stars that the mission demands, and
   * company for him.
   */
  private chooseAll(): void {
    const { free } = this;
    // `free` starts with the fewest stars, so this finds the weakest hero who is still good
    // enough.
    const leader = free.find(({ star }) => star >= this.needStar);
    // Without a leader the mission can't be met, so nobody is placed at all. With 5 stars
    // demanded, three places and free heroes of 1, 2, 5 and 6 stars, the 5 leads and the 1 and 2
    // go along.
    const others = leader ? free.filter((hero) => hero !== leader) : [];
    this.chosen = this.chosen.map((_, place) => (place === 0 ? leader : others[place - 1]) ?? null);
    this.showChosen();
    if (!this.chosen.includes(null)) return;
    const recruit = () => SystemAccess.gotoSystemPanelById(PanelEventConstants.LOTTERY_NORMAL);
    TipsUtil.showDialog(this, '派遣所需武将不足，是否前往酒馆招募？', '提示', recruit, { okName: '前 往' });
  }

  private showChosen(): void {
    this.places.array = this.chosen;
    const needed = this.needed();
    this.needs.array = needed;
    this.doBtn.gray = needed.some(({ isComplete }) => !isComplete);
    // The choice isn't part of the list's own data, so the rows have to be drawn again to show it.
    this.heroes.refresh();
  }

  private get needStar(): number {
    return this.mission.cfg?.need_hero_star ?? 0;
  }

  /** What the mission demands: one hero with enough stars, and any others on the remaining places. */
  private needed(): TravelNeed[] {
    const going = this.chosen.filter((hero) => hero !== null);
    const leader = going.find(({ star }) => star >= this.needStar);
    // The leader may stand on any place. With 5 stars demanded, three places and heroes of 2 and 6
    // stars, the 6 leads and `company` is 1: the first two demands are met, the third isn't.
    // Without a leader all who go count as company, and the first demand stays open.
    const company = going.length - Number(leader !== undefined);
    return this.chosen.map((_, index) =>
      index === 0
        ? { star: this.needStar, isComplete: leader !== undefined }
        : { star: 1, isComplete: index <= company },
    );
  }

  private dispatch(): void {
    const heroIds = this.chosen.flatMap((hero) => hero?.hero_id ?? []);
    const { instance: travel } = TravelDataCenter;
    // Must be set before the answer comes: `SetInfo` uses this type to find the id of the new
    // mission, which the mission list then shows first.
    travel.mission_type = this.mission.mission_type;
    travel.m_travel_accept_tos(heroIds, this.mission.mission_type);
    // `every` is true for an empty list, so without the length check a mission with nobody chosen
    // would count as under way.
    const isOnWay = () => heroIds.length > 0 && heroIds.every((id) => travel.isTravelHero(id));
    closeWhenDone(this, SocketCommand.TRAVEL_ACCEPT, undefined, isOnWay);
  }
}
