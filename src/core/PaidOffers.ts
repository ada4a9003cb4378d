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

  /** The open offer of a place, which is the same object as long as it is the same offer; null for none. */
  of<Offer>(place: string): Offer | null {
    const known = this.all.get(place);
    return known?.isOpen ? (known.offer as Offer) : null;
  }

  /**
   * `isAnswer`: he has just paid for it, and it takes the place of the one before. Otherwise the server recalls it, as the
   * answer may have been lost with the line; but he may have left it already.
   */
  keep(place: string, offer: unknown, isAnswer: boolean): void {
    const isNew = JSON.stringify(this.all.get(place)?.offer) !== JSON.stringify(offer);
    if (isAnswer || isNew) this.note(place, { offer, isOpen: true });
  }

  /** The player has taken or left the offer. */
  end(place: string): void {
    const known = this.all.get(place);
    if (known?.isOpen) this.note(place, { ...known, isOpen: false });
  }

  private note(place: string, known: Known): void {
    this.all.set(place, known);
    storage.setJSON(this.key, Object.fromEntries(this.all));
  }
}
