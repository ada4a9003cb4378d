import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { newsOfSpendings } from '#core/net/Spendings';
import type { Method } from '#engine/core/Handler';

/** What it takes of a screen: its listeners end with it. */
interface Waiting {
  addEventListener(event: EventName, caller: unknown, listener: Method, args: unknown[]): void;
  removeEventListener(event: EventName, caller: unknown, listener: Method): void;
}

/** Where several may change the same thing, the server says whose doing it was. */
const isOfOthers = (news: unknown) => (news as { return_self?: boolean } | null)?.return_self === false;

const waits = new WeakMap<Waiting, () => void>();

/**
 * Runs `onAnswer` when the server confirms what an editor has just sent; `command` is that of the answer. It doesn't
 * run if the request is refused or lost, or if the player has changed `work` since: what he has made stays in the
 * editor then.
 */
export function awaitAnswer(
  editor: Waiting,
  command: EventName,
  onAnswer: () => void,
  work: () => readonly unknown[] = () => [],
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
        if (isOfOthers(news)) return;
        end();
        if (String(work()) === sent) onAnswer();
      },
    ],
    [newsOfSpendings.refusal, () => end()],
    [ModuleCommand.SOCKET_CLOSED, () => end()],
  ];
  for (const [event, listener] of listeners) editor.addEventListener(event, editor, listener, []);
  waits.set(editor, end);
}

/** Nothing has been heard yet of what the editor has sent. */
export const isAwaiting = (editor: Waiting): boolean => waits.has(editor);
