/*
 * Shows one office with its holder and salary rewards, and offers the owner of the legion a button
 * that works both ways. The office handed to onOpen serves for its id: each Refresh looks the
 * holder up again and keeps the fresh object, which the button then acts on. A held office is
 * emptied by a message to the server, a vacant one leads on to the dialog where a member is
 * chosen.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { FamilyMoneyInfoDialogUI } from '#res/familypalace/FamilyMoneyInfoDialogUI';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import { FamilyPalaceMoneyTitleVO } from '../FamilyPalaceMoneyTitleVO.ts';

const withoutButton = 360;

/** An office with its salary. The emperor gives and takes it here. */
export class FamilyMoneyInfoDialog extends FamilyMoneyInfoDialogUI {
  private salary!: UIGoodsListViewH;
  private office!: FamilyPalaceMoneyTitleVO;

  protected override initUI(): void {
    this.salary = UIGoodsListViewH.setListView(this, this.goodsBox);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.changeHolder);
  }

  override onOpen(office: FamilyPalaceMoneyTitleVO): void {
    this.office = office;
    this.Refresh();
  }

  /** Draws the office as it is now: the emperor may have given it to somebody else since the dialog opened. */
  protected override Refresh(): void {
    const office = FamilyPalaceMoneyTitleVO.current(this.office.career_id);
    const { titleName, cfg, roleId } = office;
    this.office = office;
    this.titleNameTxt.text = titleName;
    this.roleNameTxt.text = office.getRoleName();
    this.salary.array = cfg ? GoodsVO.parseRewards(cfg, 'salary_rewards_') : [];
    this.btn.visible = FamilyDataCenter.instance.isOwner;
    this.btn.label = roleId > 0 ? '免职' : '任命';
    // For everybody but the owner the button is hidden, and the dialog takes the height meant for
    // that.
    if (!this.btn.visible) this.fitHeight(withoutButton);
  }

  private changeHolder(): void {
    // Taken out before the dialog closes, as both branches still need it afterwards.
    const { office } = this;
    this.close();
    // Dismissal is an appointment without a role id. For a vacant office nothing is sent yet: the
    // next dialog gets the office and sends the chosen member.
    if (office.roleId > 0) {
      const { instance: palace, TYPE_APPOINT } = FamilyPalaceDataCenter;
      palace.m_king_family_operate_tos(TYPE_APPOINT, office.career_id);
    } else this.dispatchEvent(ModuleCommand.OPEN_FAMILY_PALACE_MONEY_REN_DIALOG, office);
  }
}
