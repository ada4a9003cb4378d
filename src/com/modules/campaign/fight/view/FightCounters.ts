import { NumberFont, Word } from '#battle/hurt/fonts';
import { HurtItem } from '#battle/hurt/HurtItem';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { ColorFilter } from '#engine/display/Filter';
import { Box } from '#engine/ui/Box';
import { damageIn } from '../course.ts';

const popMs = 100;
const shownMs = 800;
/** Distance from the side of the screen, where the countdown of a divine weapon stands. */
const edge = 130;
/** Distances from the bottom of the screen: on the grass above the buttons, which they don't touch as they pop up. */
const rows = { combo: 270, total: 224 };
const belowNames = 112;
const size = { usual: 0.75, large: 1.1 };

/** Turns the golden numbers red. */
const red = [new ColorFilter([...[1.1, 0, 0, 0, 10], ...[0, 0.48, 0, 0, 0], ...[0, 0, 0.6, 0, 0], ...[0, 0, 0, 1, 0]])];

const tenThousand = 10_000;
const roundHurtFrom = 1000 * tenThousand;

/** Fights against bosses whom nobody has to beat: all damage counts, so that its sum stays before the player's eyes. */
const countedFights: readonly number[] = [GameConst.MATCH_TYPE_WORLD_BOSS, GameConst.MATCH_TYPE_HERO_ACT_PASS];

/** Numbers that count along with a fight: hits in a row, their sum, and the damage of a round or of the whole fight. */
export class FightCounters extends Box {
  private readonly combos = { left: this.createCounter(NumberFont.Combo), right: this.createCounter(NumberFont.Combo) };
  private readonly healing = this.createCounter(NumberFont.TotalHeal);
  private readonly damage = this.createCounter(NumberFont.TotalHurt);
  private readonly fightHurt = this.createCounter(NumberFont.TotalHurt);
  private readonly roundHurt: HurtItem;

  constructor(roundBox: Box) {
    super();
    this.left = this.right = this.top = this.bottom = 0;
    this.mouseThrough = true;
    this.roundHurt = roundBox.addChild(new HurtItem(NumberFont.TotalHurt));
    this.roundHurt.anchor(0.5);
    this.roundHurt.pos(roundBox.width / 2, roundBox.height / 2);
    this.roundHurt.visible = false;
    Object.assign(this.fightHurt, { centerX: 0, top: belowNames });
    DispatchManager.addEventListener(ModuleCommand.UPDATE_BATTER, this, this.showCombo);
    DispatchManager.addEventListener(ModuleCommand.UPDATE_ROUND_HURT, this, this.showRoundHurt);
    DispatchManager.addEventListener(ModuleCommand.UPDATE_FIGHT_ROUND, this, this.showFightHurt);
    DispatchManager.addEventListener(ModuleCommand.SHOW_SKILL_NAME, this, this.makeRoom);
    // The result comes now, and the sum of the last round would stand beside it.
    DispatchManager.addEventListener(ModuleCommand.FIGHT_END, this, hide, [this.roundHurt]);
    // The sum of the fight does: it has to be the same there, also if the player has skipped the rest.
    DispatchManager.addEventListener(ModuleCommand.FIGHT_FINISH_END, this, () => this.addUp());
  }

  private createCounter(font: string): HurtItem {
    const item = this.addChild(new HurtItem(font));
    item.visible = false;
    return item;
  }

  /** Shows a row of hits and its sum: healing on the side of those who act, damage on the other one. */
  private showCombo(isMine: boolean, count: number, sum: number): void {
    hide(this.roundHurt);
    const isHealing = sum > 0;
    const isLeft = isMine === isHealing;
    const { left, right } = this.combos;
    const [combo, other] = isLeft ? [left, right] : [right, left];
    const total = isHealing ? this.healing : this.damage;
    // If the sum moves to the other side, the former counter of hits goes.
    if (total.visible && total.anchorX !== anchorOf(isLeft)) hide(other);
    combo.update(String(count), '', Word.Combo);
    this.pop(combo, isLeft, rows.combo);
    total.update(...shorten(Math.abs(sum), tenThousand, isHealing ? Word.TotalHeal : Word.TotalHurt));
    this.pop(total, isLeft, rows.total);
    // Losses of the player are red instead of golden.
    combo.filters = total.filters = isMine || isHealing ? null : red;
  }

  /** Hides all counters: the name of a skill or the sum of the round takes their place. */
  private makeRoom(): void {
    for (const item of [this.combos.left, this.combos.right, this.healing, this.damage]) item.visible = false;
  }

  private showRoundHurt(sum: number): void {
    if (sum <= 0) return;
    this.makeRoom();
    this.roundHurt.update(...shorten(sum, roundHurtFrom, Word.RoundHurt));
    pop(this.roundHurt);
  }

  /** Adds up the rounds that are over, also for a player who comes back to the fight. */
  private showFightHurt(_number: number, round: number): void {
    this.addUp(round - 1);
  }

  private addUp(roundsOver?: number): void {
    const record = SceneBaseMap.current?.fight_data;
    if (!record || !countedFights.includes(record.match_type)) return;
    const sum = damageIn(record.turns[0].rounds.slice(0, roundsOver));
    this.fightHurt.visible = sum > 0;
    this.fightHurt.update(...shorten(sum, tenThousand, Word.TotalHurt));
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

/** Numbers above a limit are shown in ten thousands. */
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
  // Each new value lets the counter stay for the whole time again.
  item.timer.once(3 * popMs + shownMs, item, hide, [item]);
}

function hide(item: HurtItem): void {
  item.visible = false;
}
