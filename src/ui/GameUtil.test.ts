/*
 * Checks helpers that place portraits and plain nodes and that give an image the picture of an
 * item. Expected positions are plain numbers, worked out from the rows and arguments that each
 * test sets up itself.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { startStage } from '#test/testStage';
import { T8AnimGrpManager } from './animation/T8AnimGrpManager.ts';
import { GameUtil } from './GameUtil.ts';
import { tipsHooks } from './tips/tipsHooks.ts';

const { cfg_hero_base, cfg_hero_skin } = ConfigManager;

// The tables and the manager are shared by the whole module, so rows left here would be found by
// later tests.
afterEach(() => {
  forgetRows(cfg_hero_base);
  forgetRows(cfg_hero_skin);
  T8AnimGrpManager.reset();
});

test('a portrait stands relative to where its group was made; skins have portraits of their own', () => {
  const { stage } = startStage();
  const portrait = { skin_half: '', skin_half_x: '10', skin_half_y: '-20' };
  fillTable(cfg_hero_base, [{ type_id: 7, ...portrait, skin_half_scale: 50 }]);
  fillTable(cfg_hero_skin, [{ skin_id: 8, ...portrait, skin_half_scale: 100 }]);
  const group = GameUtil.createT8AnimationGrpEmpty(stage, 100, 50, 2);
  const skeleton = GameUtil.createSkeletonEmpty(stage, 100, 50, 2);
  const shown = (id: number) => {
    // The group and the skeleton are placed by different methods, which have to agree for the same
    // id.
    GameUtil.getHeroSkinByTypeId2(id, group);
    GameUtil.getHeroSkinByTypeId(id, skeleton);
    expect([skeleton.x, skeleton.y]).toEqual([group.x, group.y]);
    return [group.x, group.y, group.getChildAt(0)!.scaleX];
  };
  // Offsets count from 100, 50 each time: x stays 110 for the second id and does not grow to 120.
  // The scale is a percentage of the group's 2, so 50 gives 1 and 100 gives 2. Id 9 has no row and
  // leaves everything as it was.
  expect([shown(7), shown(8), shown(9)]).toEqual([
    [110, 30, 1],
    [110, 30, 2],
    [110, 30, 2],
  ]);
});

test('an item picture tells about the item that it shows now', () => {
  const { stage, tap } = startStage();
  const image = stage.addChild(new Image());
  image.size(100, 100);
  const asked = vi.spyOn(tipsHooks.items, 'GetVoByTypeId').mockReturnValue(null);
  for (const typeId of [5, 6]) GameUtil.SetItemSkin(image, typeId);
  tap(image);
  // Two items were set but one tap asks once, for the later one: setting a skin again must not add
  // a second answer to the tap.
  expect(asked.mock.calls).toEqual([[6]]);
});

test('nodes stand in the middle of the stage or at its edges', () => {
  const node = new Sprite().size(100, 10) as Sprite;
  const places = [
    () => GameUtil.CenterObj(node),
    () => GameUtil.RightObj(node, 20),
    () => GameUtil.RightObj(node, 20, 50),
  ].map((place) => {
    place();
    // The same node is moved by every call, so its x is read before the next one.
    return node.x;
  });
  // 310 on both sides of a width of 100 makes a stage 720 wide; 600 then leaves the 20 asked for
  // at the right.
  expect(places).toEqual([310, 600, 670]);
});
