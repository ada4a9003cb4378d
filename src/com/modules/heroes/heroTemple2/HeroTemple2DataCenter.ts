import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell, numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GameValues } from '#core/GameValues';
import { request } from '#core/net/send';
import type { p_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { has } from '#modules/items/bag/canPay';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import {
  m_temple_drag_tos,
  type m_temple_info_toc,
  m_temple_info_tos,
  m_temple_operate_tos,
  p_temple_grid,
  p_temple_pos,
} from './heroTemple2Messages.ts';
import { findConflict } from './templeConflicts.ts';

export const EHeroTempleGridState = { LOCK: 0, OPEN: 1, LOADED: 2 } as const;

export const EHeroTempleOperateType = {
  UNLOCK_GRID: 1,
  LOAD_MAIN_HERO: 2,
  LOAD_SHARE_HERO: 3,
  UNLOAD_SHARE_HERO: 4,
} as const;

const { LOCK, OPEN, LOADED } = EHeroTempleGridState;
const { UNLOCK_GRID, LOAD_MAIN_HERO, LOAD_SHARE_HERO, UNLOAD_SHARE_HERO } = EHeroTempleOperateType;

/** What the next place costs: souls, or gold when they are missing. */
interface GridPrice {
  readonly num: number;
  readonly gold: number;
}

interface Seat {
  readonly row_id: number;
  readonly hero_id: number;
}

/** The most places that a row can have, far more than the temple shows. A broken count must not fill the memory. */
const mostPerRow = 50;

const keyOf = (row: number, column: number) => `${row}_${column}`;

/**
 * The temple of heroes. Each row has a main hero, and places whose heroes share his level, stage and equipment. The
 * server tells the whole temple; places open column by column.
 */
export class HeroTemple2DataCenter {
  static readonly MAX_ROW_NUM = 5;
  static readonly COST_GOODS_ID = GameConst.ITEM_TYPE_TEMPLE_SOUL;

  static readonly news = [ModuleCommand.UPDATE_HERO_TEMPLE2_GRID_LIST];

  static get instance(): HeroTemple2DataCenter {
    return perRole(HeroTemple2DataCenter);
  }

  maxShareNumPerRow = 10;
  /** The place that has opened last, until it is shown. */
  private opened = '';
  private readonly mainPlaces = new Map<number, p_temple_pos>();
  private readonly sharePlaces = new Map<string, p_temple_grid>();

  // ---- what the server says ----

  setInfo({ max_grid_num, show_list, load_list }: m_temple_info_toc): void {
    this.maxShareNumPerRow = Math.min(max_grid_num, mostPerRow);
    this.mainPlaces.clear();
    this.sharePlaces.clear();
    for (const place of show_list) this.mainPlaces.set(place.row_id, place);
    for (const place of load_list) this.sharePlaces.set(keyOf(place.row_id, place.grid_id), place);
  }

  setShareGridInfo(place: p_temple_grid): void {
    this.sharePlaces.set(keyOf(place.row_id, place.grid_id), place);
  }

  /** Opens a place. As places open one after another, all before it are open, too. */
  onOpenShareGridSucc(row: number, column: number): void {
    const main = this.mainPlaces.get(row);
    if (main) main.open_grid_num = Math.max(main.open_grid_num, column);
    this.opened = keyOf(row, column);
  }

  /** Whether the place has just opened. True only once. */
  takeOpened({ row_id, grid_id }: p_temple_grid): boolean {
    if (this.opened !== keyOf(row_id, grid_id)) return false;
    this.opened = '';
    return true;
  }

  // ---- requests ----

  readonly m_temple_info_tos = request(m_temple_info_tos);
  readonly m_temple_operate_tos = request(m_temple_operate_tos, 'op_type', 'row_id', 'grid_id', 'hero_id');
  private readonly m_temple_drag_tos = request(
    m_temple_drag_tos,
    'row_id',
    'grid_id',
    'target_row_id',
    'target_grid_id',
  );

  /**
   * Sends a request that moves heroes. If two heroes of one row would stand in the same line-up, which isn't allowed,
   * the player is asked first.
   */
  private sendUnlessInConflict(send: () => void, ...moves: [seat: Seat, heroId: number][]): void {
    if (!moves.some(([seat, heroId]) => findConflict(seat, this.heroesOf(seat.row_id), heroId, send))) send();
  }

  sendLoadMainHero(place: p_temple_pos, heroId: number): void {
    const load = () => this.m_temple_operate_tos(LOAD_MAIN_HERO, place.row_id, 0, heroId);
    const moves: [Seat, number][] = [[place, heroId]];
    const former = this.rows.find(({ hero_id }) => hero_id === heroId);
    // A hero who comes from another row changes places with the one who stands here.
    if (former) moves.push([former, place.hero_id]);
    this.sendUnlessInConflict(load, ...moves);
  }

  sendLoadShareHero(place: p_temple_grid, heroId: number): void {
    const load = () => this.m_temple_operate_tos(LOAD_SHARE_HERO, place.row_id, place.grid_id, heroId);
    this.sendUnlessInConflict(load, [place, heroId]);
  }

  sendUnloadShareHero({ row_id, grid_id, hero_id }: p_temple_grid): void {
    this.m_temple_operate_tos(UNLOAD_SHARE_HERO, row_id, grid_id, hero_id);
  }

  /** A hero in the target changes places with this one. */
  sendDragShareHero(from: p_temple_grid, to: p_temple_grid): void {
    const move = () => {
      if (!this.m_temple_drag_tos(from.row_id, from.grid_id, to.row_id, to.grid_id)) return;
      // The hero stands at his new place at once. If the server refuses the move, its answer about the whole temple
      // puts him back.
      this.swap(from, to);
      this.m_temple_info_tos();
    };
    this.sendUnlessInConflict(move, [to, from.hero_id], [from, to.hero_id]);
  }

  private swap(one: p_temple_grid, other: p_temple_grid): void {
    for (const [hero, { row_id, grid_id }] of [
      [one, other],
      [other, one],
    ] as const) {
      this.sharePlaces.set(keyOf(row_id, grid_id), new p_temple_grid({ ...hero, row_id, grid_id }));
    }
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_HERO_TEMPLE2_GRID_LIST);
  }

  sendOpenGrid({ row_id, grid_id }: p_temple_grid): void {
    const { priceQuestion: question } = this;
    if (!question) return;
    TipsUtil.showDialog(this, question, '提示', () => {
      // An earlier press may have opened this place meanwhile, or another one, so that the next costs more.
      const place = this.getShareGridByPos(row_id, grid_id);
      if (this.getShareGridState(place) !== LOCK) return;
      if (question === this.priceQuestion) this.m_temple_operate_tos(UNLOCK_GRID, row_id, grid_id, 0);
      else this.sendOpenGrid(place);
    });
  }

  private get priceQuestion(): string {
    const { nextPrice: price } = this;
    if (!price) return '';
    const { name } = GoodsVO.GetVoByTypeId(HeroTemple2DataCenter.COST_GOODS_ID);
    const green = (num: number) => ColorUtil.GetColorHtml(num, ColorUtil.TOTAL_GREEN);
    return this.hasSouls(price)
      ? `是否消耗${green(price.num)}${name}来解锁槽位？`
      : `${name}不足${price.num}，是否消耗${green(GameValues.gold(price.gold))}元宝来解锁槽位？`;
  }

  // ---- places ----

  get rows(): p_temple_pos[] {
    return numbersFrom(1, HeroTemple2DataCenter.MAX_ROW_NUM).map((row) => this.mainPlaceOf(row));
  }

  private mainPlaceOf(row_id: number): p_temple_pos {
    return this.mainPlaces.get(row_id) ?? new p_temple_pos({ row_id });
  }

  getShareGridByPos(row_id: number, grid_id: number): p_temple_grid {
    return this.sharePlaces.get(keyOf(row_id, grid_id)) ?? new p_temple_grid({ row_id, grid_id });
  }

  /** The heroes of a row, the main one first. */
  private heroesOf(row: number): Seat[] {
    const shares = [...this.sharePlaces.values()].filter(({ row_id }) => row_id === row);
    return [this.mainPlaceOf(row), ...shares.sort((a, b) => a.grid_id - b.grid_id)];
  }

  getShareGridState({ row_id, grid_id, hero_id }: p_temple_grid): number {
    if (grid_id > this.mainPlaceOf(row_id).open_grid_num) return LOCK;
    return hero_id > 0 ? LOADED : OPEN;
  }

  /** Every row opens a column before any row opens the next one. */
  get canOpenColIndex(): number {
    return 1 + Math.min(...[...this.mainPlaces.values()].map(({ open_grid_num }) => open_grid_num));
  }

  hasMainHero(row: number): boolean {
    return this.mainPlaceOf(row).hero_id > 0;
  }

  /** The level that the heroes of a row share. */
  levelOfRow(row: number): number {
    return HeroDataCenter.instance.getHero(this.mainPlaceOf(row).hero_id)?.level ?? 0;
  }

  /** Whether a place may be opened now. If not, the player learns why, unless `isTold` is false. */
  checkCanUnlockShareHero({ row_id, grid_id }: p_temple_grid, isTold = true): boolean {
    const tell = (text: string) => {
      if (isTold) TipsUtil.showTips(text);
      return false;
    };
    if (!this.hasMainHero(row_id)) return tell('请先装载所属主星位');
    if (grid_id > this.canOpenColIndex) return tell(`请先解锁第 ${this.canOpenColIndex} 列的所有共享位`);
    return grid_id <= this.mainPlaceOf(row_id).open_grid_num + 1 || tell('请先解锁前一个共享位');
  }

  // ---- heroes ----

  checkIsMainHero(heroId: number): boolean {
    return this.rows.some(({ hero_id }) => hero_id === heroId && heroId > 0);
  }

  /** The heroes of red quality and above: only they can be main heroes. */
  get redHeroList(): p_hero[] {
    const { hero_list } = HeroDataCenter.instance;
    return hero_list.filter((hero) => HeroDataCenter.getColorByHeroOrCfgHero(hero) >= ColorUtil.QUALITY_RED);
  }

  // ---- what can be opened now ----

  /** The price rises with the number of places that the whole temple has open. */
  private get nextPrice(): GridPrice | null {
    const opened = this.rows.reduce((sum, { open_grid_num }) => sum + open_grid_num, 0);
    const row = ConfigManager.cfg_temple_gridCache.get(opened + 1);
    const cost = goodsCell(row?.cost_item ?? '');
    return row && cost ? { num: cost.num, gold: row.cost_gold } : null;
  }

  private hasSouls({ num }: GridPrice): boolean {
    return has(HeroTemple2DataCenter.COST_GOODS_ID, num);
  }

  updateRedPoint(): void {
    const { nextPrice } = this;
    const isRed = nextPrice !== null && this.hasSouls(nextPrice) && this.rows.some((row) => this.canOpenIn(row));
    RedPointMgr.ins.SetRedData(PanelEventConstants.HERO_TEMPLE, 0, isRed);
  }

  private canOpenIn({ row_id, open_grid_num }: p_temple_pos): boolean {
    const next = this.getShareGridByPos(row_id, open_grid_num + 1);
    return next.grid_id <= this.maxShareNumPerRow && this.checkCanUnlockShareHero(next, false);
  }
}
