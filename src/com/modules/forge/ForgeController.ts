/*
 * Passes the server's answers about worn and forged equipment on to the managers that keep them,
 * then announces the change and has the red points checked again. It also asks for the star
 * material filters on the first map entry. In each handler the data is stored before the update
 * event and the check, because both concern the new state.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type {
  m_equip_auto_reinforce_toc,
  m_equip_filter_info_toc,
  m_equip_info_toc,
  m_equip_reinforce_toc,
} from '../equip/equipMessages.ts';
import { HeroEquipManager } from '../hero/HeroEquipManager.ts';
import { redPointChecks } from '../redPoint/redPointChecks.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { ForgeDataCenter } from './ForgeDataCenter.ts';

/** Files what heroes wear and what the smithy has made of it. */
export class ForgeController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.askForFilters);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.EQUIP_INFO, this.onWorn);
    this.addSocketListener(SocketCommand.EQUIP_REINFORCE, this.onForged);
    this.addSocketListener(SocketCommand.EQUIP_AUTO_REINFORCE, this.onForged);
    this.addSocketListener(SocketCommand.EQUIP_FILTER_INFO, this.onFilters);
  }

  override reset(): void {
    // The data center is one lasting instance, so the choice must be emptied here. An empty list
    // makes its getter fall back on the filters that the tables preselect.
    ForgeDataCenter.instance.filter_list = [];
  }

  private askForFilters(): void {
    ForgeDataCenter.instance.m_equip_filter_info_tos_req();
  }

  private onFilters({ filter_list }: m_equip_filter_info_toc): void {
    ForgeDataCenter.instance.filter_list = filter_list;
    redPointChecks.equip.isAllRedPoint();
    this.dispatchEvent(ModuleCommand.UPDATE_EQUIP_FILTER_INFO_TOC);
  }

  /**
   * Goes straight to the equipment manager, past the comparison of master levels, so receiving
   * what heroes wear celebrates nothing.
   */
  private onWorn({ equip }: m_equip_info_toc): void {
    HeroEquipManager.instance.setHeroList(equip);
    this.tellOfForged();
  }

  /**
   * Serves single and automatic forging alike, as both answers name the hero and the changed
   * pieces.
   */
  private onForged(answer: m_equip_reinforce_toc | m_equip_auto_reinforce_toc): void {
    // Those who celebrate the success compare it with the pieces as they were.
    this.dispatchEvent(ModuleCommand.EQUIP_REINFORCE_SUCC_TIPS, answer);
    // Measures the master levels before and after it stores the pieces, so they must not be stored
    // earlier by another way, or a rise would go unnoticed.
    ForgeDataCenter.instance.UpdateEquipInfo(answer.hero_id, answer.reinforce_goods);
    this.tellOfForged();
  }

  private tellOfForged(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_FORGE_INFO);
    redPointChecks.equip.isEquipTabRedPoint();
  }
}
