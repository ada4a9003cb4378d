import { EventType } from '#engine/core/EventType';
import type { Method } from '#engine/core/Handler';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { DispatchManager } from './DispatchManager.ts';
import {
  closingEvent,
  type DataOf,
  type EventArguments,
  type EventName,
  type Given,
  type ListenerOf,
  type Received,
} from './EventData.ts';
import type { GameDialog } from './GameDialog.ts';
import { hooks } from './hooks.ts';
import { type DialogClass, LateDialog } from './lateDialogs.ts';
import { isLedByLink, opensAnew } from './leading.ts';
import { Connection } from './net/Connection.ts';
import type { CommandId, Message } from './net/codec.ts';
import { isCovered } from './sight.ts';
import { keepInReach, openFrom, takeWayBack } from './wayBack.ts';

/** A dialog class that takes such a parameter, both when it opens and when it comes back to the screen. */
type DialogFor<Param> = new (
  // biome-ignore lint/suspicious/noExplicitAny: what a dialog is made with is between it and its open event
  ...args: any[]
) => GameDialog & { onOpen: (param: Param) => void; onFront: (param: Param) => void };

/** A dialog's class, or what `lateDialogs` has in the place of one. */
export type AnyDialog<Type extends DialogClass = DialogClass> = Type | LateDialog<Type>;

interface DialogOptions {
  /** Dims and blocks what lies below. */
  readonly isModal?: boolean;
  /** The event that closes the dialog, where it isn't named after the one that opens it. */
  readonly closeEvent?: EventName;
}

/**
 * Base of every feature's controller: it says which message and which event goes where, and which event opens which
 * dialog. Controllers are made once at start-up and live as long as the client, so they remove nothing.
 */
export class BaseController {
  private static _connect: Connection;

  /** The open dialogs by what they were opened with. */
  private readonly openDialogs = new Map<AnyDialog, GameDialog>();

  constructor() {
    this.initModuleListeners();
    this.initNetListeners();
  }

  /** Takes the one connection. Its own listeners come before those of all controllers. */
  static init(): void {
    BaseController._connect = Connection.instance;
  }

  /** Module events and dialogs. Runs while the controller is made, so it may only register. */
  protected initModuleListeners(): void {}

  /** Messages of the server; runs after the module events. */
  protected initNetListeners(): void {}

  /**
   * Called before another role logs in, to end what is still running. State that `perRole` keeps is forgotten anyway.
   */
  reset(): void {}

  // ---- messages ----

  addSocketListener<M>(command: CommandId<M>, method: (answer: M) => void): void {
    BaseController._connect.addSocketListener(command, this, method);
  }

  removeSocketListener<M>(command: CommandId<M>, method: (answer: M) => void): void {
    BaseController._connect.removeSocketListener(command, this, method);
  }

  sendSocketMessage(message: Message): void {
    BaseController._connect.sendMessage(message);
  }

  // ---- module events ----

  addEventListener<Name extends EventName>(name: Name, caller: object | null, method: ListenerOf<Name>): void;
  addEventListener(name: EventName, caller: object | null, method: Method, args: unknown[]): void;
  addEventListener(name: EventName, caller: object | null, method: Method, args: unknown[] | null = null): void {
    DispatchManager.addEventListener(name, caller, method, args);
  }

  addEventListenerOnce(name: EventName, caller: object | null, method: Method, args: unknown[] | null = null): void {
    DispatchManager.addEventListenerOnce(name, caller, method, args);
  }

  removeEventListener(name: EventName, caller: unknown, method: Method, onceOnly = false): void {
    DispatchManager.removeEventListener(name, caller, method, onceOnly);
  }

  /** Removes the listeners of all callers, too. */
  removeEventListenerAll(name: EventName | null = null): void {
    DispatchManager.removeEventListenerAll(name);
  }

  dispatchEvent<Name extends EventName>(name: Name, ...data: EventArguments<Name>): void;
  dispatchEvent(name: EventName, data: unknown = null): void {
    DispatchManager.dispatchEvent(name, data);
  }

  // ---- dialogs ----

  /** Opens the dialog with an `OPEN_` event, whose data become its parameter, and closes it with the `CLOSE_` one. */
  registerDialog<Name extends EventName>(
    type: AnyDialog<DialogFor<Received<DataOf<Name>>>>,
    openEvent: Name,
    { isModal = true, closeEvent = closingEvent(openEvent) }: DialogOptions = {},
  ): void {
    DispatchManager.addEventListener(openEvent, this, this.baseOpenDialog, [type, isModal]);
    // A method of its own: one event may close several dialogs, and the bus keeps each method once.
    if (closeEvent !== openEvent) DispatchManager.addEventListener(closeEvent, this, () => this.closeDialog(type));
  }

  /** Opens a dialog of this class unless one is open. */
  protected openDialog<Param>(
    type: AnyDialog<DialogFor<NoInfer<Given<Param>>>>,
    param: Param,
    { isModal = true }: Pick<DialogOptions, 'isModal'> = {},
  ): void {
    this.baseOpenDialog(type, isModal, ...(param === null || param === undefined ? [] : [param]));
  }

  /**
   * Shows what comes now in the dialog of this class that the player sees. One that still loads or waits, or that lies
   * below a page, gives way to a new one on top.
   */
  protected showLatest<Param>(
    type: AnyDialog<DialogFor<NoInfer<Given<Param>>>>,
    param: Param,
    options?: Pick<DialogOptions, 'isModal'>,
  ): void {
    const open = this.dialogInSight(type);
    if (open) {
      open.onOpen(param as Given<Param>);
      return;
    }
    keepInReach(this.openedDialog(type));
    this.closeDialog(type);
    this.openDialog(type, param, options);
  }

