import { NumberFont, Word } from '#battle/hurt/fonts';
import { HurtItem } from '#battle/hurt/HurtItem';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { ColorFilter } from '#engine/display/Filter';
import { Box } from '#engine/ui/Box';

const popMs = 100;
const shownMs = 800;
/** The countdown of each side's divine weapon comes first. */
const edge = 130;
/** Distances from the lower edge: between the fighters' feet and the buttons there is only grass. */
const rows = { combo: 258, total: 212 };
const size = { usual: 0.75, large: 1.1 };

/** Turns their gold into the red of losses. */
const red = [new ColorFilter([...[1.1, 0, 0, 0, 10], ...[0, 0.48, 0, 0, 0], ...[0, 0, 0.6, 0, 0], ...[0, 0, 0, 1, 0]])];

const tenThousand = 10_000;
const roundHurtFrom = 1000 * tenThousand;

/** Numbers that count along with a fight: hits in a row, what they come to, and the damage of a whole round. */
export class FightCounters extends Box {
  private readonly combos = { left: this.createCounter(NumberFont.Combo), right: this.createCounter(NumberFont.Combo) };
  private readonly healing = this.createCounter(NumberFont.TotalHeal);
  private readonly damage = this.createCounter(NumberFont.TotalHurt);
  private readonly roundHurt: HurtItem;

  constructor(roundBox: Box) {
    super();
    this.left = this.right = this.top = this.bottom = 0;
    this.mouseThrough = true;
    this.roundHurt = roundBox.addChild(new HurtItem(NumberFont.TotalHurt));
    this.roundHurt.anchor(0.5);
    this.roundHurt.pos(roundBox.width / 2, roundBox.height / 2);
    this.roundHurt.visible = false;
    DispatchManager.addEventListener(ModuleCommand.UPDATE_BATTER, this, this.showCombo);
    DispatchManager.addEventListener(ModuleCommand.UPDATE_ROUND_HURT, this, this.showRoundHurt);
    DispatchManager.addEventListener(ModuleCommand.SHOW_SKILL_NAME, this, this.makeRoom);
    // It would be read beside the result.
    DispatchManager.addEventListener(ModuleCommand.FIGHT_END, this, hide, [this.roundHurt]);
  }

  private createCounter(font: string): HurtItem {
    const item = this.addChild(new HurtItem(font));
    item.visible = false;
    return item;
  }

  /** Healing counts for the side that acts, damage against the other one. */
  private showCombo(isMine: boolean, count: number, sum: number): void {
    hide(this.roundHurt);
    const isHealing = sum > 0;
    const isLeft = isMine === isHealing;
    const { left, right } = this.combos;
    const [combo, other] = isLeft ? [left, right] : [right, left];
    const total = isHealing ? this.healing : this.damage;
    // The total leaves the other side: its hits would stand there alone.
    if (total.visible && total.anchorX !== anchorOf(isLeft)) hide(other);
    combo.update(String(count), '', Word.Combo);
    this.pop(combo, isLeft, rows.combo);
    total.update(...shorten(Math.abs(sum), tenThousand, isHealing ? Word.TotalHeal : Word.TotalHurt));
    this.pop(total, isLeft, rows.total);
    // Nobody shall cheer at what the enemy does to him.
    combo.filters = total.filters = isMine || isHealing ? null : red;
  }

  /** The name of the next skill stands in the same place, and what the round has come to just above. */
  private makeRoom(): void {
    for (const item of [this.combos.left, this.combos.right, this.healing, this.damage]) item.visible = false;
  }

  private showRoundHurt(sum: number): void {
    if (sum <= 0) return;
    this.makeRoom();
    this.roundHurt.update(...shorten(sum, roundHurtFrom, Word.RoundHurt));
    pop(this.roundHurt);
  }

  private pop(item: HurtItem, isLeft: boolean, bottom: number): void {
    item.anchor(anchorOf(isLeft), 0.5);
    item.pos(isLeft ? edge : this.width - edge, this.height - bottom);
    pop(item);
  }

  override destroy(destroyChild = true): void {
    DispatchManager.removeEventListenerAllCaller(this);
    super.destroy(destroyChild);
  }
}

/** Counters grow towards the middle. */
const anchorOf = (isLeft: boolean) => (isLeft ? 0 : 1);

/** Large numbers count in ten thousands. */
function shorten(value: number, above: number, word: string): [string, string, string] {
  if (value <= above) return [String(value), word, ''];
  return [String(Math.floor(value / tenThousand)), word, Word.TenThousand];
}

function pop(item: HurtItem): void {
  Tween.clearAll(item);
  item.visible = true;
  item.scale(size.usual);
  Tween.to(item, { scaleX: size.large, scaleY: size.large }, popMs, { ease: ease.strongIn });
  Tween.to(item, { scaleX: size.usual, scaleY: size.usual }, popMs, { ease: ease.strongIn, delay: 2 * popMs });
  // A new value begins anew.
  item.timer.once(3 * popMs + shownMs, item, hide, [item]);
}

function hide(item: HurtItem): void {
  item.visible = false;
}
