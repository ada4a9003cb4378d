import { GameConst } from '#core/constants/GameConst';
import { ArenaHintUpDialogUI } from '#res/arena/ArenaHintUpDialogUI';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';

/** Tells the player, once, that he has never stood higher, and what it is worth. */
export class ArenaHintUpDialog extends ArenaHintUpDialogUI {
  protected override initUI(): void {
    this.topIns.setTitleIcon('reward_title_1034.png');
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(): void {
    const { instance: arena } = ArenaDataCenter;
    if (!arena.hintUpInfo) return;
    const { cur_rank, his_min_rank, reward_gold } = arena.hintUpInfo;
    this.txtCur.text = String(cur_rank);
    // Whoever stands in the list for the first time hasn't risen from anywhere.
    this.changeBox.visible = his_min_rank > 0;
    this.labChange.text = String(his_min_rank - cur_rank);
    this.imgUp.x = this.labChange.x + this.labChange.width + 5;
    this.goodItem.SetItemData(GameConst.ITEM_TYPE_GOLD, reward_gold);
    arena.hintUpInfo = null;
  }
}
