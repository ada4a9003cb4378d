import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventArguments, EventName } from '#core/EventData';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { screenInFront } from '#core/leading';
import { doings } from '#core/net/Doings';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Dialog } from '#engine/ui/Dialog';
import { FlyTexts } from './flyText/FlyTexts.ts';
import { isPlayerAtEase, isPlayerFree } from './playerFree.ts';
import { tipsHooks } from './tipsHooks.ts';

interface PopUpWindowVo {
  eventName: EventName;
  data: unknown;
  /** Lower goes first. */
  zOrder: number;
  /** Its event was raised, and its pop-up hasn't released the queue yet. */
  isShow: boolean;
  /** It comes by itself: not before the player is free. */
  readonly isPatient: boolean;
}

interface WaitingDialog {
  readonly dialog: Dialog;
  readonly open: () => void;
  /** Where the player waits for it: there it comes as well. */
  readonly place: Sprite | null;
  /** It tells how a fight has ended. */
  readonly isResult: boolean;
  /** Until then it loads what it shows. */
  readonly isReady: () => boolean;
}

type WindowArguments<Name extends EventName> = [...EventArguments<Name>, zOrder?: number, multiple?: boolean];

interface TimedWindow {
  index: number;
  window: Parameters<typeof PopUpWindows.setPopUpWindows>;
}

/** From this VIP level on, the first-recharge offer comes only with a reward to claim. */
const offerVipLevel = 7;

/** Between two screens, or before a result, the player is free for a moment only. */
const restMs = 500;

/** Whatever a role leaves behind, the next one begins with nothing in the queue. */
class Waiting {
  queue: PopUpWindowVo[] = [];
  timedWindows: TimedWindow[] = [];
  /** A result hasn't been closed for good: its fight is watched once more. */
  isHeld = false;
  /** The first-recharge offer waits for a free screen. */
  heldOffer: EventName | null = null;
  /** How fights have ended, as it is shown or loads. */
  results: Dialog[] = [];
  /** Dialogs that came by themselves while the player was busy, or have still to load, and how they open. */
  dialogs: WaitingDialog[] = [];
  /** The pop-up whose event is being raised. */
  raised: PopUpWindowVo | null = null;
  /** Pop-ups that have left the queue to the others until they are there. */
  readonly putOff = new Set<PopUpWindowVo>();
}

const waiting = () => perRole(Waiting);

/**
 * Shows results one after another: each entry is an event that opens a pop-up. Whatever answers the event calls
 * `clearPopUpWindows` when its pop-up goes away, or at once when it shows none.
 */
export class PopUpWindows extends FlyTexts {
  /**
   * Puts a pop-up into the queue. Another one of its event only gets the new data, except with `multiple` and for
   * rewards, which all show.
   */
  static setPopUpWindows<Name extends EventName>(eventName: Name, ...window: WindowArguments<Name>): void;
  static setPopUpWindows(eventName: EventName, data: unknown = null, zOrder = 0, multiple = false): void {
    const isAlone = !multiple && eventName !== ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG;
    const { queue } = waiting();
    const known = isAlone ? queue.find((one) => isOf(one, eventName)) : undefined;
    if (known) {
      known.data = data;
    } else if (eventName === ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG && !isScreenFree()) {
      waiting().heldOffer = eventName;
    } else {
      queue.push({ eventName, data, zOrder, isShow: false, isPatient: doings.comesByItself });
      PopUpWindows.showPopUpWindows();
    }
  }

  /** Raises the event of the first entry that may come now, unless a pop-up is shown. */
  static showPopUpWindows(): void {
    if (PopUpWindows.isShowing || waiting().isHeld || isResultOpen()) return;
    // What a fight has brought comes after its result.
    openNextDialog(({ isResult }) => isResult);
    if (PopUpWindows.isShowing || isResultOpen()) return;
    const { queue } = waiting();
    queue.sort((one, other) => one.zOrder - other.zOrder);
    const next = queue.find(({ isPatient }) => !isPatient || isPlayerAtEase());
    if (next) PopUpWindows.show(next);
    else openNextDialog();
    // Nothing else tells when his finger rests.
    if (engine.pointer.isInUse) PopUpWindows.lookLater();
  }

