import type { Box as BoxControl } from '../ui/Box.ts';
import type { Button as ButtonControl } from '../ui/Button.ts';
import type { CheckBox as CheckBoxControl } from '../ui/CheckBox.ts';
import type { Clip as ClipControl } from '../ui/Clip.ts';
import type { ComboBox as ComboBoxControl } from '../ui/ComboBox.ts';
import type { Component } from '../ui/Component.ts';
import type { HBox as HBoxControl } from '../ui/HBox.ts';
import type { Image as ImageControl } from '../ui/Image.ts';
import type { Label as LabelControl } from '../ui/Label.ts';
import type { List as ListControl } from '../ui/List.ts';
import type { Panel as PanelControl } from '../ui/Panel.ts';
import type { Radio as RadioControl } from '../ui/Radio.ts';
import type { RadioGroup as RadioGroupControl } from '../ui/RadioGroup.ts';
import type { RichText as RichTextControl } from '../ui/RichText.ts';
import type { HScrollBar as HScrollBarControl, VScrollBar as VScrollBarControl } from '../ui/ScrollBar.ts';
import type { TextArea as TextAreaControl } from '../ui/TextArea.ts';
import type { TextInput as TextInputControl } from '../ui/TextInput.ts';
import type { VBox as VBoxControl } from '../ui/VBox.ts';
import type { SceneDescription } from './description.ts';
import { type JSX, nodesOf } from './jsx-runtime.ts';

/** What markup can set on a control: its plain values. */
type Values<Control> = {
  [Name in keyof Control as Control[Name] extends number | string | boolean | null ? Name : never]?: Control[Name];
};

interface Naming {
  /** The node's name, and the member under which the screen's code reaches it. */
  name?: string;
  /** The member, where it must differ from the name: a close button is named "close". */
  var?: string;
  /** A name only, for pieces that code looks up by name within their parent ("bg", "bar"); many may share it. */
  part?: string;
  children?: unknown;
}

/** One number for both directions. */
const pairs = { size: ['width', 'height'], scale: ['scaleX', 'scaleY'], anchor: ['anchorX', 'anchorY'] } as const;
type Pairs = { [Name in keyof typeof pairs]?: number };

export type Attributes<Control> = Omit<Values<Control>, 'name'> & Naming & Pairs;

/** A tag for one control of the engine. */
function control<Control>(type: string) {
  return (attributes: Attributes<Control>): SceneDescription => describeNode(type, attributes);
}

/** A tag for one screen that scenes embed, or for a class of code, named alone: its file may lie anywhere. */
export function embedded<Options = unknown>(type: string, defaults: Attributes<Component> = {}) {
  return (attributes: Attributes<Component> & Options): SceneDescription =>
    describeNode(type, { ...defaults, ...attributes });
}

export function describeNode(type: string, attributes: Naming & Pairs): SceneDescription {
  const { name, var: member = name, part = name, children, ...values } = attributes;
  const props: Record<string, unknown> = {};
  // In their order: what a piece sets for itself gives way to what its user sets.
  for (const [key, value] of Object.entries(values)) {
    for (const one of key in pairs ? pairs[key as keyof Pairs] : [key]) props[one] = value;
  }
  if (part) props.name = part;
  const node: SceneDescription = { type, props };
  if (member) node.var = member;
  const child = nodesOf(children as JSX.Element);
  if (child.length > 0) node.child = child;
  return node;
}

export const Dialog = control<BoxControl>('Dialog');
export const View = control<BoxControl>('View');
export const Sprite = control<Component>('Component');
export const Box = control<BoxControl>('Box');
export const HBox = control<HBoxControl>('HBox');
export const VBox = control<VBoxControl>('VBox');
export const Image = control<ImageControl>('Image');
export const Label = control<LabelControl>('Label');
export const RichText = control<RichTextControl>('RichText');
export const TextInput = control<TextInputControl>('TextInput');
export const TextArea = control<TextAreaControl>('TextArea');
export const Button = control<ButtonControl>('Button');
export const CheckBox = control<CheckBoxControl>('CheckBox');
export const Radio = control<RadioControl>('Radio');
export const RadioGroup = control<RadioGroupControl>('RadioGroup');
export const Clip = control<ClipControl>('Clip');
export const Panel = control<PanelControl>('Panel');
export const List = control<ListControl>('List');
export const ComboBox = control<ComboBoxControl>('ComboBox');
export const VScrollBar = control<VScrollBarControl>('VScrollBar');
export const HScrollBar = control<HScrollBarControl>('HScrollBar');
