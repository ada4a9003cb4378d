/*
 * Turns one fight record into a row with two sides and a result between them. UpdateItem stores
 * the record and then fills the player's side, the opponent's side and the result in turn. The
 * click handlers work from the stored record, and do nothing while there is none.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { ArenaLogItemUI } from '#res/arena/ArenaLogItemUI';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { p_arena_pvp_log } from '../arenaMessages.ts';
import { DuelResult, isDuelWon } from '../duelResults.ts';

const legion = (name: string) => `军团：${name || '无'}`;
const placeText = (rank: number) => (rank > 0 ? `排名${rank}` : '未上榜');

/** A fight in the reports: the player on the left, his opponent on the right. */
export class ArenaLogItem extends ArenaLogItemUI {
  private log!: p_arena_pvp_log | null;
  private myHead!: RoleHeadItem;
  private enemyHead!: RoleHeadItem;

  protected override initData(): void {
    this.log = null;
  }

  protected override initUI(): void {
    this.myHead = this.leftBox.addChild(new RoleHeadItem());
    this.enemyHead = this.rightBox.addChild(new RoleHeadItem());
    this.boxEnemyAtt.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftBox, () => this.openInfo(roleState.myRoleID));
    // The 0 only satisfies the type: without a record, openInfo returns before it uses the id.
    this.addOnClick(this, this.rightBox, () => this.openInfo(this.log?.enemy.role_id ?? 0));
    this.addOnClick(this, this.playBtn, this.openStatistics);
  }

  private openInfo(roleId: number): void {
    if (this.log) TipsUtil.openRoleOtherInfo(roleId);
  }

  private openStatistics(): void {
    if (this.log) this.dispatchEvent(ModuleCommand.OPEN_FIGHT_STAT2_DIALOG, [this.log.stats]);
  }

  UpdateItem({ data: log }: UIListItemData<p_arena_pvp_log>): void {
    this.log = log;
    this.itemBox.visible = true;
    // The record counts in seconds, the date function is given milliseconds.
    this.timeTxt.text = DateUtil.GetYMDHNS(log.log_time * 1000, DateUtil.TYPE_YMD_TYPE_1);
    this.showPlayer();
    this.showEnemy(log);
    this.showResult(log);
  }

  private showPlayer(): void {
    // The player's side shows his present data, not that of the time of the fight. The opponent's
    // side comes from the record.
    const { myHead, myHeadFrame, myLevel, vipLevel, myPower, myFamilyName, myRoleName } = DataCenter;
    this.myHead.UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
    this.leftPowerTxt.text = StringUtil.powerFormat(myPower);
    this.leftFamilyTxt.text = legion(myFamilyName);
    this.leftRoleTxt.text = myRoleName;
    CommonPrefixItem.newInstance(this.leftRoleTxt, { prefix: 0, qqvipId: -1 });
  }

  private showEnemy({ enemy }: p_arena_pvp_log): void {
    this.enemyHead.UpdateRoleProfile(enemy);
    this.rightZhanLiTxt.text = StringUtil.powerFormat(enemy.power);
    this.rightFamilyTxt.text = legion(enemy.family_name);
    this.rightRoleTxt.text = enemy.role_name;
    CommonPrefixItem.newInstance(this.rightRoleTxt, { prefix: 0, qqvipId: enemy.qq_vip });
  }

  private showResult({ result, old_rank, new_rank }: p_arena_pvp_log): void {
    const isWon = isDuelWon(result);
    // Relies on the numbering in DuelResult, where 1 and 2 are fights that the player began. A
    // result of 3 is thus a defence won: the winner's icon, with fan_lan on the left and
    // jigon_hong on the right.
    const isAttack = result <= DuelResult.AttackLost;
    // Only whether this is 0 matters below. An old rank of 0 means unranked: from 0 to 50 gives
    // 50, a change, while 0 to 0 gives none. From 12 to 9 gives 3, and a drop from 50 to 0 gives
    // 50, shown as unranked.
    const change = old_rank === 0 ? new_rank : old_rank - new_rank;
    this.icon.skin = `arena/${isWon ? 'arena_shen' : 'arena_bai'}.png`;
    this.imgLeftState.skin = `arena/${isAttack ? 'jigon_lan' : 'fan_lan'}.png`;
    this.imgrightState.skin = `arena/${isAttack ? 'fan_hong' : 'jigon_hong'}.png`;
    this.jiFenTxt.text = change === 0 ? '排名不变' : placeText(new_rank);
    // The direction follows the outcome of the fight, not the sign of the change.
    this.jiantou.skin = `common/jian_${isWon ? 'up' : 'down'}.png`;
    this.jiantou.visible = change !== 0;
    // Must come after the text is set, as it reads the text's width. In a row 600 wide, a centred
    // text of 80 ends at 340, and the arrow stands at 346.
    this.jiantou.x = (this.width + this.jiFenTxt.width) / 2 + 6;
  }

  Clean(): void {
    this.itemBox.visible = false;
  }
}
