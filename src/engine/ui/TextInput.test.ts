/*
 * Drives a one-line and a many-line input through taps and through `typed`, the call that the
 * host's editor makes. The first test keeps one list of events, so that it proves their order as
 * the focus passes on; the second follows one text through the player's limit, a listener's
 * correction and a write by code.
 */
import { expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { startStage } from '#test/testStage';
import { TextArea } from './TextArea.ts';
import { TextInput } from './TextInput.ts';

test('the keys belong to the input that was tapped, until another place is pressed', () => {
  const play = startStage();
  const heard: string[] = [];
  const name = new TextInput();
  const words = new TextArea();
  name.size(200, 40);
  words.size(200, 40).pos(0, 100);
  play.stage.addChildren(name, words);
  for (const type of [EventType.FOCUS, EventType.BLUR]) {
    name.on(type, null, () => heard.push(`name ${type}`));
    words.on(type, null, () => heard.push(`words ${type}`));
  }
  play.tap(name);
  // A second tap adds no event, since `focus` returns at once for the input that has the focus.
  play.tap(name);
  play.tap(words);
  play.stage.on(EventType.MOUSE_DOWN, null, () => heard.push('press'));
  play.tapAt(500, 500);
  expect(heard.pop()).toBe('press'); // who hears it finds the text complete
  play.stage.offAll(EventType.MOUSE_DOWN);
  expect(heard).toEqual(['name focus', 'name blur', 'words focus', 'words blur']);

  name.editable = false;
  play.tap(name);
  expect(name.hasFocus).toBe(false);
  words.focus();
  words.destroy(); // a destroyed input tells nobody
  expect(heard).toEqual(['name focus', 'name blur', 'words focus', 'words blur', 'words focus']);
  name.destroy();
  expect(play.leftBehind()).toEqual({});
});

test('listeners may correct what was typed, and code may write more than the player', () => {
  const input = new TextInput();
  const heard: string[] = [];
  input.maxChars = 4;
  input.prompt = '请输入';
  input.on(EventType.INPUT, null, () => {
    heard.push(input.text);
    input.text = input.text.replace(/\D/g, '');
  });
  const shown = () => input.drawnText.runs.map(({ text, style }) => `${text} ${style.color}`).join();
  expect(shown()).toBe('请输入 #c4c5c6');
  input.typed('1a2');
  input.typed('12345');
  // Cut to four characters this is "1234" again, the text already there, so INPUT is not raised a
  // third time. The call before it changed "12", left by the listener, to "1234".
  input.typed('12346');
  expect([heard, shown()]).toEqual([['1a2', '1234'], '1234 #000000']);
  // Code passes the limit of 4 and raises CHANGE, not INPUT, so the count stays 2.
  input.text = '123456';
  expect([heard.length, input.text]).toEqual([2, '123456']);
  input.destroy();
});
