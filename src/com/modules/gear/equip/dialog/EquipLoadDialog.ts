import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipLoadDialogUI } from '#res/equip/EquipLoadDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RideDataCenter } from '../../ride/RideDataCenter.ts';
import { EquipLoadItem, type WearChoice } from '../view/EquipLoadItem.ts';
import { wearers } from '../wearers.ts';
import { commanderSlot, lordSlot, slotOf, type WearSlot } from '../wearSlots.ts';

/** The place to be filled. */
export interface WearParameter {
  /** 0 for the lord and for a command in the cross-server wars. */
  readonly hero_id: number;
  /** The kind of item. */
  readonly equip_type: number;
  readonly isCrossrealmWarEquip?: boolean;
}

/**
 * What may be worn in one place: pieces of the bag, and those that other heroes wear. What the hero wears there now
 * stands at the top. Stays open until the server has answered.
 */
export class EquipLoadDialog extends EquipLoadDialogUI {
  private hero_id!: number;
  private _equip_type!: number;
  private slot!: WearSlot;
  private bagArr!: GoodsVO[];
  /** What the hero wears there now. */
  private own!: GoodsVO | null;
  /** The suit of souls to which the list is narrowed; 0 for all. */
  private selectSuitId!: number;
  private choices!: UIList<EquipLoadItem>;
  private ownCard: EquipLoadItem | null = null;

  protected override initData({ equip_type }: WearParameter): void {
    const resources = [UrlConfig.EQUIP_RES];
    if (ItemConst.isHeroSoul(equip_type)) resources.push(UrlConfig.HERO_SOUL_RES);
    this.resName = resources;
  }

