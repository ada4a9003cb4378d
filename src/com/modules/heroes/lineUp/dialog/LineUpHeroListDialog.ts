import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { EventType } from '#engine/core/EventType';
import { SocketCommand } from '#modules/SocketCommand';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { LineUpHeroListPanelUI } from '#res/lineUp/LineUpHeroListPanelUI';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { compareByPlace, HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { isOfNation } from '../../hero/HeroRoster.ts';
import { nationTabs } from '../../hero/nationTabs.ts';
import { LineUpDataCenter } from '../LineUpDataCenter.ts';
import type { PlaceParam } from '../lineUpEvents.ts';
import { LineUpHeroListItem, type PlaceToFill } from '../view/LineUpHeroListItem.ts';

const { LINE_UP_FIGHT, LINE_UP_YUAN_JUN } = HeroDataCenter;
const colorOf = HeroDataCenter.getColorByHeroOrCfgHero;

/** Chooses the hero for one place of a line-up. */
export class LineUpHeroListDialog extends LineUpHeroListPanelUI implements PlaceToFill {
  private vacancy!: PlaceParam;
  private nation = 0;
  private heroes!: UIList<LineUpHeroListItem>;

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.itemList, LineUpHeroListItem);
    this.heroes.SetSpace(0, 8);
    this.heroes.parameter = this;
    const leave = () => {
      SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.HERO_SHOP);
      this.close();
    };
    this.emptyTips.UpdateInfo('暂无可上阵的武将', GlobalConfig.showRecharge, '前往商店', this, leave);
    this.cbHideLineUp.on(EventType.CHANGE, this, this.setHeroList);
  }

  override onOpen(place: PlaceParam): void {
    this.vacancy = place;
    nationTabs(this, this.nationBox, (nation) => {
      this.nation = nation;
      this.setHeroList();
    });
  }

  protected override Refresh(): void {
    const heroes = HeroDataCenter.instance.hero_list.filter((hero) => this.isListed(hero));
    this.heroes.array = heroes.sort((a, b) => this.compare(a, b));
    this.emptyTips.visible = heroes.length === 0;
  }

  get heroId(): number {
    const { type, position } = this.vacancy;
    return HeroDataCenter.instance.getLineUpListByType(type)[position] ?? 0;
  }

  private setHeroList(): void {
    this.Refresh();
    this.heroes.ScrollTo(0);
  }

  /** Sorts the hero at this place first, then those of the line-ups, and then the others by colour and strength. */
  private compare(a: p_hero, b: p_hero): number {
    const isHere = ({ hero_id }: p_hero) => Number(hero_id === this.heroId);
    const byStrength = colorOf(b) - colorOf(a) || b.power - a.power || a.type_id - b.type_id;
    return isHere(b) - isHere(a) || compareByPlace(a, b) || byStrength;
  }

  /** The player may hide the heroes of line-ups, but not the one at this place: here he can take him off. */
  private isListed({ hero_id, type_id }: p_hero): boolean {
    const isElsewhere =
      hero_id !== this.heroId &&
      [LINE_UP_FIGHT, LINE_UP_YUAN_JUN].some((type) =>
        HeroDataCenter.instance.getLineUpListByType(type).includes(hero_id),
      );
    const type = ConfigManager.cfg_hero_baseCache.get(type_id);
    return isOfNation(type, this.nation) && !(isElsewhere && this.cbHideLineUp.selected);
  }

  /** Whether the hero would be better than the one at this place: only told in the main line-up, by their colours. */
  isWorthIt(hero: p_hero): boolean {
    const present = HeroDataCenter.instance.getHero(this.heroId);
    return this.vacancy.type === LINE_UP_FIGHT && present !== null && colorOf(hero) > colorOf(present);
  }

  isBarred(hero: p_hero): boolean {
    const { instance: heroes } = HeroDataCenter;
    const staying = heroes.getLineUpListByType(this.vacancy.type).filter((id) => id !== this.heroId);
    return heroes.findOnSameStar(hero, staying) !== null;
  }

  /**
   * Puts a hero at the place; 0 empties it. The dialog closes when the server has answered, as each choice sends the
   * whole line-up: an earlier one must have arrived.
   */
  choose(heroId: number): void {
    const leaving = heroId === 0 ? HeroDataCenter.instance.getHero(this.heroId) : null;
    awaitAnswer(this, SocketCommand.HERO_SET_LINEUP, () => {
      if (leaving) TipsUtil.showTips(`${ConfigManager.cfg_hero_baseCache.get(leaving.type_id)?.name}已卸下`);
      this.close();
    });
    LineUpDataCenter.instance.setHeroAt(this.vacancy.type, this.vacancy.position, heroId);
  }
}
