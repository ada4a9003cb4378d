import { engine } from '#engine/Engine';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { storage } from '#engine/io/Storage';
import { LocalStorageUtil } from '../util/LocalStorageUtil.ts';
import { commandOf, type Message } from './codec.ts';
import { requestClass } from './messageRegistry.ts';

/** After so long the player may have chosen something else, maybe on another device. */
const patienceMs = 600_000;

interface Kept {
  /** In ms. */
  readonly at: number;
  readonly requests: readonly (readonly [command: number, content: number[]])[];
}

/**
 * What the player has chosen on a dead line, once he has been told that it will hold: whoever loads the page anew instead of
 * waiting finds it done, too. What he has paid for is kept from the start, and never grows old.
 */
export class PromisedChoices {
  private hasKept = false;

  private get key(): string {
    return LocalStorageUtil.getUserKey('promisedChoices');
  }

  keep(choices: readonly Message[]): void {
    const requests = choices.map((choice) => [commandOf(choice), contentOf(choice)] as const);
    storage.setJSON(this.key, { at: engine.clock.now(), requests } satisfies Kept);
    this.hasKept = true;
  }

  /** The server has heard them. */
  forget(): void {
    if (this.hasKept) storage.removeItem(this.key);
    this.hasKept = false;
  }

  /** Takes out the choices that were made before the page was loaded. */
  take(): Message[] {
    const kept = this.hasKept ? null : storage.getJSON<Kept>(this.key);
    if (!kept) return [];
    storage.removeItem(this.key);
    const isOld = kept.at + patienceMs < engine.clock.now();
    const choices = kept.requests.flatMap(([command, content]) => {
      const Request = requestClass(command);
      return Request ? new Request(new ByteBuffer(new Uint8Array(content))) : [];
    });
    return choices.filter((choice) => !isOld || choice.isLasting());
  }
}

function contentOf(message: Message): number[] {
  const buffer = new ByteBuffer();
  message.pack(buffer);
  return [...buffer.toBytes()];
}
