import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GoodsManager } from '../bag/GoodsManager.ts';

/** Counts the red points of the bag, and those of all panels as systems open. Features count their own. */
export class RedPointController extends BaseController {
  protected override initModuleListeners(): void {
    keepCounted(this, () => GoodsManager.instance.isRedAll());
    for (const event of [...SystemAccess.systemsOpenOn, ModuleCommand.SET_ICON_LIST]) {
      this.addEventListener(event, this, () => RedPointMgr.ins.updateAll());
    }
  }
}
