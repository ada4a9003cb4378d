import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { isFightGoingOn, isGainFloatingBy, screenInFront } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { Handler } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { dialogs } from '#engine/ui/dialogs';
import { SocketCommand } from '#modules/SocketCommand';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { DataCenter } from '../login/DataCenter.ts';
import { GuidefightDialog } from './dialog/GuidefightDialog.ts';
import { GuideGirlDialog } from './dialog/GuideGirlDialog.ts';
import { GuideHeroInfoDialog } from './dialog/GuideHeroInfoDialog.ts';
import { PlotGameStartDialog, StoryPart } from './dialog/PlotGameStartDialog.ts';
import { GuideConst } from './GuideConst.ts';
import type { GuidedPanel } from './GuideHands.ts';
import { GuideMgr, isStanding, stepsOf } from './GuideMgr.ts';
import { GuideEnd } from './GuideTipIns.ts';
import { guideHooks } from './guideHooks.ts';
import {
  type m_guide_finish_toc,
  m_guide_finish_tos,
  type m_guide_hint_toc,
  type m_guide_mission_toc,
} from './guideMessages.ts';
import { forgetAdvice, keepAdvice } from './standingAdvice.ts';
import { isInPassing, isNamed, isSpoken, pictureOf, spokenText } from './stepContent.ts';

/** How far the last guide of a war's tutorial lies after the first. */
const lastWarGuide = 6;
/** The step of `WAR_NEXT_GUIDE` that lets the war map run to its end. */
const wholeWar = 100;
const lastWarStop = 4;

/** What `WAR_START_GUIDE` takes for each of the three tutorials; the first one is 0. */
const warStarts: Readonly<Record<number, number>> = { 109100: 1, 109200: 2 };

/**
 * Whether a step has to wait. Words that come unasked may be for one screen: a player who has gone elsewhere hears them
 * when he is back there.
 */
const isForLater = ({ is_branch, ui_name }: cfg_guide_helper) =>
  is_branch === 1 && isNamed(ui_name) && (dialogs.isLoading || isGainFloatingBy() || screenInFront()?.name !== ui_name);

/** Where the guide meets the server and the panels: it finds the targets of steps and opens the guide's dialogs. */
export class GuideController extends BaseController {
  private girl: BaseDialog | null = null;
  private fightTalk: BaseDialog | null = null;
  private story: BaseDialog | null = null;
  /** Guides that have ended, which the server hasn't confirmed. */
  private unconfirmed: readonly number[] = [];
  /** The guide that the server has named last as the next one; 0 for none. */
  private handedOut = 0;

