import type { Sprite } from '#engine/display/Sprite';
import { HeroHealthUI } from '#res/lineUp/HeroHealthUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';

const name = 'health';

/** Shows below a hero what is left of his health, in percent; dead heroes are grey. Null removes the bar. */
export function healthBar(card: Sprite, percent: number | null): void {
  card.gray = percent !== null && percent <= 0;
  let bar = card.getChildByName(name) as HeroHealthUI | null;
  if (percent === null) {
    bar?.destroy();
    return;
  }
  if (!bar) {
    bar = card.addChild(new HeroHealthUI());
    bar.name = name;
    bar.pos((card.width - bar.width) / 2, card.height);
  }
  UIProgressBar.SetUIProgressBar(bar, bar.hpBar, '').SetValue(percent, 100);
  bar.dieImg.visible = percent <= 0;
}
