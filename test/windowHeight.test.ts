import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Box } from '#engine/ui/Box';
import { type DemoGame, useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { dialogPages, PageOpener } from './screens/openPages.ts';

const demo = useDemoWorld();
const pages = dialogPages();

const heights = { low: 1280, high: 1560 };
/** Grounds come to their place when their picture has come, which it never does here. */
const isGround = ({ name }: Sprite) => name === 'bgimg';
/** Maps show the place where most happens now. Pages that turn lie in boxes of that name. */
const isMap = (node: Sprite) => node.name === 'container' && !(node instanceof Box);
/** Nobody sees so little, and what bobs may have bobbed on. */
const tolerance = 12;

function resize(game: DemoGame, height: number): void {
  game.stage.stage.size(720, height);
  game.raise(ModuleCommand.DEVICE_WH_CHANGE);
}

/** Where everything stands that can be seen, by its way from the dialog. What scrolls stays where the player left it. */
function placesIn(node: Sprite, way = node.name, places = new Map<string, number>()): Map<string, number> {
  const isBlank = !node.visible || (node.scrollRect && !node.children.some(({ visible }) => visible));
  if (isBlank || isGround(node) || isMap(node)) return places;
  places.set(way, node.localToGlobal(new Point(0, node.height)).y);
  if (node.scrollRect) return places;
  for (const [index, child] of node.children.entries()) placesIn(child, `${way}.${child.name || index}`, places);
  return places;
}

test('a screen stands as one opened now when the window has become higher, as on a turned tablet', async () => {
  const opener = PageOpener.enter(demo);
  const { game } = opener;
  vi.spyOn(Math, 'random').mockReturnValue(0.3);
  const placesWhenOpenedAt = (page: (typeof pages)[number], height: number) => {
    resize(game, height);
    const opened = opener.open(page);
    opener.settle();
    resize(game, heights.high);
    opener.settle(20);
    const places = new Map(opened.flatMap((dialog) => (dialog.destroyed ? [] : [...placesIn(dialog)])));
    opener.close();
    return places;
  };
  const found = pages.flatMap((page) => {
    const wanted = placesWhenOpenedAt(page, heights.high);
    const stayed = placesWhenOpenedAt(page, heights.low);
    const wrong = [...stayed].find(([way, y]) => Math.abs((wanted.get(way) ?? y) - y) > tolerance);
    return wrong ? [`${wrong[0]} ends at ${wrong[1]} instead of ${wanted.get(wrong[0])}`] : [];
  });
  resize(game, heights.low);
  await arrive(game.stage);
  expect(found).toEqual([]);
});

test('on a high phone, what says that a tap on a blank place closes it is closed by one at the edge', async () => {
  const game = demo.enter();
  const opener = new PageOpener(game);
  resize(game, heights.high);
  const asking = pages.flatMap((page) => {
    const dialog = opener.open(page).at(-1);
    // Some ways out show late, and some screens take time to leave.
    opener.settle(60);
    const isAsking = game.texts.includes('点击空白处关闭');
    if (isAsking) game.stage.tapAt(360, heights.high - 20);
    opener.settle(80);
    const isLeft = dialog?.destroyed || !dialog?.parent;
    opener.close();
    return isAsking && dialog ? [{ name: dialog.name, isLeft }] : [];
  });
  resize(game, heights.low);
  await arrive(game.stage);
  expect(asking.length).toBeGreaterThan(20);
  expect(asking.filter(({ isLeft }) => !isLeft)).toEqual([]);
});
