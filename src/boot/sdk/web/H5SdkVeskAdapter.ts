import type { PayInfo } from '#core/host/payInfo';
import { Heartbeat } from '../Heartbeat.ts';
import { ESdkSubmitType } from '../sdkNames.ts';
import type { RoleReport } from '../sdkRecords.ts';
import { H5SdkBaseAdapter } from './H5SdkBaseAdapter.ts';

/** This channel confirms payments by itself, and wants to hear regularly of who plays. */
export class H5SdkVeskAdapter extends H5SdkBaseAdapter {
  private readonly heartbeat = new Heartbeat((role) => this.submitRoleInfo(role));

  override pay(payInfo: PayInfo): void {
    this.sdk?.pay(payInfo);
  }

  override submitRoleInfo(role: RoleReport): void {
    super.submitRoleInfo(role);
    if (role.type === ESdkSubmitType.ROLE_LOGIN) this.heartbeat.start();
  }
}
