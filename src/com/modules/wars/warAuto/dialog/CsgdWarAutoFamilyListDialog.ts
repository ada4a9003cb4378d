/*
 * Lets the player tick up to three legions as first targets. Ticks change only a working copy;
 * confirming writes them to the hosting of the current war and announces them, while closing
 * otherwise drops them. The list is rebuilt from `WarState` at each refresh.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarAutoFamilyDialogUI } from '#res/warAuto/WarAutoFamilyDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarState } from '../../wars/WarState.ts';
import { type TargetLegion, WarAutoFamilyListItem } from '../view/WarAutoFamilyListItem.ts';
import { WarAutoDataCenter } from '../WarAutoDataCenter.ts';

const most = 3;

/** The player chooses the legions that his teams are to fight first while the server leads them. */
export class CsgdWarAutoFamilyListDialog extends WarAutoFamilyDialogUI {
  private legions!: UIList<WarAutoFamilyListItem>;
  /**
   * A copy, so that ticking leaves `targetLegions` untouched until the player confirms.
   */
  private chosen: Set<number> = new Set(hosting().targetLegions);

  protected override initUI(): void {
    this.legions = UIList.SetUIList(this, this.listBox, WarAutoFamilyListItem, ({ data }) => this.tick(data), false);
    this.legions.SetSpace(0, 6);
    // The list holds this very set, so `tick` must change it in place and never replace it.
    this.legions.parameter = this.chosen;
    this.emptyUI.UpdateInfo('主公，暂时没有可讨伐的军团哦！');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, this.confirm);
  }

  override onOpen(): void {
    const { instance: wars } = CsgdWarDataCenter;
    wars.m_csm_war_family_list_tos(wars.warType);
    WarDataCenter.instance.m_wars_city_sm_list_tos_req(wars.warType);
    this.Refresh();
  }

  protected override Refresh(): void {
    const legions = targetsOf(WarState.of(CsgdWarDataCenter.instance.warType));
    this.legions.array = legions;
    this.emptyUI.visible = legions.length === 0;
    // Without any chosen legion, the button still confirms that the player takes back his former choice.
    this.btnOk.gray = this.chosen.size === 0 && hosting().targetLegions.length === 0;
  }

  private tick({ family_id }: TargetLegion): void {
    const { chosen } = this;
    // `delete` returns true if the legion was chosen, so a second click unticks it. With three
    // chosen, a fourth is refused, but unticking still works.
    if (!chosen.delete(family_id)) {
      if (chosen.size < most) chosen.add(family_id);
      else TipsUtil.showTips(`最多可选择${most}个军团`);
    }
    this.Refresh();
  }

  private confirm(): void {
    const familyIds = [...this.chosen];
    // Stored before the event, so that listeners already find the new choice.
    hosting().targetLegions = familyIds;
    this.dispatchEvent(ModuleCommand.CHANGE_CSGD_WAR_AUTO_FAMILY_SELECT, [familyIds]);
    this.close();
  }
}

const hosting = () => WarAutoDataCenter.of(CsgdWarDataCenter.instance.warType);

/** All legions but the player's own, with what they hold. */
function targetsOf(war: WarState): TargetLegion[] {
  // One entry for each city held, without the cities marked `isBorn`. Owners 5, 5 and 7 give
  // legion 5 a count of 2, and a legion without cities 0.
  const owners = [...war.cities.values()].flatMap(({ isBorn, owner_id }) => (isBorn ? [] : owner_id));
  const countOf = (familyId: number) => owners.filter((id) => id === familyId).length;
  return [...war.families.values()]
    .map((family) => ({ ...family, side: war.sideOf(family.family_id), cityCount: countOf(family.family_id) }))
    .filter(({ family_id }) => family_id !== DataCenter.myFamilyId);
}
