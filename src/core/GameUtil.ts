import { Point } from '#engine/geom/Point';
import type { Dialog } from '#engine/ui/Dialog';
import { ConfigManager } from './config/ConfigManager.ts';
import { ItemConst } from './constants/ItemConst.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { SystemAccess } from './SystemAccess.ts';
import { ColorUtil } from './util/ColorUtil.ts';
import { DateUtil } from './util/DateUtil.ts';
import { StringUtil } from './util/StringUtil.ts';

const WAN = 10_000;
const YI = 100_000_000;

type Named = { readonly name: string } | null | undefined;

/** Dialogs that the wide layout treats in their own way, by their names. */
const withBorders = ['LotteryDialog', 'GrowDialog', 'ArenaTypeDialog', 'ArenaDialog'];
const withoutBorders = [
  'WarFightDialog',
  'FormalLoadingDialog',
  'LoadingDialog',
  'LoginDialog',
  'ForeverPrivilegeDialog',
];
const withWholeGround = ['LoginDialog', 'LoadingDialog', 'FormalLoadingDialog'];
const fullPanels = [
  'CityDialog',
  'GuaJiDialog',
  'FightDialog',
  'CsgdWarFightDialog',
  'WarFightDialog',
  'CsgdWarSceneDialog',
  'KingWarSceneDialog',
  'FamilyTrialWarSceneDialog',
  'WarWorldSceneDialog',
  'GuidefightDialog',
];
/** What players walk through rather than read. */
const places = [...fullPanels, 'FamilyDialog'];

/** What many features share and no class of its own is worth. */
export class GameUtil extends SystemAccess {
  /** A reduced edition of the game, without cross-server chat, settings and red packets. */
  static isGameVersion = false;

  // ───── Dialogs ─────

  /** Whether borders are drawn beside a dialog; undefined when its ground decides. */
  static isYegamePanel(dialog: Named): boolean | undefined {
    if (withBorders.includes(dialog?.name ?? '')) return true;
    return withoutBorders.includes(dialog?.name ?? '') ? false : undefined;
  }

  /** Its ground covers the whole stage. */
  static isYegameMaxBg(dialog: Named): boolean {
    return withWholeGround.includes(dialog?.name ?? '');
  }

  /** What lies beside it is veiled. */
  static isYegameOverMask(dialog: Named): boolean {
    return dialog?.name === 'HeroTujianDialog';
  }

  /** A place instead of a dialog: it stays when the main tab changes. */
  static isYegameFullPanel(dialog: Named): boolean {
    return GlobalConfig.isYeGame && fullPanels.includes(dialog?.name ?? '');
  }

  /** Places leave the chat's button in view. On a page or a pop-up it would lie on what players read and tap. */
  static isUnShowChat({ name, isModal, height }: Dialog): boolean {
    return (isModal || height >= GlobalConfig.DesignDeviceH) && !places.includes(name);
  }

  /** `1|3|7` is 周一、周三、周日. */
  static GetWeekCn(days: string): string {
    return days.replace(/\d/g, (day) => `周${DateUtil.cnDayText[Number(day)]}`).replaceAll('|', '、');
  }

  // ───── Numbers ─────

  /** The server shows amounts of gold by this factor; its settings bring it. */
  static goldRatio = 1;

  /** An amount of an item as players see it. */
  static gold(amount: number, itemId: number = ItemConst.COST_GOLD): number {
    return itemId === ItemConst.COST_GOLD ? amount * GameUtil.goldRatio : amount;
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

  // ───── Places on tiled maps ─────

  /** Column and row of a tile in one number. */
  static GetTilePro(x: number, y: number): number {
    return x * 10_000 + y;
  }

  static GetTileXy(tile: number): Point {
    return new Point(Math.floor(tile / 10_000), tile % 10_000);
  }

  static GetTiledMapRoleTeamId(roleId: number, teamId: number): number {
    return roleId * 100 + teamId;
  }

  // ───── Texts from the tables ─────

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
