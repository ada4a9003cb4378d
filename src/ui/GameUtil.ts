import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import type { Handler } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import type { GSkeleton } from './animation/GSkeleton.ts';
import { SkeletonManager } from './animation/SkeletonManager.ts';
import type { T8AnimationGrp } from './animation/T8AnimationGrp.ts';
import { T8AnimGrpManager } from './animation/T8AnimGrpManager.ts';
import { UIButton } from './controls/UIButton.ts';
import { DialogOpeners } from './dialogs/DialogOpeners.ts';
import { tipsHooks } from './tips/tipsHooks.ts';

/** The click listeners that `SetItemSkin` has bound, so that each picture gets one only. */
const itemClicks = new WeakMap<Image, UIButton>();

interface ShowOptions {
  px?: number;
  py?: number;
  scale?: number;
  width?: number;
  height?: number;
  isLoop?: boolean;
  /** Runs when an action has come to its end. */
  completeHandler?: Handler | null;
}

/** The shared helpers together with those that make and place figures. Features take this one. */
export class GameUtil extends GameValues {
  // ---- Skeletons ----

  static createSkeletonEmptyByType(
    type: number,
    parent?: Sprite,
    x?: number,
    y?: number,
    scale = 1,
    width?: number,
    height?: number,
  ): GSkeleton {
    const skeleton = SkeletonManager.ins.createSkeletonEmptyByType(type, parent, x, y, width, height, scale);
    return Object.assign(skeleton, { initPx: x, initPy: y, initScale: scale });
  }

  static createSkeletonEmpty(
    parent?: Sprite,
    x?: number,
    y?: number,
    scale = 1,
    width?: number,
    height?: number,
  ): GSkeleton {
    return GameUtil.createSkeletonEmptyByType(ESkeletonType.DEFAULT, parent, x, y, scale, width, height);
  }

  /** Lets a skeleton show another file. */
  static getActionSkin(
    skin: string,
    skeleton: GSkeleton,
    type: number = ESkeletonType.MODEL_ACTION,
    x?: number,
    y?: number,
  ): void {
    SkeletonManager.ins.updateSkeleton(skeleton, skin, type, undefined, x, y);
  }

  static createAndShowSkeleton(
    skin: string,
    type: number = ESkeletonType.MODEL_ACTION,
    parent?: Sprite,
    { px = 0, py = 0, scale = 1, width, height, isLoop = true, completeHandler = null }: ShowOptions = {},
  ): GSkeleton {
    const skeleton = GameUtil.createSkeletonEmptyByType(type, parent, px, py, scale, width, height);
    skeleton.isLoop = isLoop;
    skeleton.completeHandler = completeHandler;
    GameUtil.getActionSkin(skin, skeleton, type);
    return skeleton;
  }

  /** A hero by the record of his skin. */
  static getHeroSkin({ type_id }: { type_id: number }, skeleton: GSkeleton, type?: number): void {
    GameUtil.getHeroSkinByTypeId(type_id, skeleton, type);
  }

  /**
   * A hero by his type id or by the id of one of his skins: as a portrait, placed as the tables say, as the model that
   * fights, or as his effect.
   */
  static getHeroSkinByTypeId(id: number, skeleton: GSkeleton | null, type: number = ESkeletonType.MODEL_LIHUI): void {
    const hero = ConfigManager.cfg_hero_baseCache.get(id);
    const row = hero ?? ConfigManager.cfg_hero_skinCache.get(id);
    if (!skeleton || !row) return;
    const model = ConfigManager.cfg_client_p6_skinCache.get(Number(row.skin));
    if (type === ESkeletonType.MODEL_ACTION && model) GameUtil.getActionSkin(model.skin_url, skeleton, type);
    if (type === ESkeletonType.EFFECT && hero) GameUtil.getActionSkin(hero.skin_2d, skeleton, type);
    if (type !== ESkeletonType.MODEL_LIHUI) return;
    const { initPx = 0, initPy = 0, initScale = 1 } = skeleton;
    GameUtil.getActionSkin(row.skin_half, skeleton, type);
    skeleton.pos(Number(row.skin_half_x) + initPx, Number(row.skin_half_y) + initPy);
    skeleton.scaleActor((initScale * row.skin_half_scale) / 100);
  }

  // ---- Places on the stage ----

  static CenterObj(node: Sprite, width = -1): void {
    node.x = (GlobalConfig.DeviceW - (width > 0 ? width : node.width)) / 2;
  }

