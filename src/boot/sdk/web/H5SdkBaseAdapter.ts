import type { PayInfo } from '#core/host/payInfo';
import { guarded } from '#engine/core/faults';
import { host } from '#engine/platform/host';
import { confirmPayment } from '../confirmPayment.ts';
import { channelObject, SdkBaseAdapter } from '../SdkBaseAdapter.ts';
import type { RoleReport } from '../sdkRecords.ts';

/** What channels put on their pages. */
export interface PageSdk {
  pay(payInfo: PayInfo, onPaid?: (payInfo: { cp_order_id: string } | null) => void): void;
  logout(): void;
  submitRoleInfo(role: RoleReport): void;
}

/** A page of a channel. The page itself knows the player, so there is no login. */
export class H5SdkBaseAdapter extends SdkBaseAdapter {
  protected get sdk(): PageSdk | null {
    const sdk = channelObject<PageSdk>();
    if (!sdk) console.log('SDK is null');
    return sdk;
  }

  override pay(payInfo: PayInfo): void {
    this.sdk?.pay(payInfo, (paid) => {
      if (paid?.cp_order_id) confirmPayment(paid.cp_order_id);
    });
  }

  /** Without a channel the player types an account: the page itself leads back there. */
  override logOut(): void {
    guarded(() => this.sdk?.logout());
    host.adapter.restart();
  }

  override submitRoleInfo(role: RoleReport): void {
    this.sdk?.submitRoleInfo(role);
  }
}
