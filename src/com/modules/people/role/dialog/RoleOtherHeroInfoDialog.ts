/*
 * Shows one hero with his stage, equipment and souls, for looking only. onOpen turns its argument
 * into one common form through shownHeroOf and spreads that over the lists made in initUI. The
 * result is kept, because a later tap on a piece of equipment needs the level of the hero's owner.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroStageItem, stageBalls } from '#modules/heroes/hero/HeroStageItem';
import { HeroFightSoulEquipItem } from '#modules/heroes/heroSoul/HeroFightSoulEquipItem';
import { HeroSoulDataCenter } from '#modules/heroes/heroSoul/HeroSoulDataCenter';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RoleOtherHeroInfoDialogUI } from '#res/roleOtherInfo/RoleOtherHeroInfoDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { ItemOf } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { OtherHeroEquipGoodsItem } from '../OtherHeroEquipGoodsItem.ts';
import { type HeroToShow, type ShownHero, shownHeroOf } from '../shownHero.ts';

const { ITEM_KIND_WEAPON, ITEM_KIND_ARMOR, ITEM_KIND_ARMET, ITEM_KIND_SHOES, ITEM_KIND_RIDE } = ItemConst;
/**
 * The order here is the order of the cells on the page. One cell belongs to each kind, worn or
 * not.
 */
const kinds = [ITEM_KIND_WEAPON, ITEM_KIND_ARMOR, ITEM_KIND_ARMET, ITEM_KIND_SHOES, ITEM_KIND_RIDE];

/** A hero that the player can look at but not change: somebody else's, or one that is lent. */
export class RoleOtherHeroInfoDialog extends RoleOtherHeroInfoDialogUI {
  override isLookup = true;
  private shown!: ShownHero;
  private stages!: UIList<HeroStageItem>;
  private equips!: UIList<OtherHeroEquipGoodsItem>;
  private souls!: UIList<HeroFightSoulEquipItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.ROLE_OTHER_INFO_RES, UrlConfig.HERO_INFO_RES];
  }

  protected override initUI(): void {
    this.stages = UIList.SetUIList(this, this.stageBox, HeroStageItem);
    this.stages.SetSpace(3);
    this.equips = UIList.SetUIList(this, this.equipBox, OtherHeroEquipGoodsItem, this.showPiece, false);
    this.equips.SetSpace(7);
    this.souls = UIList.SetUIList(this, this.soulBox, HeroFightSoulEquipItem);
    this.souls.SetSpace(10);
    this.souls.isBoxCenter = true;
  }

  override onOpen(value: HeroToShow): void {
    this.shown = shownHeroOf(value);
    const { hero, soul, equips } = this.shown;
    this.heroItem.setItemData(hero, { state: false, select: false });
    this.powerTxt.text = StringUtil.powerFormat(hero.power);
    this.sumView.setData(hero);
    this.stages.array = stageBalls(hero, HeroDataCenter.getHeroBigStage(hero));
    // A kind without a piece puts its own number into the list, so the cell still knows what it
    // stands for. A hero with nothing but armor gives the weapon's number, the armor itself, and
    // then the numbers of the other three kinds. If two pieces had the same kind, the first would
    // be taken.
    this.equips.array = kinds.map((kind) => equips.find((piece) => piece.kind === kind) ?? kind);
    this.souls.array = HeroSoulDataCenter.instance.createHeroSoulEquip(hero.type_id, soul);
  }

  private showPiece({ data: piece }: ItemOf<OtherHeroEquipGoodsItem>): void {
    // Cells without a piece hold a number, not a GoodsVO, and a tap on them does nothing.
    if (!(piece instanceof GoodsVO)) return;
    // The level belongs to the hero's owner, not to the player who looks, and must be on the piece
    // before the tips read it. This writes to the piece in the list itself.
    piece.roleLevel = this.shown.roleLevel;
    TipsUtil.ShowGoodsVoToTips(piece);
  }
}
