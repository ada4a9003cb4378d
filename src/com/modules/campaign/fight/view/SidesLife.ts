import { lifeWidth } from '#battle/role/BloodView';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Image } from '#engine/ui/Image';
import type { FightScreen } from './FightScreen.ts';

/** That of a side that nobody has hurt. */
export const barWidth = 226;
/** What a blow has taken stays for a moment, and goes in another one. */
const lostMs = 500;

/** How much life each side has left, under its name: who wins can be read at a glance. */
export class SidesLife {
  private readonly screen: FightScreen;

  constructor(screen: FightScreen) {
    this.screen = screen;
    screen.addEventListener(ModuleCommand.UPDATE_SIDES_LIFE, this, this.show);
  }

  private show(left: number, right: number): void {
    const { leftLife, leftLifeLost, rightLife, rightLifeLost } = this.screen;
    setLife(leftLife, leftLifeLost, left);
    setLife(rightLife, rightLifeLost, right);
  }
}

function setLife(life: Image, lost: Image, share: number): void {
  const width = lifeWidth(share, barWidth);
  if (width === life.width) return;
  life.width = width;
  Tween.clearAll(lost);
  if (width >= lost.width) lost.width = width;
  else Tween.to(lost, { width }, lostMs, { ease: ease.quadOut, delay: lostMs });
}
