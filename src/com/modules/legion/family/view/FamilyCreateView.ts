/*
 * Lets a player found a legion: he enters name, flag and notice, sets who may join, and sees the
 * price on the button. The form is set up once and then refreshed, which decides whether the VIP
 * hint shows and the button is grey. A tap hands everything to `FamilyDataCenter`, which sends the
 * request.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { VipPrivileges } from '#modules/shop/payment/VipPrivileges';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FamilyCreateViewUI } from '#res/family/FamilyCreateViewUI';
import { keepText } from '#ui/dialogs/keepText';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import { FamilyEtcConst } from '../FamilyEtcConst.ts';
import { keepFlagInput } from './flagInput.ts';

/** The form by which a player founds a legion. */
export class FamilyCreateView extends FamilyCreateViewUI {
  protected override initUI(): void {
    const shortest = FamilyEtcConst.getFaimlyNameLengthMinLimit();
    // The upper limit itself is not allowed: a limit of 7 is shown as 6.
    this.nameBoundsTxt.text = `（军团名称限制${shortest}-${FamilyEtcConst.getFaimlyNameLengthMaxLimit() - 1}个字）`;
    // Starts with consent required and with the level that opens the legion panel, or 0 if there
    // is no such entry.
    this.settings.show(true, ConfigManager.getSysOpenLvConfig(PanelEventConstants.FAMILY)?.openLevel ?? 0, 0);
    this.cost.payAt(this.btnCreate);
    this.cost.setData(ItemConst.COST_GOLD, FamilyEtcConst.getCreateFamilyCostGold());
    keepFlagInput(this.flagInput);
    const { instance: legion } = FamilyDataCenter;
    keepText(this.nameInput, { known: () => legion.familyInfo?.family_name });
    keepText(this.flagInput, { known: () => legion.familyInfo?.flag_name });
    keepText(this.noticeInput, { known: () => legion.familyInfo?.public_notice });
    this.Refresh();
  }

  protected override Refresh(): void {
    const vipLevel = VipPrivileges.getOpenPrivilegeLv(VipPrivileges.CREATE_FAMILY);
    this.vipTxt.text = `提示: VIP${vipLevel}可创建军团`;
    this.vipTxt.visible = roleState.vipLevel < vipLevel;
    // Having exactly the VIP level needed is enough; a player who already has a legion finds the
    // button grey too.
    this.btnCreate.gray = this.vipTxt.visible || DataCenter.myFamilyId > 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCreate, this.found);
  }

  private found(): void {
    const { nameInput, flagInput, noticeInput, settings } = this;
    const { instance: legion } = FamilyDataCenter;
    // `values` is spread in the order consent, level, power, which the call relies on.
    legion.m_family_create_tos(nameInput.text, flagInput.text, noticeInput.text, ...settings.values);
  }
}