  private static show(window: PopUpWindowVo): void {
    window.isShow = true;
    let isHeard = false;
    const raise = () => {
      isHeard = DispatchManager.dispatchEvent(window.eventName, window.data);
    };
    PopUpWindows.inTurnOf(window, () => (window.isPatient ? doings.unasked(raise) : doings.atOnce(raise)));
    // Nobody will release what nobody shows, or what a refusing handler has taken out.
    if (!isHeard) keep((one) => one !== window);
    if (!waiting().queue.includes(window)) PopUpWindows.goOn();
  }

  private static inTurnOf(window: PopUpWindowVo, run: () => void): void {
    const { raised: outer } = waiting();
    waiting().raised = window;
    try {
      run();
    } finally {
      waiting().raised = outer;
    }
  }

  /**
   * What the pop-up that is being raised shows comes later, by the function that this answers. Nobody has asked for a
   * patient one: meanwhile it leaves the queue to the others.
   */
  static putOff(open: () => void): () => void {
    const { raised: window, putOff } = waiting();
    if (!window?.isPatient) return open;
    keep((one) => one !== window);
    putOff.add(window);
    return () => {
      // It may no longer apply.
      if (!putOff.delete(window)) return;
      waiting().queue.push(window);
      PopUpWindows.inTurnOf(window, open);
    };
  }

  /** A dialog comes by itself, maybe while the player does something else: it opens when it is ready and he is free. */
  static openWhenFree(
    dialog: Dialog,
    open: () => void,
    { isResult = PopUpWindows.isResult(dialog), isReady = () => true }: Partial<WaitingDialog> = {},
  ): void {
    waiting().dialogs.push({ dialog, open: PopUpWindows.putOff(open), place: doings.awaitedOn, isResult, isReady });
  }

  /**
   * The pop-up that is shown has gone. Dialogs that also open without the queue give their event: they end only a
   * pop-up of their own, even if it still waits.
   */
  static clearPopUpWindows(name: EventName | null = null): void {
    const own = waiting().queue.filter((one) => (name === null ? one.isShow : isOf(one, name)));
    const gone = own.find(({ isShow }) => isShow) ?? own.at(-1);
    if (name !== null) dropOffer(name);
    keep((one) => one !== gone);
    PopUpWindows.goOn();
  }

  /** Nothing comes up while the queue is held. Let go, it moves on with the next pop-up that is closed or put in. */
  static holdPopUpWindows(isHeld: boolean): void {
    waiting().isHeld = isHeld;
  }

  /** A result that opens without the queue: what the fight has brought shows when the player has closed it. */
  static waitFor(result: Dialog): void {
    const { results } = waiting();
    if (!results.includes(result)) results.push(result);
  }

  static isResult(dialog: Dialog): boolean {
    return waiting().results.includes(dialog);
  }

  /** Dialogs have opened or closed. */
  static onDialogsChange(): void {
    PopUpWindows.showfirstEecharge();
    if (waiting().results.length > 0 && !isResultOpen()) PopUpWindows.showPopUpWindows();
    PopUpWindows.lookLater();
  }

  private static lookLater(): void {
    if (hasPatient()) engine.timer.once(restMs, PopUpWindows, PopUpWindows.showPopUpWindows);
  }

  private static goOn(): void {
    if (waiting().queue.length > 0) PopUpWindows.showPopUpWindows();
    // What the pop-ups have held back. They may have come to their end inside one another: once is enough.
    else if (!FlyTexts.isAutoFlyPower || !FlyTexts.isAttrAutoFlyPower) FlyTexts.showFlyPower();
  }

  /** Takes out all entries of the event, which no longer applies. */
  static removePopUpWindowVO(eventName: EventName): void {
    keep((one) => !isOf(one, eventName));
    for (const one of waiting().putOff) if (isOf(one, eventName)) waiting().putOff.delete(one);
    dropOffer(eventName);
  }

