import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { type Message, wordsOf } from '#core/net/codec';
import { send } from '#core/net/send';
import { changesWith } from '#core/reading';
import { screenAround } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';

const questions = new WeakMap<Sprite, readonly Message[]>();

/**
 * Opens a screen or one of its pages, and notes what it asks the server for meanwhile. These questions are asked again
 * after a cut line and on a new day. They are added to what the screen has asked for before, or to `former` if only
 * that is still shown.
 */
export function openAsking(screen: Sprite, open: () => void, former?: readonly Message[]): void {
  const asked = Connection.instance.questionsDuring(open);
  // `open` may have chosen a page, whose questions are noted already.
  questions.set(screen, differentOnes([...(former ?? questions.get(screen) ?? []), ...asked]));
  if (asked.some(isOpen)) DispatchManager.dispatchEvent(ModuleCommand.QUESTIONS_CHANGE);
}

const isOpen = (question: Message) => Connection.instance.isWaitingFor(question);

/** What all screens on the stage have asked for. */
export const openQuestions = (): Message[] => questionsIn(engine.stage);

/** Asks the server again for all that a screen shows, as after something that the player has done on another screen. */
export function askAnew(screen: Sprite): void {
  for (const question of differentOnes(questionsIn(screen))) send(question);
}

/**
 * Asks what has become of something that the player has chosen. He has pressed for his choice, which arrives in any case:
 * he isn't told when this is lost with the line.
 */
export const askBesides = (ask: () => void): void => void Connection.instance.questionsDuring(ask);

/**
 * Whether the server has answered everything that the screen around a node has asked for. Before that, an empty list
 * doesn't mean that there is nothing. A screen that reads this while drawing is drawn anew when the answers come.
 */
export function isTold(node: Sprite): boolean {
  changesWith(ModuleCommand.QUESTIONS_CHANGE);
  return !questionsIn(screenAround(node)).some(isOpen);
}

const questionsIn = (node: Sprite): Message[] => [
  ...(questions.get(node) ?? []),
  ...node.children.flatMap(questionsIn),
];

/** Screens that show the same have the same questions: once is enough. */
export function differentOnes(all: readonly Message[]): Message[] {
  return [...new Map(all.map((question) => [wordsOf(question), question])).values()];
}
