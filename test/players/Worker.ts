import { vi } from 'vitest';
import type { Message } from '#core/net/codec';
import { readRequest } from '#core/net/serverFrames';
import { EventType } from '#engine/core/EventType';
import { StageEvent } from '#engine/core/StageEvent';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Button } from '#engine/ui/Button';
import { CheckBox } from '#engine/ui/CheckBox';
import { TextInput } from '#engine/ui/TextInput';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { DemoGame } from '../demoGame.ts';
import { answeringIn, isSmall, pathAt } from '../screens/answering.ts';
import { openDialogs, type Page, PageOpener } from '../screens/openPages.ts';
import { visibleIn } from '../screens/visible.ts';

/** What he writes, wherever he can. */
const words = '明晚八点';
/** Where only numbers stay. */
const number = 4321;

export const question = () => openDialogs().find((dialog) => dialog instanceof AlertDialog);

export const byClick = (act: () => void): void => engine.pointer.replaceClick(act);

export const click = (node: Sprite): void => byClick(() => new StageEvent(EventType.CLICK, node).bubble());

/** A player who writes, chooses and arranges whatever a screen lets him, and tries what its buttons would send of it. */
export class Worker {
  readonly opener: PageOpener;
  private readonly game: DemoGame;
  private readonly isCell: (node: Sprite) => boolean;
  /** What he has tried to send. Nothing of it holds. */
  private refused: Message[] | null = null;

  constructor(game: DemoGame) {
    this.game = game;
    this.opener = new PageOpener(game);
    this.isCell = answeringIn(game).isCell;
    const { server } = game;
    const receive = server.receive.bind(server);
    vi.spyOn(server, 'receive').mockImplementation((data) => {
      const request = this.refused && readRequest(data).request;
      if (!request) {
        receive(data);
        return;
      }
      this.refused!.push(request);
      server.push(new m_common_error_toc({ err_msg: '服务器繁忙' }));
    });
  }

  open(page: Page): BaseDialog | undefined {
    this.opener.open(page);
    this.opener.settle();
    return openDialogs().findLast(({ zOrder, visible }) => zOrder >= 0 && visible);
  }

  /** Opens a page, and returns it if there was anything to do. */
  workOn(page: Page): BaseDialog | undefined {
    const screen = this.open(page);
    return screen && this.work(screen) && !screen.destroyed ? screen : undefined;
  }

  /** What he has in hand on a page after his work, as its buttons would send it. */
  workFrom(page: Page): string[] {
    const sent = this.sentFrom(() => this.workOn(page));
    if (sent.length === 0) return sent;
    const without = this.sentFrom(() => this.open(page));
    return sent.filter((one) => one.includes(words) || !without.includes(one));
  }

  /** Whether he finds it there again. */
  finds(work: readonly string[], page: Page): boolean {
    const screen = this.open(page);
    const isWritten = screen !== undefined && fieldsOn(screen).some(({ text }) => text === words);
    this.opener.close();
    return isWritten || this.sentFrom(() => this.open(page)).some((one) => work.includes(one));
  }

  /** What sends his work, once he has found the button for it: at first nothing of it holds. */
  senderOn(screen: BaseDialog): (() => void) | undefined {
    const button = buttonsOn(screen).find((one) => {
      this.refused = [];
      this.tap(one, screen);
      const isSent = this.refused.some(isWork);
      this.refused = null;
      return isSent;
    });
    // A button takes no second tap so soon.
    this.opener.settle(20);
    return button && (() => this.tap(button, screen));
  }

  private work(screen: BaseDialog): boolean {
    const nodes = visibleIn(screen);
    const fields = fieldsOn(screen);
    for (const field of fields) write(field);
    const cards = siblings(nodes.filter(isCard));
    for (const [card, other] of cards) if (other) this.drag(card, other);
    const cells = siblings(nodes.filter((node) => this.isCell(node) && !node.name.includes('Tab')));
    const choices = [...cells.flatMap((list) => list.slice(1, 3)), ...nodes.filter((node) => node instanceof CheckBox)];
    for (const choice of choices) this.tap(choice, screen);
    return fields.length + cards.length + choices.length > 0;
  }

  private drag(card: Sprite, other: Sprite): void {
    if (card.destroyed || other.destroyed) return;
    const [from, to] = [middleOf(card), middleOf(other)];
    if (pathAt(from).includes(card)) this.game.stage.drag(from.x, from.y, to.x, to.y, 100);
  }

  /** Whatever opens then, he comes back from it. */
  private tap(node: Sprite, screen: BaseDialog): void {
    if (node.destroyed || screen.destroyed || !pathAt(middleOf(node)).includes(node)) return;
    click(node);
    this.opener.settle(2);
    const asked = question();
    if (asked) click(asked.okBtn);
    if (asked) this.opener.settle(2);
    if (!screen.destroyed) for (const other of openDialogs().slice(openDialogs().indexOf(screen) + 1)) other.destroy();
  }

  /** Presses all buttons, and opens the page again after those that close it. */
  private sentFrom(open: () => BaseDialog | undefined): string[] {
    const sent: Message[] = [];
    for (let next = 0, count = 1; next < count; this.opener.close()) {
      const screen = open();
      const buttons = screen ? buttonsOn(screen) : [];
      count = buttons.length;
      this.refused = sent;
      for (; next < count && !screen!.destroyed; next++) this.tap(buttons[next], screen!);
      this.refused = null;
    }
    return sent.filter(isWork).map((message) => `${message.constructor.name} ${JSON.stringify(message)}`);
  }
}

function write(field: TextInput): void {
  field.typed(words);
  if (!words.startsWith(field.text.charAt(0) || ' ')) field.typed(String(number));
}

/** Somebody has written it, or put it together: a single choice is made again at once. */
function isWork(value: unknown): boolean {
  if (typeof value === 'string') return value.includes(words);
  if (typeof value === 'number') return value === number;
  if (Array.isArray(value)) return value.filter(Boolean).length > 1 || value.some(isWork);
  return value !== null && typeof value === 'object' && Object.values(value).some(isWork);
}

const fieldsOn = (screen: BaseDialog) =>
  visibleIn(screen)
    .filter((node) => node instanceof TextInput)
    .filter(({ editable }) => editable);

/** What confirms comes last on most screens, and here first: others may change what there is to confirm. */
const buttonsOn = (screen: BaseDialog) =>
  visibleIn(screen)
    .filter((node) => node instanceof Button)
    .filter(({ label, selected }) => label && !selected)
    .reverse();

/** Whether a node is a card that can be dragged, with all its parts. */
function isCard(node: Sprite): boolean {
  const isPressed = (one: Sprite | null) => one !== null && isSmall(one) && one.hasListener(EventType.MOUSE_DOWN);
  const isHeld = (one: Sprite | null): boolean => one !== null && (isPressed(one) || isHeld(one.parent));
  return !(node instanceof Button) && isPressed(node) && !isHeld(node.parent);
}

const siblings = (nodes: readonly Sprite[]) =>
  [...new Set(nodes.map(({ parent }) => parent))].map((parent) => nodes.filter((node) => node.parent === parent));
