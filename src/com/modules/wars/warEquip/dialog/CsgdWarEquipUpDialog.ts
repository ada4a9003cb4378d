/*
 * Shows one worn piece with its gains and the price of its next colour, and lets the player raise,
 * replace or remove it. The first drawing uses the data of the opening event; each later Refresh
 * reads the slot of the same kind from WarEquipDataCenter. The buttons only send requests or open
 * the bag, and the changed slot is drawn by Refresh.
 */
import { showPrices } from '#modules/items/goods/CommonXiaoHaoItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CsgdWarEquipUpDialogUI } from '#res/warEquip/CsgdWarEquipUpDialogUI';
import { UIList } from '#ui/lists/UIList';
import { p_war_equip } from '../../csgdWar/csgdWarMessages.ts';
import { CsgdWarEquipAttrItem, growthOf } from '../view/CsgdWarEquipAttrItem.ts';
import { Step, WarEquipDataCenter } from '../WarEquipDataCenter.ts';
import { openBag } from './CsgdWarEquipDialog.ts';

const equipment = () => WarEquipDataCenter.instance;

/** A worn piece: it can rise by a colour, give way to another one, or go back into the bag. */
export class CsgdWarEquipUpDialog extends CsgdWarEquipUpDialogUI {
  private kind!: number;
  private gains!: UIList<CsgdWarEquipAttrItem>;

  protected override initUI(): void {
    this.gains = UIList.SetUIList(this, this.attrBox, CsgdWarEquipAttrItem);
    this.gains.SetSpace(0, 6);
    this.cost1.payAt(this.btnUp);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnUp, () => equipment().m_cross_war_equip_up_tos(this.kind, Step.Raise));
    this.addOnClick(this, this.btnReplace, () => openBag(this.kind));
    this.addOnClick(this, this.btnUnLoad, () => {
      // A piece of 0 empties the place instead of putting something into it.
      equipment().m_cross_war_equip_load_tos(0, this.kind);
      this.close();
    });
  }

  override onOpen({ _kind: kind, color, put_kind }: { _kind: number; color: number; put_kind: number }): void {
    // Set first, as the buttons and every later Refresh find the slot by it.
    this.kind = kind;
    this.showPiece(new p_war_equip({ kind, put_kind, color }));
  }

  protected override Refresh(): void {
    const slot = equipment().slotOf(this.kind);
    // The slot can have become empty while the dialog was open, and then there is no piece left to
    // show.
    if (slot.put_kind > 0) this.showPiece(slot);
    else this.close();
  }

  private showPiece(slot: p_war_equip): void {
    const costs = equipment().costsOf(slot, Step.Raise);
    const piece = GoodsVO.GetVoByTypeId(equipment().itemOf(slot));
    this.goodsItem.SetGoodsVoData(piece);
    this.nameTxt.text = piece.name;
    this.gains.array = growthOf(slot);
    showPrices(this.cost1, costs);
    // No costs means that there is no further colour, so the text for the maximum replaces the
    // button.
    this.btnUp.visible = costs.length > 0;
    this.maxTxt.visible = !this.btnUp.visible;
    this.SetRedPoint(this.btnUp, equipment().canRise(slot, Step.Raise));
    this.SetRedPoint(this.btnReplace, equipment().getIsHaveReplaceEquip(slot));
  }
}
