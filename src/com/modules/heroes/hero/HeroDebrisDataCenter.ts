import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCell, goodsCells } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { p_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';

const { ITEM_KIND_HERO_CHIP, COST_DEBRIS_STAR } = ItemConst;

/** The item that stands for the chips of whichever hero. */
export const anyHeroChip = 30111001;

/** The chips of heroes of this rarity and above are too precious to pay for the star of another hero. */
const firstSparedRarity = 4;
/** Hero chips below this star can't pay for the star of another hero. */
const leastHeroChipStar = 2;

/** A stack of chips, and how many chips of the wanted star it stands for. */
export interface PayingChips {
  readonly goodsId: number;
  readonly count: number;
}

/**
 * Hero chips. Enough chips of one hero compose it, and later raise its star. What a star costs beside them may be paid
 * with common chips and with those of other heroes: chips of a lower star count for less.
 */
export class HeroDebrisDataCenter {
  static get instance(): HeroDebrisDataCenter {
    return perRole(HeroDebrisDataCenter);
  }

  /** What the player has chosen to pay for the star of the hero on the screen. */
  selectIds: readonly PayingChips[] = [];

  /** The common chip of a star. */
  getCommonDebrisCfgItemByStar(star: number): ConfigManager.cfg_item | undefined {
    return ConfigManager.cfg_itemKindCache.get(COST_DEBRIS_STAR)?.findLast((item) => item.star === star);
  }

  /** An item that stands for the chips of all heroes of a nation and a quality; nation 0 for all nations. */
  anyChipsOf(nation: number, color: number, count: number): GoodsVO {
    const common = ConfigManager.cfg_itemKindCache.get(COST_DEBRIS_STAR)?.find((item) => item.color === color);
    const name = `${nation > 0 ? StringUtil.getNationTxt(nation) : ''}${ColorUtil.COLOR_NAMES[color]?.replace('色', '') ?? ''}将碎片`;
    const chips = GoodsVO.GetVoByTypeId(anyHeroChip, count);
    chips.item = { ...chips.item, name, color, nation, icon: common?.icon ?? chips.item.icon };
    return chips;
  }

  /** The hero whose chip it is. */
  getCfgHeroByDebrisId(debrisId: number): ConfigManager.cfg_hero_base | undefined {
    return ConfigManager.cfg_hero_base_chipIdCache.get(debrisId);
  }

  getHasDebrisNum(debrisId: number): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(debrisId);
  }

  getHasDebrisNumByHero(hero: p_hero | ConfigManager.cfg_hero_base | null): number {
    const type = hero instanceof p_hero ? ConfigManager.cfg_hero_baseCache.get(hero.type_id) : hero;
    return type ? this.getHasDebrisNum(type.hero_chip_id) : 0;
  }

  // ---- what a star costs ----

  /** The chips of certain heroes that a star costs. */
  chipCostsOf(star: ConfigManager.cfg_hero_star): GoodsCell[] {
    return goodsCells(star, 'cost_chip_');
  }

  /** The common chips that the player chooses from the bag; none for most stars. */
  commonCostOf({ comm_hero_chip }: ConfigManager.cfg_hero_star): GoodsVO | null {
    const cost = goodsCell(comm_hero_chip);
    return cost ? GoodsVO.GetVoByTypeId(cost.typeId, cost.num) : null;
  }

  /** The stacks of the bag that may pay for common chips, unless the star costs them anyway. */
  payingFor(common: GoodsVO, chipCosts: readonly Pick<GoodsCell, 'typeId'>[]): { common: GoodsVO[]; hero: GoodsVO[] } {
    const isOfUse = ({ star }: GoodsVO) => star > 0 && star <= common.star;
    const inBag = (kind: number) => GoodsManager.instance.GetBagEquipListByKind(kind).filter(isOfUse);
    const isCost = (chip: GoodsVO) => chipCosts.some(({ typeId }) => typeId === chip.typeId);
    return {
      common: inBag(COST_DEBRIS_STAR),
      hero: inBag(ITEM_KIND_HERO_CHIP).filter((chip) => !isCost(chip) && this.isSpare(chip)),
    };
  }

  /** Whether the player has the common chips that a star costs, or enough others that stand for them. */
  hasCommonChipsFor(star: ConfigManager.cfg_hero_star): boolean {
    const common = this.commonCostOf(star);
    if (!common) return true;
    const paying = Object.values(this.payingFor(common, this.chipCostsOf(star))).flat();
    return paying.reduce((sum, chip) => sum + this.worthOf(chip, common.star), 0) >= common.num;
  }

  private isSpare({ typeId, star }: GoodsVO): boolean {
    const rarity = this.getCfgHeroByDebrisId(typeId)?.rare_type ?? 0;
    return star >= leastHeroChipStar && rarity < firstSparedRarity && !MiscConst.hero_chip_op_limit.includes(typeId);
  }

  /** Chips for costs that ask for no hero's in particular: common ones first, and none that are reserved. */
  chipsToGive(isWanted: (chip: GoodsVO) => boolean): GoodsVO[] {
    const stacks = (kind: number) =>
      GoodsManager.instance
        .GetBagEquipListByKind(kind)
        .filter((chip) => isWanted(chip) && !MiscConst.hero_chip_op_limit.includes(chip.typeId))
        .sort((a, b) => b.star - a.star || a.nation - b.nation || a.typeId - b.typeId);
    return [...stacks(COST_DEBRIS_STAR), ...stacks(ITEM_KIND_HERO_CHIP)];
  }

  /** How many chips of a star a stack stands for. */
  worthOf(chip: GoodsVO, wantedStar: number): number {
    return Math.floor(chip.num / this.priceOf(chip, wantedStar));
  }

  /** How many such chips make one of another star; `Infinity` if they can't stand for it. */
  priceOf({ star }: GoodsVO, wantedStar: number): number {
    return star === wantedStar ? 1 : (ConfigManager.getHeroChipStar(star, wantedStar)?.need_num ?? Infinity);
  }
}