  /** Shows something over what the player does, without a mask or a wait, in place of an older one of its class. */
  protected floatDialog<Param>(type: DialogFor<NoInfer<Given<Param>>>, param: Param): void {
    this.openDialogs.get(type)?.destroy();
    this.keep(type, new type(param)).open(false, param, false, false);
  }

  /** Whether a dialog of this class is open, or loading. */
  protected hasOpen(type: AnyDialog): boolean {
    const dialog = this.openDialogs.get(type);
    return dialog ? !dialog.destroyed : type instanceof LateDialog && type.isComing;
  }

  /** The dialog of this class, if it is open and can show something. */
  // biome-ignore lint/suspicious/noExplicitAny: what a dialog is made with is between it and its open event
  protected openedDialog<Opened extends GameDialog>(type: AnyDialog<new (...args: any[]) => Opened>): Opened | null {
    const dialog = this.openDialogs.get(type);
    return dialog?.isViewBuilt && !dialog.destroyed ? (dialog as Opened) : null;
  }

  /** `openedDialog`, to be turned to another page. Where others cover it, its event has to bring it forward. */
  // biome-ignore lint/suspicious/noExplicitAny: what a dialog is made with is between it and its open event
  protected dialogInSight<Opened extends GameDialog>(type: AnyDialog<new (...args: any[]) => Opened>): Opened | null {
    const dialog = this.openedDialog(type);
    return dialog && !isCovered(dialog) ? dialog : null;
  }

  protected closeDialog(type: AnyDialog): void {
    BaseController.baseCloseDialog(type, this);
  }

  /** Closes all dialogs of the feature, without asking whether to save anything: what they belong to is gone. */
  protected closeDialogs(): void {
    for (const [type, dialog] of [...this.openDialogs]) {
      if (!dialog.isSingle) dialog.close();
      this.closeDialog(type);
    }
  }

  protected baseOpenDialog(type: AnyDialog, isModal: boolean, ...values: unknown[]): void {
    const param = values.length === 1 ? values[0] : values;
    const dialog = this.openDialogs.get(type);
    // A dialog that still waits for its turn has older data than these, and one that couldn't be loaded never comes.
    if (dialog?.isWaiting || (dialog && isGivenUp(dialog))) dialog.close();
    else if (dialog?.isGoing) dialog.close(Dialog.CANCEL);
    if (!dialog || dialog.destroyed) {
      this.openNewDialog(type, isModal, values, param);
      return;
    }
    // It is still loading, and will show what it was opened with.
    if (!dialog.isViewBuilt) return;
    if (!dialog.parent || (dialog.isSingle && isLedByLink())) {
      bringBack(dialog, param);
    } else if (opensAnew(dialog)) {
      keepInReach(dialog);
      dialog.giveWay(Dialog.CANCEL);
      this.openNewDialog(type, isModal, values, param);
    }
  }

  private openNewDialog(type: AnyDialog, isModal: boolean, values: unknown[], param: unknown): void {
    const Dialog = type instanceof LateDialog ? type.type : type;
    if (!Dialog) {
      const from = takeWayBack();
      (type as LateDialog).openLater(() => openFrom(from, () => this.baseOpenDialog(type, isModal, ...values)));
      return;
    }
    const dialog = this.keep(type, new Dialog(...values));
    dialog.wayBack = takeWayBack();
    dialog.wayHere = () => {
      const { wayBack: from, pageParam, chosenTab } = dialog;
      const page = pageParam === undefined ? values : [pageParam];
      return () => {
        if (dialog.isEventOver?.()) {
          hooks.tips.showTips('活动已结束');
          from?.();
          return;
        }
        openFrom(from, () => this.baseOpenDialog(type, isModal, ...page));
        const again = this.openDialogs.get(type);
        if (again && pageParam === undefined) again.chosenTab = chosenTab;
      };
    };
    dialog.open(false, param, isModal);
  }

  private keep<Opened extends GameDialog>(type: AnyDialog, dialog: Opened): Opened {
    this.openDialogs.set(type, dialog);
    dialog.on(EventType.CLOSE, this, () => this.forget(type, dialog));
    return dialog;
  }

  /** As a dialog ends, it may already have opened the next one of its class: that one stays known. */
  private forget(type: AnyDialog, dialog: GameDialog): void {
    if (this.openDialogs.get(type) === dialog) this.openDialogs.delete(type);
  }

  /** Takes a single dialog off the screen, to be brought back by its open event, and closes any other. */
  static baseCloseDialog(type: AnyDialog, controller: BaseController): void {
    if (type instanceof LateDialog) type.giveUp();
    const dialog = controller.openDialogs.get(type);
    if (!dialog || dialog.destroyed) return;
    // One that is still loading would come up later, over what the player has chosen since.
    if (dialog.isSingle && dialog.isViewBuilt) {
      dialog.onBack();
      dialog.visible = false;
      dialog.removeSelf();
      return;
    }
    if (dialog.giveWay()) controller.forget(type, dialog);
  }
}

/** What it shows hasn't come in time, or it has failed: nobody waits for it any more. */
const isGivenUp = (dialog: GameDialog) => !dialog.isViewBuilt && !dialog.destroyed && !dialogs.isComing(dialog.name);

function bringBack(dialog: GameDialog, param: unknown): void {
  // Placed anew: the window may have changed while the dialog was off the screen.
  dialogs.show(dialog, false);
  dialog.onFront(param);
}
