import { EventType } from '../core/EventType.ts';
import { pathOf } from '../display/pathOf.ts';
import type { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { Button } from '../ui/Button.ts';
import { dialogs } from '../ui/dialogs.ts';
import { Label } from '../ui/Label.ts';
import { RichText } from '../ui/RichText.ts';

/**
 * Taps that follow each other faster than this belong together: the player can't have seen yet what the first one has
 * changed.
 */
export const restMs = 1000;
/** Between taps that follow each other faster than this, nobody looks at what they do. */
const hurryMs = 350;
/** How far apart the taps of a series may lie. */
const reach = 60;
/** Numbers that change by themselves, such as countdowns. They don't make a button another one. */
export const counts = /[(（]?\d+\s*[/:]\s*\d+(:\d+)?[)）]?/g;

/** What a finger is on when it comes down. */
interface Aim {
  readonly control: Sprite | null;
  readonly words: string;
  /** The height of the control, which may be gone by the next tap. */
  readonly height: number;
  /** The window in which it lies. */
  readonly window: Sprite | null;
}

/**
 * Quick taps at one place. They are all meant for what the player saw before the first one. Once that one has spent
 * something, a button with another label ignores the others; and none of them may spend something for what has moved
 * under the finger meanwhile, nor once more when a window has come over the button and gone with one of them.
 */
export class TapSeries {
  private x = 0;
  private y = 0;
  private firstAt = Number.NEGATIVE_INFINITY;
  private lastAt = Number.NEGATIVE_INFINITY;
  private isHurried = false;
  private isFirst = true;
  private first: Aim = { control: null, words: '', height: 0, window: null };
  private now = this.first;
  /** One of the others has hit a window that lay over what the first one was for. */
  private wasCovered = false;
  /** What the first tap has spent something for, if it has. */
  private wanted: { readonly kind: number; readonly what: string } | null = null;

  /** A finger comes down on a node. Returns whether that one may hear of it. */
  begin(x: number, y: number, target: Sprite): boolean {
    this.now = aimOf(target);
    this.isFirst = !this.goesOnAt(x, y);
    this.isHurried = engine.clock.now() - this.lastAt < hurryMs;
    this.lastAt = engine.clock.now();
    if (!this.isFirst) {
      this.wasCovered ||= this.now.window !== this.first.window && !this.saysTheSame;
      return this.wanted === null || this.saysTheSame || !(this.now.control instanceof Button);
    }
    this.first = this.now;
    this.firstAt = this.lastAt;
    this.wanted = null;
    this.wasCovered = false;
    this.x = x;
    this.y = y;
    return true;
  }

  /** The press has become a drag: the next tap begins anew. */
  end(): void {
    this.lastAt = Number.NEGATIVE_INFINITY;
  }

  /** Whether a tap there would belong to this series, but hit something else than one of the others. */
  isMistaken(x: number, y: number, target: Sprite): boolean {
    const { control, words } = aimOf(target);
    const isOther = this.wasCovered || words !== this.first.words || control !== this.first.control;
    return this.goesOnAt(x, y) && isOther;
  }

  /** Whether the finger hasn't rested since the tap before. */
  get goesOn(): boolean {
    return !this.isFirst;
  }

  /** Whether the finger hammers on since before that time. */
  hasHurriedSince(time: number): boolean {
    return this.goesOn && this.isHurried && this.firstAt <= time;
  }

  /** Whether the present tap hits another control than the first one did. */
  get hasSlipped(): boolean {
    return this.goesOn && this.now.control !== this.first.control;
  }

  /** Whether the player has begun where a tap anywhere does the same, and now hits something at which he hasn't aimed. */
  get hasLeftArea(): boolean {
    return this.goesOn && isArea(this.first) && this.now.control !== null && !isArea(this.now);
  }

  private goesOnAt(x: number, y: number): boolean {
    return engine.clock.now() - this.lastAt < restMs && Math.hypot(x - this.x, y - this.y) <= reach;
  }

  private get saysTheSame(): boolean {
    return this.now.words === this.first.words;
  }

  /**
   * Whether the tap that is being told may spend something; `kind` of request, and `what` it asks for. One of many,
   * such as the gifts of a list, may also follow through the window that shows what the last one has brought.
   */
  maySpend(kind: number, what: string, isOneOfMany: boolean): boolean {
    if (this.isFirst) {
      this.wanted = { kind, what };
      return true;
    }
    const { first, now, wanted } = this;
    // Areas are no buttons with a price.
    if (!now.control || isArea(now)) return true;
    if (!this.saysTheSame || (this.wasCovered && !isOneOfMany)) return false;
    // The next pack may cost as much as the one before, but it is another one.
    if (wanted && /\d/.test(now.words)) return wanted.what === what;
    return now.control === first.control || wanted?.kind === kind;
  }
}

/** What answers a click on a node: it, or the nearest around it that listens. The stage hears of all, and answers none. */
export function controlOf(target: Sprite): Sprite | null {
  const answers = (node: Sprite) => node instanceof Button || node.hasListener(EventType.CLICK);
  return pathOf(target).find((node) => node !== engine.stage && answers(node)) ?? null;
}

/** Whether a tap anywhere does the same there. */
const isArea = ({ height }: Aim) => height > engine.stage.height / 2;

function aimOf(target: Sprite): Aim {
  const control = controlOf(target);
  const window = pathOf(target).find(({ parent }) => parent === dialogs) ?? null;
  const words = control ? wordsOf(control).replace(counts, '') : '';
  return { control, words, height: control?.height ?? 0, window };
}

function wordsOf(node: Sprite): string {
  if (!node.visible) return '';
  const own = node instanceof Label ? node.text : node instanceof RichText ? node.innerHTML : '';
  return own + node.children.map(wordsOf).join(' ');
}
