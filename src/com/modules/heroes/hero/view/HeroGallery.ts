import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_hero } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { EventType } from '#engine/core/EventType';
import type { Box } from '#engine/ui/Box';
import type { Label } from '#engine/ui/Label';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuideConst } from '#modules/start/guide/GuideConst';
import type { BaseView } from '#ui/dialogs/BaseView';
import { inPlaces } from '#ui/lists/inPlaces';
import { XListView } from '#ui/lists/XListView';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import type { TabPageWItem } from '#ui/tabs/TabPageWItem';
import type { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { HeroCareerTypeSelectView } from '../HeroCareerTypeSelectView.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { isOfNation } from '../HeroRoster.ts';
import { nationTabs } from '../nationTabs.ts';
import { division, type GalleryRow, type HeroAllListItemHelper, HeroAllListLayoutManager } from './galleryEntries.ts';

type HeroType = ConfigManager.cfg_hero_base;

/** The parts of a screen that the gallery lives in. */
interface GalleryScreen extends BaseView {
  readonly landBox: Box;
  readonly nationBox: Box;
  readonly boxHeroCareer: HeroCareerTypeSelectView;
  readonly galleryBox: Box;
  readonly numTxt: Label;
}

/** How a gallery shows and sorts its heroes. */
interface GalleryOrder {
  readonly entry: typeof HeroAllListItemHelper;
  /** Sorts the roster itself: the hero screens turn its pages in the same order. */
  sortOwned(heroes: p_hero[]): void;
  sortMissing(a: HeroType, b: HeroType): number;
}

const chipKinds: readonly number[] = [ItemConst.ITEM_KIND_HERO_CHIP, ItemConst.COST_DEBRIS_STAR];

/** Heroes of these nations are listed only once the player has them. */
const hiddenNations: readonly number[] = [5, 6, 7];

/** Where the cards leave less room, the land below them would be a mere strip. */
const lowestLand = 160;

/**
 * All heroes as cards, by nation and career: those that can be composed, the player's, and below a line the others. A
 * tap leads to what can be done with the hero.
 */
export class HeroGallery {
  private readonly screen: GalleryScreen;
  private readonly order: GalleryOrder;
  private readonly list: XListView;
  private readonly tabs: UITab<TabPageWItem>;
  private currentNation = 0;
  /** The player's heroes in the order in which they are shown. */
  private owned: readonly p_hero[] = [];
  /** The hero whom a guide has put first; 0 for none. */
  private guided = 0;

  constructor(screen: GalleryScreen, order: GalleryOrder) {
    this.screen = screen;
    this.order = order;
    const { width, height } = screen.galleryBox;
    this.list = XListView.InitInfo(this, order.entry, width, height, this.onSelect);
    this.list.name = 'heroListView';
    this.list.setSpace(12, 14);
    this.list.setLayoutManager(new HeroAllListLayoutManager().setPadding(5, 14));
    // The list follows the height that the screen leaves it.
    this.list.left = this.list.right = this.list.top = this.list.bottom = 0;
    screen.galleryBox.addChild(this.list);
    this.tabs = nationTabs(screen, screen.nationBox, (nation) => this.OnClickNation(nation));
    screen.boxHeroCareer.on(EventType.CHANGE, this, this.refresh);
    for (const event of [
      ModuleCommand.REFRESH_HERO_INFO,
      ModuleCommand.REFRESH_HERO_LIST,
      ModuleCommand.HERO_RECYCLE,
      // Some types of heroes open with a new day.
      ModuleCommand.CHANGE_DAY,
    ]) {
      screen.addEventListener(event, this, () => screen.callLater(this.update));
    }
    // Another line-up comes first at once: it was made on another screen, so that nobody's finger is above the cards.
    screen.addEventListener(ModuleCommand.UPDATE_LINE_UP, this, () => {
      this.owned = [];
      screen.callLater(this.update);
    });
    screen.addEventListener(ModuleCommand.GUIDE_CHECK, this, this.followGuide);
    // New chips may allow the player to compose a hero or to raise a star.
    screen.addEventListener(ModuleCommand.GOODS_UPDATE, this, ({ kind }: GoodsVO) => {
      if (chipKinds.includes(kind)) screen.callLater(this.update);
    });
  }

  /** Shows all nations, and the heroes in a new order. The career stays as the player has chosen it. */
  open(): void {
    this.owned = [];
    this.tabs.selectedIndex = 0;
  }

  OnClickNation(nation: number): void {
    this.currentNation = nation;
    this.refresh();
  }

  /** Something has changed about the heroes: the player stays where he is among them. */
  private readonly update = (): void => {
    const { value } = this.list;
    this.refresh();
    this.list.vScrollBar.value = value;
  };

  /** A guide may begin while the player looks at his heroes: its hand points at the first card. */
  private followGuide(): void {
    const { selectHeroId } = GuideConst;
    if (selectHeroId > 0 && selectHeroId !== this.guided) this.refresh();
  }

  /** Shows the heroes from the first one on. */
  refresh(): void {
    const heroes = HeroDataCenter.instance;
    this.guided = GuideConst.selectHeroId;
    const { currentNation: nation } = this;
    this.list.array = this.rows;
    this.screen.callLater(this.showLand);
    const owned = heroes.getNationHeroNumber(nation);
    const all = heroes.getNationHeroAllNumber(nation);
    this.screen.numTxt.text = `数量：${owned}/${all}`;
  }

  /** Few heroes leave room for the land at the foot of the page. */
  private readonly showLand = (): void => {
    const { landBox, galleryBox } = this.screen;
    const last = this.list.array.at(-1);
    const end = last?.isLayout === false ? Number.POSITIVE_INFINITY : (last?.bottom ?? 0);
    landBox.visible = galleryBox.height - end >= lowestLand;
    if (landBox.visible) landBox.top = galleryBox.y + end;
  };

  // ---- rows ----

  private get rows(): GalleryRow[] {
    const heroes = HeroDataCenter.instance;
    const types = HeroDataCenter.baseCfgHeroArr;
    this.sortOwned(heroes.hero_list);
    const ready = types.filter(({ type_id }) => heroes.IsCanCompose(type_id)).sort(heroes.SortCfgHero);
    const missing = types.filter((type) => !ready.includes(type) && isTold(type)).sort(this.order.sortMissing);

    const isShown = (row: p_hero | HeroType) => this.isShown(row);
    const first = [...ready, ...heroes.hero_list].filter(isShown).sort(guidedFirst);
    const rest = missing.filter(isShown);
    return rest.length > 0 ? [...first, division, ...rest] : first;
  }

  /** While the screen is open, each hero stays where the player has seen him. */
  private sortOwned(heroes: p_hero[]): void {
    this.order.sortOwned(heroes);
    this.owned = inPlaces(this.owned, heroes, ({ hero_id }) => hero_id).toSorted(guidedFirst);
    heroes.splice(0, heroes.length, ...this.owned);
  }

  private isShown(row: p_hero | HeroType): boolean {
    const type = typeOf(row);
    const { career } = this.screen.boxHeroCareer;
    return isOfNation(type, this.currentNation) && (career === 0 || type?.career === career);
  }

  // ---- taps ----

  private onSelect(row: GalleryRow): void {
    if (row === division) return;
    GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
    if (row instanceof p_hero) this.openHero(row);
    else if (HeroDataCenter.instance.IsCanCompose(row.type_id)) compose(row);
    else preview(row);
  }

  private openHero(hero: p_hero): void {
    const { TAB_STAR, TAB_SUM, instance: heroes } = HeroDataCenter;
    const tab = heroes.isCanStarOrColorUpdate(hero) ? TAB_STAR : TAB_SUM;
    TipsUtil.OpenHeroInfoDialog(hero, 0, tab, false, this.currentNation !== 0);
  }
}

/**
 * Puts the hero first whom a running guide wants the player to tap. The pages of the heroes are turned in the same
 * order.
 */
const guidedFirst = (a: p_hero | HeroType, b: p_hero | HeroType) =>
  Number(b.type_id === GuideConst.selectHeroId) - Number(a.type_id === GuideConst.selectHeroId);

const typeOf = (row: p_hero | HeroType): HeroType | undefined =>
  row instanceof p_hero ? ConfigManager.cfg_hero_baseCache.get(row.type_id) : row;

const isTold = ({ nation, type_id }: HeroType) =>
  !hiddenNations.includes(nation) && HeroDataCenter.instance.getHeroByTypeId(type_id) === null;

function compose({ hero_chip_id }: HeroType): void {
  const stack = GoodsManager.instance.GetGoodsByTypeId(hero_chip_id)?.[0];
  if (stack) HeroDataCenter.instance.m_item_compose_tos(stack.oid);
}

function preview({ type_id, open_day }: HeroType): void {
  if (roleState.serverOpenedDay >= open_day) TipsUtil.OpenHeroSingleInfoDialog(type_id);
  else TipsUtil.showTips(`该武将${open_day === never ? '即将' : `开服${open_day}天`}开放，敬请期待！`);
}
