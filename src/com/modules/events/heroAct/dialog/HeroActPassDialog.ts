/*
 * Shows one boss, the player's damage and his place in the damage ranking, and starts the fight.
 * It is opened with a boss's config row, which is also remembered in HeroActDataCenter so that the
 * result of a fight can lead back here. Damage and marks come from heroActPassVO, the place from
 * RankDataCenter; both are asked for again when the day changes. A timer checks each second
 * whether the boss's days are over, and closing normally opens the list of bosses.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { roleState } from '#core/roleState';
import { isCovered } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { Dialog } from '#engine/ui/Dialog';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { HeroActPassDialogUI } from '#res/heroAct/HeroActPassDialogUI';
import { leaveEnded } from '../../activity/countDown.ts';
import { fillScreen } from '../fullScreen.ts';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import type { ChallengedHero } from '../heroActEvents.ts';
import { rulesHtml } from '../view/rules.ts';

/**
 * The ranking by damage; request, lookup and reward bands must all use this same key.
 */
const key = RankKeys.RANK_KEY_HERO_ACT_HURT;

/** A boss of the activity: what he is like, how far the player has come with him, and what that brings. */
export class HeroActPassDialog extends HeroActPassDialogUI {
  private cfg!: ConfigManager.cfg_hero_act_hero;
  private rewards!: UIGoodsListViewH;

  /** The boss goes at the end of his last day, mostly before the activity does. */
  override isEventOver = () =>
    HeroActDataCenter.instance.heroActPassVO.windowOf(this.cfg).end <= roleState.serverTimeSeconds;

  protected override initData(): void {
    fillScreen(this);
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnRank, () => this.dispatchEvent(ModuleCommand.OPEN_RANK_LIST_DIALOG, key));
    this.addOnClick(this, this.btnReward, () => {
      // Until the ranking has arrived there is nothing to hand over, and the click does nothing.
      const rankVO = RankDataCenter.instance.getRankVoByID(key);
      if (rankVO) this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_PASS_REWARD_DIALOG, { rankVO });
    });
    this.addOnClick(this, this.btnLineUp, () => this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG));
    this.addOnClick(this, this.btnFight, this.fight);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CHANGE_DAY, this, () => {
      // A new day changes today's damage and may change the places, so both are fetched anew.
      RankDataCenter.instance.m_ranking_list_tos(key);
      HeroActDataCenter.instance.askFor(ActSubType.HERO_ACT_PASS);
    });
    this.timer.loop(1000, this, this.leaveOnceOver);
  }

  /** Whoever looks at another page, such as his line-up, comes back here before he is led to the other bosses. */
  private leaveOnceOver(): void {
    // While another page covers this one the check fails and is simply repeated a second later, so
    // the player is led away only once he is back.
    if (this.isEventOver() && !isCovered(this)) leaveEnded(this, '已结束！');
  }

  override onOpen(param: ChallengedHero): void {
    RankDataCenter.instance.m_ranking_list_tos(key);
    // HeroActFightSuccDialog reads this after the fight to open the same boss again.
    HeroActDataCenter.instance.curHeroActPassParam = param;
    // Must be set before Refresh and before a fight, as the time window and the pass id are taken
    // from it.
    this.cfg = param.cfg;
    this.imgBoss.skin = UrlConfig.getResUIUrl('hero_act', `${this.cfg.boss_img_}.png`);
    this.rulesTxt.innerHTML = rulesHtml(this.cfg.desc);
    this.Refresh();
  }

  private fight(): void {
    // Without a saved line-up there is nobody to fight, so the player is sent to arrange one and
    // has to press the button again.
    if (HeroActDataCenter.instance.heroActPassVO.lineUpTypeIds.length === 0) {
      this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG);
      return;
    }
    const finishevent = ModuleCommand.FIGHT_HERO_ACT_PASS_FINISH;
    FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_HERO_ACT_PASS, this.cfg.pass_id, { finishevent });
  }

  protected override Refresh(): void {
    const pass = HeroActDataCenter.instance.heroActPassVO;
    this.txtMaxHurt.text = StringUtil.numberToString(pass.max_hurt);
    this.txtTodayHurt.text = StringUtil.numberToString(pass.today_max_hurt);
    this.SetRedPoint(this.btnFight, pass.redPoint_fight, this.btnFight.width - 24, 0);
    this.SetRedPoint(this.btnReward, pass.redPoint_reward, this.btnReward.width - 24, 0);
    this.SetRedPoint(this.btnLineUp, pass.redPoint_line_up, this.btnLineUp.width - 24, 0);
    const ranks = RankDataCenter.instance.getRankVoByID(key);
    const { item_list_length = 0, self_ranking = 0 } = ranks ?? {};
    // An empty ranking gives place 0, whatever self_ranking says, and 0 is shown as not ranked.
    const place = item_list_length > 0 ? self_ranking : 0;
    const bands = HeroActDataCenter.instance.getCfgRankRewardList(key, pass.rewards_id);
    // Both ends of a band belong to it: with bands 1 to 3 and 4 to 10, place 4 takes the second.
    // If bands overlap, the last fitting one wins.
    const band = bands.findLast(({ min_rank, max_rank }) => min_rank <= place && place <= max_rank);
    this.txtRank.text = ranks ? `我的排行：${place || '未上榜'}` : '';
    this.rewards.array = band ? GoodsVO.parseRewards(band) : [];
    // Stays hidden until the ranking has arrived, so that a ranked player isn't told for a moment
    // that he has no reward.
    this.txtNoRank.visible = ranks !== undefined && !band;
  }

  /** Leads back to the other bosses, unless something else takes the screen. */
  protected override onClosed(type?: string): void {
    // CANCEL marks a close in favour of something else; opening the list then would put it in the
    // way.
    if (type !== Dialog.CANCEL) this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_PASS_LIST_DIALOG);
  }
}
