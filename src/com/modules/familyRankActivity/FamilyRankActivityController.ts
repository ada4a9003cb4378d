/*
 * Takes the server's build-up answer for the legions' race, files it in the data center and then
 * announces the change. Filing comes first because the event carries no data: listeners have to
 * find the new info already in place.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { FamilyRankActivityDataCenter } from './FamilyRankActivityDataCenter.ts';
import type { m_family_buildup_info_toc } from './familyRankActivityMessages.ts';

export class FamilyRankActivityController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAMILY_BUILDUP_INFO, this.m_family_buildup_info_toc);
  }

  private m_family_buildup_info_toc(info: m_family_buildup_info_toc): void {
    FamilyRankActivityDataCenter.instance.info = info;
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_RANK_ACTIVITY);
  }
}
