/*
 * Stores the server's answers about the draw and the pass in HeroActDataCenter. The pass also
 * opens its menu icon, and does so after the store is written, so that whatever reads the pass
 * because of the icon finds the new one.
 */
import { BaseController } from '#core/BaseController';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { IconSwitch, MenuDataCenter } from '../menu/MenuDataCenter.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { HeroActDataCenter } from './HeroActDataCenter.ts';

export class HeroActController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_ACT_LOTTERY, (info) => {
      HeroActDataCenter.instance.lottery = info;
    });
    this.addSocketListener(SocketCommand.HERO_ACT_PASS, (info) => {
      HeroActDataCenter.instance.pass = info;
      MenuDataCenter.instance.updateIconState(PanelEventConstants.HERO_ACT_PASS, IconSwitch.Open);
    });
  }
}