  static get isShowing(): boolean {
    return waiting().queue.some(({ isShow }) => isShow);
  }

  /** Whether one that comes by itself is shown, or about to be. */
  static get isUnaskedOneComing(): boolean {
    return hasPatient() || waiting().putOff.size > 0;
  }

  /** Whether such a pop-up is about to come. One that waits until the player is free has nobody waiting for it. */
  static HasPopUpWindow(eventName: EventName): boolean {
    return waiting().queue.some((one) => isOf(one, eventName) && !one.isPatient);
  }

  /** Puts a pop-up into the queue after some ms. What comes by itself does so then, too. */
  static oncePopUpWindows<Name extends EventName>(
    eventName: Name,
    ...rest: [...EventArguments<Name>, delay?: number]
  ): void;
  static oncePopUpWindows(eventName: EventName, data: unknown = null, delay = 0): void {
    const put = () => PopUpWindows.setPopUpWindows(eventName, data as never);
    engine.timer.once(delay, PopUpWindows, doings.postponed(put));
  }

  // ---- several that come together ----

  /** Keeps a pop-up until `ShowTimeOutWindow` queues all that were kept, by their index. */
  static setPopUpWindowsTimeOut<Name extends EventName>(
    eventName: Name,
    index?: number,
    ...window: WindowArguments<Name>
  ): void;
  static setPopUpWindowsTimeOut(
    eventName: EventName,
    index = 999,
    data: unknown = null,
    zOrder = 0,
    multiple = false,
  ): void {
    waiting().timedWindows.push({ index, window: [eventName, data, zOrder, multiple] });
  }

  static ShowTimeOutWindow(): void {
    const windows = waiting()
      .timedWindows.splice(0)
      .sort((one, other) => one.index - other.index);
    for (const { window } of windows) PopUpWindows.setPopUpWindows(...window);
  }

  // ---- the first-recharge offer ----

  /** Dialogs have opened or closed: the offer may show now, unless it has become pointless. */
  static showfirstEecharge(): void {
    const { heldOffer: offer } = waiting();
    waiting().heldOffer = null;
    if (offer === null) return;
    const isWorthIt = tipsHooks.hasFirstRechargeReward() || roleState.vipLevel < offerVipLevel;
    if (isWorthIt) doings.unasked(() => PopUpWindows.setPopUpWindows(offer));
  }
}

function keep(test: (one: PopUpWindowVo, index: number) => boolean): void {
  waiting().queue = waiting().queue.filter(test);
}

/** Whoever has seen the offer by himself doesn't get it once more. */
function dropOffer(eventName: EventName): void {
  if (waiting().heldOffer === eventName) waiting().heldOffer = null;
}

const isOf = (window: PopUpWindowVo, eventName: EventName) => String(window.eventName) === String(eventName);

/** One that waits for its own turn keeps nobody waiting, least of all itself. */
function isResultOpen(): boolean {
  const { results, dialogs } = waiting();
  waiting().results = results.filter(({ destroyed }) => !destroyed);
  return waiting().results.some((result) => !dialogs.some(({ dialog }) => dialog === result));
}

const hasPatient = () => waiting().dialogs.length > 0 || waiting().queue.some(({ isPatient }) => isPatient);

/** The others come when it has closed. */
function openNextDialog(isMeant: (one: WaitingDialog) => boolean = () => true): void {
  const front = screenInFront();
  const alive = waiting().dialogs.filter(({ dialog }) => !dialog.destroyed);
  const mayCome = ({ place, isResult }: WaitingDialog) =>
    (isResult ? isPlayerFree() : isPlayerAtEase()) || (place !== null && place === front);
  const next = alive.find((one) => one.isReady() && isMeant(one) && mayCome(one));
  waiting().dialogs = alive.filter((one) => one !== next);
  if (!next) return;
  doings.atOnce(next.open);
  // It may have had nothing more to show.
  if (isPlayerFree()) openNextDialog(isMeant);
}

const isScreenFree = () => LayerManager.maxZOrder < 0 && !hooks.fights.isInFight;
