/*
 * Takes the server's messages about weapons, writes them into MasterDataCenter and then tells the
 * screens through module events. A full answer replaces the weapon list and the carried list
 * together, while the other two messages touch one weapon or the carried list alone.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { MasterDataCenter } from './MasterDataCenter.ts';
import type { m_sweapon_info_toc, m_sweapon_operate_toc, m_sweapon_set_lineup_toc } from './masterMessages.ts';
import { SweaponOperate } from './SweaponOperate.ts';

/** Keeps the lord's divine weapons. */
export class MasterController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SWEAPON_OPERATE, this.onWeaponChange);
    this.addSocketListener(SocketCommand.SWEAPON_INFO, this.onWeapons);
    this.addSocketListener(SocketCommand.SWEAPON_SET_LINEUP, this.onCarried);
  }

  private onWeapons(answer: m_sweapon_info_toc): void {
    // Stored before the event goes out, so that listeners who read MasterDataCenter find the new
    // state.
    MasterDataCenter.instance.SetSweaponInfo(answer);
    this.dispatchEvent(ModuleCommand.SWEAPON_INFO_TOC);
  }

  private onCarried({ load_list }: m_sweapon_set_lineup_toc): void {
    MasterDataCenter.instance.load_list = load_list;
    this.dispatchEvent(ModuleCommand.SWEAPON_SET_LINEUP);
  }

  private onWeaponChange({ op_type, type_id, info }: m_sweapon_operate_toc): void {
    // Bonds and the order of skills concern no single weapon.
    if (type_id > 0) MasterDataCenter.instance.updateSweapon(type_id, info);
    // A reset sends the recycle event first and then still the general one, so a screen that
    // listens to both hears both.
    if (op_type === SweaponOperate.RESET) this.dispatchEvent(ModuleCommand.UPDATE_SWEAPON_RECYCLE_VIEW, 0);
    this.dispatchEvent(ModuleCommand.SWEAPON_OPERATE_TOC);
  }
}
