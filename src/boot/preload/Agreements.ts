import { GlobalConfig } from '#core/GlobalConfig';
import { storage } from '#engine/io/Storage';

const keyOf = (account: string) => `${account}_is_read_game_use`;
const popKeyOf = (account: string) => `${keyOf(account)}_pop`;

/** Which accounts have accepted the agreements on this device. */
export const agreements = {
  isAccepted(account: string): boolean {
    return GlobalConfig.privacy_checked || storage.getItem(keyOf(account)) === 'true';
  },

  /** The user contract has opened by itself for this account already, or needn't. */
  wasShown(account: string): boolean {
    return !GlobalConfig.privacy_pop || storage.getItem(popKeyOf(account)) === 'true';
  },

  remember(account: string, isAccepted: boolean): void {
    storage.setItem(keyOf(account), String(isAccepted));
    storage.setItem(popKeyOf(account), String(isAccepted));
  },
};
