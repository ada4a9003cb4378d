import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { engine } from '#engine/Engine';
import { GoodsChangeManager } from '#modules/items/bag/GoodsChangeManager';
import { SocketCommand } from '#modules/SocketCommand';
import { countAsSystemsOpen } from '#ui/countAsSystemsOpen';
import { TipsUtil } from '#ui/TipsUtil';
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
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.start);
    // Higher levels take hero chips, which may go elsewhere, many at once.
    this.addEventListener(ModuleCommand.GOODS_UPDATE, this, ({ kind }) => {
      if (kind === ItemConst.ITEM_KIND_HERO_CHIP) engine.later.add(this, this.checkRed);
    });
    countAsSystemsOpen(this, this.checkRed);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.NATION_HALO_INFO, this.onHalos);
    this.addSocketListener(SocketCommand.NATION_HALO_UPGRADE, this.onUpgrade);
  }

  private start(): void {
    GoodsChangeManager.ins.addItemListChangeListener(ConfigManager.cfg_nation_halo_costList, this, this.checkRed);
    MasterHaloDataCenter.instance.m_nation_halo_info_tos();
  }

  private checkRed(): void {
    MasterHaloDataCenter.instance.checkRed();
  }

  private onHalos(answer: m_nation_halo_info_toc): void {
    MasterHaloDataCenter.instance.setData(answer);
    this.dispatchEvent(ModuleCommand.NATION_HUAN_UPDATE);
  }

  /** The answer doesn't tell the new level. */
  private onUpgrade(): void {
    TipsUtil.showTips('升级成功');
    MasterHaloDataCenter.instance.m_nation_halo_info_tos();
  }
}
