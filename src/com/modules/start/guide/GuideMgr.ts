import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { answerAnew } from '#core/owed';
import { perRole } from '#core/perRole';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { CheckBox } from '#engine/ui/CheckBox';
import { dialogs } from '#engine/ui/dialogs';
import { screenHooks } from '#ui/dialogs/screenHooks';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { findTarget } from './findTarget.ts';
import { GuideConst } from './GuideConst.ts';
import { type GuidedPanel, GuideHands } from './GuideHands.ts';
import { GuideEnd, GuideTipIns, type NextPlace, type Pointing } from './GuideTipIns.ts';
import { guideHooks } from './guideHooks.ts';

/** When a guide or a step is left out, by the column `startup`. */
const Startup = { OnlyAtLogin: 1, SkippedAtLogin: 2, OnlyBeforeFirstEntry: 3 } as const;

const menuRestMs = 2000;
const mostClosedToasts = 3;
/** So long advice after a defeat waits for the player to come back to the march. Later he has other things in mind. */
const adviceMs = 60_000;

/**
 * The new-player guide: which guide runs, which step of it is on, and the hands that point at targets. The server hands
 * over one guide after the other; beside them the client starts branch guides of its own.
 *
 * Panels that cover the guide's targets hide it by `setHideGuideUI` while they are open.
 */
export class GuideMgr extends GuideHands {
  static get ins(): GuideMgr {
    return perRole(GuideMgr);
  }

  // Kinds of steps
  static readonly TYPE_HAND = 1;
  static readonly TYPE_BUBBLE_HAND = 2;
  static readonly TYPE_DIALOGUE = 3;
  static readonly TYPE_BLAK = 4;
  static readonly TYPE_DIALOGUE_5 = 5;
  static readonly TYPE_FIGHT = 6;
  static readonly TYPE_HERO_INFO = 7;

  /** Set to "true" on devices whose developer has switched the guide off. */
  static readonly closedKey = 'gm_guide_close';

  /** The guides that the server counts as finished. */
  finishMissions: readonly number[] = [];
  /** Whether a developer has switched the guide off. */
  cmdCloseGuide = false;
  /** The guide whose steps the player sees; 0 for none. It may be hidden for now. */
  private runningId = 0;
  /** Its present step. */
  private stepIndex = 0;
  private steps: readonly cfg_guide_helper[] | null = null;
  /** The guide that the server has handed over while another one runs; -1 before the server has said anything. */
  private waitingId = -1;
  /** The step whose hand was shown last. */
  private lastShown: cfg_guide_helper | null = null;

  /** The guide that the last defeat has brought, and until when its words may begin. */
  private advice = { guideId: 0, until: 0 };

  /** The panels that hide the guide, by their names. */
  private readonly hiders = new Set<string>();
  private hidesDialogue = false;
  private isStarted = false;
  private clicksMenu = false;
  private closedToasts = 0;

  // ---- the running guide ----

  /**
   * The running guide; 0 when none runs. A guide runs also while a panel hides it, but not where it may never show:
   * panels would wait for it.
   */
  get curGuideId(): number {
    return this.cmdCloseGuide || !mayShow(this.runningId) ? 0 : this.runningId;
  }

  set curGuideId(id: number) {
    const isPointless = id === GuideConst.zhaoYunMount && guideHooks.isMountWorn();
    if (isPointless) this.raiseLater(ModuleCommand.GUIDE_SKIP, [id, GuideEnd.Skipped]);
    this.runningId = isPointless ? 0 : id;
    this.stepIndex = 0;
    this.steps = null;
    this.forgetUnguided();
  }

  /** The steps of the running guide. */
  get curGuideHelper(): readonly cfg_guide_helper[] {
    this.steps ??= stepsOf(this.runningId);
    return this.curGuideId > 0 ? this.steps : [];
  }

  get maxStep(): number {
    return this.curGuideHelper.length;
  }

  get curStep(): number {
    return this.stepIndex;
  }

  set curStep(index: number) {
    this.stepIndex = index < this.maxStep ? index : 0;
    DispatchManager.dispatchEvent(ModuleCommand.GUIDE_SHIP_CHANGE);
  }

  getCurCfg(): cfg_guide_helper | null {
    return this.curGuideHelper[this.stepIndex] ?? null;
  }

  /** Forgets the running guide without telling anybody. */
  clear(): void {
    if (this.waitingId === this.runningId) this.waitingId = 0;
    this.curGuideId = 0;
  }

  // ---- guides of the server ----

  /** The guide that the server has handed over. Setting it takes over another one, now or when the running one ends. */
  get serverGuideId(): number {
    return this.waitingId;
  }