  protected override initModuleListeners(): void {
    this.registerDialog(GuideHeroInfoDialog, ModuleCommand.OPEN_GUIDE_HERO_INFO_DIALOG);
    this.addEventListenerOnce(ModuleCommand.FIRST_LOGIN_SUCCESS, this, this.openStoryOfNewRole);
    this.addEventListener(ModuleCommand.GUIDE_SHOW_HAND, this, this.showHand);
    this.addEventListener(ModuleCommand.GUIDE_HIDE_HAND, this, this.hideHand);
    this.addEventListener(ModuleCommand.GUIDE_SKIP, this, this.onSkipGuide);
    this.addEventListener(ModuleCommand.GUIDE_CHECK, this, this.checkLater);
    this.addEventListener(ModuleCommand.GUIDE_END_ID, this, this.followUp);
    this.addEventListener(ModuleCommand.PLOT_GAME_START_DIALOG, this, this.openStory);
    this.addEventListener(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, this, this.openFightTalk);
    this.addEventListener(ModuleCommand.FIRST_OPEN_GUIDE, this, this.startFirstOpenGuide);
    this.addEventListener(ModuleCommand.HIDE_GUIDE_UI, this, this.hideGuide);
    this.addEventListener(ModuleCommand.FIGHT_WON, this, forgetAdvice);
    this.addEventListener(ModuleCommand.ON_MAIN_BATTLE_FIGHT_SUCC, this, () =>
      forgetAdvice(GameConst.MATCH_TYPE_MAIN_BATTLE),
    );
    // The guide that runs may not have been allowed to show before.
    this.addEventListener(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, this, () => GuideMgr.ins.startGuide());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.GUIDE_MISSION, this.onMission);
    this.addSocketListener(SocketCommand.GUIDE_HINT, this.onHint);
    this.addSocketListener(SocketCommand.GUIDE_FINISH, this.onFinished);
  }

  override reset(): void {
    this.unconfirmed = [];
    this.handedOut = 0;
    GuideMgr.ins.removeAllHand();
  }

  // ---- server ----

  private onMission({ guide_id, finish_missions }: m_guide_mission_toc): void {
    GuideMgr.ins.finishMissions = finish_missions;
    if (finish_missions.includes(this.handedOut)) this.dropDone();
    this.handedOut = guide_id;
    // If the server handed the guide out before it heard of its end, nothing starts: the next one follows.
    if (!this.confirmEnd(guide_id)) GuideMgr.ins.serverGuideId = guide_id;
  }

  /** The player has done what the guide leads to, and only the answer was lost: he must not pay for it once more. */
  private dropDone(): void {
    if (GuideMgr.ins.curGuideId !== this.handedOut) return;
    GuideMgr.ins.clear();
    GuideMgr.ins.removeAllHand();
  }

  /** A hint without a guide takes back what isn't true any more. */
  private onHint({ guide_id }: m_guide_hint_toc): void {
    if (guide_id === 0) GuideMgr.ins.clearGranchGuide();
    const rows = ConfigManager.cfg_guide_helperCache.get(guide_id) ?? [];
    keepAdvice(rows);
    // Loaded now, so that speakers are seen with their first word.
    const speakers = rows.flatMap(({ pic }) => (isNamed(pic) ? [pictureOf(pic)] : []));
    if (speakers.length > 0) loader.load(speakers);
    // A guide of standing advice alone has no steps to lead through.
    if (rows.length === 0 || !rows.every(isStanding)) GuideMgr.ins.serverGuideId = guide_id;
  }

  private onFinished({ guide_id, finish_missions }: m_guide_finish_toc): void {
    this.confirmEnd(guide_id);
    GuideMgr.ins.finishMissions = finish_missions;
  }

  /** Notes that the server knows of a guide's end; false if it has known before. */
  private confirmEnd(guideId: number): boolean {
    const { unconfirmed } = this;
    this.unconfirmed = unconfirmed.filter((id) => id !== guideId);
    return this.unconfirmed.length < unconfirmed.length;
  }

  /** Tells the server how a guide has ended. */
  private onSkipGuide(guideId: number, reason: number = GuideEnd.Done, messages: readonly string[] = []): void {
    if (guideId <= 0) return;
    const isWarLeft = GuideConst.checkWarGuide(guideId) && guideId < GuideConst.curWarType + lastWarGuide;
    if (isWarLeft && reason === GuideEnd.Skipped) {
      this.dispatchEvent(ModuleCommand.WAR_NEXT_GUIDE, wholeWar);
      this.dispatchEvent(ModuleCommand.WAR_GUIDE_STOP, lastWarStop);
    }
    this.unconfirmed = [...this.unconfirmed, guideId];
    this.sendSocketMessage(new m_guide_finish_tos({ op_type: reason, guide_id: guideId, ext_msg: [...messages] }));
  }

  // ---- hands ----

  /** Points into a panel that nothing covers, if the present step has its target there. */
  private showHand({ uiPanel: panel }: { uiPanel: GuidedPanel | null }): void {
    const step = GuideMgr.ins.getCurCfg();
    if (!panel || !step || step.ui_name !== panel.name || isSpoken(step)) return;
    const target = GuideMgr.ins.getUINameGuide(step.btn_name, panel);
    if (target) GuideMgr.ins.showHandIn(panel, step, target, spokenText(step));
    else GuideConst.warn(`警告：没有找到指引对象___${step.ui_name} ${step.btn_name}`);
  }

  private hideHand(target: Sprite): void {
    GuideMgr.ins.hideHand(target);
  }

  private hideGuide(isHide: boolean, uiName: string): void {
    GuideMgr.ins.setHideGuideUI(isHide, uiName);
  }

  // ---- steps that aren't hands ----

  private checkLater(): void {
    engine.later.add(this, this.openDialogOfStep);
  }

  /** Opens the dialog that the present step needs. Steps with fights are reached only within a dialogue. */
  private openDialogOfStep(): void {
    const step = GuideMgr.ins.getCurCfg();
    if (!step || !GuideMgr.ins.isOpenGuide || GuideMgr.ins.isHideGirl || isForLater(step)) return;
    switch (step.type) {
      case GuideMgr.TYPE_DIALOGUE:
      case GuideMgr.TYPE_DIALOGUE_5:
      case GuideMgr.TYPE_BLAK:
        if (GuideMgr.ins.isTooLate) GuideMgr.ins.endGuide(step.guide_id, GuideEnd.Skipped);
        else this.openGirl(step.is_branch === 1);
        break;
      case GuideMgr.TYPE_HERO_INFO:
        this.dispatchEvent(ModuleCommand.OPEN_GUIDE_HERO_INFO_DIALOG);
        break;
    }
  }

  /** Words that come unasked catch no tap that the player has aimed at a button before he could see them. */
  private openGirl(isUnasked: boolean): void {
    if (GuideConst.isTowerGuide && GuideMgr.ins.curStep < 1) {
      this.dispatchEvent(ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, 1);
    }
    if (this.girl) return;
    this.girl = this.openOne(
      new GuideGirlDialog(),
      null,
      () => {
        this.girl = null;
      },
      !isUnasked,
    );
    this.girl.isUnexpected = isUnasked;
  }

  /**
   * Opens the words for which a fight waits. It doesn't wait if the player has heard them in an earlier try, or if they
   * are only said in passing.
   */
  private openFightTalk(guideId: number): void {
    const steps = stepsOf(guideId);
    const isHeard = GuideMgr.ins.finishMissions.includes(guideId);
    const stopsFight = !isHeard && !steps.every(isInPassing);
    if (!stopsFight) {
      if (!isHeard) this.speakInFight(guideId, steps);
      // A frame later everybody knows that the fight waits.
      engine.timer.frameOnce(1, this, this.passOverTalk, [guideId]);
      return;
    }
    this.fightTalk ??= this.openOne(new GuidefightDialog(guideId), guideId, () => {
      this.fightTalk = null;
    });
  }

  private speakInFight(guideId: number, steps: readonly cfg_guide_helper[]): void {
    let start = 0;
    for (const step of steps) {
      const { npc_name: name, position, show_skip_cd, sound } = step;
      const ms = 1000 * show_skip_cd;
      const speak = () => {
        // The player may have skipped the fight meanwhile.
        if (!isFightGoingOn()) return;
        if (sound) GameSoundManager.instance.playInTurn(sound);
        this.dispatchEvent(ModuleCommand.FIGHT_SPEAK, { name, isMine: position === '1', text: spokenText(step), ms });
      };
      engine.timer.once(start, null, speak);
      start += ms;
    }
    this.onSkipGuide(guideId);
  }

  private passOverTalk(guideId: number): void {
    this.dispatchEvent(ModuleCommand.GUIDE_END_ID, guideId);
    this.dispatchEvent(ModuleCommand.FIGHT_PAUSE, false);
  }

  private openOne(dialog: BaseDialog, param: unknown, forget: () => void, isAwaited = true): BaseDialog {
    dialog.once(EventType.CLOSE, this, forget);
    dialog.open(false, param, true, isAwaited);
    return dialog;
  }

  // ---- the opening story ----

  /** Opens the story of a new role under the loading screen, where it waits. */
  private openStoryOfNewRole(): void {
    if (DataCenter.roleChoseInfo?.story_status === 0) this.openStory([StoryPart.Opening, null]);
  }

  private openStory([part, onClose]: readonly [StoryPart, Handler | null]): void {
    this.story ??= this.openOne(new PlotGameStartDialog(), { part, onClose }, () => {
      this.story = null;
    });
  }

  // ---- guides that follow from others, and from panels ----

  private startFirstOpenGuide(panelKey: string): void {
    const row = ConfigManager.cfg_guide_uinameCache.get(panelKey);
    const { finishMissions } = GuideMgr.ins;
    if (!row || !GuideMgr.ins.isStartGuide || [...finishMissions, ...this.unconfirmed].includes(row.id)) return;
    if (panelKey === 'SymbolDialog' && finishMissions.includes(GuideConst.bingFuId)) return;
    if (!isDue(row)) return;
    GuideMgr.ins.setGranchGuideId(row.id);
    // The server is told at once, whether the guide has started or not: each is offered once.
    this.onSkipGuide(row.id);
  }

  private followUp(guideId: number): void {
    const { startPlotEndId, warEndId, warGx, warRewardPreview, curWarType } = GuideConst;
    if (guideId === startPlotEndId) this.askForName();
    else if (guideId === warEndId) GuideMgr.ins.setGranchGuideId(warGx);
    else if (guideId === warGx) GuideMgr.ins.setGranchGuideId(warRewardPreview);

    const stage = curWarType > 0 ? guideId % curWarType : 0;
    if (stage === 1) GuideMgr.ins.setGranchGuideId(curWarType + 2);
    else if (stage === 2) this.dispatchEvent(ModuleCommand.WAR_START_GUIDE, warStarts[curWarType] ?? 0);
    else if (GuideConst.checkWarGuide(guideId)) this.dispatchEvent(ModuleCommand.WAR_NEXT_GUIDE);
  }

  /** Asks for the role's name after the story. Roles that were named before it keep their names. */
  private askForName(): void {
    if (DataCenter.user?.base.role_type === 0) this.dispatchEvent(ModuleCommand.OPEN_CREATE_PLAYER_DIALOG);
  }
}

/** Whether the role has come far enough for the guide of a panel. */
function isDue({ hero_num_limit, open_day, min_level }: ConfigManager.cfg_guide_uiname): boolean {
  const { originalOpenedDay, myLevel } = roleState;
  return hero_num_limit <= guideHooks.heroCount() && open_day <= originalOpenedDay && min_level <= myLevel;
}
