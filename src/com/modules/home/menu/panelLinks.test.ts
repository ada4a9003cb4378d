import { test } from 'vitest';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakeContent';

const demo = useDemoWorld();

test.for([...PanelEventConstants.panelIdEventDic.keys()])('a link to panel %i breaks nothing', async (panelId) => {
  const game = demo.enter();
  GameUtil.gotoSystemPanelById(panelId);
  game.stage.wait(600);
  await arrive(game.stage);
});
