import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { StarListItem } from '#modules/items/stars/StarListItem';
import { EquipLoadItemUI } from '#res/equip/EquipLoadItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { gainsOf } from '../commanderGains.ts';
import { gainsBeside, gainsOfPiece, inLines, linesOfRoom, nameOfHero, showPiece } from '../equipRows.ts';
import { wearers } from '../wearers.ts';

/** Something that may be worn in a place. */
export interface WearChoice {
  readonly goods: GoodsVO;
  /** Whether the place holds a piece already, which this one would replace. */
  readonly isOwn?: boolean;
  /** Quality of what a hero wears there now, 0 for nothing: better pieces stand out. */
  readonly color?: number;
  /** What a hero wears there now, for comparison. */
  readonly worn?: GoodsVO | null;
  /** Whether the hero's level is too low for the piece. */
  readonly isTooHigh?: boolean;
  readonly isHideBtn?: boolean;
}

/** A piece that may be worn, with its condition, what it gives and who wears it now. */
export class EquipLoadItem extends EquipLoadItemUI {
  private piece!: GoodsVO;
  private stars!: UIList<StarListItem>;

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.starBox, StarListItem);
    this.Clean();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.loadBtn, () => this.dispatchEvent(ModuleCommand.LOAD_EQUIP, this.piece));
  }

  Clean(): void {
    this.loadBtn.label = '穿戴';
    this.loadBtn.visible = true;
    this.loadBtn.disabled = this.loadBtn.gray = false;
    this.wearerTxt.text = '';
    const { wornMark, ownMark, tickImg, rideBox, headBox } = this;
    for (const part of [wornMark, ownMark, tickImg, rideBox, headBox]) part.visible = false;
    this.lightButton(this.loadBtn, false);
  }

  UpdateItem({ data }: UIListItemData<WearChoice>): void {
    const { goods, isOwn = false, color, worn = null, isTooHigh = false, isHideBtn = false } = data;
    this.setData(goods, worn, isTooHigh);
    if (isOwn) this.loadBtn.label = '更换';
    // The button still answers: the server tells why the piece can't be worn.
    if (isTooHigh) this.loadBtn.gray = true;
    else if (color !== undefined && color < goods.color) this.lightButton(this.loadBtn, true);
    this.loadBtn.visible = !isHideBtn;
  }

  setData(piece: GoodsVO, worn: GoodsVO | null = null, isTooHigh = false): void {
    this.piece = piece;
    const { IsRide, isRoleSpecial, kind, name, hero_id: heroId } = piece;
    showPiece(this, piece, IsRide ? mountColor(piece) : piece.color);
    this.goodsItem.setMinLevelVisible(false);
    // The level is that of the place: whatever the lord puts on there has it.
    this.nameTxt.text = isRoleSpecial ? `${name} +${wearers.lord.strengthOf(kind)}` : name;
    const condition = conditionOf(piece);
    const attributes = inLines(attributesOf(piece, worn), condition ? linesOfRoom - 1 : linesOfRoom);
    this.descTxt.innerHTML =
      (isTooHigh ? ColorUtil.GetColorHtml(condition, ColorUtil.FONT_RED) : condition) + attributes;
    this.rideBox.visible = IsRide;
    if (IsRide) this.showMount(piece);
    if (heroId !== 0) this.showWearer(heroId);
  }

  private showMount({ strength, star }: GoodsVO): void {
    this.levelTxt.text = `Lv.${strength}`;
    this.setStarLv(star);
  }

  setStarLv(level: number): void {
    this.stars.array = numbersFrom(1, level);
  }

  private showWearer(heroId: number): void {
    this.wornMark.visible = true;
    if (heroId === GameConst.MASTER_EQUIP_HERO_ID) this.loadBtn.disabled = true;
    else this.wearerTxt.text = nameOfHero(heroId);
  }

  /** Shows the piece as the one that the hero wears now: with his head, and without a button. */
  setHeorHead(heroId: number): void {
    const hero = HeroDataCenter.instance.getHero(heroId);
    const head = this.headBox.getChildAt(0) as HeroHeadItem | null;
    if (hero) (head ?? this.headBox.addChild(new HeroHeadItem())).SetInfo(hero);
    this.headBox.visible = this.tickImg.visible = this.ownMark.visible = true;
    this.wornMark.visible = this.loadBtn.visible = false;
    this.wearerTxt.text = '';
  }
}

/** The level that a piece asks for, in words. The client only tells it: the server decides who may wear the piece. */
function conditionOf({ item: { min_hero_lv: heroLevel, min_level: lordLevel } }: GoodsVO): string {
  if (heroLevel > 0) return `武将 ${heroLevel} 级可穿戴\n`;
  return lordLevel > 0 ? `主公 ${lordLevel} 级可穿戴\n` : '';
}

/** What a piece gives, line by line. Mounts have no lines: they show their level and stars instead. */
function attributesOf(piece: GoodsVO, worn: GoodsVO | null): string[] {
  if (piece.IsRide) return [];
  if (!piece.IsCrossrealmWarEquip) return worn ? gainsBeside(piece, worn) : gainsOfPiece(piece);
  return gainsOf(piece.kind, piece.color).map(({ name, attribute }) => `${name}：${attribute.valString}`);
}

const mountColor = ({ typeId, star, strength, color }: GoodsVO) =>
  ConfigManager.getRideUpdate(typeId, star, strength)?.color ?? color;
