import { textColor, textStyles } from '#core/util/palette';
import type { Button as ButtonControl } from '#engine/ui/Button';
import { type Attributes, CheckBox, describeNode, embedded, Image, Radio } from '#scene/markup';
import { grids } from './measures.ts';
import { Label } from './texts.tsx';

const tones = {
  yellow: { skin: 'common/btnYellow.png', labelColors: textColor.labelYellow },
  blue: { skin: 'common/btnBlue.png', labelColors: textColor.labelBlue },
  red: { skin: 'common/btnRed.png', labelColors: textColor.labelRed },
  green: { skin: 'common/btnGreen.png', labelColors: textColor.labelBlue },
} as const;
const buttonSizes = {
  large: { width: 232, height: 78, labelSize: 28 },
  medium: { width: 176, height: 64, labelSize: 24 },
  small: { width: 124, height: 50, labelSize: 20 },
} as const;

/** Long words shrink before they touch the frame. */
const besideFrame = '0,10,0,10';

type ButtonAttributes = Attributes<ButtonControl>;

const PressEffect = embedded('ButtonScaleEffect');

/** Any button: a picture, perhaps with a label. It gives way under the finger, unless it is `firm` as tabs are. */
export const Button = ({ firm = false, children, ...attributes }: ButtonAttributes & { firm?: boolean }) =>
  describeNode('Button', { stateNum: 1, ...attributes, children: [firm ? null : <PressEffect />, children] });

/** A button with words. One yellow (or red) one leads on a screen, the others are blue. */
export const TextButton = ({
  tone = 'blue',
  size = 'medium',
  ...attributes
}: Omit<ButtonAttributes, 'size'> & { tone?: keyof typeof tones; size?: keyof typeof buttonSizes }) => (
  <Button
    {...tones[tone]}
    stateNum={3}
    sizeGrid={grids.button}
    labelBold
    labelPadding={besideFrame}
    {...buttonSizes[size]}
    {...attributes}
  />
);

/** A button that says what something costs: see `UIUtil.setPayButtonUiByPriceType`. */
export const PayButton = ({
  icon = 'costImg',
  amount = 'costTxt',
  ...attributes
}: Parameters<typeof TextButton>[0] & { icon?: string; amount?: string }) => (
  <TextButton tone="yellow" size="large" {...attributes}>
    <Image name={icon} size={36} centerY={-2} mouseEnabled={false} />
    {/* The price is laid out over the edge of its icon. */}
    <Label name={amount} style="heading" color="labelYellow" padding="0,8,0,8" centerY={-2} mouseEnabled={false} />
  </TextButton>
);

/** Stands beside an amount and leads to more of it. */
export const AddButton = (attributes: ButtonAttributes) => (
  <Button skin="common/btn_add.png" size={40} {...attributes} />
);

/** A tab for screens that have their tabs in the scene, not in a bar made by code. */
export const TabButton = (attributes: ButtonAttributes) => (
  <Button firm skin="common/tab_blue.png" stateNum={3} sizeGrid={grids.tab} labelSize={24} labelBold {...attributes} />
);

/** The round arrow at the upper left of full screens. */
export const BackButton = (attributes: ButtonAttributes) => (
  <Button var="closeBtn" name="close" skin="common/btn_back.png" size={60} left={14} top={6} {...attributes} />
);

/** The cross of pop-ups. */
export const CloseButton = (attributes: ButtonAttributes) => (
  <Button var="closeBtn" name="close" skin="common2/btn_close.png" size={60} {...attributes} />
);

/** A question mark that opens the help page of the given number. Without one, the screen's code knows what to tell. */
export const HelpButton = ({ page, ...attributes }: ButtonAttributes & { page?: number }) => (
  <Button
    name="helpbtn"
    skin="common/help.png"
    {...(page === undefined ? {} : { label: String(page) })}
    size={46}
    {...attributes}
  />
);

/** Arrows as far from both edges, by which players turn to what comes before and after. */
export const TurnButtons = ({
  names: [previous, next] = ['btnLeft', 'btnRight'],
  size,
  edge,
  ...place
}: {
  names?: readonly [previous: string, next: string];
  size: number;
  edge: number;
  top?: number;
  topShare?: number;
  bottom?: number;
  centerY?: number;
}) => (
  <>
    <Button name={previous} skin="common/btn_left.png" size={size} left={edge} {...place} />
    <Button name={next} skin="common/btn_right.png" size={size} right={edge} {...place} />
  </>
);

const ticked = { skin: 'common/check.png', stateNum: 3, labelSize: 20, labelColors: textStyles.body.color };

/** A box to tick, with its words beside it. */
export const Check = (attributes: Parameters<typeof CheckBox>[0]) => <CheckBox {...ticked} {...attributes} />;

/** One choice of a `RadioGroup`. */
export const Choice = (attributes: Parameters<typeof Radio>[0]) => <Radio {...ticked} {...attributes} />;
