import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf, goodsCells, numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroDebrisDataCenter } from '#modules/heroes/hero/HeroDebrisDataCenter';
import { heroHooks } from '#modules/heroes/hero/heroHooks';
import { canPay } from '#modules/items/bag/canPay';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  type m_nation_halo_info_toc,
  m_nation_halo_info_tos,
  m_nation_halo_upgrade_tos,
} from './masterHaloMessages.ts';

type Halo = ConfigManager.cfg_nation_halo;
type HaloLevel = ConfigManager.cfg_nation_halo_level;

/** The row of a whole line-up has the costs and needs of a level, and its full bonus. */
const wholeLineUp = 6;
const ofNation = 1;
/** The request has room for ids up to here: a longer one would name another stack. */
const longestId = 0x7fff;

/** The heroes who light a halo together. */
interface HaloGroup {
  readonly name: string;
  readonly icon: string;
  has(type: ConfigManager.cfg_hero_base): boolean;
}

/** Hero chips that a level costs; nation 0 stands for any. */
export interface ChipNeed {
  readonly nation: number;
  readonly star: number;
  readonly num: number;
}

/** A halo that must have reached a level first. */
export interface HaloNeed {
  readonly name: string;
  readonly level: number;
  readonly isMet: boolean;
}

/**
 * Halos: enough heroes of a nation or colour in a line-up light one, and more of them make it stronger. Its level belongs
 * to the player.
 */
export class MasterHaloDataCenter {
  /** The halos among the red points and tabs of their panel. */
  static readonly TYPE_HUAN = 8;

  static readonly news = [ModuleCommand.NATION_HUAN_UPDATE];

  static get instance(): MasterHaloDataCenter {
    return perRole(MasterHaloDataCenter);
  }

  private levels: ReadonlyMap<number, number> = new Map();

  // ---- what the server says ----

  setData({ halo_list }: m_nation_halo_info_toc): void {
    this.levels = new Map(halo_list.map(({ key, val }) => [key, val]));
  }

  readonly m_nation_halo_info_tos = request(m_nation_halo_info_tos);
  readonly m_nation_halo_upgrade_tos = request(m_nation_halo_upgrade_tos, 'type', 'goods_list');

  // ---- halos and their levels ----

  get halos(): Halo[] {
    return [...ConfigManager.cfg_nation_haloCache.values()].sort((a, b) => a.type - b.type);
  }

  levelOf(type: number): number {
    return this.levels.get(type) || 1;
  }

  rowOf(type: number, level = this.levelOf(type), heroes = wholeLineUp): HaloLevel | undefined {
    return ConfigManager.cfg_nation_halo_levelCache.get(`${type}_${level}_${heroes}`);
  }

  /** All levels of all halos, as a whole line-up has them. */
  get levelRows(): HaloLevel[] {
    return [...ConfigManager.cfg_nation_halo_levelCache.values()].filter(({ hero_num }) => hero_num === wholeLineUp);
  }

  /** The numbers of heroes at which a halo becomes stronger. */
  stepsOf(type: number): number[] {
    return [...(ConfigManager.cfg_nation_halo_levelOneCache.get(type)?.keys() ?? [])].sort((a, b) => a - b);
  }

  groupOf({ condition }: Halo): HaloGroup {
    const [kind, value = 0] = numberList(condition);
    const folder = UrlConfig.COMMON_PATH;
    if (kind === ofNation) {
      const icon = `${folder}nation_${value}.png`;
      return { name: StringUtil.getNationTxt(value), icon, has: ({ nation }) => nation === value };
    }
    const icon = `${folder}btn_nation_${kind}_${value}.png`;
    return { name: ColorUtil.COLOR_NAMES[value] ?? '', icon, has: ({ color }) => color === value };
  }

  // ---- who lights them ----

  /** How many of these heroes count for a halo. */
  getNowNationActiveByPHero(type: number, heroes: readonly (p_hero | null)[]): number {
    const halo = ConfigManager.cfg_nation_haloCache.get(type);
    if (!halo) return 0;
    const group = this.groupOf(halo);
    const types = heroes.flatMap((hero) => ConfigManager.cfg_hero_baseCache.get(hero?.type_id ?? 0) ?? []);
    return types.filter((one) => group.has(one)).length;
  }

  /** How many of the player's heroes count for a halo. Without ids, those of the main line-up are counted. */
  getNowNationActive(type: number, heroIds: readonly number[] | null = null): number {
    const heroes = (heroIds ?? this.mainLineUp).map((heroId) => HeroDataCenter.instance.getHero(heroId));
    return this.getNowNationActiveByPHero(type, heroes);
  }

  private get mainLineUp(): readonly number[] {
    return HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  }

  isLit(type: number, count: number): boolean {
    return count >= (ConfigManager.cfg_nation_halo_minActiveCache.get(type) ?? Number.POSITIVE_INFINITY);
  }

  // ---- what the next level takes ----

  needsOf(row: HaloLevel): HaloNeed[] {
    return cellsOf(row, 'halo_limit_').flatMap((cell) => {
      const [type = 0, level = 0] = numberList(cell);
      const halo = ConfigManager.cfg_nation_haloCache.get(type);
      return halo ? { name: halo.name, level, isMet: this.levelOf(type) >= level } : [];
    });
  }

  chipNeedOf({ other_cost }: HaloLevel): ChipNeed | null {
    const [nation = 0, star = 0, num = 0] = numberList(other_cost);
    return num > 0 ? { nation, star, num } : null;
  }

  /** The stacks of the bag that may pay for a level. */
  chipsFor({ nation, star }: ChipNeed): GoodsVO[] {
    const isWanted = (chip: GoodsVO) => chip.star === star && (nation === 0 || chip.nation === nation);
    return HeroDebrisDataCenter.instance.chipsToGive(
      (chip) => chip.kind === ItemConst.ITEM_KIND_HERO_CHIP && chip.oid <= longestId && isWanted(chip),
    );
  }

  checkHaloUp(type: number): boolean {
    const row = this.rowOf(type);
    if (!row || goodsCells(row, 'cost_').length === 0) return false;
    const chips = this.chipNeedOf(row);
    return (
      canPay(row) &&
      this.needsOf(row).every(({ isMet }) => isMet) &&
      (!chips || this.chipsFor(chips).reduce((sum, { num }) => sum + num, 0) >= chips.num)
    );
  }

  private get raisable(): number {
    return this.halos.filter(({ type }) => this.checkHaloUp(type)).length;
  }

  /**
   * Whether the player can raise a halo. While the halos are closed he can't: buttons that call for it would lead
   * nowhere.
   */
  hasRaisable(): boolean {
    return SystemAccess.isOpen(PanelEventConstants.MASTER_HALO, MasterHaloDataCenter.TYPE_HUAN) && this.raisable > 0;
  }

  checkRed(): void {
    RedPointMgr.ins.SetRedData(PanelEventConstants.MASTER_HALO, MasterHaloDataCenter.TYPE_HUAN, this.raisable);
  }
}

heroHooks.canRaiseHalo = () => MasterHaloDataCenter.instance.hasRaisable();
