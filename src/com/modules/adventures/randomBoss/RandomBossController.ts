/*
 * Connects the server's messages, the data centre for bosses and the dialogs. Answers are stored
 * first, and where a command follows, it goes out afterwards, so that a listener who reads the
 * data centre finds the new state. Requests go the other way: `askForState` sends two of them, and
 * their answers come back through the socket listeners. The start and end times of the world boss
 * tie both together, since they drive the red point as well as the next request.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import type { m_world_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { whenDue } from '#ui/whenDue';
import { RandomBossDataCenter } from './RandomBossDataCenter.ts';
import type {
  m_random_boss_update_toc,
  m_world_boss_buy_times_toc,
  m_world_boss_info_toc,
} from './randomBossMessages.ts';

/**
 * The dialogs sit behind a dynamic import, so their code isn't loaded together with this
 * controller.
 */
const {
  WorldBossDialog,
  RandomBossSuccessDialog,
  RandomBossShopRewardDialog,
  WorldBossBuyDialog,
  WorldBossRewardDialog,
} = lateDialogs(() => import('./dialogs.ts'));

/**
 * The `op_type` of a fight whose result opens a dialog; other values get short tips instead.
 */
const played = 1;
const bosses = () => RandomBossDataCenter.instance;

/** Keeps the world boss and the random ones as the server tells them, and opens their screens. */
export class RandomBossController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_WORLD_BOSS_DIALOG, this, this.openBoss);
    this.addEventListener(command.CLOSE_WORLD_BOSS_DIALOG, this, () => this.closeDialog(WorldBossDialog));
    this.registerDialog(RandomBossShopRewardDialog, command.OPEN_RANDOM_BOSS_SHOP_REWARD_DIALOG);
    this.registerDialog(WorldBossBuyDialog, command.OPEN_WORLD_BOSS_BUY_DIALOG);
    this.registerDialog(WorldBossRewardDialog, command.OPEN_WORLD_BOSS_REWARD_DIALOG);
    this.addEventListener(command.FIGHT_WORLD_BOSS_DATA, this, this.showResult);
    this.addEventListener(command.ASK_FOR_STATE, this, this.askForState);
    // A function rather than a fixed pair, so the times are read anew at each call. Until the
    // first answer has come, both are 0.
    const times = () => [bosses().world_boss_info?.start_time ?? 0, bosses().world_boss_info?.end_time ?? 0];
    keepCounted(this, () => bosses().UpdateWorldBossRedPoint(), times);
    // When a boss comes or leaves, the server is asked for the next times.
    whenDue(this, times, this.askForState);
  }

  protected override initNetListeners(): void {
    // These bosses are stored without a command, unlike the single updates that `onRandomBoss`
    // passes on.
    this.addSocketListener(SocketCommand.RANDOM_BOSS_INFO, ({ boss_info }) => {
      bosses().boss_info = boss_info;
    });
    this.addSocketListener(SocketCommand.RANDOM_BOSS_UPDATE, this.onRandomBoss);
    this.addSocketListener(SocketCommand.WORLD_BOSS_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.WORLD_BOSS_BUY_TIMES, this.onBought);
    this.addSocketListener(SocketCommand.WORLD_BOSS_FIGHT_RESULT, this.onAttacked);
    // The reward list goes to the data centre for ranks and not to the one for bosses, so readers
    // must look for it there.
    this.addSocketListener(SocketCommand.WORLD_BOSS_REWARDS, ({ list }) => {
      RankDataCenter.instance.worldBossSumReward = list;
      this.dispatchEvent(ModuleCommand.UPDATE_WORLD_BOSS_REWARD_DIALOG);
    });
  }

  /**
   * Runs on the general command for state and when a boss time falls due. The two answers arrive
   * separately, and each refreshes its own dialog.
   */
  private askForState(): void {
    bosses().m_world_boss_info_tos();
    bosses().m_world_boss_rewards_tos();
  }

  /** Opens the world boss, or leads back to a fight with it that the player has left. */
  private openBoss(param: unknown = null): void {
    // `rebackFight` comes first because its answer decides: if it has led back to a fight, the
    // dialog stays closed.
    if (!LayerManager.rebackFight(GameConst.MATCH_TYPE_WORLD_BOSS)) this.openDialog(WorldBossDialog, param);
  }

  /**
   * Serves both the command and a fresh result from the server. It reads the stored fight, so
   * without one nothing opens.
   */
  private showResult(): void {
    const { world_boss_fight: result } = bosses();
    if (result) this.openDialog(RandomBossSuccessDialog, result);
  }

  private onInfo(info: m_world_boss_info_toc): void {
    bosses().world_boss_info = info;
    this.dispatchEvent(ModuleCommand.UPDATE_WORLD_BOSS_DIALOG);
  }

  /**
   * The data centre merges the purchase into what it holds; the dialog is then refreshed with the
   * same command as after full information.
   */
  private onBought(answer: m_world_boss_buy_times_toc): void {
    bosses().setWorldBossBuyTimes(answer);
    this.dispatchEvent(ModuleCommand.UPDATE_WORLD_BOSS_DIALOG);
  }

  private onAttacked(result: m_world_boss_fight_result_toc): void {
    // Has to come before `showResult`, which takes the result from the data centre and not as an
    // argument. In the other order the dialog would show the previous fight, or none.
    bosses().world_boss_fight = result;
    if (result.op_type === played) {
      this.showResult();
    } else {
      const hurt = ColorUtil.GetColorHtml(StringUtil.numberToString(result.last_hurt, 1, 5), ColorUtil.FONT_RED_ITEM);
      TipsUtil.showTips2(`御敌成功,造成伤害:${hurt}`);
      // Each reward gets a tip of its own; an empty list leaves just the tip about the damage.
      for (const { type_id, num } of result.rewards) TipsUtil.showGoodsGainTip(type_id, num);
    }
    // Sent for both kinds of fight, after the dialog or the tips, with the kind as its argument so
    // that listeners can tell them apart.
    this.dispatchEvent(ModuleCommand.UPDATE_WORLD_BOSS_FIGHT_RESULT, result.op_type);
  }

  private onRandomBoss(update: m_random_boss_update_toc): void {
    bosses().updateRandomBoss(update);
    // The update itself travels with the command, so a listener can see which change came in
    // without comparing states.
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_BOSS, update);
  }
}
