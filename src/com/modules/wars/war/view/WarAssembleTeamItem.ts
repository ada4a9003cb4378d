/*
 * Shows one place in a rally, either with a team, its forage cost and a button to remove it, or
 * empty with an invitation to send one. The team itself is drawn by a nested row, which gets the
 * same index and data but parameters of its own.
 */
import { GameConst } from '#core/constants/GameConst';
import { ColorUtil } from '#core/util/ColorUtil';
import { WarAssembleTeamItemUI } from '#res/war/WarAssembleTeamItemUI';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { noTeam } from '../../wars/WarTeams.ts';
import type { p_war_my_team } from '../../wars/warsMessages.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

/** A place for one of the leader's teams in a rally. */
export class WarAssembleTeamItem extends WarAssembleTeamItemUI {
  private entry!: UIListItemData<p_war_my_team> | null;

  protected override initData(): void {
    this.entry = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnDel, () => {
      // Read at the tap, so that the answer to the question still concerns the team it named, even
      // if this row has been refilled meanwhile.
      const { team_id } = this.entry!.data;
      const war = WarDataCenter.instance;
      const remove = () => war.delAssembleTeamId(team_id);
      TipsUtil.showDialog(this, `是否删除${war.teamName(team_id)}`, '提示', remove);
    });
  }

  UpdateItem(entry: UIListItemData<p_war_my_team>): void {
    const { index, data } = entry;
    this.entry = entry;
    this.team.UpdateItem(new UIListItemData(index, data, { war_type: GameConst.MATCH_TYPE_WAR, isQuiet: true }));
    // An empty place is recognized by the shared noTeam object itself, not by its fields.
    const isFilled = data !== noTeam;
    const war = WarDataCenter.instance;
    this.btnDel.visible = isFilled;
    this.teamTxt.text = isFilled ? `${war.teamName(data.team_id)}\n粮草${war.forageXiaoHao(data.hero_list)}` : '';
    // Must follow the nested row's update, so that the lock belongs to the present entry. A locked
    // place keeps its own text.
    if (!isFilled && !this.team.lockIcon.visible) {
      this.team.descTxt.innerHTML = ColorUtil.GetColorHtml('派遣', ColorUtil.TOTAL_GREEN);
    }
  }
}
