import { GlobalConfig } from '#core/GlobalConfig';
import type { Button } from '#engine/ui/Button';
import { showLock } from '#ui/controls/showLock';
import { PaymentDataCenter } from './PaymentDataCenter.ts';

/** Tells on a button which VIP level it takes, if the player hasn't reached it. */
export function showPrivilege(button: Button, privilege: number): void {
  const isLocked = GlobalConfig.showRecharge && !PaymentDataCenter.isOpenPrivilege(privilege);
  showLock(button, isLocked ? `VIP${PaymentDataCenter.getOpenPrivilegeLv(privilege)}解锁` : '');
}
