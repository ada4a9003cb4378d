/*
 * Draws one sendable kind as a card and tracks whether it is selected and which blessing it shows.
 * UpdateItem sets the kind, index and selection, then paints the rest from the config table and
 * the server's info. A tap just raises an event with the card's index; turning the page is left to
 * the listener. Blessing events reach each card, and the selected one alone takes them over.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { FilterUtil } from '#core/util/FilterUtil';
import { FamilyRedPackItemUI } from '#res/familyRedPack/FamilyRedPackItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { blessingsOf, textOf } from '../blessings.ts';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';

/** Kinds with this value in the table have the badge that the server sends. */
const markedByServer = 2;

/** A kind of packet that the player can send, as a card of the row. */
export class FamilyRedPackItem extends FamilyRedPackItemUI {
  private kind!: number;
  private index!: number;
  /** The blessing that the player has chosen for this card; 0 for the usual one. */
  private blessing!: number;

  protected override initData(): void {
    this.kind = this.index = this.blessing = 0;
  }

  protected override initUI(): void {
    // The layout is shared with FamilyRedPackFetchItem, which does use this button and state line.
    this.btnGet.visible = this.stateTxt.visible = false;
    this.contentBox.top = 222;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.dispatchEvent(ModuleCommand.FAMILY_REDPACK_ITEM_CHOOSE, this.index));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FAMILY_REDPACK_BLESS_CHOOSE, this, (id: number) => {
      if (this.isSelect) this.bless(id);
    });
  }

  UpdateItem({ data: kind, index }: UIListItemData<number>, select: boolean): void {
    this.kind = kind;
    this.index = index;
    // The kind must be set first: this setter calls bless, which looks up the default blessing by
    // kind.
    this.isSelect = select;
    this.showKind();
  }

  get isSelect(): boolean {
    // The filter itself holds the selection, so there is no separate flag to keep in step: no
    // filter means selected.
    return !this.packetBox.filters;
  }

  /** The others lie in the shade. */
  set isSelect(value: boolean) {
    this.packetBox.filters = value ? null : FilterUtil.veilFilter;
    // Losing the selection drops the chosen blessing back to 0, while a card that is selected
    // again without a change keeps its own.
    this.bless(value ? this.blessing : 0);
  }

  private bless(id: number): void {
    this.blessing = id;
    this.blessTxt.text = textOf(id || blessingsOf(this.kind)[0]);
  }

  private showKind(): void {
    const row = ConfigManager.cfg_family_hongbaoCache.get(this.kind);
    const mark = FamilyRedPackDataCenter.instance.infoList?.get(this.kind)?.mark ?? 0;
    // With buy_type 2 and a mark of 3 the badge is type_3.png; with buy_type 1 it is type_1.png
    // whatever the mark. A result of 0, also used when the row or the info is absent, hides the
    // badge.
    const badge = row?.buy_type === markedByServer ? mark : (row?.buy_type ?? 0);
    const { typeId, num } = goodsCell(row?.total_rewards ?? '') ?? { typeId: 0, num: 0 };
    this.bgImg.skin = row ? `familyRedPack/bg_type_${row.bg_type}.png` : '';
    this.showImg.skin = row ? `familyRedPack/showpic_${this.kind}.png` : '';
    this.nameTxt.text = row?.name ?? '';
    this.goldImg.skin = typeId > 0 ? UrlConfig.getGoodsIconByTypeId(typeId) : '';
    this.numTxt.text = typeId > 0 ? String(GameValues.gold(num)) : '';
    this.typeImg.visible = badge > 0;
    this.typeImg.skin = badge > 0 ? `familyRedPack/type_${badge}.png` : '';
  }
}
