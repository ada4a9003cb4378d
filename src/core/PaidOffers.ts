import { storage } from '#engine/io/Storage';
import { perRole } from './perRole.ts';
import { LocalStorageUtil } from './util/LocalStorageUtil.ts';

interface Known {
  readonly offer: unknown;
  /** The player hasn't chosen yet. */
  readonly isOpen: boolean;
}

/**
 * What the player has paid for and may still take or leave, such as a skill that was drawn. It waits on the device until he
 * has chosen: neither a reload nor a fight that closes its screen takes it away. The server isn't told what he leaves, and
 * may speak of it again.
 */
export class PaidOffers {
  static get instance(): PaidOffers {
    return perRole(PaidOffers);
  }

  private readonly key = LocalStorageUtil.getUserKey('paidOffers');
  private readonly all = new Map(Object.entries(storage.getJSON<Record<string, Known>>(this.key) ?? {}));

  /** The same object as long as it is the same offer. */
  of<Offer>(place: string): Offer | null {
    const known = this.all.get(place);
    return known?.isOpen ? (known.offer as Offer) : null;
  }

  /** It has just been paid for, and takes the place of the one before. */
  keep(place: string, offer: unknown): void {
    this.note(place, { offer, isOpen: true });
  }

  /** The server tells it unasked: the answer may have been lost with the line, or the player has left it already. */
  recall(place: string, offer: unknown): void {
    const known = this.all.get(place);
    if (JSON.stringify(known?.offer) !== JSON.stringify(offer)) this.keep(place, offer);
  }

  /** It is taken or left. */
  end(place: string): void {
    const known = this.all.get(place);
    if (known?.isOpen) this.note(place, { ...known, isOpen: false });
  }

  private note(place: string, known: Known): void {
    this.all.set(place, known);
    storage.setJSON(this.key, Object.fromEntries(this.all));
  }
}
