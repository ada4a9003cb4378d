import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { bandOf } from '#modules/people/rank/places';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { MatchGambleItemUI } from '#res/match/MatchGambleItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MatchDataCenter } from '../MatchDataCenter.ts';
import type { p_arena_match_guess } from '../matchMessages.ts';

/**
 * A player who may win, with the reward for having guessed it. The list's parameter is the id of the player's guess.
 */
export class MatchGambleItem extends MatchGambleItemUI {
  private roleId!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.guess);
  }

  private guess(): void {
    // The match may have begun since the button was drawn.
    if (MatchDataCenter.instance.isNotOpen) MatchDataCenter.instance.guess(this.roleId);
    else TipsUtil.showTips('比赛正在进行中，不能竞猜!');
  }

  UpdateItem({ data, index, parameter: guess }: UIListItemData<p_arena_match_guess, number>): void {
    const { role_id, profile, last_rank, guess_role_num } = data;
    this.roleId = role_id;
    this.hero.UpdateRoleProfile(profile);
    this.roleNameTxt.text = profile.role_name;
    CommonPrefixItem.newInstance(this.roleNameTxt, { prefix: 0, qqvipId: profile.qq_vip });
    this.powerTxt1.text = `战力：${StringUtil.powerFormat(profile.power)}`;
    this.countTxt.text = `竞猜人数：${guess_role_num}`;
    this.rankTxt.text = last_rank > 0 ? `上期第${last_rank}名` : '';
    this.btn.visible = guess === 0 && MatchDataCenter.instance.isNotOpen;
    this.guessTxt.visible = role_id === guess;
    this.showReward(index + 1);
  }

  /** The reward depends on the place in the list. */
  private showReward(place: number): void {
    const band = bandOf(ConfigManager.cfg_arena_match_guessCache, place);
    const [reward] = band ? GoodsVO.parseRewards(band) : [];
    this.prizeBox.visible = reward !== undefined;
    if (reward) this.goodsItem.SetData(reward);
  }
}
