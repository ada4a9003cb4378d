/*
 * Registers the dialogs of the palace, asks the server for the state of the court and stores the
 * answers in the data center. Both answers about the ruling family go through show, which stores
 * the family before it sends the update event. News of the sacrifice is kept apart in wieldInfo.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import type { m_war_city_wield_toc } from '../war/warMessages.ts';
import { FamilyPalaceDataCenter } from './FamilyPalaceDataCenter.ts';
import type { p_king_family } from './familyPalaceMessages.ts';

const {
  FamilyMoneyInfoDialog,
  FamilyPalaceDialog,
  FamilyPalaceMoneyDialog,
  FamilyPalaceRenMianDialog,
  FamilyPalaceSpecialityPreviewDialog,
  FamilyPalaceWieldDialog,
  FamilyWorshipDialog,
} = lateDialogs(() => import('./dialogs.ts'));

const palace = () => FamilyPalaceDataCenter.instance;

/** Keeps the emperor's court as the server tells it, and opens the screens of his palace. */
export class FamilyPalaceController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(FamilyPalaceDialog, command.OPEN_FAMILY_PALACE_DIALOG);
    this.registerDialog(FamilyWorshipDialog, command.OPEN_FAMILY_PALACE_WORSHIP_DIALOG);
    this.registerDialog(FamilyPalaceMoneyDialog, command.OPEN_FAMILY_PALACE_MONEY_DIALOG);
    this.registerDialog(FamilyMoneyInfoDialog, command.OPEN_FAMILY_PALACE_MONEY_INFO_DIALOG);
    this.registerDialog(FamilyPalaceRenMianDialog, command.OPEN_FAMILY_PALACE_MONEY_REN_DIALOG);
    this.registerDialog(FamilyPalaceWieldDialog, command.OPEN_FAMILY_PALACE_WIELD_DIALOG);
    this.registerDialog(FamilyPalaceSpecialityPreviewDialog, command.OPEN_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG);
    const ask = () => palace().m_king_family_info_tos();
    this.addEventListener(command.ASK_FOR_STATE, this, ask);
    // A change in the match's status may change the court too, so the same question is sent again.
    this.addEventListener(command.KING_MATCH_STATUS, this, ask);
    this.addEventListener(command.ON_QUIT_FAMILY, this, this.closeDialog, [FamilyPalaceRenMianDialog]);
    // Chosen cities that aren't in this list leave the choice: with 4 and 7 chosen and 7 and 9
    // listed, only 7 stays.
    this.addEventListener(command.WAR_CITY_SPECIALITY_TOC, this, ({ list }) =>
      palace().keepWieldCityIds(list.map(({ city_id }) => city_id)),
    );
    keepCounted(this, () => palace().UpdateRed());
    this.addEventListener(command.CHANGE_DAY, this, () => {
      // Without this, isUseWield would go on reporting yesterday's sacrifice and refuse today's.
      palace().wieldInfo = null;
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.KING_FAMILY_INFO, ({ info }) => this.show(info));
    this.addSocketListener(SocketCommand.KING_FAMILY_OPERATE, ({ update_info }) => this.show(update_info));
    this.addSocketListener(SocketCommand.WAR_CITY_WIELD, (answer: m_war_city_wield_toc) => {
      // The server repeats this after a cut line: only a sacrifice clears the cities that the emperor has chosen.
      if (answer.is_use) palace().cleanWieldCityIds();
      // The answer is kept whether or not is_use is set; if it isn't, the chosen cities survive
      // beside it.
      palace().wieldInfo = answer;
    });
  }

  private show(family: p_king_family): void {
    // The setter also rebuilds the map of office holders, so listeners to the event below find
    // family and offices in step.
    palace().info = family;
    this.dispatchEvent(ModuleCommand.FAMILY_PALACE_UPDATE);
  }
}
