import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import type { GuideTipIns } from './GuideTipIns.ts';

/** A screen that may hold the target of a step. It remembers the node while the guide points at it. */
export interface GuidedPanel extends Sprite {
  guideTar: Sprite | null;
}

/** The hands that point at targets, each with its words and its shade, and the panels that hold these targets. */
export class GuideHands {
  /** Where the last hand stood: the next one glides from there. */
  nextHandPos: Point | null = null;
  /** The tips on the screen, one for each target. */
  readonly guideTipList = new Map<Sprite, GuideTipIns>();

  /** Screens within which hands have pointed. */
  private readonly guidedScreens = new WeakSet<Sprite>();
  private readonly panels = new Map<Sprite, GuidedPanel>();

  // ---- what is on the screen ----

  /** Whether a hand is on the screen. */
  get isGuideing(): boolean {
    return [...this.guideTipList.values()].some((tip) => tip.visible);
  }

  /** Whether a step keeps the player from everything but its target. Hints only point. */
  get isHolding(): boolean {
    return [...this.guideTipList.values()].some((tip) => tip.visible && !tip.isBranch);
  }

  /** Whether words or speakers of the guide lie below a node: something that floats by there would hide them. */
  speaksBelow(node: Sprite): boolean {
    return [...this.guideTipList.values()].some((tip) => tip.visible && tip.speaksBelow(node));
  }

  /** Ends the hints on the screen: whoever does something else has answered them. */
  leaveHints(): void {
    for (const tip of [...this.guideTipList.values()]) if (tip.isBranch) tip.leaveHint();
  }

  get guideHandCount(): number {
    return this.guideTipList.size;
  }

  /** Whether a hand points at a node: its button then does what the guide says, and waits for a tap. */
  pointsAt(target: Sprite): boolean {
    return this.guideTipList.has(target);
  }

  /** Whether a hand has led the player to a screen, where another one leads him on. */
  hasLedTo(screen: Sprite): boolean {
    return this.guidedScreens.has(screen);
  }

  /** Remembers the panel that holds a target, until the hand has gone. */
  protected noteTarget(panel: GuidedPanel, target: Sprite): void {
    panel.guideTar = target;
    this.panels.set(target, panel);
    // The menu bar only points on from the screen to which a hand has led.
    if (panel instanceof Dialog) this.guidedScreens.add(panel);
  }

  protected panelOf(target: Sprite): GuidedPanel | undefined {
    return this.panels.get(target);
  }

  /** Tells a panel that it has no target any more: panels behave otherwise while they have one. */
  private forgetTarget(target: Sprite): void {
    const panel = this.panels.get(target);
    if (panel?.guideTar === target) panel.guideTar = null;
    this.panels.delete(target);
  }

  /** Forgets targets that were found while the guide was hidden: they never had a hand whose end could do it. */
  protected forgetUnguided(): void {
    for (const target of [...this.panels.keys()]) if (!this.guideTipList.has(target)) this.forgetTarget(target);
  }

  // ---- taking hands away ----

  protected removeHandsBeside(target: Sprite | null): void {
    for (const [other, tip] of [...this.guideTipList]) {
      if (other !== target && !tip.isClear) this.removeHand(other);
    }
  }

  removeHand(target: Sprite): void {
    const tip = this.guideTipList.get(target);
    if (!tip) return;
    this.guideTipList.delete(target);
    this.forgetTarget(target);
    tip.destroy();
  }

  removeAllHand(): void {
    for (const [target, tip] of [...this.guideTipList]) if (!tip.isClear) this.removeHand(target);
  }

  hideHand(target: Sprite): void {
    const tip = this.guideTipList.get(target);
    if (tip) tip.visible = false;
  }

  hideAllHand(): void {
    for (const tip of this.guideTipList.values()) tip.visible = false;
  }
}
