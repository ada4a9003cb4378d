/*
 * Lays out the court: the highest office in a box of its own, the others in two views side by
 * side, and below them the title and salary of the player. The holders come from the shared
 * careerMap, which Refresh reads anew for all parts. A tap in one of the views arrives as the
 * event FAMILY_PALACE_CHOOSE, a tap on the first box directly; both end in showInfo, which opens
 * the details of that office.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyPalaceMoneyDialogUI } from '#res/familypalace/FamilyPalaceMoneyDialogUI';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import { FamilyPalaceMoneyTitleVO } from '../FamilyPalaceMoneyTitleVO.ts';
import { FamilyPalaceMoneyView } from '../view/FamilyPalaceMoneyView.ts';
import { showOffice } from '../view/showOffice.ts';

const highest = 1001;
/**
 * Stands in as the career id of a player who holds no office.
 */
const none = 9999;

/** The offices of the court, who holds them, and the player's own salary. */
export class FamilyPalaceMoneyDialog extends FamilyPalaceMoneyDialogUI {
  private salary!: UIGoodsListViewH;
  private halves!: readonly FamilyPalaceMoneyView[];

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.FAMILY_PALACE_URL}bg_8.jpg`;
  }

  protected override initUI(): void {
    this.salary = UIGoodsListViewH.setListView(this, this.goodsBox);
    this.halves = [1, 2].map((type) => {
      const half = new FamilyPalaceMoneyView();
      // Type 1 stands at x 0 and type 2 at 346.
      half.x = (type - 1) * 346;
      this.groups.addChild(half);
      half.show(type);
      return half;
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FAMILY_PALACE_CHOOSE, this, this.showInfo);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.firstBox, () => this.showInfo(FamilyPalaceMoneyTitleVO.current(highest)));
  }

  override onOpen(): void {
    this.Refresh();
  }

  protected override Refresh(): void {
    showOffice(this, FamilyPalaceMoneyTitleVO.current(highest));
    for (const half of this.halves) half.Refresh();
    const careers = [...FamilyPalaceDataCenter.instance.careerMap.values()];
    // The map is keyed by office, so the player's own has to be searched for by his role id.
    const own = careers.find(({ role_id }) => role_id === roleState.myRoleID);
    // Only the config row is needed here, so no holder is looked up. When no row is found, the
    // title is empty and the salary list has no entries.
    const { titleName, cfg } = FamilyPalaceMoneyTitleVO.getVoById(own?.career_id ?? none);
    this.myTitleTxt.text = titleName;
    this.salary.array = cfg ? GoodsVO.parseRewards(cfg, 'salary_rewards_') : [];
  }

  private showInfo(office: FamilyPalaceMoneyTitleVO): void {
    this.dispatchEvent(ModuleCommand.OPEN_FAMILY_PALACE_MONEY_INFO_DIALOG, office);
  }
}
