import type { FrameAnimation } from '#engine/animation/FrameAnimation';
import type { Sprite } from '#engine/display/Sprite';
import type { Armature } from '#engine/skeleton/Armature';
import type { FlyFontVo } from './flyText/FlyFontVo.ts';
import type { RedPointVo } from './redPoints/RedPointVo.ts';
import type { NewTipsVo } from './tips/NewTipsVo.ts';

export interface UiEvents {
  /** The name of the dialog or tab. */
  FIRST_OPEN_GUIDE: string;
  GUIDE_CHECK: null;
  GUIDE_HIDE_HAND: Sprite;
  HIDE_ALL_UI: boolean;
  HIDE_GUIDE_UI: readonly [isHidden: boolean, name: string];
  MENU_CHAT_VIEW_ZORDER: number;
  NEW_CHILD_CHANGE: NewTipsVo;
  NEW_MENU_CHANGE: readonly NewTipsVo[];
  NOLOOP_END: null;
  RED_CHILD_CHANGE: RedPointVo;
  RED_MENU_CHANGE: null;
  /** The number of the tab. */
  REQUEST_CHANGER_MAIN_TAB: number;
  SHOW_BOTTOM_BACK: readonly [isShown: boolean, helpId: number];
  SKELETON_ADD_TO_CACHE: readonly [url: string, skeleton: Armature];
  T8ANIGRP_ADD_TO_CACHE: readonly [name: string, animation: FrameAnimation];
  /** The items whose amounts stand above. */
  UPDATE_TOP_LAYER_ITEM_SHOW: { type_id_1: number; type_id_2: number };
  OPEN_FLY_ATTRIBUTE_CHANGE_DIALOG: AttributeChange;
  OPEN_FLY_FIGHTING_CHANGE_DIALOG: PowerChange;
  /** The suit that a hero wears now. */
  OPEN_EQUIP_SUIT_ACTIVATE_DIALOG: { suitId: number; breed_pos: number };
}

export interface AttributeChange {
  data: FlyFontVo;
  delay: number;
}

export interface PowerChange {
  old: number;
  new: number;
  /** The height on the stage; without it, above the middle. */
  y?: number;
}
