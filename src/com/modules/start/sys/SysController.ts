/*
 * Handles what the server tells the client as a whole, which is its clock and the developers'
 * panels, and decides when the main screen's music plays. The clock is written to roleState, from
 * where others read it, and its progress is announced as an event. For the music the controller
 * only looks on while the main tabs are opened, which starts once UPDATE_SYSTEM_ADD has come. The
 * login plays the same track on START_GAME, once.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { engine } from '#engine/Engine';
import { statistics } from '#engine/platform/statistics';
import { SocketCommand } from '#modules/SocketCommand';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { whenDue } from '#ui/whenDue';
import type { m_gmcmd_panel_toc } from './sysMessages.ts';

const { MENU_TAB_1, MENU_TAB_2, MENU_TAB_3, MENU_TAB_4, MENU_TAB_5, MENU_TAB_6, MENU_TAB_7 } = PanelEventConstants;
const mainTabs: readonly number[] = [
  MENU_TAB_1,
  MENU_TAB_2,
  MENU_TAB_3,
  MENU_TAB_4,
  MENU_TAB_5,
  MENU_TAB_6,
  MENU_TAB_7,
];

/** Kinds of developer panels. */
const PanelType = { Statistics: 1001, Commands: 1002 } as const;

/** What the server says to the client itself, and the music of the main screen. */
export class SysController extends BaseController {
  /**
   * The controller built last; undefined until the first one is.
   */
  static instance: SysController;
  /** Whether the server lets this player use the developers' commands. */
  isShowCmd = false;

  constructor() {
    super();
    SysController.instance = this;
  }

  /**
   * The tabs are hooked up on an event and not right here, while the daily hours are watched from
   * the start.
   */
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.UPDATE_SYSTEM_ADD, this, this.InitSystemMusicControl);
    whenDue(
      this,
      () => SystemAccess.dailyHours,
      () => this.dispatchEvent(ModuleCommand.CHANGE_SYSTEM_HOURS),
    );
    // At this event the login stands before the player, and is to be heard as well.
    engine.stage.once(ModuleCommand.START_GAME, this, () => GameSoundManager.instance.playMusic(MusicUtil.BG_MUSIC));
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SYSTEM_HEARTBEAT, this.m_system_heartbeat_toc);
    this.addSocketListener(SocketCommand.GMCMD_PANEL, this.m_gmcmd_panel_toc);
  }

  /**
   * Takes over the server's clock. Going from 100 to 105 announces [100, 105], so listeners can
   * tell which moments lie between. A clock that stands still or goes back is stored without the
   * event.
   */
  private m_system_heartbeat_toc({ server_time }: { server_time: number }): void {
    const { serverTimeSeconds: before } = roleState;
    // Zero or less is no time: the last known one stays.
    if (server_time <= 0) return;
    // Stored before the event, so that listeners already read the new time.
    roleState.serverTimeSeconds = server_time;
    if (before < server_time) this.dispatchEvent(ModuleCommand.TIME_PASSES, [before, server_time]);
  }

  private m_gmcmd_panel_toc({ show_panel, panel_type }: m_gmcmd_panel_toc): void {
    // A false flag is ignored: it neither closes a panel nor takes isShowCmd back.
    if (!show_panel) return;
    if (panel_type === PanelType.Statistics) statistics.show();
    if (panel_type !== PanelType.Commands) return;
    // Set before the event, so that whoever opens the dialog finds it true.
    this.isShowCmd = true;
    this.dispatchEvent(ModuleCommand.OPEN_CMD_DIALOG);
  }

  private InitSystemMusicControl(): void {
    for (const systemId of mainTabs) {
      const openEvent = PanelEventConstants.panelIdEventDic.get(systemId);
      // An onlooker and not a listener, because hasListener must stay false for a tab whose screen
      // is missing. The id goes along as argument, since the event itself doesn't say which tab it
      // belongs to.
      if (openEvent) DispatchManager.addOnlooker(openEvent, this, this.CheckIsCloseFightMuisc, [systemId]);
    }
  }

  /** Plays the music of the main screen. A fight goes on under it without a sound. */
  private CheckIsCloseFightMuisc(systemId: number): void {
    const { instance: sounds } = GameSoundManager;
    // Already playing: going from tab to tab must not start the track over.
    if (sounds.bgMusicName === MusicUtil.BG_MUSIC) return;
    // In a fight any main tab brings the music, and the fight falls silent. Without a fight only
    // the first tab does, and the others keep what is playing.
    if (hooks.fights.isInFight) this.dispatchEvent(ModuleCommand.FIGHT_MUTE, true);
    else if (systemId !== MENU_TAB_1) return;
    sounds.tabMusic = MusicUtil.BG_MUSIC;
    sounds.playMusic(MusicUtil.BG_MUSIC);
  }
}
