import type { Box } from '#engine/ui/Box';
import type { Label } from '#engine/ui/Label';
import { FamilySymbolDataCenter, gemSlots } from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import type { SymbolInfoVo } from '#modules/gear/familySymbol/SymbolInfoVo';
import type { SymbolItem } from '#modules/gear/familySymbol/SymbolItem';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { PowerCompareSymbolItemUI } from '#res/powerCompare/PowerCompareSymbolItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export interface SymbolPair {
  readonly mine: SymbolInfoVo | undefined;
  readonly other: SymbolInfoVo | undefined;
}

/** A legion weapon in the hands of both players, with the gems that they have set. */
export class PowerCompareSymbolItem extends PowerCompareSymbolItemUI {
  private myGems!: UIGoodsListViewH;
  private otherGems!: UIGoodsListViewH;

  protected override initUI(): void {
    const gemsIn = (box: Box) => {
      const gems = UIGoodsListViewH.setListView(this, box, 'left', GoodsItem, 0.5);
      gems.SetSpace(4);
      return gems;
    };
    this.myGems = gemsIn(this.myEquipBox);
    this.otherGems = gemsIn(this.otherEquipBox);
  }

  UpdateItem({ data: { mine, other } }: UIListItemData<SymbolPair>): void {
    const isOpen = mine !== undefined && FamilySymbolDataCenter.instance.checkOpenSymbol(mine.kind_id);
    showSide(mine, isOpen, { cell: this.mySymbol, state: this.myOpenState, gems: this.myGems });
    // What the other player has is open to him, whatever the player's own level is.
    showSide(other, other !== undefined, { cell: this.otherSymbol, state: this.otherState, gems: this.otherGems });
  }
}

interface Side {
  readonly cell: SymbolItem;
  readonly state: Label;
  readonly gems: UIGoodsListViewH;
}

function showSide(weapon: SymbolInfoVo | undefined, isOpen: boolean, { cell, state, gems }: Side): void {
  cell.visible = weapon !== undefined;
  if (weapon) cell.setData(weapon, weapon.star, isOpen);
  // An empty cell stands for the kind of gem that is missing.
  gems.array = weapon && isOpen ? gemSlots.map((slot) => weapon.stones(slot)) : [];
  state.text = isOpen ? '' : '未开启';
}
