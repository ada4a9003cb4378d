/*
 * Connects the halo panels to the commands that open them, and the server's halo answers to
 * MasterHaloDataCenter. Entering the first map asks for the halos; their answer replaces the
 * stored levels and is then announced by an event. An upgrade's answer starts the same round
 * again, so the new level arrives through onHalos as well.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroHaloUpDebrisDialog } from './dialog/HeroHaloUpDebrisDialog.ts';
import { MasterHaloDialog } from './dialog/MasterHaloDialog.ts';
import { MasterHaloHuanDialog } from './dialog/MasterHaloHuanDialog.ts';
import { MasterHaloDataCenter } from './MasterHaloDataCenter.ts';
import type { m_nation_halo_info_toc } from './masterHaloMessages.ts';

/** What shines over a line-up: halos of nations, and masters of equipment. */
export class MasterHaloController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(MasterHaloDialog, ModuleCommand.OPEN_MASTER_HALO_DIALOG);
    this.registerDialog(MasterHaloHuanDialog, ModuleCommand.OPEN_MASTER_HALO_HUAN_DIALOG);
    this.registerDialog(HeroHaloUpDebrisDialog, ModuleCommand.OPEN_HERO_HALO_UP_DEBRIS_DIALOG);
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, () => {
      MasterHaloDataCenter.instance.m_nation_halo_info_tos();
    });
    keepCounted(this, () => MasterHaloDataCenter.instance.checkRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.NATION_HALO_INFO, this.onHalos);
    this.addSocketListener(SocketCommand.NATION_HALO_UPGRADE, this.onUpgrade);
  }

  private onHalos(answer: m_nation_halo_info_toc): void {
    // Stored before the event goes out, so that whoever redraws on it reads the new levels. The
    // answer replaces the whole map: a halo that is missing from it counts as level 1.
    MasterHaloDataCenter.instance.setData(answer);
    this.dispatchEvent(ModuleCommand.NATION_HUAN_UPDATE);
  }

  /** Asks for the new level, as the answer doesn't tell it. */
  private onUpgrade(): void {
    TipsUtil.showTips('升级成功');
    MasterHaloDataCenter.instance.m_nation_halo_info_tos();
  }
}
