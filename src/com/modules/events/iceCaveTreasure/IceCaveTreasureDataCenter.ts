import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import type { p_payment_shop_item } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import {
  type m_ice_cave_treasure_break_toc,
  m_ice_cave_treasure_break_tos,
  m_ice_cave_treasure_fetch_tos,
  m_ice_cave_treasure_gift_buy_tos,
  m_ice_cave_treasure_gift_info_tos,
  m_ice_cave_treasure_info_tos,
  type p_ice_cave_treasure_col,
} from './iceCaveTreasureMessages.ts';

/** A block is hard, thin enough to be broken, or open: then its state is the letter in it, from 1 for A. */
export const Ice = { Thin: -1, Hard: 0 } as const;
/** What is done to a block. */
export const IceTap = { Break: 0, DrawAgain: 1 } as const;

export const letterOf = (state: number) => 'ABCDEF'[state - 1] ?? '';
const sides = [
  [-1, 0],
  [1, 0],
  [0, -1],
  [0, 1],
] as const;

/** The wall of ice: a way through it leads to a gift, and equal letters on the way make it larger. */
export class IceCaveTreasureDataCenter {
  static readonly news = [ModuleCommand.UPDATA_ICE_CAVE_LIST_INFO, ModuleCommand.UPDATA_ICE_CAVE_GIFT_INFO];

  static get instance(): IceCaveTreasureDataCenter {
    return perRole(IceCaveTreasureDataCenter);
  }

  /** Column by column, from the first row down. */
  columns: readonly p_ice_cave_treasure_col[] = [];
  hammerPacks: readonly p_payment_shop_item[] = [];
  /** The price of drawing a letter again. */
  redrawPrice = 0;
  /** The block that was struck, and whose letter has still to come. */
  private struck: readonly [column: number, row: number] | null = null;

  private letterAt(column: number, row: number): number {
    return this.columns[column]?.row_states[row] ?? 0;
  }

  private get letters(): number[] {
    return this.columns.flatMap(({ row_states }) => row_states.filter((state) => state > 0));
  }

  get hasBegun(): boolean {
    return this.letters.length > 0;
  }

  /** How a block stands. The way may begin anywhere in the first row; from there on, only blocks beside it are thin. */
  stateAt(column: number, row: number): number {
    const letter = this.letterAt(column, row);
    if (letter > 0) return letter;
    const isOnTheWay = sides.some(([x, y]) => this.letterAt(column + x, row + y) > 0);
    return isOnTheWay || (row === 0 && !this.hasBegun) ? Ice.Thin : Ice.Hard;
  }

  /** Whether a block lies beside the struck one: the player may go on there before the letter comes. */
  isBesideStruck(column: number, row: number): boolean {
    const { struck } = this;
    return struck !== null && sides.some(([x, y]) => struck[0] === column + x && struck[1] === row + y);
  }

  breakIce(column: number, row: number): void {
    this.struck = [column, row];
    this.m_ice_cave_treasure_break_tos(column, row, IceTap.Break);
  }

  /** Whether the way has reached the last row, so that the gift can be taken. */
  get canDrawRewards(): boolean {
    return this.columns.some(({ row_states }) => (row_states.at(-1) ?? 0) > 0);
  }

  setBlock({ col, row, status }: m_ice_cave_treasure_break_toc): void {
    if (this.struck?.[0] === col && this.struck[1] === row) this.struck = null;
    const states = this.columns[col]?.row_states;
    if (states && row in states) states[row] = status;
  }

  /** The letter that was found most often, and how often; of equal ones the lower letter. */
  get bestLetter(): { letter: number; count: number } {
    const { letters } = this;
    const counts = [1, 2, 3, 4, 5, 6].map((letter) => ({
      letter,
      count: letters.filter((one) => one === letter).length,
    }));
    return counts.reduce((best, one) => (one.count > best.count ? one : best));
  }

  /** All sizes of the gift, the largest first. */
  static get gears(): ConfigManager.cfg_ice_cave_treasure_gear[] {
    return [...ConfigManager.cfg_ice_cave_treasure_gearCache].sort((a, b) => b.min_num - a.min_num);
  }

  /** The size that the letters have earned by now; the smallest in any case. */
  get gear(): ConfigManager.cfg_ice_cave_treasure_gear | undefined {
    const { gears } = IceCaveTreasureDataCenter;
    return gears.find(({ min_num }) => min_num <= this.bestLetter.count) ?? gears.at(-1);
  }

  readonly m_ice_cave_treasure_info_tos = request(m_ice_cave_treasure_info_tos);
  readonly m_ice_cave_treasure_gift_info_tos = request(m_ice_cave_treasure_gift_info_tos);
  readonly m_ice_cave_treasure_break_tos = request(m_ice_cave_treasure_break_tos, 'col', 'row', 'type');
  readonly m_ice_cave_treasure_gift_buy_tos = request(m_ice_cave_treasure_gift_buy_tos, 'item_id');
  readonly m_ice_cave_treasure_fetch_tos = request(m_ice_cave_treasure_fetch_tos);
}
