import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCell, goodsCells } from '#core/config/cells';
import { emptyRow } from '#core/config/table';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { p_goods, p_item, type p_kv4, type p_ride_slot, type p_stone } from '#core/net/sharedRecords';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { entryOf } from '#engine/core/entryOf';
import { FightAttrMgr } from '../attributes/FightAttrMgr.ts';
import type { FightAttrVO } from '../attributes/FightAttrVO.ts';
import { ForgeLevels, presentLevelRow } from './ForgeLevels.ts';

/** The row of items that the table doesn't know. */
const unknownItem = emptyRow(ConfigManager.cfg_item);

/**
 * An item as every screen shows it: its row in the item table and, when the player owns it, the server's record. What
 * both have is read from the record first, so that items from the bag, from rewards and from shops answer alike.
 */
export class GoodsVO {
  /** Keys among the further values of a record. */
  static readonly ARR_TYPE_STAREXP = 1;

  /** Whether the item was made from the table; its record is only there to hold the count then. */
  isCfgVo = false;
  /** The hero who wears the item; 0 for nobody. */
  hero_id = 0;
  /** The level of the owner's role, for an item of another player. */
  roleLevel = 0;
  /** All that another player's hero wears, this piece among it. */
  wornTogether?: readonly GoodsVO[];
  /** Whether the cell has the stamp of claimed rewards. */
  isShowReward = false;
  /** Counts up to this one aren't written on the cell. */
  showNum = 1;
  /** How a list of rewards wants the name: its size, and how many characters. 0 leaves it to the list. */
  font_size = 0;
  showNameLen = 0;
  /** A picture over the icon. */
  cornerMark?: string;

  private _item: ConfigManager.cfg_item | null = null;
  private _goods: p_goods | null = null;
  private _num = 1;
  private _oid = 0;
  private _name?: string;

  // ---- from whatever names an item ----

  static GetVoByTypeId(typeId: number, count = 1): GoodsVO {
    return GoodsVO.GetVoByCfgItem(ConfigManager.cfg_itemCache.get(typeId), count);
  }

  static GetVoByCfgItem(item: ConfigManager.cfg_item | undefined, count = 1): GoodsVO {
    const vo = new GoodsVO();
    vo._item = item ?? null;
    vo.isCfgVo = true;
    const { type_id, kind, name } = vo.item;
    vo._goods = new p_goods({ type_id, kind, name, num: count });
    return vo;
  }

  /** An item that the player owns. */
  static GetVoByGoods(record: p_goods): GoodsVO {
    const vo = new GoodsVO();
    vo.setRecord(record);
    return vo;
  }

  /** Takes over the item as the server tells it now. It may even have become another one. */
  setRecord(record: p_goods): void {
    this._goods = record;
    this._item = ConfigManager.cfg_itemCache.get(record.type_id) ?? null;
  }

  /** An item that a hero wears. */
  static getVoByEquip(record: p_goods, heroId = 1): GoodsVO {
    const vo = GoodsVO.GetVoByGoods(record);
    vo.hero_id = heroId;
    return vo;
  }

  /** A stone in its setting. */
  static GetVoByPStone({ id, type_id }: p_stone): GoodsVO {
    const vo = new GoodsVO();
    vo._item = ConfigManager.cfg_itemCache.get(type_id) ?? null;
    vo._oid = id;
    return vo;
  }

  static GetGoodsList(records: readonly p_goods[]): GoodsVO[] {
    return records.map((record) => GoodsVO.GetVoByGoods(record));
  }

  /** Stacks of items that the table doesn't know are left out. */
  static GetPItemToVos(stacks: readonly Pick<p_item, 'type_id' | 'num'>[]): GoodsVO[] {
    return stacks
      .filter(({ type_id }) => ConfigManager.cfg_itemCache.has(type_id))
      .map(({ type_id, num }) => GoodsVO.GetVoByTypeId(type_id, num));
  }

  /** The item of a cell like `1001|5`. */
  static GetGoodsByString(cell: string): GoodsVO {
    const { typeId, num } = goodsCell(cell) ?? { typeId: 0, num: 0 };
    return GoodsVO.GetVoByTypeId(typeId, num);
  }

  /** The item of a cell in any notation: `1001|5`, `{1001,5}`, or `1001` for a single one. */
  static GetGoodsVo(cell: string): GoodsVO | null {
    return GoodsVO.ofEntry(XmlFormatVo.GetVo(cell));
  }

  /** The items of a cell like `{1001,5}|{1002,3}`. */
  static GetGoodsVoArr(cell: string): GoodsVO[] {
    return XmlFormatVo.GetVoArr(cell).flatMap((entry) => GoodsVO.ofEntry(entry) ?? []);
  }

  private static ofEntry({ id, vlaue1 = '1' }: XmlFormatVo): GoodsVO | null {
    return id > 0 ? GoodsVO.GetVoByTypeId(id, Number.parseInt(vlaue1, 10)) : null;
  }

