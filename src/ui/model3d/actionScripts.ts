import { ActionScript } from './Animator.ts';

/** What is done once leads back to what the owner does otherwise. */
export class AttackAnimationScript extends ActionScript {
  override onStateEnd(): void {
    this.owner.toDefaultAction();
  }
}

/** Whoever has fallen stays down until he is told otherwise. */
export class DeadAnimationScript extends ActionScript {}
