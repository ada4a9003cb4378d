/*
 * Lets the player step through the fight speeds and shows the current one as the skin of a button.
 * A tap only sends the wanted speed through `FightKeeper`; `speed` and the skin change when
 * `UPDATE_RATE` comes back. The constructor keeps button and tip hidden until `start` is called.
 */
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';
import { FightKeeper } from '../FightKeeper.ts';
import type { FightScreen } from './FightScreen.ts';
import { floatAbove } from './floatAbove.ts';

const fastest = 3;
const tipMs = 5000;

/** The fight screen's button for the speed. It shows the speed that the server has confirmed. */
export class SpeedControl {
  private readonly screen: FightScreen;
  private speed = 1;

  constructor(screen: FightScreen) {
    this.screen = screen;
    screen.ratebtn.visible = screen.imgRateTips.visible = false;
    screen.addOnClick(this, screen.ratebtn, this.change);
    screen.addEventListener(ModuleCommand.UPDATE_RATE, this, this.show);
    const { play_speed } = screen.record;
    this.show(play_speed);
    // Players who have come far in the campaign begin with double speed, unless they have chosen another.
    const isFar = GuaJiDataCenter.instance.curGuajiPass > MiscConst.quick_fight_lv_limit;
    // 0 stands for no choice so far. It has just been shown as 1, and the 2 appears only after
    // `UPDATE_RATE`.
    if (play_speed === 0 && isFar) FightKeeper.instance.m_fight_set_speed_tos(2);
  }

  private get isFastestOpen(): boolean {
    return roleState.vipLevel >= PaymentDataCenter.getFightSpeed(fastest);
  }

  start(): void {
    const { screen } = this;
    screen.ratebtn.visible = true;
    const isRepeated = SceneBaseMap.current?.isRepeated ?? false;
    // The tip is only for a player who lacks the fastest speed, in a fight that isn't repeated,
    // and where recharging may be shown.
    if (this.isFastestOpen || isRepeated || !GlobalConfig.showRecharge) return;
    floatAbove(screen.imgRateTips);
    screen.timer.once(tipMs, this, () => {
      screen.imgRateTips.visible = false;
    });
  }

  private change(): void {
    const next = this.speed + 1;
    // From 1 the next is 2, from 2 it is 3 if the VIP level allows it, and otherwise it goes back
    // to 1.
    const isOpen = next < fastest || (next === fastest && this.isFastestOpen);
    FightKeeper.instance.m_fight_set_speed_tos(isOpen ? next : 1);
  }

  private show(speed: number): void {
    this.speed = Math.max(1, speed);
    this.screen.ratebtn.skin = `fight/rate${this.speed}.png`;
  }
}
