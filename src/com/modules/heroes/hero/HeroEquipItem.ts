import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroEquipItemUI } from '#res/heroInfo/HeroEquipItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { gearHooks } from './gearHooks.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';

const { ITEM_KIND_RIDE, ITEM_KIND_FABAO } = ItemConst;
const { EQUIP_RIDE_LIST } = PanelEventConstants;
const arrowY = 36;

/** A place of a hero; which kind of piece belongs into it follows from its number. */
export interface HeroPlace {
  readonly hero_id: number;
  readonly equip: GoodsVO | null;
}

/** A place for what a hero wears: the piece, or what could be worn there, or why nothing can. */
export class HeroEquipItem extends HeroEquipItemUI {
  private hero!: p_hero | null;
  private kind!: number;
  private item!: GoodsItem;

  protected override initData(): void {
    this.hero = null;
    this.kind = 0;
  }

  protected override initUI(): void {
    this.item = this.goodBox.addChild(new GoodsItem());
    this.item.isShowEquipInfo = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (!this.goodBox.visible) this.OpenEquiList();
    });
  }

  UpdateItem({ index, data: { hero_id, equip } }: UIListItemData<HeroPlace>): void {
    this.hero = HeroDataCenter.instance.getHero(hero_id);
    this.kind = HeroDataCenter.equipKindList[index] ?? 0;
    this.typeImg.skin = `heroInfo/kind_${this.kind}.png`;
    this.showLock();
    this.goodBox.visible = equip !== null && !this.lockBox.visible;
    if (this.lockBox.visible) return;
    if (equip) this.showPiece(equip);
    else this.showOffer();
  }

  /** Heroes in the temple wear what their main hero wears. */
  private get isShareEquip(): boolean {
    return this.hero !== null && HeroDataCenter.checkIsInTemple(this.hero);
  }

  // ---- empty and closed places ----

  private showLock(): void {
    const isMount = this.kind === ITEM_KIND_RIDE;
    const isClosedMount = isMount && !SystemAccess.isOpen(EQUIP_RIDE_LIST);
    this.lockBox.visible = isClosedMount || this.kind === ITEM_KIND_FABAO;
    const rule = isClosedMount ? ConfigManager.getSysOpenLvConfig(EQUIP_RIDE_LIST, 0) : undefined;
    this.lbOpenLv.text = rule ? `${rule.openLevel}级开启` : '敬请期待';
    this.lock4.text = rule && rule.openDays > 0 ? `开服${rule.openDays}日开启` : '';
  }

  /** An empty place: a plus sign tells that the bag has something for it. */
  private showOffer(): void {
    const isOffered =
      this.hero !== null && !this.isShareEquip && (this.canLoad || gearHooks.equipment.getItemComposeID(this.kind) > 0);
    this.SetRedPoint(this, isOffered);
    this.addImg.visible = isOffered;
    if (isOffered) TweenUtil.onLight(this.addImg, 1000);
  }

  private get canLoad(): boolean {
    const { level = 0, type_id = 0 } = this.hero ?? {};
    return gearHooks.equipment.GetIsCanLoadEquip(this.kind, level, type_id);
  }

  // ---- a piece ----

  /** Shows the piece that is worn. Heroes in the temple only share it: it is forged and changed at their main hero. */
  private showPiece(piece: GoodsVO): void {
    const isOwn = !this.isShareEquip;
    this.item.isShowBtn = this.item.isShowForgeBtn = isOwn;
    this.item.SetData(piece);
    const isRaisable = isOwn && canBeRaised(piece);
    this.updateImg.visible = isRaisable;
    if (isRaisable) TweenUtil.onUpDown(this.updateImg, 7, 800);
    // A piece that can be raised has its arrow, and needs no red point as well.
    this.SetRedPoint(this, isOwn && !isRaisable && gearHooks.equipment.GetIsCanChangeEquip(piece));
  }

  Clean(): void {
    for (const sign of [this.updateImg, this.addImg]) {
      Tween.clearAll(sign);
      sign.visible = false;
    }
    this.updateImg.y = arrowY;
    this.addImg.alpha = 1;
    this.SetRedPoint(this, false);
  }

  // ---- taps beside a piece ----

  OpenEquiList(): void {
    const { hero, kind } = this;
    // The player hasn't got him: nobody could wear anything here.
    if (!hero) return;
    if (this.isShareEquip) {
      const main = HeroDataCenter.getTempleMainHero(hero.hero_id);
      const name = ConfigManager.cfg_hero_baseCache.get(main?.type_id ?? 0)?.name ?? '';
      TipsUtil.showTips(`此武将为占星台共享武将,共享 ${ColorUtil.GetColorHtml(name, ColorUtil.GREEN)} 的装备`);
    } else if (kind === ITEM_KIND_FABAO) TipsUtil.showTips('敬请期待');
    else if (kind !== ITEM_KIND_RIDE || SystemAccess.isSysOpen(EQUIP_RIDE_LIST)) this.choose();
  }

  /** Opens the list of pieces to wear. If the bag has none, but enough fragments for one, it can be composed first. */
  private choose(): void {
    const { hero_id = 0 } = this.hero ?? {};
    const item_id = this.canLoad ? 0 : gearHooks.equipment.getItemComposeID(this.kind);
    if (item_id > 0) this.dispatchEvent(ModuleCommand.OPEN_EQUIP_COMPOUND_DIALOG, { item_id });
    else this.dispatchEvent(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id, equip_type: this.kind });
  }
}

/** Whether the smithy, or the stable for a mount, can improve a piece now. */
function canBeRaised(piece: GoodsVO): boolean {
  if (piece.IsRide) return gearHooks.mounts.CheckIsCanUpdate(piece);
  return gearHooks.forging.isEquipForgeRedPoint(piece.goods) > 0;
}
