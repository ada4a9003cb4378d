/*
 * Shows the outcome of a won arena fight: both players, their change of rank and the items gained.
 * `onOpen` fills everything from the result message it is given. `showRanks` decides once whether
 * the player has risen, and texts, arrows and the swap of the two boxes all follow from that.
 * Closing hands over to `backToScreen` with the event of the arena dialog.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { addButtonsOf, backToScreen } from '#modules/campaign/fight/resultButtons';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { ArenaFightEndDialogUI } from '#res/arena/ArenaFightEndDialogUI';
import { waitFor } from '#ui/dialogs/comingUp/results';
import type { m_arena_fight_result_toc } from '../arenaMessages.ts';

const { MATCH_TYPE_ARENA } = GameConst;
const plate = 'fightsucc/a_succ_name_bg.png';
const overtaking = { restMs: 1000, moveMs: 300 };

/** A won challenge: the player and his opponent change places. */
export class ArenaFightSuccDialog extends ArenaFightEndDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.FIGHT_SUCC_RES;
    waitFor(this);
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    this.topIns.clickTipsIcon.visible = false;
    this.topIns.setMvpHeroInfo(MATCH_TYPE_ARENA);
    this.myNameBg.skin = this.nameBg.skin = plate;
  }

  protected override addClick(): void {
    addButtonsOf(MATCH_TYPE_ARENA, this);
    for (const button of [this.okBtn, this.returnBtn]) this.addOnClick(this, button, () => this.close());
  }

  override onOpen(result: m_arena_fight_result_toc): void {
    const { target_role: other } = result;
    const { myHead, myHeadFrame, myLevel, vipLevel, myRoleName } = DataCenter;
    this.myHead.UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
    this.myNameTxt.text = myRoleName;
    CommonPrefixItem.newInstance(this.myNameTxt, { qqvipId: -1 });
    this.otherHead.UpdateRoleProfile(other);
    this.roleNameTxt.text = other.role_name;
    CommonPrefixItem.showFor(this.roleNameTxt, other);
    this.showRanks(result);
    const rewards = this.goodsList.addChild(new CommonRewardList());
    rewards.size(this.goodsList.width, this.goodsList.height);
    rewards.setData(result.gains.map(({ type_id, num }) => GoodsVO.GetVoByTypeId(type_id, num)));
  }

  private showRanks(result: m_arena_fight_result_toc): void {
    const { is_success, my_old_rank, my_new_rank, op_new_rank } = result;
    // A rise needs a win, a rank now, and either none before or a larger number: 0 to 300 and 300
    // to 250 count, 250 to 250 doesn't.
    const hasRisen = is_success && my_new_rank > 0 && (my_old_rank === 0 || my_new_rank < my_old_rank);
    const gain = hasRisen ? placesWon(result) : 0;
    this.myJiFenTxt.text = hasRisen ? `排名提升至：${my_new_rank}` : '排名不变';
    // A new rank of 0 is falsy, so an opponent who has dropped out of the ranking reads as
    // unranked instead of 0.
    this.jiFenTxt.text = hasRisen ? `排名下降至：${op_new_rank || '未上榜'}` : '排名不变';
    showChange(this.myAddJiFenTxt, this.myTianTouIcon, gain);
    // The opponent loses as many places as the player wins. Without a gain this passes -0, which
    // equals 0 in the comparison and so hides the label as well.
    showChange(this.addJiFenTxt, this.jianTouIcon, -gain);
    if (hasRisen) this.overtake();
  }

  /** Lets the winner rise above his opponent: at first he stands below him. */
  private overtake(): void {
    const { myBox, otherBox } = this;
    const mine = myBox.y;
    const others = otherBox.y;
    const { restMs: delay, moveMs } = overtaking;
    // The boxes trade places at once, rest for 1000 ms and then take 300 ms to return to their
    // laid-out positions. With `mine` at 100 and `others` at 300, the player starts at 300 and
    // rises to 100.
    [myBox.y, otherBox.y] = [others, mine];
    Tween.to(myBox, { y: mine }, moveMs, { ease: ease.quadIn, delay });
    Tween.to(otherBox, { y: others }, moveMs, { ease: ease.quadIn, delay });
  }

  protected override onClosed(type?: string): void {
    backToScreen(type, MATCH_TYPE_ARENA, ModuleCommand.OPEN_ARENA_DIALOG);
  }
}

/**
 * By how many places the player has risen. If he had no rank before, it is compared with the one that his opponent has
 * now.
 */
function placesWon({ my_old_rank, my_new_rank, op_new_rank }: m_arena_fight_result_toc): number {
  // From 300 to 250 gives 50. Without a former rank, an opponent now at 280 gives 280 - 250 = 30;
  // if he has no rank either, the difference is negative and becomes 0.
  return Math.max(0, (my_old_rank || op_new_rank) - my_new_rank);
}

/**
 * Takes a signed number: 50 shows a green 50 with an arrow up, -50 keeps its minus sign and gets
 * the arrow down, and 0 hides both label and arrow.
 */
function showChange(label: Label, arrow: Image, places: number): void {
  label.visible = arrow.visible = places !== 0;
  label.text = String(places);
  label.color = places >= 0 ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM;
  arrow.skin = `common/jian_${places >= 0 ? 'up' : 'down'}.png`;
}
