import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TipsUtil } from '#ui/TipsUtil';
import { SocketCommand } from '../SocketCommand.ts';
import { FamilyDataCenter } from './FamilyDataCenter.ts';
import type { m_family_update_notice_toc } from './familyMessages.ts';

/** `op_type` of the orders that go to all members by mail. */
const warOrder = 2;

/** Keeps the player's legion as the server tells it. */
export class FamilyController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAMILY_UPDATE_NOTICE, this.onNotice);
  }

  override reset(): void {
    FamilyDataCenter.reset();
  }

  private onNotice({ op_type }: m_family_update_notice_toc): void {
    if (op_type !== warOrder) return;
    this.dispatchEvent(ModuleCommand.UPDATE_JUNLING_NOTICE);
    TipsUtil.showTips('军令发布成功');
  }
}
