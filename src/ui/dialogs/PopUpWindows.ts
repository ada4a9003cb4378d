import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventArguments, EventName } from '#core/EventData';
import { doings } from '#core/net/Doings';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { isAtHome, isFighting } from '#core/sight';
import { engine } from '#engine/Engine';
import { FlyTexts } from '../flyText/FlyTexts.ts';
import { tipsHooks } from '../tips/tipsHooks.ts';
import type { Kind } from './comingUp/kinds.ts';
import { add, allComing, type ComingUp, drop, isPopUpShown, keepsOthersWaiting } from './comingUp/queue.ts';
import { isResultOpen } from './comingUp/results.ts';
import { awaitScript, bringNext, goOn, onDialogsChange, putOff } from './comingUp/turns.ts';
import { kindOfNews } from './comingUp/whenFree.ts';

interface PopUpWindowVo extends ComingUp {
  kind: Kind;
  readonly eventName: EventName;
  data: unknown;
}

type WindowArguments<Name extends EventName> = [...EventArguments<Name>, zOrder?: number, multiple?: boolean];

/** Pop-ups that are kept to be shown together. */
class Kept {
  windows: { readonly index: number; readonly window: Parameters<typeof PopUpWindows.setPopUpWindows> }[] = [];
}

const reward = ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG;
const offer = ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG;
/** These tell how a fight has ended. */
const results: readonly EventName[] = [
  ModuleCommand.OPEN_FIGHT_RESULT_DIALOG,
  ModuleCommand.OPEN_FIGHT_SUCC_DIALOG,
  ModuleCommand.OPEN_FIGHT_FAIL_DIALOG,
];

/** News that has waited for longer has nothing to do with the place where the player is by then. */
const newsMs = 60_000;

/** From this VIP level on, the first-recharge offer comes only with a reward to claim. */
const offerVipLevel = 7;

/**
 * Shows results one after another: each entry is an event that opens a pop-up. Whatever answers the event calls
 * `clearPopUpWindows` when its pop-up goes away, or at once when it shows none. They wait with all else that comes up, in
 * `comingUp`.
 */
export class PopUpWindows extends FlyTexts {
  static readonly putOff = putOff;
  static readonly awaitScript = awaitScript;

  /**
   * Puts a pop-up into the queue. Another one of its event only gets the new data, except with `multiple` and for
   * rewards, which all show.
   */
  static setPopUpWindows<Name extends EventName>(eventName: Name, ...window: WindowArguments<Name>): void;
  static setPopUpWindows(eventName: EventName, data: unknown = null, order = 0, multiple = false): void {
    const kind = kindOf(eventName);
    const alike = windowsOf(eventName);
    // One whose dialog loads already has what it shows.
    const known = multiple || eventName === reward ? undefined : alike.find(({ dialog }) => !dialog);
    // What could wait until the player is free he waits for now, or for what comes after it.
    if (kind === 'answer') for (const one of alike) if (one === known || one.dialog) one.kind = kind;
    if (known) known.data = data;
    else add(createWindow(eventName, kind, data, order));
    bringNext();
  }

  /** For pop-ups that may come several times at once, as on a slow line: each is shown, one after the other. */
  static showInTurn<Name extends EventName>(eventName: Name, ...data: EventArguments<Name>): void;
  static showInTurn(eventName: EventName, data: unknown = null): void {
    PopUpWindows.setPopUpWindows(eventName, data as never, 0, true);
  }

  /** Raises the event of the first entry that may come now, unless a pop-up is shown. */
  static showPopUpWindows(): void {
    bringNext();
  }

  /**
   * The pop-up that is shown has gone. Dialogs that also open without the queue give their event: they end only a
   * pop-up of their own, even if it still waits.
   */
  static clearPopUpWindows(name: EventName | null = null): void {
    const own = name === null ? allComing().filter(keepsOthersWaiting) : windowsOf(name);
    const gone = own.findLast(({ isShown }) => isShown) ?? own.at(-1);
    drop((one) => one === gone);
    goOn();
  }

  /** Takes out all entries of the event, which no longer applies. */
  static removePopUpWindowVO(eventName: EventName): void {
    const gone = windowsOf(eventName);
    drop((one) => gone.includes(one as PopUpWindowVo));
  }

  static get isShowing(): boolean {
    return isPopUpShown();
  }

  /** Whether such a pop-up is about to come. One that waits until the player is free has nobody waiting for it. */
  static HasPopUpWindow(eventName: EventName): boolean {
    return windowsOf(eventName).some(({ kind }) => kind === 'answer');
  }

  /** Puts a pop-up into the queue after some ms. What nobody has asked for now counts as such then, too. */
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
    perRole(Kept).windows.push({ index, window: [eventName, data, zOrder, multiple] });
  }

  static ShowTimeOutWindow(): void {
    const windows = perRole(Kept)
      .windows.splice(0)
      .sort((one, other) => one.index - other.index);
    for (const { window } of windows) PopUpWindows.setPopUpWindows(...window);
  }

  // ---- the first-recharge offer ----

  /** Dialogs have opened or closed: the offer that has waited for that may show now, unless it has become pointless. */
  static showfirstEecharge(): void {
    const isWaiting = windowsOf(offer).some(({ isShown }) => !isShown);
    if (!isWaiting) return;
    const isWorthIt = tipsHooks.hasFirstRechargeReward() || roleState.vipLevel < offerVipLevel;
    if (isWorthIt) bringNext();
    else PopUpWindows.removePopUpWindowVO(offer);
  }

  static onDialogsChange(): void {
    PopUpWindows.showfirstEecharge();
    onDialogsChange();
  }
}

const windowsOf = (eventName: EventName): PopUpWindowVo[] =>
  allComing().filter((one): one is PopUpWindowVo => String(one.eventName) === String(eventName));

function kindOf(eventName: EventName): Kind {
  if (eventName !== offer && !doings.comesByItself) return 'answer';
  // Whoever has left the fight is doing something else. What it has brought comes as he closes its result.
  const isOfFight = eventName === reward ? isResultOpen() : isFighting() && results.includes(eventName);
  return isOfFight ? 'result' : kindOfNews();
}

/** Offers come in the city only, and so does news that has waited for long. */
function createWindow(eventName: EventName, kind: Kind, data: unknown, order: number): PopUpWindowVo {
  const oldAt = engine.clock.now() + newsMs;
  const isForHome = () => eventName === offer || (window.kind === 'news' && engine.clock.now() > oldAt);
  const isReady = () => isAtHome() || !isForHome();
  const window: PopUpWindowVo = { kind, order, eventName, data, isReady, open: () => raise(window) };
  return window;
}

/** Nobody will release what nobody shows, or what a refusing handler has taken out. */
function raise(window: PopUpWindowVo): void {
  let isHeard = false;
  const tell = () => {
    isHeard = DispatchManager.dispatchEvent(window.eventName, window.data);
  };
  if (window.kind === 'answer') doings.atOnce(tell);
  else doings.unasked(tell);
  if (!isHeard) drop((one) => one === window);
}