  protected override initUI(): void {
    this.choices = UIList.SetUIList(this, this.listBox, EquipLoadItem);
    this.choices.SetSpace(0, 10);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.LOAD_EQUIP, this, this.OnLoadEquip);
    this.showBox.on(EventType.CHANGE, this, this.updateEquipList);
    this.suitBox.on(EventType.CHANGE, this, this.onSuit);
  }

  override onOpen({ hero_id, equip_type, isCrossrealmWarEquip = false }: WearParameter): void {
    this.hero_id = hero_id;
    this._equip_type = equip_type;
    this.slot = slotOf(equip_type, isCrossrealmWarEquip);
    this.titleTxt.text = this.slot.title;
    this.emptyTips.UpdateInfo(this.slot.emptyText, this.slot.openSource !== null, '前往获取', this, this.OnGoClick);
    this.showBox.visible = this.isForHero;
    this.look();
    this.offerSuits();
    this.updateEquipList();
  }

  /** Looks up anew what may be worn: the hero may have put a piece on although the answer got lost with the line. */
  protected override Refresh(): void {
    this.look();
    this.updateEquipList();
  }

  private look(): void {
    const { hero_id, _equip_type: kind } = this;
    this.bagArr = this.slot.candidates(kind);
    this.own = HeroEquipManager.instance.getHeroEquipbyKind(hero_id, kind);
    this.showOwn();
  }

  private get isForHero(): boolean {
    return this.slot !== lordSlot && this.slot !== commanderSlot;
  }

  private get heroTypeId(): number {
    return HeroDataCenter.instance.getHero(this.hero_id)?.type_id ?? 0;
  }

  // ---- what there is ----

  private showOwn(): void {
    this.ownCard?.destroy();
    this.ownCard = null;
    this.listBox.top = this.ownBox.top;
    if (!this.own) return;
    const card = this.ownBox.addChild(new EquipLoadItem());
    this.ownCard = card;
    card.setData(this.own);
    card.setHeorHead(this.hero_id);
    this.listBox.top = Number(this.ownBox.top) + card.height + 16;
  }

  updateEquipList(): void {
    const { own: worn } = this;
    const entry = { isOwn: this.isFilled, worn, ...(this.isForHero && { color: worn?.color ?? 0 }) };
    const choices = [...(this.showBox.selected ? [] : this.wornByOthers), ...this.bagArr]
      .filter((piece) => this.isOffered(piece))
      .map((goods): WearChoice => ({ goods, ...entry, isTooHigh: this.isTooHigh(goods) }));
    this.choices.array = choices;
    this.emptyTips.visible = choices.length === 0;
  }

  private get isFilled(): boolean {
    const { slot, _equip_type: kind } = this;
    if (slot === commanderSlot) return wearers.commander.isWearing(kind);
    return this.own !== null || (slot === lordSlot && wearers.lord.getEquipGoodsVo(kind) !== null);
  }

  /** The pieces of this kind that others wear. For the lord it is his own one, which stands in the list itself. */
  private get wornByOthers(): GoodsVO[] {
    const { slot, _equip_type: kind } = this;
    if (slot === lordSlot) {
      const worn = wearers.lord.getEquipGoodsVo(kind);
      if (!worn) return [];
      const copy = GoodsVO.GetVoByTypeId(worn.typeId);
      copy.hero_id = GameConst.MASTER_EQUIP_HERO_ID;
      return [copy];
    }
    const sets = [...HeroEquipManager.instance.equipHeroMap.values()];
    return sets.flatMap((set) => (set.hero_id === this.hero_id ? [] : (set.getEquipByKind(kind) ?? [])));
  }

  private isOffered({ item: { hero_limit: onlyFor, suit_id: suitId } }: GoodsVO): boolean {
    const isForSuit = this.selectSuitId === 0 || suitId === this.selectSuitId;
    return isForSuit && (onlyFor === 0 || onlyFor === this.heroTypeId);
  }

  private isTooHigh({ item }: GoodsVO): boolean {
    if (this.slot === lordSlot) return item.min_level > roleState.myLevel;
    const hero = HeroDataCenter.instance.getHero(this.hero_id);
    return hero !== null && item.min_hero_lv > hero.level;
  }

  OnGoClick(): void {
    this.slot.openSource?.();
    this.close();
  }

  // ---- suits of souls ----

  /** The suits by which the list can be narrowed. Pieces of one place and one suit share their name. */
  private get suits(): [suitId: number, name: string][] {
    const pieces = [...this.wornByOthers, ...this.bagArr].filter(({ item }) => item.suit_id !== 0);
    return [...new Map(pieces.map(({ item, name }) => [item.suit_id, name]))];
  }

  private offerSuits(): void {
    this.selectSuitId = 0;
    this.suitBox.visible = ItemConst.isHeroSoul(this._equip_type);
    this.suitBox.labels = ['全部套装', ...this.suits.map(([, name]) => name)].join();
    this.suitBox.selectedIndex = 0;
  }

  private onSuit(): void {
    this.selectSuitId = this.suits[this.suitBox.selectedIndex - 1]?.[0] ?? 0;
    this.updateEquipList();
  }

  // ---- the choice ----

  private OnLoadEquip(piece: GoodsVO): void {
    if (!this.checkIsLoadRide(piece)) this.doLoadEquip(piece);
  }

  /** Puts a mount on, after a question if the hero would lose skills by the change. False for anything but mounts. */
  checkIsLoadRide(piece: GoodsVO): boolean {
    const hero = HeroDataCenter.instance.getHero(this.hero_id);
    if (!piece.IsRide || !hero) return false;
    const { instance: rides } = RideDataCenter;
    const load = () => this.doLoadEquip(piece);
    // Two riders change mounts: the other one's skills may be lost, too.
    const other = HeroDataCenter.instance.getHero(piece.hero_id);
    rides.confirmRiding(piece, hero, () => (other ? rides.confirmRiding(this.own, other, load) : load()));
    return true;
  }

  doLoadEquip(piece: GoodsVO): void {
    const { hero_id, slot } = this;
    // Listened to only now: the event may still come for another place, from which the player has turned to this one.
    this.addEventListener(ModuleCommand.CLOSE_EQUIP_LOAD_DIALOG, this, this.close);
    if (slot === commanderSlot) {
      wearers.commander.load(piece.oid, piece.kind);
      this.close();
    } else if (slot === lordSlot) {
      this.dispatchEvent(ModuleCommand.REQUEST_LOAD_ROLE_EQUIP, { vo: piece });
    } else if (piece.hero_id !== 0) {
      const swap = { goodsId: piece.oid, hero_id, targer_hero_id: piece.hero_id };
      this.dispatchEvent(ModuleCommand.REQUEST_REPLACE_EQUIP, swap);
    } else {
      this.dispatchEvent(ModuleCommand.REQUEST_LOAD_EQUIP, { equip: piece, hero_id });
    }
  }
}