  /** The item of one of a row's numbered columns. */
  static parseSpecifyRewards(
    row: object,
    prefix = 'reward_',
    column = 1,
    fontSize = 20,
    nameLength = 9,
  ): GoodsVO | null {
    const cell = goodsCell(String((row as Record<string, unknown>)[prefix + column] ?? ''));
    if (!cell || !ConfigManager.cfg_itemCache.has(cell.typeId)) return null;
    return GoodsVO.ofReward({ ...cell, cornerMark: undefined }, fontSize, nameLength);
  }

  /** The items of a row's `reward_1`, `reward_2` ... or another prefix, those left out that the table doesn't know. */
  static parseRewards(row: object, prefix = 'reward_', fontSize = 20, nameLength = 9): GoodsVO[] {
    return goodsCells(row, prefix)
      .filter(({ typeId }) => ConfigManager.cfg_itemCache.has(typeId))
      .map((cell) => GoodsVO.ofReward(cell, fontSize, nameLength));
  }

  private static ofReward({ typeId, num, cornerMark }: GoodsCell, fontSize: number, nameLength: number): GoodsVO {
    const vo = GoodsVO.GetVoByTypeId(typeId, num);
    vo.font_size = fontSize;
    vo.showNameLen = nameLength;
    vo.cornerMark = cornerMark;
    return vo;
  }

  /** One stack for each kind of item, in the order in which they first stand. */
  static GetSumGoodsVo(list: readonly GoodsVO[]): GoodsVO[] {
    const sums = new Map<number, GoodsVO>();
    for (const { typeId, pieces } of list) {
      const sum = entryOf(sums, typeId, () => GoodsVO.GetVoByTypeId(typeId, 0));
      sum.num = sum.pieces + pieces;
    }
    return [...sums.values()];
  }

  // ---- row and record ----

  get item(): ConfigManager.cfg_item {
    return this._item ?? unknownItem;
  }

  set item(value: ConfigManager.cfg_item) {
    this._item = value;
  }

  /** Asking an item that has no record gives it an empty one, which it then answers from. */
  get goods(): p_goods {
    this._goods ??= new p_goods();
    return this._goods;
  }

  set goods(value: p_goods) {
    this._goods = value;
  }

  get typeId(): number {
    return this._goods ? this._goods.type_id : this.item.type_id;
  }

  /** The id of this one item; 0 for one that nobody owns. */
  get oid(): number {
    return this._goods ? this._goods.id : this._oid;
  }

  set oid(value: number) {
    if (this._goods) this._goods.id = value;
    this._oid = value;
  }

  get kind(): number {
    return this._goods?.kind || this.item.kind;
  }

  get star(): number {
    return this._goods?.star || this.item.star;
  }

  get equipStar(): number {
    return this.star;
  }

  /** How many there are. Supplies count by what they contain. */
  get num(): number {
    return this.kind === ItemConst.ITEM_KIND_LEVEL_REWARDS ? this.pieces * this.contentOfLevel : this.pieces;
  }

  /** Type and count of the item, as messages hold them. */
  get stack(): p_item {
    return new p_item({ type_id: this.typeId, num: this.pieces });
  }

  /** How many pieces there are, whatever they contain. */
  get pieces(): number {
    if (this.oid > 0) changesWith(ModuleCommand.GOODS_UPDATE);
    return this._goods ? this._goods.num : this._num;
  }

  set num(value: number) {
    if (this._goods) this._goods.num = value;
    else this._num = value;
  }

  /** What one piece gives a role of this level. */
  private get contentOfLevel(): number {
    const row = ConfigManager.getCfgItemLevel(this.typeId, roleState.myLevel);
    return (row && goodsCell(row.reward_1 ?? '')?.num) ?? 0;
  }

  /** The count as players see it. */
  get showUINum(): number {
    return GameValues.gold(this.num, this.typeId);
  }

  get name(): string {
    return this._name || this.item.name;
  }

  set name(value: string) {
    this._name = value;
  }

  get nation(): number {
    return this.item.nation;
  }

  get bigType(): number {
    return this.item.big_type;
  }

  get stage(): number {
    return this.item.stage;
  }

  /** Quality. */
  get color(): number {
    return this.item.color;
  }

  /** A number whose meaning depends on the kind: a hero's type, the size of a gem, hours. */
  get prop_value(): number {
    return this.item.prop_value;
  }

  get score(): number {
    return this.item.ping_fen;
  }

  /** The address of its icon. */
  get skin(): string {
    return this.IsRide ? this.rideSkin : UrlConfig.getGoodsIcon(this.item);
  }

  /** Mounts change their looks with their stars. */
  get rideSkin(): string {
    return UrlConfig.getGoodsRideIcon(this.item.type_id, this.star);
  }

  /** How many pieces make a whole item. */
  get need_num(): number {
    return ConfigManager.cfg_item_composeCache.get(this.item.type_id)?.need_num ?? 0;
  }

  // ---- what forging and training have made of it ----

  get exp(): number {
    return this._goods?.exp ?? 0;
  }

  get strength(): number {
    return this._goods?.strength ?? 0;
  }

