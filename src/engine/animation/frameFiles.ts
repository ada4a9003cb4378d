import type { AtlasDescription } from '../resource/atlases.ts';

/**
 * Animations of ready pictures: what the file says besides where its pictures lie. An action's pictures are called
 * "<action>_0.png" and on, and all have one size.
 */
export interface FrameActions {
  /** How many pictures each action has. */
  num: Record<string, number>;
  /** The point of the pictures that lies at the animation's place, where it isn't the usual one. */
  origin?: [x: number, y: number];
  /** Events that an action raises, by the index of their picture. */
  labels?: Record<string, Record<number, string>>;
}

/**
 * A frame effect, "effects/<name>.atlas", with its place in the middle of its pictures. Models in eight directions
 * name their pictures "<action>_d<direction>_0.png" for the directions 0 to 4; the others are mirrored. Effects show
 * one picture at each frame of the screen: draw them for thirty a second.
 */
export type FrameEffectFile = AtlasDescription & FrameActions;

/** An ".ani" file, whose pictures may also lie in an atlas of their own, with its place in their upper left corner. */
export type FrameAnimationFile = FrameActions & Partial<AtlasDescription>;
