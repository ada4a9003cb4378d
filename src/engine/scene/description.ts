/** A node as plain data: what markup yields, what the UI pack holds and what the builder reads. */
export interface SceneDescription {
  /** A control ("Image"), a screen ("com.ui.res.base.EmptyTipsUI") or a class of code ("GoodsItem"). */
  type: string;
  props?: Record<string, unknown>;
  /** The member of the screen under which code reaches the node. */
  var?: string;
  child?: SceneDescription[];
}

/** All scenes by their path, such as "res/base/EmptyTips". */
export type ScenePack = Record<string, SceneDescription>;
