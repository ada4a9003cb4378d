/*
 * Lists the heads that fit the role's sex and lets the player wear one. Refresh sorts and selects,
 * the list's callback stores the pick in chosen, and the button wears what is stored there.
 */
import { LookType } from '#core/constants/LookType';
import { roleState } from '#core/roleState';
import { RoleHeadViewUI } from '#res/role/RoleHeadViewUI';
import { UIList } from '#ui/lists/UIList';
import type { ItemOf } from '#ui/lists/UIListItemData';
import { fitsSex, isWorn, type Look, looksOf, ownedFirst, wear } from '../looks.ts';
import { RoleDataCenter } from '../RoleDataCenter.ts';
import { RoleHeadNoNamtItem } from './RoleHeadNoNamtItem.ts';

/**
 * A number, so that the sort can subtract: base heads give 1, others 0, and b minus a puts base
 * heads first.
 */
const isBase = ({ fashion_id }: Look) => Number(RoleDataCenter.instance.isBaseHead(fashion_id));

/** The heads that the role may show. */
export class RoleHeadView extends RoleHeadViewUI {
  private heads!: UIList<RoleHeadNoNamtItem>;
  private chosen!: Look | null;

  protected override initData(): void {
    this.chosen = null;
  }

  protected override initUI(): void {
    const choose = ({ data }: ItemOf<RoleHeadNoNamtItem>) => {
      // The cast holds because Refresh fills this list with looks alone.
      this.chosen = data as Look;
      this.btnChange.gray = isWorn(this.chosen);
    };
    this.heads = UIList.SetUIList(this, this.listBox, RoleHeadNoNamtItem, choose, false);
    this.heads.SetSpace(27, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnChange, () => this.chosen && wear(this.chosen));
  }

  protected override Refresh(): void {
    const looks = looksOf(LookType.TYPE_HEAD)
      .filter((look) => fitsSex(look, Number.parseInt(look.head_img, 10)))
      .sort((a, b) => isBase(b) - isBase(a) || ownedFirst(a, b) || a.fashion_id - b.fashion_id);
    // A new head moves the others: the chosen one stays chosen.
    const shown = this.chosen?.fashion_id ?? roleState.myHead;
    this.heads.array = looks;
    // The index is -1 if the filter has left out the head that is shown.
    this.heads.choose(looks.findIndex(({ fashion_id }) => fashion_id === shown));
  }
}
