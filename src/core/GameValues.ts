import { Point } from '#engine/geom/Point';
import type { Dialog } from '#engine/ui/Dialog';
import { ConfigManager } from './config/ConfigManager.ts';
import { XmlFormatVo } from './config/XmlFormatVo.ts';
import { ItemConst } from './constants/ItemConst.ts';
import type { WideLayout } from './GameDialog.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { SystemAccess } from './SystemAccess.ts';
import { ColorUtil } from './util/ColorUtil.ts';
import { DateUtil } from './util/DateUtil.ts';
import { StringUtil, WAN, YI } from './util/StringUtil.ts';
import { serverIdIn } from './util/serverIdIn.ts';

/** Shorter ways have no direction. */
const shortest = 0.0000099;

let goldRatio = 1;

const layoutOf = (dialog: Dialog | null | undefined): WideLayout =>
  (dialog?.constructor as { readonly wideLayout?: WideLayout } | undefined)?.wideLayout ?? {};

/** What the game's values mean to players: numbers, places, texts. Part of `GameUtil`. */
export class GameValues extends SystemAccess {
  /** A reduced edition of the game, without cross-server chat, settings and red packets. */
  static isGameVersion = false;

  // ---- Dialogs ----

  /** Whether borders are drawn beside a dialog; undefined when its ground decides. */
  static isYegamePanel(dialog: Dialog | null): boolean | undefined {
    return layoutOf(dialog).hasSides;
  }

  static isYegameMaxBg(dialog: Dialog | null): boolean {
    return layoutOf(dialog).coversStage === true;
  }

  static isYegameOverMask(dialog: Dialog | null): boolean {
    return layoutOf(dialog).isVeiled === true;
  }

  static isYegameFullPanel(dialog: Dialog | null): boolean {
    return GlobalConfig.isYeGame && GameValues.isPlace(dialog);
  }

  /** Players walk through it, or watch, between one thing that they do and the next. */
  static isPlace(dialog: Dialog | null): boolean {
    return layoutOf(dialog).isPlace === true;
  }

  /** Places leave the chat's button in view. On a page or a pop-up it would lie on what players read and tap. */
  static isUnShowChat(dialog: Dialog): boolean {
    const { isPlace, leavesChat } = layoutOf(dialog);
    return (dialog.isModal || dialog.height >= GlobalConfig.DesignDeviceH) && !isPlace && !leavesChat;
  }

  /** `1|3|7` is 周一、周三、周日. */
  static GetWeekCn(days: string): string {
    return days.replace(/\d/g, (day) => `周${DateUtil.cnDayText[Number(day)]}`).replaceAll('|', '、');
  }

  static parseServerId(serverName: string): number {
    return serverIdIn(serverName);
  }

  // ---- Numbers ----

  /** The server shows amounts of gold by this factor; its settings bring it. */
  static get goldRatio(): number {
    return goldRatio;
  }

  /** An accessor: a value set on `GameUtil` would hide this one. */
  static set goldRatio(ratio: number) {
    goldRatio = ratio;
  }

  /** An amount of an item as players see it. */
  static gold(amount: number, itemId: number = ItemConst.COST_GOLD): number {
    return itemId === ItemConst.COST_GOLD ? amount * goldRatio : amount;
  }

  static getMoneyTransfer(amount: number): string {
    return `${GameValues.gold(amount)}元`;
  }

  /** A name with a place for the count of an item, which a cell like `1001|5` holds. */
  static showGoldName(name: string, cell: string): string {
    const { id, vlaue1 = 1 } = XmlFormatVo.GetVo(cell);
    return id > 0 ? StringUtil.Format(name, GameValues.gold(Number(vlaue1), id)) : name;
  }

  /** Cuts large numbers to 万 or 亿: 123456 is 12.3万. */
  static Num2String(number: number, decimals = 1, dropsZeros = true): string {
    if (number >= YI) return `${cut(number, YI, decimals, dropsZeros)}亿`;
    if (number >= 10 * WAN) return `${cut(number, WAN, decimals, dropsZeros)}万`;
    return String(number);
  }

  static Num2StringK(number: number, decimals = 3, dropsZeros = true): string {
    return number >= 1000 ? `${cut(number, 1000, decimals, dropsZeros)}K` : String(number);
  }

  // ---- Places on tiled maps ----

  /** Column and row of a tile in one number. */
  static GetTilePro(x: number, y: number): number {
    return x * 10_000 + y;
  }

  static GetTileXy(tile: number): Point {
    return new Point(Math.floor(tile / 10_000), tile % 10_000);
  }

  /** From the last to the first, as ways are walked. */
  static GetTileXyList(tiles: readonly number[]): Point[] {
    return tiles.map(GameValues.GetTileXy).reverse();
  }

  /** Fills a point with the direction of x, y: one long, or nothing where there is hardly any. */
  static Normalize(x: number, y: number, point: Point): Point {
    const length = Math.hypot(x, y);
    return length > shortest ? point.setTo(x / length, y / length) : point.setTo(0, 0);
  }

  static GetTiledMapRoleTeamId(roleId: number, teamId: number): number {
    return roleId * 100 + teamId;
  }

  // ---- Texts from the tables ----

  /** What a skill does, with its numbers and names coloured when it stands in a rich text. */
  static getSkillIdToDesc(
    skillId: number,
    isRich = false,
    isSpaced = true,
    color: string = ColorUtil.FONT_GREEN,
  ): string {
    const text = ConfigManager.cfg_skillCache.get(skillId)?.skill_desc ?? '';
    return isRich ? ColorUtil.ReplaceAttrHtml(text, isSpaced, color) : text;
  }

  /** A condition for victory with its value: `4|5000` is the text of type 4 with 50%. */
  static getvictoryMacroDesc(condition: string): string {
    const [type, value] = condition.split('|');
    const row = ConfigManager.victoryMacroCache.get(Number(type));
    if (!row) return '';
    const shown = value ?? row.value;
    return StringUtil.Format(row.desc, row.type === 4 ? `${Number(shown) / 100}%` : shown);
  }

  static getRandomPvPGradeName(grade: number): string {
    const row = ConfigManager.cfg_random_pvpAllCache.get(grade);
    if (!row) return '无';
    return row.big_name === row.sub_name ? row.big_name : row.big_name + row.sub_name;
  }
}

/** The number in a larger unit, its rest cut off after some places. */
function cut(number: number, unit: number, decimals: number, dropsZeros: boolean): string {
  const places = String(unit).length - 1;
  const rest = String(Math.floor(number % unit)).padStart(places, '0');
  const digits = rest.slice(0, Math.max(0, decimals));
  const shown = dropsZeros ? digits.replace(/0+$/, '') : digits;
  return Math.floor(number / unit) + (shown && `.${shown}`);
}
