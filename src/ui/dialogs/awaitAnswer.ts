import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { Connection } from '#core/net/Connection';
import { newsOfSpendings } from '#core/net/Spendings';
import type { Method } from '#engine/core/Handler';
import type { BaseDialog } from './BaseDialog.ts';

/** What it takes of a screen: its listeners end with it. */
interface Waiting {
  addEventListener(event: EventName, caller: unknown, listener: Method, args: unknown[]): void;
  removeEventListener(event: EventName, caller: unknown, listener: Method): void;
}

interface Details {
  /** What the editor has sent. If the player has changed it since, it stays in the editor. */
  readonly work?: () => readonly unknown[];
  /** Tells the answer from others of its kind, where it says what it answers. */
  readonly isIts?: (answer: never) => boolean;
  readonly onLineLost?: () => void;
}

/** Where several may change the same thing, the server says whose doing it was. */
const isOfOthers = (news: unknown) => (news as { return_self?: boolean } | null)?.return_self === false;

const waits = new WeakMap<Waiting, () => void>();

/**
 * Runs `onAnswer` when the server confirms what an editor has just sent; `command` is that of the answer. It doesn't run if
 * the request is refused or lost. What the player has chosen isn't: it is sent once more after a cut line, and answered.
 */
export function awaitAnswer(
  editor: Waiting,
  command: EventName,
  onAnswer: () => void,
  { work = () => [], isIts = () => true, onLineLost }: Details = {},
): void {
  waits.get(editor)?.();
  const sent = String(work());
  const end = () => {
    for (const [event, listener] of listeners) editor.removeEventListener(event, editor, listener);
    waits.delete(editor);
  };
  const listeners: readonly (readonly [EventName, Method])[] = [
    [
      command,
      (news) => {
        if (isOfOthers(news) || !isIts(news as never)) return;
        end();
        if (String(work()) === sent) onAnswer();
      },
    ],
    [newsOfSpendings.refusal, () => end()],
    [
      ModuleCommand.SOCKET_CLOSED,
      () => {
        if (!Connection.instance.unheard.isKept(command)) end();
        onLineLost?.();
      },
    ],
  ];
  for (const [event, listener] of listeners) editor.addEventListener(event, editor, listener, []);
  waits.set(editor, end);
}

/**
 * The pop-up goes when the server confirms what the player has just pressed there, also if it tells so only after a cut
 * line. What leaves no trace in what he has is known then by `isSeenDone`.
 */
export function closeWhenDone(
  popUp: BaseDialog,
  command: EventName,
  isIts: Details['isIts'] = () => true,
  isSeenDone?: () => boolean,
): void {
  const close = () => popUp.destroyed || popUp.close();
  const onLineLost = () => Connection.instance.unheard.awaitReturn((isDone) => isDone && close(), isSeenDone);
  awaitAnswer(popUp, command, close, { onLineLost, isIts });
}

/** Nothing has been heard yet of what the editor has sent. */
export const isAwaiting = (editor: Waiting): boolean => waits.has(editor);
