import { UrlConfig } from '#core/UrlConfig';
import { MissionStatus } from '#modules/start/mission/missions';
import { WelfareBossItemUI } from '#res/welfare/WelfareBossItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { TeamBoss } from '../CrossTeamDataCenter.ts';
import { FirstPassRewards } from '../FirstPassRewards.ts';

/** Whether one of the boss's two rewards can be taken: the player's own, or the one for everybody. */
export function canReward({ boss_id }: TeamBoss): boolean {
  const state = FirstPassRewards.instance.bossinfo.get(boss_id);
  return state?.pass_status === MissionStatus.Ready || state?.global_status === MissionStatus.Ready;
}

/** A boss to choose. */
export class WelfareBossItem extends WelfareBossItemUI {
  UpdateItem({ data: boss }: UIListItemData<TeamBoss>, isSelected: boolean): void {
    this.headImg.skin = UrlConfig.getHeroHead(Number(boss.boss_icon));
    this.nameTxt.text = boss.name;
    // Somebody on the server has beaten him.
    this.beatenImg.visible = (FirstPassRewards.instance.bossinfo.get(boss.boss_id)?.global_status ?? 0) > 0;
    this.isSelect = isSelected;
    this.SetRedPoint(this, canReward(boss), this.width - 24, 0);
  }

  set isSelect(value: boolean) {
    this.chosenImg.visible = value;
  }
}
