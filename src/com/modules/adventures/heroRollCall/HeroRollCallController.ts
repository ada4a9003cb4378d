/*
 * Connects the roll call's server messages, its data center and its dialogs. Messages are written
 * into HeroRollCallDataCenter first, and for plans and packs an event then tells the views to read
 * it again. Missions arrive as events of the general mission system and are only stored here.
 */
import { BaseController } from '#core/BaseController';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { entryWidgets } from '#ui/entryWidgets';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { HeroRollCallDataCenter, type PlanPacks, type PlanState } from './HeroRollCallDataCenter.ts';
import { MenuRollCallView } from './view/MenuRollCallView.ts';

/**
 * The dynamic import keeps the dialogs' code out of the initial load.
 */
const { HeroRollCallTaskDialog, HeroRollCallGiftDialog } = lateDialogs(() => import('./dialogs.ts'));
const { MISSION_TYPE_HERO_ROLLCALL } = MissionConst;

/** Keeps the roll call of heroes as the server tells it, and opens its dialogs. */
export class HeroRollCallController extends BaseController {
  protected override initModuleListeners(): void {
    const { SIMP_MISSION_LIST, SIMP_MISSION_UPDATE } = ModuleCommand;
    this.registerDialog(HeroRollCallTaskDialog, ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG);
    this.registerDialog(HeroRollCallGiftDialog, ModuleCommand.OPEN_HERO_ROLLCALL_GIFT_DIALOG);
    // The event name ends in the mission type, so lists of other types don't arrive here.
    this.addEventListener(`${SIMP_MISSION_LIST}${MISSION_TYPE_HERO_ROLLCALL}`, this, this.onMissions);
    this.addEventListener(`${SIMP_MISSION_UPDATE}${MISSION_TYPE_HERO_ROLLCALL}`, this, this.onMission);
    keepCounted(this, () => HeroRollCallDataCenter.instance.checkApplyRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_ROLLCALL_LIST, ({ list }) => this.onPlans(list));
    // A single plan is wrapped in a list and takes the same path as the full list.
    this.addSocketListener(SocketCommand.HERO_ROLLCALL_INFO, (plan) => this.onPlans([plan]));
    this.addSocketListener(SocketCommand.HERO_ROLLCALL_GIFT_LIST, ({ list }) => this.onPacks(list));
    this.addSocketListener(SocketCommand.HERO_ROLLCALL_GIFT_INFO, (packs) => this.onPacks([packs]));
  }

  private onPlans(plans: readonly PlanState[]): void {
    // Stored before the event goes out, since listeners read the data center.
    HeroRollCallDataCenter.instance.setStageInfo(plans);
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_ROLLCALL_TASK_INFO);
  }

  private onPacks(packs: readonly PlanPacks[]): void {
    HeroRollCallDataCenter.instance.setGiftInfo(packs);
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_ROLLCALL_GIFT_INFO);
  }

  /**
   * A list replaces all missions held so far, whereas an update below swaps only the one with the
   * same id.
   */
  private onMissions({ mission_list }: m_simp_mission_list_toc): void {
    HeroRollCallDataCenter.instance.task_list = mission_list;
  }

  private onMission({ mission }: m_simp_mission_update_toc): void {
    HeroRollCallDataCenter.instance.setTaskList(mission);
  }
}

// Runs when the module loads, and the view itself is made only when create is called.
entryWidgets.push({ create: () => new MenuRollCallView(), height: 220 });
