import { type AnimationAction, type AnimationClip, AnimationMixer, LoopOnce, LoopRepeat, type Object3D } from 'three';

const actionFadeSeconds = 0.15;

/** Whom scripts tell what an action leads to. */
export interface ActionOwner {
  toDefaultAction(): void;
}

/** Goes along with an action. */
export abstract class ActionScript {
  owner!: ActionOwner;
  onStateEnter(): void {}
  /** The action has come to its end by itself. */
  onStateEnd(): void {}
  onStateExit(): void {}
}

interface State {
  readonly action: AnimationAction;
  readonly scripts: ActionScript[];
}

/** Plays the actions of a model by their names. */
export class Animator {
  speed = 1;
  private readonly mixer: AnimationMixer;
  private readonly states: ReadonlyMap<string, State>;
  private current: State | null = null;

  constructor(model: Object3D, clips: readonly AnimationClip[]) {
    this.mixer = new AnimationMixer(model);
    this.states = new Map(clips.map((clip) => [clip.name, { action: this.mixer.clipAction(clip), scripts: [] }]));
    this.mixer.addEventListener('finished', ({ action }) => {
      if (action === this.current?.action) for (const script of this.current.scripts) script.onStateEnd();
    });
  }

  get actions(): string[] {
    return [...this.states.keys()];
  }

  /** What it plays, and how far it has come. */
  get playState(): { name: string; time: number; duration: number; hasEnded: boolean } | null {
    if (!this.current) return null;
    const { time, paused } = this.current.action;
    const { name, duration } = this.current.action.getClip();
    return { name, time, duration, hasEnded: paused };
  }

  setLooping(name: string, isLooping: boolean): void {
    const action = this.states.get(name)?.action;
    if (!action) return;
    action.setLoop(isLooping ? LoopRepeat : LoopOnce, isLooping ? Number.POSITIVE_INFINITY : 1);
    // It stays as it ends until another one takes its place.
    action.clampWhenFinished = true;
  }

  /** The scripts that go along with an action; null if the model has no such action. */
  scriptsOf(name: string): ActionScript[] | null {
    return this.states.get(name)?.scripts ?? null;
  }

  /** An action that is played already goes on, unless it has ended. */
  play(name: string): void {
    const next = this.states.get(name);
    if (!next || (next === this.current && !next.action.paused)) return;
    const former = this.current;
    this.current = next;
    for (const script of former?.scripts ?? []) script.onStateExit();
    next.action.reset().play();
    if (former && former !== next) next.action.crossFadeFrom(former.action, actionFadeSeconds, false);
    for (const script of next.scripts) script.onStateEnter();
  }

  live(seconds: number): void {
    this.mixer.update(seconds * this.speed);
  }

  destroy(): void {
    this.mixer.stopAllAction();
    this.mixer.uncacheRoot(this.mixer.getRoot() as Object3D);
  }
}
