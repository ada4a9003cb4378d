/*
 * Guards a give-away with a question that lists the returns. `onOpen` keeps the request and the
 * number of pieces it covers, fills the list and runs `Refresh`, which closes the dialog as soon
 * as the request no longer fits what the player has. The OK button leads to `confirm`, which puts
 * a second question before fragments are sold and otherwise goes straight to `send`. There the
 * kind of goods and the type of the request decide which data center gets the message, and the
 * dialog closes without waiting for an answer.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { hasGrown } from '#modules/heroes/hero/heroCosts';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { EquipReturnGoodsVo } from '#modules/items/goods/EquipReturnGoodsVo';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipReturnDialogUI } from '#res/equip/EquipReturnDialogUI';
import type { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterDataCenter } from '../../master/MasterDataCenter.ts';
import { SweaponOperate } from '../../master/SweaponOperate.ts';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { goodsGrid } from '../view/goodsGrid.ts';

const { DECOMPOSE, RECYCLE, HERO_REBIRTH, SHOW, WEAPON_REBIRTH } = EquipReturnGoodsVo;

/** Shows what comes back before the player gives something away, and sends the request for it. */
export class EquipReturnDialog extends EquipReturnDialogUI {
  private request!: EquipReturnGoodsVo;
  /** How many pieces were to be given away when the player was asked. */
  private asked!: number;
  private returns!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.returns = goodsGrid(this, this.infoBox);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.confirm);
  }

  override onOpen(request: EquipReturnGoodsVo): void {
    this.request = request;
    // Has to come after `request` is set, because `pieces` reads it, and before `Refresh`, which
    // compares against it. With a stack of 30 the dialog remembers 30; when 5 more arrive,
    // `pieces` is 35 and the dialog closes.
    this.asked = this.pieces;
    this.titleTxt.text = request.type === DECOMPOSE || request.type === SHOW ? '分解确认' : '重生确认';
    this.returns.array = request.goodsList;
    this.Refresh();
  }

  /**
   * Adds up the stacks behind the ids; an id that is no longer in the bag counts as 0. `onOpen`
   * runs this for rebirths too, so `goodsIds` must be a list whatever the type.
   */
  private get pieces(): number {
    const stacks = this.request.goodsIds.map((id) => GoodsManager.instance.getGoodsById(id)?.pieces ?? 0);
    return stacks.reduce((sum, count) => sum + count, 0);
  }

  /**
   * Closes when the pieces are gone, or are more or fewer than in the question: nobody pays twice, or gives away what
   * has come to a stack since.
   */
  protected override Refresh(): void {
    if (this.isDone) this.close();
  }

  /**
   * For rebirths the hero or the weapon decides, and the count of pieces plays no part.
   */
  private get isDone(): boolean {
    const { type, goodsIds, heroId } = this.request;
    if (type === HERO_REBIRTH) {
      const hero = HeroDataCenter.instance.getHero(heroId);
      return !hero || !hasGrown(hero);
    }
    if (type === WEAPON_REBIRTH) return !MasterDataCenter.instance.isCanSwaponRecycle(heroId);
    return this.pieces !== this.asked || goodsIds.some((id) => !GoodsManager.instance.getGoodsById(id));
  }

  private confirm(): void {
    const { bigType, goodsList } = this.request;
    if (bigType !== ItemConst.ITEM_KIND_EQUIP_CHIP) {
      this.send();
      return;
    }
    const returns = ColorUtil.GetColorHtml(goodsList.map(describe).join('，'), ColorUtil.FONT_RED);
    // This dialog has asked already: once more a day is enough.
    TipsUtil.showDialog(this, `分解可获得${returns}，是否继续分解？`, '确认分解', this.send, {
      todayTipKey: 'EquipReturnDialog',
      todayShowOne: true,
    });
  }

  /**
   * Fragments are tested first, so their request goes out as a sale whatever its `type`. A request
   * of type `SHOW` for other goods matches no branch: the button then just closes the dialog.
   */
  private send(): void {
    const { type, bigType, goodsIds, heroId } = this.request;
    const equip = EquipDataCenter.instance;
    if (bigType === ItemConst.ITEM_KIND_EQUIP_CHIP) equip.m_item_sale_tos_req(goodsIds);
    else if (type === DECOMPOSE) equip.m_equip_decompose_tos_req(goodsIds);
    else if (type === RECYCLE) equip.m_equip_recycle_tos_req(goodsIds);
    else if (type === HERO_REBIRTH) HeroDataCenter.instance.m_hero_recycle_tos_req(heroId);
    else if (type === WEAPON_REBIRTH) MasterDataCenter.instance.m_sweapon_operate_tos_req(SweaponOperate.RESET, heroId);
    this.close();
  }
}

const describe = ({ num, name }: GoodsVO) => `${num}${name}`;
