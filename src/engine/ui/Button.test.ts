/*
 * Drives buttons, check boxes and radio groups with pointer moves and taps on a test stage, then
 * compares what was drawn and which events were heard. Pictures come from fake content and have to
 * arrive before a draw command can be looked at. The face a button shows is told by the y of its
 * cut texture, or by the bitmap where two pictures are compared.
 */
import { expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import type { TextureCommand } from '#engine/display/Graphics';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { arrive, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage } from '#test/testStage';
import { Button } from './Button.ts';
import { CheckBox } from './CheckBox.ts';
import { RadioGroup } from './RadioGroup.ts';

test('a button shows what the pointer does to it, with the label colour of that state', async () => {
  const play = startStage();
  serveContent({ 'blue.png': picture(80, 90) });
  const button = new Button('blue.png', '确 认');
  button.stateNum = 3;
  button.labelColors = '#111111,#222222,#333333';
  play.stage.addChild(button);
  await arrive(play);
  // Three states share the 90 pixels of height, so a face is 30 high and the faces start at 0, 30
  // and 60.
  expect([button.width, button.height]).toEqual([80, 30]);

  // Binding a click anew drops all listeners of the button; it must go on living.
  button.offAll();
  const look = () => [(button.graphics.commands[0] as TextureCommand).texture.y, button.text.color];
  expect(look()).toEqual([0, '#111111']);
  engine.pointer.move(10, 10);
  expect(look()).toEqual([30, '#222222']);
  engine.pointer.down(10, 10);
  expect(look()).toEqual([60, '#333333']);
  // Letting go leads back to the over state, not to normal; it takes the move away to get there.
  engine.pointer.up(10, 10);
  engine.pointer.move(200, 200);
  expect(look()).toEqual([0, '#111111']);
  // Being selected outranks the pointer: the down face shows although the pointer is elsewhere.
  button.selected = true;
  expect(look()).toEqual([60, '#333333']);

  button.destroy();
  expect(play.leftBehind()).toEqual({});
  loader.clearRes('blue.png');
});

test('a check box has changed before its listeners run; code changes it in silence', () => {
  const play = startStage();
  const box = new CheckBox();
  box.size(40, 40);
  play.stage.addChild(box);
  const heard: string[] = [];
  box.on(EventType.CLICK, null, () => heard.push(`click ${box.selected}`));
  box.on(EventType.CHANGE, null, () => heard.push(`change ${box.selected}`));
  play.tap(box);
  box.selected = false;
  box.disabled = true;
  play.tap(box);
  // The first tap flips the box and raises CHANGE while the click is still being handled, before
  // CLICK reaches its listeners. Setting the property raises neither, and the tap on the disabled
  // box isn't heard.
  expect(heard).toEqual(['change true', 'click true']);
});

test('one choice of a radio group holds; a click on the chosen one changes nothing', () => {
  const play = startStage();
  const group = new RadioGroup();
  group.labels = 'ogg,wav,mp3';
  play.stage.addChild(group);
  const chosen: number[] = [];
  group.on(EventType.CHANGE, null, () => chosen.push(group.selectedIndex));
  group.selectedIndex = 0;
  const [, wav] = group.children as CheckBox[];
  play.tap(wav);
  play.tap(wav);
  // The 0 comes from setting the index in code, the 1 from the first tap.
  expect(chosen).toEqual([0, 1]);
  expect((group.children as CheckBox[]).map((radio) => radio.selected)).toEqual([false, true, false]);
});

test('buttons of all colours have the same grey, and their own colour again afterwards', async () => {
  const play = startStage();
  serveContent({ 'blue.png': picture(80, 90), 'yellow.png': picture(80, 90) });
  const [blue, yellow] = ['blue.png', 'yellow.png'].map((skin) => play.stage.addChild(new Button(skin, '确 认')));
  blue.labelColors = '#ffffff';
  await arrive(play);
  const look = () => [(blue.graphics.commands[0] as TextureCommand).texture.bitmap, blue.text.color];
  const own = look();
  blue.greyLook = { skin: 'yellow.png', labelColors: '#5a3212' };
  // A grey look is merely stored until the button turns grey.
  expect(look()).toEqual(own);
  blue.disabled = true;
  expect(look()).toEqual([(yellow.graphics.commands[0] as TextureCommand).texture.bitmap, '#5a3212']);
  blue.disabled = false;
  expect(look()).toEqual(own);
  for (const skin of ['blue.png', 'yellow.png']) loader.clearRes(skin);
});
