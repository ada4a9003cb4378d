import { textColor } from '#core/util/palette';
import type { Sprite } from '#engine/display/Sprite';
import { Button } from '#engine/ui/Button';
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';

type Values<Control> = { [Name in keyof Control]?: Control[Name] };

/** The preloader's screens come before the pack of scenes, so they are made in code: a control with its values. */
export function add<Control extends Sprite>(parent: Sprite, control: Control, values: Values<Control> = {}): Control {
  Object.assign(control, values);
  return parent.addChild(control);
}

/** A button of the login screens in its usual size, about its middle. */
export function addButton(parent: Sprite, skin: string, label: string, x: number, y: number): Button {
  const button = new Button(skin, label);
  return add(parent, button, {
    x,
    y,
    anchorX: 0.5,
    anchorY: 0.5,
    width: 150,
    height: 60,
    stateNum: 3,
    sizeGrid: '20,30,20,30',
    labelSize: 24,
    labelBold: true,
    labelColors: skin.includes('lang') ? textColor.labelBlue : textColor.tabOn,
  });
}

/** Words on pictures: white with a dark outline. */
export function addLabel(parent: Sprite, text: string, values: Values<Label>): Label {
  return add(parent, new Label(text), {
    color: '#ffffff',
    fontSize: 20,
    stroke: 2,
    strokeColor: textColor.stroke,
    ...values,
  });
}

export function addHtml(parent: Sprite, values: Values<RichText>): RichText {
  return add(parent, new RichText(), { color: textColor.onNight, fontSize: 22, leading: 8, wordWrap: true, ...values });
}