  /** At the stage's right edge, seen from a parent at `parentX`. */
  static RightObj(node: Sprite | null, parentX = 0, width = -1): void {
    if (node) node.x = GlobalConfig.DeviceW - (width > 0 ? width : node.width + parentX);
  }

  static LeftObj(node: Sprite | null, parentX = 0): void {
    if (node instanceof Box) node.left = -parentX;
    else if (node) node.x -= parentX;
  }

  // ---- Items ----

  /** Gives a picture the icon of an item, and a click that tells about it. */
  static SetItemSkin(image: Image | null, typeId: number): void {
    if (!image || typeId === 0) return;
    image.skin = UrlConfig.getGoodsIcon(ConfigManager.cfg_itemCache.get(typeId));
    itemClicks.get(image)?.recover();
    const showTips = () => {
      const item = tipsHooks.items.GetVoByTypeId(typeId);
      if (item) DialogOpeners.ShowGoodsVoToTips(item);
    };
    itemClicks.set(image, UIButton.OnClick(image, image, showTips));
  }

  // ---- Animation groups ----

  static createT8AnimationGrpEmptyByType(
    type: number,
    parent?: Sprite,
    x = 0,
    y = 0,
    scale = 1,
    width?: number,
    height?: number,
  ): T8AnimationGrp {
    const group = T8AnimGrpManager.ins.createAnimaionGrpEmpty(type);
    parent?.addChild(group);
    group.pos(x, y);
    if (width !== undefined) group.width = width;
    if (height !== undefined) group.height = height;
    group.scaleActor(scale);
    group.initPx = x;
    group.initPy = y;
    group.initScale = scale;
    return group;
  }

  static createT8AnimationGrpEmpty(
    parent?: Sprite,
    x = 0,
    y = 0,
    scale = 1,
    width?: number,
    height?: number,
  ): T8AnimationGrp {
    return GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.DEFAULT, parent, x, y, scale, width, height);
  }

  /** Lets a group show another animation. */
  static getActionSkin2(skin: string, group: T8AnimationGrp, type: number = ESkeletonType.MODEL_ACTION): void {
    T8AnimGrpManager.ins.updateAnimation(group, skin, type);
  }

  static createAndShowT8AnimationGrp(
    skin: string,
    type: number = ESkeletonType.MODEL_ACTION,
    parent?: Sprite,
    { px = 0, py = 0, scale = 1, width, height, isLoop = true, completeHandler = null }: ShowOptions = {},
  ): T8AnimationGrp {
    const group = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.DEFAULT, parent, px, py, scale, width, height);
    group.isLoop = isLoop;
    group.setBindHandler(completeHandler);
    GameUtil.getActionSkin2(skin, group, type);
    return group;
  }

  // ---- Figures from the tables, placed relative to where the group was made ----

  /** A hero by the record of his skin. */
  static getHeroSkin2({ type_id }: { type_id: number }, group: T8AnimationGrp, type?: number): void {
    GameUtil.getHeroSkinByTypeId2(type_id, group, type);
  }

  /** A hero by its type id or by the id of one of its skins: as a portrait or as the model that fights. */
  static getHeroSkinByTypeId2(
    id: number,
    group: T8AnimationGrp | null,
    type: number = ESkeletonType.MODEL_LIHUI,
  ): void {
    const row = ConfigManager.cfg_hero_baseCache.get(id) ?? ConfigManager.cfg_hero_skinCache.get(id);
    if (!group || !row) return;
    if (type === ESkeletonType.MODEL_ACTION) {
      GameUtil.getSkinByTypeId(Number(row.skin), group, type);
    } else if (type === ESkeletonType.MODEL_LIHUI) {
      GameUtil.getActionSkin2(row.skin_half, group, type);
      group.pos(Number(row.skin_half_x) + group.initPx, Number(row.skin_half_y) + group.initPy);
      group.scaleActor((group.initScale * row.skin_half_scale) / 100);
    }
  }

  /** The model of a skin id. */
  static getSkinByTypeId(
    skinId: number,
    group: T8AnimationGrp | null,
    type: number = ESkeletonType.MODEL_ACTION,
  ): void {
    const row = ConfigManager.cfg_client_p6_skinCache.get(skinId);
    if (!group || !row) return;
    GameUtil.getActionSkin2(row.skin_url, group, type);
    group.pos(group.initPx, group.initPy);
    group.scaleActor(group.initScale);
  }
}
