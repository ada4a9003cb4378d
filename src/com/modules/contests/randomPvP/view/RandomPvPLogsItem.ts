/*
 * Shows one entry of the duel log, with the outcome, the time and the change of score. The
 * player's own side is filled once, while `UpdateItem` fills the rest and keeps the entry for the
 * two clicks: the opponent's head opens his details, the button opens the statistics of the fight.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RandomPvPLogsItemUI } from '#res/randomPvP/RandomPvPLogsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { isDuelWon } from '../../arena/duelResults.ts';
import type { p_random_pvp_log } from '../randomPvPMessages.ts';

/** A duel: the player on the left, the other one on the right. */
export class RandomPvPLogsItem extends RandomPvPLogsItemUI {
  private log!: p_random_pvp_log;

  protected override initUI(): void {
    const { myHead, myHeadFrame, myLevel, vipLevel, myRoleName } = DataCenter;
    this.myHead.UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
    this.txtMyName.text = myRoleName;
  }

  protected override addClick(): void {
    // The handlers look up `this.log` when clicked, so they need no renewal when the row gets
    // another entry.
    this.addOnClick(this, this.otherHead, () => {
      const { role_id, server_key } = this.log.enemy;
      TipsUtil.openRoleOtherInfo(role_id, server_key);
    });
    this.addOnClick(this, this.btnTj, () =>
      this.dispatchEvent(ModuleCommand.OPEN_FIGHT_STAT2_DIALOG, [this.log.stats]),
    );
  }

  UpdateItem({ data: log }: UIListItemData<p_random_pvp_log>): void {
    const { enemy, result, add_score, log_time } = log;
    const hasGained = add_score > 0;
    this.log = log;
    this.otherHead.UpdateRoleProfile(enemy);
    this.txtOtherName.text = `${enemy.role_name}[S${enemy.server_id}]`;
    // `log_time` is in seconds, the formatter is given milliseconds.
    this.txtTime.text = DateUtil.GetYMDHNS(log_time * 1000, DateUtil.TYPE_YMD_TYPE_1);
    this.typeIcon.skin = `arena/arena_fight_type_${result}.png`;
    this.icon.skin = `arena/arena_${isDuelWon(result) ? 'shen' : 'bai'}_1.png`;
    // A gain of 12 reads +12, and -8 brings its own sign. 0 is shown without a sign, but in red
    // and with the arrow down, like a loss.
    this.txtScore.text = `积分${hasGained ? '+' : ''}${add_score}`;
    this.txtScore.color = hasGained ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    this.imgArrow.skin = `common/jian_${hasGained ? 'up' : 'down'}.png`;
  }
}