  set serverGuideId(id: number) {
    if (this.isKnown(id) || this.isTooLateFor(id) || this.checkLoginSkip(id)) return;
    if (id > 0 && !GuideConst.isWarFight) this.clearGranchGuide();
    this.waitingId = id;
    if (!GuideConst.isWarFight && this.isFreeFor(id)) this.begin(id);
  }

  /** Whether the server repeats what runs or waits already. */
  private isKnown(id: number): boolean {
    return this.runningId > 0 && (id === this.waitingId || id === this.runningId);
  }

  private isTooLateFor(id: number): boolean {
    return this.isStarted && ConfigManager.getGuideHelper(id)?.startup === Startup.OnlyAtLogin;
  }

  /** Whether no guide keeps its place. One that may not show now gives way, but only to one that may. */
  private isFreeFor(id: number): boolean {
    const givesWay = this.runningId === 0 || (id > 0 && mayShow(id));
    return this.curGuideId === 0 && givesWay && this.stepIndex === 0;
  }

  /** Begins a guide of the server at once. */
  private begin(id: number): void {
    this.curGuideId = id;
    this.waitingId = 0;
    if (!this.isStarted) return;
    this.stepIndex = firstStepAfterEntry(this.curGuideHelper);
    // A hand that is still on the screen ends first; the panels then look again.
    if (this.guideHandCount === 0) this.startGuide();
  }

  /**
   * Begins a guide after the steps that players who log in with it have behind them. False for guides that begin as
   * usual.
   */
  checkLoginSkip(id: number): boolean {
    if (this.isStarted || ConfigManager.getGuideHelper(id)?.startup !== Startup.SkippedAtLogin) return false;
    const steps = stepsOf(id);
    const first = steps.findIndex(({ startup }) => startup !== Startup.SkippedAtLogin);
    if (first < 0) {
      this.raiseLater(ModuleCommand.GUIDE_SKIP, [id, GuideEnd.Done]);
      return true;
    }
    this.curGuideId = id;
    this.waitingId = 0;
    this.stepIndex = first;
    return true;
  }

  /** Ends the running guide from its dialogue or hero card: the server is told, and the guide that waits goes on. */
  endGuide(guideId: number, reason: GuideEnd): void {
    this.curGuideId = 0;
    DispatchManager.dispatchEvent(ModuleCommand.GUIDE_SKIP, [guideId, reason]);
    DispatchManager.dispatchEvent(ModuleCommand.GUIDE_END_ID, guideId);
    this.goOn();
  }

  /** Starts the server's guide that waits, unless another one runs. */
  goOn(): void {
    if (this.curGuideId === 0) this.startWaiting();
  }

  /** Starts the server's guide that has waited for the running one to end. Returns whether there was one. */
  private startWaiting(): boolean {
    const { waitingId } = this;
    if (waitingId <= 0 || waitingId === this.curGuideId) return false;
    this.curGuideId = waitingId;
    this.waitingId = 0;
    this.startGuide();
    return true;
  }

  // ---- branch guides, which the client starts by itself ----

  /** Starts a branch guide unless another guide goes first. Returns whether it has started. */
  setGranchGuideId(id: number, isForce = false): boolean {
    if (id === 0) return false;
    if (this.curGuideId > 0) {
      GuideConst.warn(`Guide ${id} can't start while ${this.curGuideId} runs`);
      return false;
    }
    // A guide that isn't offered now could never be finished.
    if (!this.isOffered(id)) return false;
    if (this.isServerGuideFirst() || (id === this.waitingId && !isForce && this.stepIndex !== 0)) return false;
    if (GuideConst.failureIds.includes(id) && !isFirstToday(id)) return false;
    this.curGuideId = id;
    if (this.guideHandCount > 0) return false;
    if (this.isStarted) this.startGuide();
    return true;
  }

  /** Offers the guide for players who have lost a fight. What the server has to say about it grows old from now on. */
  adviseAfterDefeat(): void {
    this.setGranchGuideId(GuideConst.failureID);
    this.advice = { guideId: this.runningId, until: engine.clock.now() + adviceMs };
  }

  /** Whether the words that begin now are about a defeat that the player has left behind. */
  get isTooLate(): boolean {
    const { guideId, until } = this.advice;
    return this.stepIndex === 0 && this.runningId === guideId && engine.clock.now() > until;
  }

  private isServerGuideFirst(): boolean {
    const waiting = this.waitingId > 0 ? ConfigManager.getGuideHelper(this.waitingId) : undefined;
    return waiting !== undefined && waiting.is_branch !== 1 && !GuideConst.isWarFight;
  }

