import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsListNameItem } from '#modules/items/goods/GoodsListNameItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { TrialRewardDialogUI } from '#res/trial/TrialRewardDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { UIList } from '#ui/lists/UIList';
import { boxesOfFloor, starsOfFloor } from '../floorBoxes.ts';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import { privilegedGoods } from '../trialPrivilege.ts';

/** The box of a finished floor. The tower waits until the player has taken it. */
export class TrialRewardDialog extends TrialRewardDialogUI {
  protected override initUI(): void {
    GuideMgr.ins.hideWhileOpen(this);
  }

  /** The dialog has no cross: if the server's answer is lost with the line, the next state closes it. */
  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_TRIAL_INFO, this, () => {
      if (TrialDataCenter.instance.info?.floor_reward_id === 0) this.close();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getBtn, this.take);
  }

  /** The player can't climb on without the box, so a tap beside it takes it as well. */
  override tappedBeside(): void {
    this.take();
  }

  private take(): void {
    TrialDataCenter.instance.m_climb_tower_reward_tos();
  }

  override onOpen(): void {
    const { info } = TrialDataCenter.instance;
    const floor = ConfigManager.cfg_climb_towerCache.get(info?.cur_pass ?? 0)?.floor ?? 0;
    this.ownTxt.text = `本层共获得${starsOfFloor(floor)}星，获得以下奖励：`;
    const reached = boxesOfFloor(floor).slice(0, info?.floor_reward_id);
    const waiting = reached.filter(({ isTaken }) => !isTaken);
    const goods = UIList.SetUIList(this, this.listBox, GoodsListNameItem, null, false);
    goods.isBoxCenter = true;
    goods.SetSpace(32, 56);
    goods.parameter = privilegedGoods();
    goods.array = GoodsVO.GetSumGoodsVo(waiting.flatMap((box) => box.goods));
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows();
  }
}
