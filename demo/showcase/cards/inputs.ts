import { grids } from '#demo/art/palette';
import type { Sprite } from '#engine/display/Sprite';
import { TextArea } from '#engine/ui/TextArea';
import { TextInput } from '#engine/ui/TextInput';
import { card, contentWidth, framed, styled, text } from '../look.ts';

/** A line and an area to type in. */
export function inputsCard(): Sprite {
  const greeting = text('note', '最多七个字');
  const name = field(new TextInput(), '请输入名字', 40);
  name.maxChars = 7;
  name.on('input', null, () => {
    greeting.text = name.text ? `${name.text}，别来无恙！` : '最多七个字';
  });
  const letter = field(new TextArea(), '写一封信……', 96);
  return card('输入', inset(name), greeting, inset(letter));
}

function field<Input extends TextInput>(input: Input, prompt: string, height: number): Input {
  styled('night', input);
  input.prompt = prompt;
  input.size(contentWidth - 24, height);
  return input;
}

const inset = (input: TextInput) => framed('common/content_bg.png', grids.nightPanel, 12, input);
