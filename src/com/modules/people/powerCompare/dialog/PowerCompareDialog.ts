/*
 * Draws the player and one rival at once from the rival's profile, then asks the server for the
 * powers of each system. The rows are filled only when the answer comes in as
 * REQUEST_ROLE_COMPARE, one for each entry of comparisons. A tap on a row raises
 * REQUEST_POWER_COMPARE_SINGLE with its type, and the dialog passes that on together with the
 * rival's profile, which the row itself doesn't know.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { PowerCompareDialogUI } from '#res/powerCompare/PowerCompareDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { m_role_compare_toc, m_role_look_profile_toc } from '../../role/roleMessages.ts';
import { PowerComapreDataCenter } from '../PowerComapreDataCenter.ts';
import { comparisons } from '../PowerCompareType.ts';
import { showRivals } from '../showRivals.ts';
import { PowerCompareItem2 } from '../view/PowerCompareItem2.ts';

/** The player and another one, system by system. */
export class PowerCompareDialog extends PowerCompareDialogUI {
  private rival!: m_role_look_profile_toc;
  private systems!: UIList<PowerCompareItem2>;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('powerCompare', 'bg_2.png');
  }

  protected override initUI(): void {
    this.systems = UIList.SetUIList(this, this.listBox, PowerCompareItem2);
    this.systems.SetSpace(0, 8);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.REQUEST_ROLE_COMPARE, this, this.showPowers);
    this.addEventListener(ModuleCommand.REQUEST_POWER_COMPARE_SINGLE, this, (type: number) => {
      this.dispatchEvent(ModuleCommand.OPEN_POWER_COMPARE_SINGLE_DIALOG, { type, roleInfo: this.rival });
    });
  }

  override onOpen(rival: m_role_look_profile_toc): void {
    // Stored first, because Refresh reads his profile and showPowers checks the answer against his
    // role_id.
    this.rival = rival;
    this.Refresh();
    PowerComapreDataCenter.instance.m_role_compare_tos(rival.role_id, rival.profile.server_key);
  }

  protected override Refresh(): void {
    showRivals(this, this.rival.profile);
  }

  /** An answer may still come for the one who was looked at before. */
  private showPowers({ role_id, my_powers, tar_powers }: m_role_compare_toc): void {
    if (role_id !== this.rival.role_id) return;
    // A kind that is absent from the answer counts as 0, so the list has the same rows for each
    // rival.
    const powerIn = (list: typeof my_powers, type: number) => list.find(({ key }) => key === type)?.val ?? 0;
    this.systems.array = comparisons.map(({ type, title }) => ({
      type,
      title,
      mine: powerIn(my_powers, type),
      other: powerIn(tar_powers, type),
    }));
  }
}
