import { ConfigManager } from '#core/config/ConfigManager';
import { placeCount } from '#core/constants/lineUpPlaces';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { entryOf } from '#engine/core/entryOf';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { LineUpHeroSelectViewUI } from '#res/lineUp/LineUpHeroSelectViewUI';
import { inPlaces } from '#ui/lists/inPlaces';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { TabPageWItem } from '#ui/tabs/TabPageWItem';
import type { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { isOfNation } from '../hero/HeroRoster.ts';
import { nationTabs } from '../hero/nationTabs.ts';
import { CardLift } from './CardLift.ts';
import { type Fear, isFeared, isMet } from './fears.ts';
import { LineUpBuffUtil } from './LineUpBuffUtil.ts';
import { type LineUpDraft, nowhere } from './LineUpDraft.ts';
import { checkSkillOrEquip, isReady } from './readiness.ts';
import { templeOrder } from './templeOrder.ts';
import { type HeroMark, LineUpHeroSelectItem, type PickerLook } from './view/LineUpHeroSelectItem.ts';

const fieldedBadge = `${UrlConfig.COMMON_PATH}img_14.png`;

/** A hero whom the enemies fear only makes room for one who is so many times as strong. */
const clearlyStronger = 1.1;

/**
 * The heroes to choose from for a line-up. A tap fields a hero or takes it back; the picker can also choose by itself.
 * Modes with rules of their own replace who is listed, who may be fielded, and what a card says.
 */
export class LineUpHeroSelectView extends LineUpHeroSelectViewUI implements PickerLook {
  protected draft!: LineUpDraft;
  private heroList!: UIList<LineUpHeroSelectItem>;
  private tabs!: UITab<TabPageWItem>;
  /** The heroes of each nation, listed when the nation is first shown: sorting takes long. */
  private listed!: Map<number, readonly p_hero[]>;
  /** The careers that the line-up shouldn't lose when its heroes are chosen automatically. */
  needed!: ReadonlySet<number>;
  /** Whom the enemies ahead fear. */
  fears!: readonly Fear[];
  /** Called when the player taps on a hero for whom there is no place. */
  onFull!: () => void;

  protected override initData(draft: LineUpDraft): void {
    this.draft = draft;
    this.onFull = () => {};
    this.needed = new Set();
    this.fears = [];
    this.listed = new Map();
  }

  protected override initUI(): void {
    this.heroList = UIList.SetUIList(this, this.heroBox, LineUpHeroSelectItem, this.onCard, false);
    this.heroList.SetSpace(12, 12);
    this.heroList.parameter = this;
    this.emptyTips.UpdateInfo('暂无可上阵的武将');
    this.tabs = nationTabs(this, this.nationBox, (nation) => this.showNation(nation));
  }

  /** Lets the player drag heroes onto a screen, which chooses the place below his finger. */
  letDrag(screen: Sprite, aimAt: (point: Point | null) => void): void {
    new CardLift({
      screen,
      area: this,
      list: this.heroList,
      onMove: aimAt,
      onDrop: (hero, at) => this.drop(hero, at),
    });
  }

  // ---- who is listed ----

  get nation(): number {
    return Math.max(0, this.tabs.selectedIndex);
  }

  set nation(value: number) {
    if (value !== this.nation) this.tabs.selectedIndex = value;
  }

  private showNation(nation: number): void {
    this.showHeroes(nation);
    this.heroList.ScrollTo(0);
  }

  private showHeroes(nation: number): void {
    const heroes = this.heroesOf(nation);
    this.heroList.array = heroes;
    this.emptyTips.visible = heroes.length === 0;
  }

  /** To be called when other heroes can be fielded than before. */
  protected listAnew(): void {
    this.listed.clear();
    this.showNation(this.nation);
  }

  /** Heroes have changed. Each stays where it is in the list. */
  updateHeroes(): void {
    this.listed = new Map([[0, inPlaces(this.heroesOf(0), this.findHeroes(), ({ hero_id }) => hero_id)]]);
    this.showHeroes(this.nation);
  }

  private heroesOf(nation: number): readonly p_hero[] {
    return entryOf(this.listed, nation, () =>
      nation === 0 ? this.findHeroes() : this.heroesOf(0).filter((hero) => isOfNation(typeOf(hero), nation)),
    );
  }

  protected findHeroes(): p_hero[] {
    const heroes = this.sourceHeroes.filter((hero) => this.isListed(hero));
    const temple = templeOrder(heroes);
    const fielded = [...this.draft.heroIds];
    const last = Number.MAX_SAFE_INTEGER;
    const placeOf = ({ hero_id }: p_hero) => (fielded.includes(hero_id) ? fielded.indexOf(hero_id) : last);
    const seatOf = ({ hero_id }: p_hero) => temple.get(hero_id) ?? last;
    return heroes.sort((a, b) => placeOf(a) - placeOf(b) || seatOf(a) - seatOf(b) || b.power - a.power);
  }

  protected get sourceHeroes(): readonly p_hero[] {
    return HeroDataCenter.instance.hero_list;
  }

  /** Reinforcements aren't listed: they fight from where they stand. */
  protected isListed({ hero_id }: p_hero): boolean {
    return !HeroDataCenter.instance.isCheckYuanJun(hero_id);
  }

  /** How many of the player's heroes can't be chosen, as they are reinforcements. */
  countAbsent(): number {
    const { instance: heroes } = HeroDataCenter;
    return this.sourceHeroes.filter((hero) => heroes.isCheckYuanJun(hero.hero_id) && !this.isListed(hero)).length;
  }

  // ---- what a card says ----

  /** Draws the cards anew, as other heroes are fielded now. */
  refresh(): void {
    this.heroList.refresh();
  }

  markOf(hero: p_hero): HeroMark {
    if (this.draft.has(hero.hero_id)) return { isVeiled: true, badge: fieldedBadge };
    const rival = this.rivalOf(hero);
    return rival ? { isVeiled: true, note: `与${nameOf(rival)}同星位` } : {};
  }

  /** The fielded hero who keeps another one out. */
  protected rivalOf(hero: p_hero): p_hero | null {
    return HeroDataCenter.instance.findOnSameStar(hero, this.draft.staying);
  }

  // ---- choosing one ----

  /** Cards are tapped, not selected: the list would tap on a selected one again whenever it shows news. */
  private onCard({ data: hero, index }: UIListItemData<p_hero>): void {
    this.heroList.SetIndex(-1);
    const card = this.heroList.GetItem(index) ?? this;
    if (this.draft.has(hero.hero_id)) this.draft.remove(hero.hero_id);
    else this.pick(hero, card.localToGlobal(new Point(card.width / 2, card.height)));
  }

  /** The player has dragged a hero onto the chosen place. One who stands elsewhere goes over there. */
  private drop(hero: p_hero, from: Point): void {
    const { chosen, heroIds } = this.draft;
    const place = heroIds.indexOf(hero.hero_id);
    if (chosen === nowhere) return;
    if (place === nowhere) this.pick(hero, from);
    else this.draft.swap(place, chosen);
  }

  /** Fields a hero, who comes in from a point of the stage, if nothing is against it. */
  protected pick(hero: p_hero, from: Point): void {
    const refusal = this.refusalOf(hero);
    if (refusal) {
      TipsUtil.showTips(refusal);
      if (this.draft.isFull) this.onFull();
      return;
    }
    checkSkillOrEquip(hero, () => {
      if (!this.destroyed && !this.draft.has(hero.hero_id)) this.draft.add(hero.hero_id, from);
    });
  }

  /** Why a hero can't be fielded; empty when it can. */
  protected refusalOf(hero: p_hero): string {
    if (this.draft.isFull) return '已上满武将！';
    const rival = this.rivalOf(hero);
    return rival ? refusalFor(rival) : '';
  }

  // ---- choosing all ----

  protected get maxLineUpCount(): number {
    return placeCount;
  }

  /** Fields the strongest heroes, those of one career side by side. Whom the line-up can't spare, stays. */
  autoLineUp(): void {
    const chosen = this.chooseHeroes();
    if (chosen.length === 0) {
      TipsUtil.showTips('没有可上阵的武将');
      return;
    }
    const field = () => {
      if (!this.destroyed) this.fieldAnew(chosen.map(({ hero_id }) => hero_id));
    };
    const unready = chosen.find((hero) => !isReady(hero));
    if (unready) checkSkillOrEquip(unready, field);
    else field();
  }

  /**
   * Replaces the fielded heroes. If some of them are taken out, a toast tells how the old line-up comes back;
   * another one tells that nothing changes.
   */
  private fieldAnew(heroIds: readonly number[]): void {
    const staying = this.indispensable.map((hero) => typeOf(hero)?.name).join('、');
    if (this.draft.equals(heroIds)) {
      TipsUtil.showTips(`已是${this.praise}的武将${staying && `，${staying}不可或缺`}`);
      return;
    }
    const { fielded } = this.draft;
    const isAnyLost = fielded.some((heroId) => !heroIds.includes(heroId));
    const missed = this.missedIn(heroIds).join('、');
    const price = this.bonusOf(heroIds) < this.bonusOf(fielded) ? '阵营加成降低，' : '';
    const kept = staying && `留下${staying}，`;
    this.draft.set(heroIds);
    if (!isAnyLost && !missed) return;
    const news = isAnyLost ? `已换上${this.praise}的武将，${kept}` : '已重新列阵，';
    TipsUtil.showTips(`${news}${missed && `${missed}不再克敌，`}${price}点返回可撤销`);
  }

  /** The fielded heroes whom enemies fear who would fear nobody in another line-up. */
  private missedIn(heroIds: readonly number[]): string[] {
    const heroesIn = (ids: readonly number[]) =>
      ids.map((id) => this.heroesOf(0).find(({ hero_id }) => hero_id === id) ?? null);
    const before = heroesIn(this.draft.heroIds);
    const after = heroesIn(heroIds);
    const gone = this.fears.filter((fear) => isMet(fear, before) && !isMet(fear, after));
    return before.flatMap((hero, place) =>
      hero && gone.some((fear) => isFeared(fear, hero, place)) ? (typeOf(hero)?.name ?? []) : [],
    );
  }

  /** What the heroes that are chosen automatically are best at, as messages say it. */
  protected get praise(): string {
    return '战力最高';
  }

  /** What heroes of one nation give together: the higher, the more. */
  protected bonusOf(heroIds: readonly number[]): number {
    const heroes = this.heroesOf(0).filter(({ hero_id }) => heroIds.includes(hero_id));
    return LineUpBuffUtil.getLineUpBuffID(heroes.map(({ type_id }) => type_id));
  }

  protected chooseHeroes(): p_hero[] {
    const chosen = this.firstAllowed([...this.indispensable, ...this.strongestFirst()]);
    const careerOf = (hero: p_hero) => HeroDataCenter.instance.getCareerSortIndex(hero);
    return chosen.sort((a, b) => careerOf(a) - careerOf(b));
  }

  /**
   * The fielded heroes without whom nobody of a needed career would be left, or nobody whom the enemies fear. Each of
   * them may push out the next one.
   */
  private get indispensable(): p_hero[] {
    const ranking = this.strongestFirst();
    const staying: p_hero[] = [];
    for (;;) {
      const next = this.missedAmong(this.firstAllowed([...staying, ...ranking]), ranking);
      if (!next || staying.includes(next)) return staying;
      staying.push(next);
    }
  }

  /** The first fielded hero whom a choice should have kept. The enemies' fear is worth some power, but not much. */
  private missedAmong(chosen: readonly p_hero[], ranking: readonly p_hero[]): p_hero | undefined {
    const least = (chosen.at(-1)?.power ?? 0) / clearlyStronger;
    const careers = [...this.needed, ...this.fears.map(({ career }) => career)];
    const missing = careers.filter((career) => !chosen.some((hero) => typeOf(hero)?.career === career));
    const best = missing.flatMap(
      (career) => ranking.find((hero) => this.draft.has(hero.hero_id) && typeOf(hero)?.career === career) ?? [],
    );
    return best.find((hero) => this.needed.has(typeOf(hero)!.career) || hero.power >= least);
  }

  private firstAllowed(heroes: readonly p_hero[]): p_hero[] {
    const chosen: p_hero[] = [];
    for (const hero of heroes) {
      if (chosen.length === this.maxLineUpCount) break;
      if (this.isAllowLineUp(hero, chosen)) chosen.push(hero);
    }
    return chosen;
  }

  protected strongestFirst(): p_hero[] {
    return [...this.heroesOf(0)].sort((a, b) => b.power - a.power);
  }

  /** Whether a hero may join those that have been chosen already. */
  protected isAllowLineUp(hero: p_hero, chosen: readonly p_hero[]): boolean {
    const heroIds = chosen.map(({ hero_id }) => hero_id);
    const isNew = chosen.every(({ type_id }) => type_id !== hero.type_id);
    return isNew && !HeroDataCenter.instance.findOnSameStar(hero, heroIds);
  }
}

const typeOf = ({ type_id }: p_hero) => ConfigManager.cfg_hero_baseCache.get(type_id);

/** What the player reads when a hero can't join another one on his star of the temple. */
export const refusalFor = (rival: p_hero) => `不能上阵与占星台${nameOf(rival)}同星位武将！`;

const nameOf = (hero: p_hero) => ColorUtil.GetColorHtml(typeOf(hero)?.name ?? '', ColorUtil.FONT_GREEN);