  /** Drops a running branch guide; the server isn't told. */
  clearGranchGuide(): void {
    if (ConfigManager.getGuideHelper(this.curGuideId)?.is_branch !== 1) return;
    this.clear();
    this.raiseLater(ModuleCommand.CLOSE_GUIDE_GIRL_DIALOG);
    for (const [target, tip] of [...this.guideTipList]) if (tip.isBranch) this.removeHand(target);
  }

  // ---- from step to step ----

  /** Lets the main tab and the panels look whether the present step points at something there. */
  startGuide(): void {
    if (this.curGuideId === 0) return;
    if (this.getCurCfg()) this.raiseLater(ModuleCommand.GUIDE_CHECK);
    this.raiseLater(ModuleCommand.GUIDE_MAIN_TAB);
  }

  /** Goes on after the shown step. After the last one the server is told, and the guide that waits starts. */
  nextGuide(): void {
    if (!this.lastShown) return;
    if (this.stepIndex < this.maxStep - 1) {
      this.curStep = this.stepIndex + 1;
      this.lastShown = this.getCurCfg();
      return;
    }
    this.raiseLater(ModuleCommand.GUIDE_END_ID, this.curGuideId);
    // The server hears of the end before anybody goes on from it.
    DispatchManager.dispatchEvent(ModuleCommand.GUIDE_SKIP, [this.lastShown.guide_id, GuideEnd.Done]);
    if (!this.startWaiting()) this.clear();
  }

  // ---- hands ----

  /** Whether a guide leads the player from step to step, wherever he is between them. Hints only point. */
  get isLeading(): boolean {
    const { curGuideId, isHideGuide } = this;
    return !isHideGuide && curGuideId > 0 && ConfigManager.getGuideHelper(curGuideId)?.is_branch !== 1;
  }

  getTipIns(): GuideTipIns {
    return new GuideTipIns(this);
  }

  /** The node of a panel to which the path of a step leads. */
  getUINameGuide(btn_name: string, panel: Sprite): Sprite | null {
    return findTarget(btn_name, panel);
  }

  /** Where the step after the present one waits, whose target is given. */
  whereIsNext(target: Sprite): NextPlace {
    const [step, next] = this.curGuideHelper.slice(this.stepIndex);
    const panel = this.panelOf(target);
    if (!panel || !next || next.ui_name !== step.ui_name) return 'elsewhere';
    const node = findTarget(next.btn_name, panel);
    return node && UIUtil.checkSpriteVisible(node, Number.POSITIVE_INFINITY) ? 'in sight' : 'behind';
  }

  /** Points at a node of a panel, which remembers it until the hand has gone. */
  showHandIn(panel: GuidedPanel, step: cfg_guide_helper, target: Sprite, text: string): void {
    this.noteTarget(panel, target);
    // Points at the box of a tick, not at the words beside it.
    const offsetX = target instanceof CheckBox ? (target.height - target.width) / 2 : 0;
    this.showHand(step, target, { text, offsetX });
  }

  /** Points at a node. Returns the new tip; none where the guide is hidden or points at the node already. */
  showHand(step: cfg_guide_helper, target: Sprite | null, pointing: Partial<Pointing> = {}): GuideTipIns | null {
    if (!this.isOpenGuide) return null;
    this.removeHandsBeside(target);
    if (!target || target.destroyed) return null;
    const shown = this.guideTipList.get(target);
    if (shown) {
      shown.visible = true;
      // The step is over if the player has come to the tab by another way.
      if (isTabOpenAlready(step)) shown.complete();
      return null;
    }
    this.lastShown = step;
    if (isTabOpenAlready(step)) {
      this.nextGuide();
      this.raiseLater(ModuleCommand.GUIDE_CHECK);
      return null;
    }
    const tip = this.getTipIns();
    tip.name = target.name;
    this.guideTipList.set(target, tip);
    dialogs.addChild(tip);
    tip.setData(step, target, pointing);
    return tip;
  }

  // ---- whether it may show ----

  /** Whether the role has entered the game: from then on the guide shows. */
  get isStartGuide(): boolean {
    return this.isStarted;
  }

  set isStartGuide(value: boolean) {
    this.isStarted = value;
    if (value) this.startGuide();
  }

  get isOpenGuide(): boolean {
    return this.isOffered(this.runningId) && !this.isHideGuide;
  }

  private isOffered(guideId: number): boolean {
    return mayShow(guideId) && !this.isSwitchedOff();
  }

