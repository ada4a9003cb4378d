import { GameConst } from '#core/constants/GameConst';
import { WarAutoTeamItem2UI } from '#res/warAuto/WarAutoTeamItem2UI';
import { UIListItemData } from '#ui/UIListItemData';
import type { p_war_my_team } from '../../wars/warsMessages.ts';
import { WarAutoDataCenter } from '../WarAutoDataCenter.ts';

/** A team that the server may lead, and the forage that it eats on a march. */
export class WarAutoTeamItem2 extends WarAutoTeamItem2UI {
  UpdateItem({ index, data: team }: UIListItemData<p_war_my_team | null>): void {
    this.team.UpdateItem(new UIListItemData(index, team, { war_type: GameConst.MATCH_TYPE_WAR }));
    this.costBox.visible = team !== null;
    this.costTxt.text = String(WarAutoDataCenter.instance.getTeamCostForage(team?.hero_list ?? null));
  }
}
