import { afterEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { startStage } from '#test/harness';
import { T8AnimGrpManager } from './animation/T8AnimGrpManager.ts';
import { GameUtil } from './GameUtil.ts';

const { cfg_hero_base, cfg_hero_skin } = ConfigManager;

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
  const shown = (id: number) => {
    GameUtil.getHeroSkinByTypeId2(id, group);
    return [group.x, group.y, group.getChildAt(0)!.scaleX];
  };
  expect([shown(7), shown(8), shown(9)]).toEqual([
    [110, 30, 1],
    [110, 30, 2],
    [110, 30, 2],
  ]);
});