  private isSwitchedOff(): boolean {
    if (!LocalStorageUtil.CheckLocalStorage(GuideMgr.closedKey)) return false;
    if (this.closedToasts < mostClosedToasts) {
      this.closedToasts++;
      this.cmdCloseGuide = true;
      TipsUtil.showTips('指引已经关闭');
    }
    return true;
  }

  /** Whether a panel covers the guide. The fight screen doesn't while a main screen lies over it. */
  get isHideGuide(): boolean {
    if (!this.isStarted) return true;
    return [...this.hiders].some((name) => name !== 'FightDialog' || !LayerManager.topUI);
  }

  /** Hides the guide while at least one panel asks for it, by its name. Each takes its name back when it closes. */
  setHideGuideUI(isHide: boolean, uiName: string): void {
    if (isHide) this.hiders.add(uiName);
    else this.hiders.delete(uiName);
    if (this.hiders.size > 0) {
      this.hideAllHand();
      this.raiseLater(ModuleCommand.CLOSE_GUIDE_GIRL_DIALOG);
    } else {
      this.hidesDialogue = false;
      this.startGuide();
    }
  }

  /** Hides the guide until a dialog leaves the screen. */
  hideWhileOpen(dialog: Sprite): void {
    const { name } = dialog;
    this.setHideGuideUI(true, name);
    dialog.once(EventType.REMOVED, GuideMgr, () => GuideMgr.ins.setHideGuideUI(false, name));
  }

  /** Whether a panel hides the guide, being open or on its way. */
  isHiddenBy(uiName: string): boolean {
    return this.hiders.has(uiName);
  }

  /** Whether the guide's dialogue may not show. */
  get isHideGirl(): boolean {
    return this.isHideGuide || this.hiders.size > 0 || this.hidesDialogue;
  }

  set isHideGirl(value: boolean) {
    this.hidesDialogue = value;
    if (value) this.raiseLater(ModuleCommand.CLOSE_GUIDE_GIRL_DIALOG);
  }

  /** Whether the guide keeps the player from the main tabs for a moment. */
  get isClickMenu(): boolean {
    return this.clicksMenu;
  }

  set isClickMenu(value: boolean) {
    this.clicksMenu = value;
    if (value) engine.timer.once(menuRestMs, this, this.freeMenu);
  }

  private freeMenu(): void {
    this.clicksMenu = false;
  }

  /** Raises an event after the present handlers have run. Each raise counts, also of the same event. */
  private raiseLater(type: EventName, data: unknown = null): void {
    engine.later.queue(DispatchManager, DispatchManager.dispatchEvent, [type, data]);
  }
}

/** Whether a guide may show. Where nothing may be bought, the later ones would lead nowhere. */
function mayShow(guideId: number): boolean {
  const hidesOffers = GlobalConfig.is_ios_shenhe || !GlobalConfig.showRecharge;
  return GlobalConfig.enableGuide && (!hidesOffers || guideId < GuideConst.normalRecruitId);
}

/**
 * Whether a row is standing advice, and no step: its words point at nothing, and stand where the player prepares for a
 * fight until he has won it.
 */
export const isStanding = ({ type, btn_name }: cfg_guide_helper): boolean =>
  type === GuideMgr.TYPE_BUBBLE_HAND && btn_name === '';

export function stepsOf(guideId: number): readonly cfg_guide_helper[] {
  const rows = ConfigManager.cfg_guide_helperCache.get(guideId) ?? [];
  return rows.filter((row) => !isStanding(row)).sort((a, b) => a.step - b.step);
}

function firstStepAfterEntry(steps: readonly cfg_guide_helper[]): number {
  return Math.max(
    0,
    steps.findIndex(({ startup }) => startup !== Startup.OnlyBeforeFirstEntry),
  );
}

/**
 * Whether a hint leads to a main tab where the player is already. The guide for idle players begins at the idle tab in
 * this way.
 */
function isTabOpenAlready({ guide_id, step, is_branch, ui_name, btn_name }: cfg_guide_helper): boolean {
  const tab = hooks.menu.selectedTab();
  const isFirstOfTiming = guide_id === GuideConst.timingId && step === 0;
  const isHintAtTab = is_branch === 1 && ui_name === 'MainUIBottomLayer' && btn_name === `icon${tab}`;
  return isHintAtTab || (isFirstOfTiming && tab === MainIconConst.TAB_GUAJI);
}

function isFirstToday(id: number): boolean {
  if (LocalStorageUtil.CheckUserLocalStorage(String(id), 1)) return false;
  LocalStorageUtil.setUserLocalStorage(String(id), true, 1);
  return true;
}

answerAnew(guideHooks, 'running', () => GuideMgr.ins);
screenHooks.isGuided = () => GuideMgr.ins.isLeading;