  get enchant(): number {
    return this._goods?.enchant ?? 0;
  }

  get refine(): number {
    return this._goods?.refine ?? 0;
  }

  get carve(): number {
    return this._goods?.carve ?? 0;
  }

  get ride_slots(): readonly p_ride_slot[] {
    return this._goods?.ride_slots ?? [];
  }

  get plus_attrs(): readonly p_kv4[] | undefined {
    return this.isSymbol ? this.goods.plus_attrs : undefined;
  }

  get equipStarExp(): number {
    return this.otherValue(GoodsVO.ARR_TYPE_STAREXP);
  }

  private otherValue(key: number): number {
    return this._goods?.other_vals.find((value) => value.key === key)?.val ?? 0;
  }

  /** The suit of its carve level. Levels with a single row have none. */
  get cfgCarveSuit(): ConfigManager.cfg_equip_carve_suit | null {
    const rows = ConfigManager.cfg_equip_carve_suitCache.get(this.carve) ?? [];
    return rows.length > 1 ? rows[0] : null;
  }

  // ---- what it is ----

  get IsEquip(): boolean {
    return ItemConst.isEquip(this.item.kind);
  }

  get IsCrossrealmWarEquip(): boolean {
    return ItemConst.isCrossrealmWarEquip(this.item.kind);
  }

  get IsRide(): boolean {
    return ItemConst.isRide(this.item.kind);
  }

  get IsHero(): boolean {
    return this.item.kind === ItemConst.KIND_HERO;
  }

  get isEquipDebris(): boolean {
    return this.item.kind === ItemConst.ITEM_KIND_EQUIP_CHIP;
  }

  get isComposeDebris(): boolean {
    return !this.isZhenTu && ConfigManager.cfg_item_composeCache.has(this.item.type_id);
  }

  get isHeroSoul(): boolean {
    return ItemConst.isHeroSoul(this.item.kind);
  }

  get isZhenTu(): boolean {
    return this.item.kind === ItemConst.ITEM_KIND_ZHENTU;
  }

  get isSymbol(): boolean {
    return this.item.kind === ItemConst.KIND_SYMBOL && this.item.sub_type === 1;
  }

  /** Whether this is a symbol that isn't open yet. */
  get isUnlook(): boolean {
    return this.item.kind === ItemConst.KIND_SYMBOL && this.item.sub_type === 0;
  }

  get isStone(): boolean {
    return ItemConst.isSymbolGem(this.item.kind);
  }

  get isRoleEquip(): boolean {
    return ItemConst.isRoleEquip(this.item.kind);
  }

  get isRoleEquipNormal(): boolean {
    return ItemConst.isRoleEquipNormal(this.item.kind);
  }

  get isRoleSpecial(): boolean {
    return ItemConst.isRoleEquipSpecial(this.item.kind);
  }

  // ---- attributes ----

  private get hasAttributes(): boolean {
    return this.IsEquip || this.IsRide || this.isHeroSoul || this.isStone || this.isRoleEquip;
  }

  /** What the item gives by itself, without the attributes of one group of the attribute table. */
  getEquipBaseAttr(hideType = 0): FightAttrVO[] {
    if (!this.hasAttributes) return [];
    return FightAttrMgr.instance
      .parseAttrVo(this.item, 'ft_attr_')
      .filter((attribute) => attribute.show_type !== hideType)
      .sort(ItemConst.SortAttr);
  }

  /** What one kind of forging adds at the item's present level. */
  getEquipStengthAttr(type: number): FightAttrVO[] {
    if (!this.IsEquip) return [];
    if (type === ForgeLevels.TYPE_STAR) return this.starAttributesAt(this.equipStarExp);
    return FightAttrMgr.instance.parseAttrVo(presentLevelRow(type, this));
  }

  /** The attributes of the item's star, which grow with the experience on the way to the next one. */
  starAttributesAt(exp: number): FightAttrVO[] {
    const row = ConfigManager.getEquipStar(this.typeId, this.equipStar);
    if (!row) return [];
    const { cost_exp: wanted } = row;
    const progress = wanted > 0 ? Math.min(1, Math.floor((exp / wanted) * 100) / 100) : 0;
    const growth = FightAttrMgr.instance.parseAttrVo(row, 'exp_attr_');
    const attributes = FightAttrMgr.instance.parseAttrVo(row);
    for (const attribute of attributes) {
      const grown = growth.filter(({ attrKey }) => attrKey === attribute.attrKey);
      for (const { val } of grown) attribute.val += Math.floor(val * progress);
    }
    return attributes;
  }

  /** The attributes of the item itself, its refining and its strengthening together. */
  GetSumAttr(): FightAttrVO[] {
    return FightAttrMgr.instance.GetSumFightAttr([
      ...this.getEquipBaseAttr(),
      ...(this.refine > 0 ? this.getEquipStengthAttr(ForgeLevels.TYPE_REFINE) : []),
      ...(this.strength > 0 ? this.getEquipStengthAttr(ForgeLevels.TYPE_FORGE) : []),
    ]);
  }
}
