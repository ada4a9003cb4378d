import { storage } from '#engine/io/Storage';

const keyOf = (account: string) => `${account}_is_read_game_use`;
const popKeyOf = (account: string) => `${keyOf(account)}_pop`;

/** Which accounts have accepted the agreements on this device. */
export const agreements = {
  isAccepted(account: string): boolean {
    return storage.getItem(keyOf(account)) === 'true';
  },

  /** The player has taken his consent back. */
  isRefused(account: string): boolean {
    return storage.getItem(keyOf(account)) === 'false';
  },

  /** The user contract needn't open by itself for this account any more. */
  wasShown(account: string): boolean {
    return storage.getItem(popKeyOf(account)) === 'true';
  },

  remember(account: string, isAccepted: boolean): void {
    storage.setItem(keyOf(account), isAccepted);
    storage.setItem(popKeyOf(account), isAccepted);
  },
};
