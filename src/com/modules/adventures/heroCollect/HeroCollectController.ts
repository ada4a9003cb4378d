/*
 * Connects the hero collection to the server and to the rest of the client. Messages and mission
 * events are first written to HeroCollectDataCenter, then announced by an event without data, so
 * listeners read the new state from there. Loading the module also adds an entry widget.
 */
import { BaseController } from '#core/BaseController';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { entryWidgets } from '#ui/entryWidgets';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroCollectDataCenter } from './HeroCollectDataCenter.ts';
import { MenuZaoMuView } from './view/MenuZaoMuView.ts';

/**
 * The import sits inside a function, so the code of the dialogs isn't loaded along with this
 * controller.
 */
const {
  HeroCollectMissionDialog,
  HeroCollectMissionAttrDialog,
  HeroCollectMissionFightTipDialog,
  HeroCollectSelectNationDialog,
} = lateDialogs(() => import('./dialogs.ts'));

const { MISSION_TYPE_HERO_COLLECT2, MISSION_TYPE_HERO_COLLECT2_DAIYLY } = MissionConst;

/** Keeps the collection of heroes as the server tells it, and opens its dialogs. */
export class HeroCollectController extends BaseController {
  protected override initModuleListeners(): void {
    const event = ModuleCommand;
    this.registerDialog(HeroCollectMissionDialog, event.OPEN_HERO_COLLECT_MISSION_DIALOG);
    this.registerDialog(HeroCollectMissionFightTipDialog, event.OPEN_HERO_COLLECT_MISSION_TIPS_DIALOG);
    this.registerDialog(HeroCollectMissionAttrDialog, event.OPEN_HERO_COLLECT_MISSION_ATTR_DIALOG);
    this.registerDialog(HeroCollectSelectNationDialog, event.OPEN_HERO_COLLECT_MISSION_SELECT_NATION_DIALOG);
    // Stage missions and daily missions arrive under different types but are handled alike; the
    // flag chooses the map in which they are kept.
    this.hearMissions(MISSION_TYPE_HERO_COLLECT2, false);
    this.hearMissions(MISSION_TYPE_HERO_COLLECT2_DAIYLY, true);
    keepCounted(this, () => HeroCollectDataCenter.instance.updateRedPoint());
  }

  protected override initNetListeners(): void {
    // This message leaves the data centre alone: its status goes straight into the red point,
    // which is lit for 1 and dark for other values.
    this.addSocketListener(SocketCommand.HERO_COLLECT_PRE_INFO, ({ status }) => {
      RedPointMgr.ins.SetRedData(PanelEventConstants.HERO_COLLECT_PRE, 0, status === 1);
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_COLLECT_PRE_INFO);
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_COLLECT_MAIN_UI_SHOW);
    });
    this.addSocketListener(SocketCommand.HERO_COLLECT_INFO, (info) => {
      // Must come before the event, or listeners would draw the old state.
      HeroCollectDataCenter.instance.updateInfo(info);
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_COLLECT_MISSION);
    });
  }

  /**
   * The type is part of the event name, so missions of other types don't arrive here. A list
   * replaces what was kept, while an update overwrites or adds single missions by their id.
   */
  private hearMissions(type: number, isDaily: boolean): void {
    const { SIMP_MISSION_LIST, SIMP_MISSION_UPDATE, UPDATE_HERO_COLLECT_MISSION } = ModuleCommand;
    this.addEventListener(`${SIMP_MISSION_LIST}${type}`, this, ({ mission_list }: m_simp_mission_list_toc) => {
      HeroCollectDataCenter.instance.setMissions(mission_list, isDaily);
      this.dispatchEvent(UPDATE_HERO_COLLECT_MISSION);
    });
    this.addEventListener(`${SIMP_MISSION_UPDATE}${type}`, this, ({ mission_list }: m_simp_mission_update_toc) => {
      HeroCollectDataCenter.instance.updateMissions(mission_list, isDaily);
      this.dispatchEvent(UPDATE_HERO_COLLECT_MISSION);
    });
  }
}

// Runs once, when this module is loaded. The widget itself is built later, when create is called.
entryWidgets.push({ create: () => new MenuZaoMuView(), height: 160 });
