/*
 * Lists the privileges from ForeverPrivilegeDataCenter, with one button that takes all stored
 * rewards and one that leads to the chests. Opening it asks the server for news and draws what is
 * known meanwhile. Refresh derives the order of the list and the state of both buttons from the
 * data center, and the dialog keeps no copy of its own.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HandEff } from '#modules/start/guide/HandEff';
import { ForeverPrivilegeDialogUI } from '#res/foreverPrivilege/ForeverPrivilegeDialogUI';
import { UIList } from '#ui/lists/UIList';
import { ForeverPrivilegeDataCenter, PrivilegeAction } from '../ForeverPrivilegeDataCenter.ts';
import type { ForeverPrivilegeVo } from '../ForeverPrivilegeVo.ts';
import { progressText } from '../progressText.ts';
import { ForeverPrivilegeGridItem } from '../view/ForeverPrivilegeGridItem.ts';

const command = ModuleCommand;

/** All permanent privileges, and the way to the chests for players who have them all. */
export class ForeverPrivilegeDialog extends ForeverPrivilegeDialogUI {
  static override readonly wideLayout: WideLayout = { hasSides: false };
  private privileges!: UIList<ForeverPrivilegeGridItem>;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_privilege.jpg');
  }

  protected override initUI(): void {
    this.privileges = UIList.SetUIList(this, this.listBox, ForeverPrivilegeGridItem);
    // Refresh sorts anew, so a privilege can change its index; its id stays the same.
    this.privileges.keepPlacesBy(({ privilege_id }) => privilege_id);
    this.privileges.SetSpace(0, 6);
    this.ShowEffect('Forever_baoxiang', this.heroLight, true);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      ForeverPrivilegeDataCenter.instance.m_forever_privilege_op_tos(PrivilegeAction.TakeAll);
    });
    this.addOnClick(this, this.btnHero, () => this.dispatchEvent(command.OPEN_FOREVER_PRIVILEGE_HERO_DIALOG));
  }

  override onOpen(): void {
    ForeverPrivilegeDataCenter.instance.m_forever_privilege_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { instance: data } = ForeverPrivilegeDataCenter;
    this.descTxt.innerHTML = progressText(ColorUtil.TOTAL_GREEN);
    // The group decides first; within a group the difference is 0, and sort_id from the table
    // decides.
    this.privileges.array = [...data.all].sort((a, b) => placeOf(a) - placeOf(b) || a.cfg.sort_id - b.cfg.sort_id);
    const { isChestReady } = data;
    const isReady = data.readyCount > 0;
    this.btnGet.disabled = !isReady;
    this.markButton(this.btnGet, isReady);
    this.SetRedPoint(this.btnHero, isChestReady, this.btnHero.width - 22, 0);
    const isMoreToBuy = data.numOfActive < data.all.length;
    // The hand stays until the last privilege is bought, and comes back whenever a chest can be
    // taken.
    if (isChestReady || isMoreToBuy) HandEff.addEff(this.btnHero);
    else HandEff.removeEff(this.btnHero);
  }
}

/** The order of the list: first privileges with something to take, then those that can be bought. */
function placeOf({ isReady, isActivate, is_show_save }: ForeverPrivilegeVo): number {
  if (isReady) return 0;
  if (!isActivate) return 1;
  // An active privilege with nothing stored goes last, as 3, if its is_save is 1; otherwise it
  // gets 2.
  return is_show_save ? 2 : 3;
}
