import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { hooks } from '#core/hooks';
import { Connection } from '#core/net/Connection';
import { RedPointMgr } from '#ui/RedPointMgr';
import { type m_main_battle_info_toc, m_main_battle_info_tos } from './guaJiMessages.ts';

/** States of pushing passes automatically, and of the rewards of passes. */
export const AutoPass = { Off: 0, Running: 1, Ended: 2 } as const;
const PassReward = { Ready: 1, Taken: 2 } as const;

/** The main campaign: how far the role has come, and what it does by itself while the player looks elsewhere. */
export class GuaJiDataCenter {
  static instance = new GuaJiDataCenter();

  /** Goes before the end pass in the role setting that remembers whether the player has looked at automatic pushing. */
  static readonly GUAJI_AUTO_PASS = 'guaji_auto_pass';

  /** A finished fight waits with its change of scene until the player has seen the level-up reward. */
  static isNeedChangeScene = false;
  /** The match type of that fight. */
  static changeSceneType = 0;

  auto_pass_status = 0;
  auto_start_time = 0;
  auto_reach_pass = 0;
  auto_end_pass = 0;
  auto_max_pass = 0;
  mission_status = true;
  private _main_battle_info: m_main_battle_info_toc | null = null;

  static reset(): void {
    GuaJiDataCenter.instance = new GuaJiDataCenter();
  }

  // ---- the campaign ----

  get main_battle_info(): m_main_battle_info_toc | null {
    return this._main_battle_info;
  }

  /** Rewards to claim come first, claimed ones last. */
  set main_battle_info(info: m_main_battle_info_toc | null) {
    this._main_battle_info = info;
    const rank = (state: number) => (state === PassReward.Ready ? 0 : state === PassReward.Taken ? 2 : 1);
    info?.pass_status.sort((a, b) => rank(a.val) - rank(b.val) || a.key - b.key);
    const isReady = info?.pass_status.some(({ val }) => val === PassReward.Ready);
    RedPointMgr.ins.SetRedData(PanelEventConstants.PASS_REWARD, 0, isReady ? 1 : 0);
  }

  /** The last pass won; 1 before the server has told. */
  get curPass(): number {
    return this._main_battle_info?.cur_pass ?? 1;
  }

  checkAutoPassRedPoint(): boolean {
    const isWaiting = this.auto_pass_status === AutoPass.Ended;
    RedPointMgr.ins.SetRedData(PanelEventConstants.GUAJI_AUTO_PASS, 0, isWaiting ? 1 : 0);
    return isWaiting;
  }

  m_main_battle_info_tos(): void {
    Connection.instance.sendMessage(new m_main_battle_info_tos());
  }
}

hooks.progress.campaignPass = () => GuaJiDataCenter.instance.curPass;
