/*
 * Lets the player tick stacks of hero chips and sells them whole. Refresh takes the stacks on
 * offer from the data centre and derives number, price and buttons from them and the ticked ids,
 * so each change of the ticks ends there. A sale runs from askForSale through a confirmation to
 * sell, which sends the ids of the stacks.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { send } from '#core/net/send';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { m_item_sale_tos } from '#modules/items/goods/goodsMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { EquipSellDialogUI } from '#res/equip/EquipSellDialogUI';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDebrisDataCenter } from '../../hero/HeroDebrisDataCenter.ts';
import { HeroSellItem } from '../view/HeroSellItem.ts';

interface QualityChoice {
  readonly color: number;
  readonly isSelect: boolean;
}

/**
 * A stack of 30 chips at 5 each is worth 150.
 */
const worthOf = ({ item, num }: GoodsVO) => item.sell_price * num;

/** Sells hero chips that the player doesn't need. */
export class HeroSellDialog extends EquipSellDialogUI {
  /**
   * Set anew by each Refresh; selected, count and hasPurple are derived from it.
   */
  private offered!: readonly GoodsVO[];
  /** The ids of the stacks to be sold. How many chips a stack holds may change meanwhile. */
  private ticked!: Set<number>;
  private chips!: UIList<HeroSellItem>;

  protected override initUI(): void {
    this.ticked = new Set();
    this.chips = UIList.SetUIList(this, this.list, HeroSellItem, this.toggle, false);
    this.chips.SetSpace(0, 6);
    // Handed over once: later ticks change this set in place, as a new set wouldn't reach the
    // rows.
    this.chips.parameter = this.ticked;
    this.icon.skin = UrlConfig.getGoodsIconByTypeId(ItemConst.COST_HERO_HUN);
    this.empty.UpdateInfo('主公,还没有武将碎片哦~');
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.EQUIP_SELECT_COLOR_DATA, this, this.selectQualities);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.sellBtn, this.askForSale);
    this.addOnClick(this, this.selectBtn, () => {
      // The tip doesn't end the handler, but without purple chips selectQualities finds nothing to
      // tick.
      if (!this.hasPurple) TipsUtil.showTips('没有紫色碎片');
      this.selectQualities([{ color: ColorUtil.QUALITY_PURPLE, isSelect: true }]);
    });
    this.addOnClick(this, this.btnShop, () => {
      SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.HERO_SHOP);
      this.close();
    });
  }

  protected override Refresh(): void {
    // Chips without a price, or without a type of goods to be paid in, are not offered.
    const isForSale = ({ kind, item }: GoodsVO) =>
      kind === ItemConst.ITEM_KIND_HERO_CHIP && item.sell_price > 0 && item.sell_price_type > 0;
    const chips = HeroDebrisDataCenter.instance.chipsToGive(isForSale);
    // Lowest colour first, and within a colour the lowest ping_fen: a difference of 0 is falsy and
    // lets the second comparison decide.
    this.offered = chips.sort((a, b) => a.color - b.color || a.item.ping_fen - b.item.ping_fen);
    this.chips.array = this.offered;
    const isEmpty = this.offered.length === 0;
    this.empty.visible = isEmpty;
    this.btnShop.visible = isEmpty && GlobalConfig.showRecharge;
    this.sellBtn.visible = this.selectBtn.visible = !isEmpty;
    this.selectBtn.gray = !this.hasPurple;
    this.sellBtn.gray = this.count === 0;
    this.countTxt.text = `已经选择数量：${this.count}`;
    this.sellPriceTxt.text = String(this.selected.reduce((sum, chip) => sum + worthOf(chip), 0));
  }

  /** Ticks or unticks all chips of the given qualities. Others stay as they are. */
  private selectQualities(choices: readonly QualityChoice[]): void {
    for (const { oid, color } of this.offered) {
      const choice = choices.find((one) => one.color === color);
      if (choice?.isSelect) this.ticked.add(oid);
      else if (choice) this.ticked.delete(oid);
    }
    this.Refresh();
  }

  private get hasPurple(): boolean {
    return this.offered.some(({ color }) => color === ColorUtil.QUALITY_PURPLE);
  }

  private get selected(): GoodsVO[] {
    // Ids of stacks that are no longer offered drop out here, so ticked needs no tidying when a
    // stack vanishes.
    return this.offered.filter(({ oid }) => this.ticked.has(oid));
  }

  private get count(): number {
    // Counts chips, not stacks: ticked stacks of 10 and 25 give 35.
    return this.selected.reduce((sum, { num }) => sum + num, 0);
  }

  private toggle({ data: { oid } }: UIListItemData<GoodsVO>): void {
    // delete returns true if the id was ticked, and has then unticked it; otherwise the id is
    // added.
    if (!this.ticked.delete(oid)) this.ticked.add(oid);
    this.Refresh();
  }

  private askForSale(): void {
    // Kept as a constant, because the confirmation compares it with the number at that later
    // moment.
    const { count } = this;
    if (count === 0) {
      TipsUtil.showTips('当前没有可出售的碎片');
      return;
    }
    // Sums are kept apart by what the chips are paid in. 10 chips at 5 and 4 at 20 of the same
    // type make 50 + 80 = 130.
    const gains = new Map<number, number>();
    for (const chip of this.selected) {
      const { sell_price_type: type } = chip.item;
      gains.set(type, (gains.get(type) ?? 0) + worthOf(chip));
    }
    const names = [...gains].map(([type, sum]) => `${sum}${ConfigManager.cfg_itemCache.get(type)?.name ?? ''}`);
    const text = `已选择${count}个碎片，出售可获得${ColorUtil.GetColorHtml(names.join('，'), ColorUtil.FONT_RED)}，是否继续出售？`;
    // The bag can change while the question is open. If 10 chips have become 15, the question
    // comes again with 15; the sale goes out only when the number still fits the text the player
    // has read.
    TipsUtil.showDialog(this, text, '确认出售', () => {
      // Stacks are sold whole, also with what has come to them since the question.
      if (this.count !== count) this.askForSale();
      else this.sell();
    });
  }

  /**
   * The message names stacks by id and carries no amounts, hence the comparison of numbers before
   * it.
   */
  private sell(): void {
    closeWhenDone(this, SocketCommand.ITEM_SALE);
    send(new m_item_sale_tos({ goods_ids: this.selected.map(({ oid }) => oid) }));
  }
}
