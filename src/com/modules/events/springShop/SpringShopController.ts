/*
 * Connects the spring festival's server messages, dialogs and red points. Net listeners first
 * store an answer in SpringShopDataCenter and then announce it, so that screens read the new
 * state. Mission messages arrive under the festival's type and are passed on under the type of the
 * single list. When state is asked for, one request goes out for each of four parts.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { whenDue } from '#ui/whenDue';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { askFor } from './festivalParts.ts';
import { SpringShopDataCenter } from './SpringShopDataCenter.ts';

const { SpringShopDialog, SpringShopDengMiDialog } = lateDialogs(() => import('./dialogs.ts'));

const { SPRING_SHOP_ACT: festival } = ActBigType;

/** Keeps the spring festival as the server tells it, and opens it. */
export class SpringShopController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(SpringShopDialog, command.OPEN_SPRING_SHOP_DIALOG);
    this.registerDialog(SpringShopDengMiDialog, command.OPEN_SPRING_SHOP_DENG_MI_DIALOG, {
      closeEvent: command.COLSE_SPRING_SHOP_DENG_MI_DIALOG,
    });
    this.addEventListener(command.ASK_FOR_STATE, this, this.ask);
    // Only the server knows whether what was won can still be taken.
    whenDue(
      this,
      () => [SpringShopDataCenter.instance.endTime],
      () => askFor(SpringShopDataCenter.SUB_TYPE_SPRING_SIGN),
    );
    // The counting covers all the festival's pages in one go, so a page's count may depend on data
    // of another part.
    keepCounted(this, () => SpringShopDataCenter.instance.checkAllRedPoints());
    this.addEventListener(`${command.SIMP_MISSION_LIST_ACTIVITY}${festival}`, this, this.onMissions);
    this.addEventListener(`${command.SIMP_MISSION_UPDATE_ACTIVITY}${festival}`, this, this.onMission);
  }

  protected override initNetListeners(): void {
    const command = ModuleCommand;
    this.addSocketListener(SocketCommand.SPRING_ACT_INFO, (info) => {
      SpringShopDataCenter.instance.springInfo = info;
      this.dispatchEvent(command.UPDATE_SPRING_ACT_INFO);
    });
    this.addSocketListener(SocketCommand.SPRING_ACT_GIFT, (answer) => {
      // Gift answers are kept by their act_type, so one for the riddles does not replace the one
      // for signing in.
      SpringShopDataCenter.instance.setActGift(answer);
      this.dispatchEvent(command.UPDATE_SPRING_ACT_GIFT);
    });
    this.addSocketListener(SocketCommand.SPRING_ACT_EXAM_LIST, (info) => {
      SpringShopDataCenter.instance.exam_info = info;
      this.dispatchEvent(command.SPRING_EXAM_INFO);
    });
    this.addSocketListener(SocketCommand.SPRING_ACT_EXAM_ANSWER, (answer) => {
      // The riddle is patched before either event goes out. The first event redraws from the
      // stored list, the second hands over the answer itself.
      SpringShopDataCenter.instance.updateExamInfo(answer);
      this.dispatchEvent(command.SPRING_EXAM_INFO);
      this.dispatchEvent(command.SPRING_EXAM_FETCH_INFO, answer);
    });
  }

  /**
   * Asks for each part separately, as the request names a single sub type. Riddles and paid
   * missions are not requested here.
   */
  private ask(): void {
    const center = SpringShopDataCenter;
    for (const part of [
      center.SUB_TYPE_SPRING_SIGN,
      center.SUB_TYPE_SPRING_MISSION,
      center.SUB_TYPE_SPRING_MARKET,
      center.SUB_TYPE_SPRING_MONSTER,
    ]) {
      TimeActivityDataCenter.instance.m_activity_info_tos(festival, part);
    }
  }

  /**
   * The list is stored under its mission type and then announced under the event name that
   * getMissions builds for the same type; changing one name without the other would cut that tie.
   */
  private onMissions({ mission_type, mission_list }: m_simp_mission_list_toc): void {
    SpringShopDataCenter.instance.setMissionList(mission_type, mission_list);
    this.dispatchEvent(`${ModuleCommand.SIMP_MISSION_LIST}${mission_type}`);
  }

  /**
   * A change to one mission is announced like a whole new list, so listeners need a single event
   * for both.
   */
  private onMission({ mission_type, mission }: m_simp_mission_update_toc): void {
    SpringShopDataCenter.instance.updateMission(mission_type, mission);
    this.dispatchEvent(`${ModuleCommand.SIMP_MISSION_LIST}${mission_type}`);
  }
}
