/**
 * What scenes are made of: the engine's controls in the client's look, and the pieces that repeat on every screen.
 * When three screens share a piece, it becomes a function here.
 */
import { type TextStyle, type TextStyleName, textColor, textStyles } from '#core/util/palette';
import type { Button as ButtonControl } from '#engine/ui/Button';
import {
  type Attributes,
  Box,
  CheckBox,
  ComboBox,
  Dialog,
  describeNode,
  embedded,
  HBox,
  HScrollBar,
  Image,
  Label as PlainLabel,
  RichText as PlainRichText,
  Radio,
  TextArea,
  TextInput,
  VBox,
  View,
  VScrollBar,
} from '#scene/markup';

export {
  Box,
  CheckBox,
  Clip,
  ComboBox,
  Dialog,
  embedded,
  HBox,
  HScrollBar,
  Image,
  List,
  Panel,
  Radio,
  RadioGroup,
  Sprite,
  TextArea,
  TextInput,
  VBox,
  View,
  VScrollBar,
} from '#scene/markup';

/** Margins that pictures keep when they are stretched: top, right, bottom, left. */
export const grids = {
  panel: '30,30,30,30',
  night: '15,15,15,15',
  row: '22,22,22,22',
  button: '20,30,20,30',
  tab: '16,24,16,24',
  bar: '0,12,0,12',
  popup: '100,70,60,70',
  section: '0,76,0,76',
  bubble: '20,24,30,44',
  speech: '40,24,14,14',
  namePlate: '10,18,10,18',
} as const;

// ---- texts ----

type Styled<Props> = Props & {
  /** One of the six sizes of the type scale, with its weight and colour. */
  style?: TextStyleName;
};

/** The values that give a control the look of a text style. */
function valuesOf(name: TextStyleName) {
  const { size, weight, color, spacing = 0, stroke = '', strokeWidth = 0 }: TextStyle = textStyles[name];
  const outline = stroke ? { stroke: strokeWidth, strokeColor: stroke } : {};
  return { fontSize: size, weight, color, ...(spacing ? { letterSpacing: spacing } : {}), ...outline };
}

export const Label = ({ style = 'body', ...attributes }: Styled<Parameters<typeof PlainLabel>[0]>) => (
  <PlainLabel {...valuesOf(style)} {...attributes} />
);

/** A label for marked-up text; code styles it further. */
export const RichText = ({ style = 'body', ...attributes }: Styled<Parameters<typeof PlainRichText>[0]>) => (
  <PlainRichText {...valuesOf(style)} {...attributes} />
);

// ---- buttons ----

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

type ButtonAttributes = Attributes<ButtonControl>;

const PressEffect = embedded('com/widgets/ButtonScaleEffect');

/** Any button: a picture, perhaps with a label. It gives way under the finger, unless it is `firm` as tabs are. */
export const Button = ({ firm = false, children, ...attributes }: ButtonAttributes & { firm?: boolean }) =>
  describeNode('Button', { stateNum: 1, ...attributes, children: [firm ? null : <PressEffect />, children] });

/** A button with words. One yellow (or red) one leads on a screen, the others are blue. */
export const TextButton = ({
  tone = 'blue',
  size = 'medium',
  ...attributes
}: ButtonAttributes & { tone?: keyof typeof tones; size?: keyof typeof buttonSizes }) => (
  <Button {...tones[tone]} stateNum={3} sizeGrid={grids.button} labelBold {...buttonSizes[size]} {...attributes} />
);

/** A button that says what something costs: see `UIUtil.setPayButtonUiByPriceType`. */
export const PayButton = ({
  icon = 'costImg',
  amount = 'costTxt',
  ...attributes
}: Parameters<typeof TextButton>[0] & { icon?: string; amount?: string }) => (
  <TextButton tone="yellow" size="large" {...attributes}>
    <Image name={icon} width={36} height={36} centerY={-2} mouseEnabled={false} />
    <Label name={amount} style="heading" color="#5a3212" centerY={-2} mouseEnabled={false} />
  </TextButton>
);

/** The round arrow at the upper left of full screens. */
export const BackButton = (attributes: ButtonAttributes) => (
  <Button
    var="closeBtn"
    name="close"
    skin="common/btn_back.png"
    width={60}
    height={60}
    left={14}
    top={6}
    {...attributes}
  />
);

/** The cross of pop-ups. */
export const CloseButton = (attributes: ButtonAttributes) => (
  <Button var="closeBtn" name="close" skin="common2/btn_close.png" width={60} height={60} {...attributes} />
);

/** Below pop-ups that have no button, for the player to know the way out. */
export const CloseHint = (attributes: Parameters<typeof Label>[0]) => (
  <Label style="picture" text="点击空白处关闭" {...attributes} />
);

/** A hint whose point leads down to what it is about. */
export const Bubble = ({ text, ...attributes }: Parameters<typeof Box>[0] & { text: string }) => (
  <Box width={230} height={70} anchorX={0.5} anchorY={1} {...attributes}>
    <Image skin="common/tips_bg.png" sizeGrid={grids.bubble} left={0} right={0} top={0} bottom={0} />
    <Label text={text} centerX={0} top={16} />
  </Box>
);

/** A box to tick, with its words beside it. */
export const Check = (attributes: Parameters<typeof CheckBox>[0]) => (
  <CheckBox skin="common/check.png" stateNum={3} labelSize={20} labelColors={textStyles.body.color} {...attributes} />
);

/** One choice of a `RadioGroup`. */
export const Choice = (attributes: Parameters<typeof Radio>[0]) => (
  <Radio skin="common/check.png" stateNum={3} labelSize={20} labelColors={textStyles.body.color} {...attributes} />
);

/** A question mark that opens the help page of the given number. */
export const HelpButton = ({ page, ...attributes }: ButtonAttributes & { page: number }) => (
  <Button name="helpbtn" skin="common/help.png" label={String(page)} width={46} height={46} {...attributes} />
);

// ---- surfaces ----

type ImageAttributes = Parameters<typeof Image>[0];

/** Light ground for what is read or compared. */
export const PaperPanel = (attributes: ImageAttributes) => (
  <Image skin="common/sub_bg.png" sizeGrid={grids.panel} {...attributes} />
);

/** Dark ground for messages and overlays on pictures. */
export const NightPanel = (attributes: ImageAttributes) => (
  <Image skin="common/content_bg.png" sizeGrid={grids.night} {...attributes} />
);

/** The whole ground of a pop-up. */
export const PopupGround = (attributes: ImageAttributes) => (
  <Image
    skin="common2/top_panel_bg_notitle_2.png"
    sizeGrid={grids.popup}
    left={0}
    right={0}
    top={0}
    bottom={0}
    {...attributes}
  />
);

/** Ground of one entry of a list. */
export const RowGround = (attributes: ImageAttributes) => (
  <Image skin="common/content_bg2.png" sizeGrid={grids.row} left={0} right={0} top={0} bottom={0} {...attributes} />
);

/** A row that grows with what it tells: something named, and a text of several lines. */
export const TextRow = () => (
  <View width={580}>
    <RowGround />
    <VBox name="lines" x={20} y={12} gap={6}>
      <Label name="titleTxt" style="strong" />
      <RichText name="descTxt" width={540} fontSize={22} leading={6} />
    </VBox>
  </View>
);

/** Heads a part of a screen on paper. */
export const SectionTitle = ({
  name,
  text = '',
  ...attributes
}: Parameters<typeof Box>[0] & { name?: string; text?: string }) => (
  <Box width={440} height={38} {...attributes}>
    <Image skin="common/section_title.png" sizeGrid={grids.section} left={0} right={0} top={0} bottom={0} />
    <Label name={name} style="heading" text={text} centerX={0} centerY={0} />
  </Box>
);

/** From one value to the next, as levels, stages and stars are compared. */
export const Step = ({ old, next, top }: { old: string; next: string; top: number }) => (
  <HBox centerX={0} top={top} gap={20} align="center">
    <Label name={old} style="name" />
    <Image name="jianTouIcon" skin="common/arrow.png" width={32} height={32} />
    <Label name={next} style="name" color="#2f7d35" />
  </HBox>
);

// ---- lists, tabs, bars ----

type BoxAttributes = Parameters<typeof Box>[0];

/** The place that somebody has won: a medal, or a disc with the number. */
export const Medal = () => (
  <Box left={16} width={62} height={62} centerY={0}>
    <Image name="indexImg" width={62} height={62} />
    <Label name="indexLabel" style="strong" centerX={0} centerY={0} />
  </Box>
);

/** A place that code fills with a list. Its scroll bar drives the content and stays hidden. */
export const ListArea = ({ horizontal = false, ...attributes }: BoxAttributes & { horizontal?: boolean }) => (
  <Box {...attributes}>
    {horizontal ? (
      <HScrollBar part="bar" left={0} right={0} bottom={0} visible={false} />
    ) : (
      <VScrollBar part="bar" top={0} bottom={0} right={0} visible={false} />
    )}
  </Box>
);

/** A row of pictures as tabs, with arrows for those that don't fit. */
const PictureTabBar = ({ top }: { top: number }) => (
  <>
    <ListArea name="tabBox" horizontal left={64} right={64} top={top} height={112} />
    <Button name="btnLeft" skin="common/btn_left.png" width={48} height={48} left={10} top={top + 30} />
    <Button name="btnRight" skin="common/btn_right.png" width={48} height={48} right={10} top={top + 30} />
  </>
);

/** Such tabs above a box for their pages. Pages begin at y 236. */
export const PictureTabs = () => (
  <>
    <Box name="viewBox" left={0} right={0} top={0} bottom={0} mouseThrough />
    <PictureTabBar top={116} />
  </>
);

/** What stands in the place of an empty list. */
export const EmptyTips = embedded('com/widgets/EmptyTips', { width: 420, height: 270 });

/** The cell of an item, for code to fill. */
export const GoodsCell = embedded('com/widgets/GoodsItem', { width: 96, height: 96 });

/** The head of what is celebrated: a light, a title and the veil below. */
export const TopInsTips = embedded('com/widgets/TopInsTips', { width: 720 });

/** A price, beside what the player has of it. */
export const Cost = embedded('com/widgets/CommonXiaoHaoItem', { width: 210, height: 44 });

/** The head of a hero, for code to fill. */
export const HeroHead = embedded('com/widgets/HeroHeadItem', { width: 96, height: 96 });

/** The head of a player, for code to fill. */
export const RoleHead = embedded('com/widgets/RoleHeadItem', { width: 96, height: 96 });

/** The band of a fight's result, with its title. */
export const ResultBand = embedded('com/modules/guaJi/view/FightSuccTopIns', { width: 720 });

/** How a mini-game has ended. */
export const MiniGameResult = embedded('com/widgets/MiniGameResult', { width: 720, height: 560 });

/** Buttons and a field by which players say how many. */
export const CountPicker = embedded('com/widgets/CountPicker', { width: 474, height: 50 });

/** A field to write into; `lines` for more than one line of text. Its place is the box's, the rest the input's. */
export const Field = ({
  place,
  lines = false,
  ...attributes
}: Omit<Parameters<typeof TextInput>[0], 'multiline'> & { place: BoxAttributes; lines?: boolean }) => {
  const Input = lines ? TextArea : TextInput;
  return (
    <Box height={56} {...place}>
      <Image skin="common2/content_bg.png" sizeGrid={grids.night} left={0} right={0} top={0} bottom={0} />
      <Input
        {...valuesOf('night')}
        color={textColor.onNightStrong}
        promptColor={textColor.onNightQuiet}
        left={16}
        right={16}
        top={lines ? 14 : 0}
        bottom={lines ? 14 : 0}
        {...attributes}
      />
    </Box>
  );
};

/** A field that drops down what there is to choose from. */
export const DropDown = (attributes: Parameters<typeof ComboBox>[0]) => (
  <ComboBox
    skin="common/content_bg.png"
    sizeGrid={grids.night}
    stateNum={1}
    labelSize={20}
    labelColors={textColor.onNight}
    height={48}
    {...attributes}
  >
    <Image skin="common/arrow.png" width={24} height={24} rotation={90} right={-14} top={12} mouseEnabled={false} />
  </ComboBox>
);

/** A progress bar for code to fill: track, filling and value. */
export const ProgressBar = ({
  width = 300,
  height = 22,
  textStyle = 'picture',
  ...attributes
}: BoxAttributes & { textStyle?: TextStyleName }) => (
  <Box width={width} height={height} {...attributes}>
    <Image part="bg" skin="common/bar_bg.png" sizeGrid={grids.bar} width={width} height={height} />
    <Image
      part="bar"
      skin="common/bar.png"
      sizeGrid={grids.bar}
      left={3}
      centerY={0}
      width={width - 6}
      height={height - 6}
    />
    <Label part="value" style={textStyle} fontSize={18} centerX={0} centerY={0} />
  </Box>
);

// ---- whole screens ----

type DialogAttributes = Parameters<typeof Dialog>[0];

/** Bar with title and back button at the top of full screens. */
export const TopInsAuto = embedded<{ title?: string }>('com/widgets/TopInsAuto', { width: 720, height: 88 });

/** What an event looks like, 300 high: see `demo/content/posters`. */
export const Poster = ({ event, ...attributes }: ImageAttributes & { event: string }) => (
  <Image skin={`res/ui/events/${event}.png`} width={720} height={300} {...attributes} />
);

interface PageHead {
  title: string;
  /** An event whose poster lies below the title bar. Its dialog stands on the ground that goes with it. */
  poster?: string;
}

/**
 * A full-screen dialog on its ground, with title bar and back button. It is as high as the screen, 1280 at least: the
 * ground is centred, everything else anchors to the top or the bottom, and one thing between them stretches.
 */
export const Page = ({ title, poster, children, ...attributes }: DialogAttributes & PageHead) => (
  <Dialog width={720} height={1280} top={0} bottom={0} {...attributes}>
    <Image name="bgimg" centerX={0} centerY={0} />
    {poster ? <Poster name="posterImg" event={poster} top={72} /> : null}
    <TopInsAuto name="topIns" title={title} top={0} />
    {children}
  </Dialog>
);

/** A screen of several events, each with its tab. Their pages, `EventView`s, bring the grounds. */
export const EventHub = ({ title }: { title: string }) => (
  <Dialog width={720} height={1280} top={0} bottom={0}>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box name="viewBox" left={0} right={0} top={0} bottom={0} mouseThrough />
    <Image skin="common/tab_band.png" left={0} right={0} top={72} height={134} />
    <TopInsAuto name="topIns" title={title} top={0} />
    <PictureTabBar top={92} />
  </Dialog>
);

/** A page of one event: its poster, with the time left, on a ground that goes on below. What is to do begins at y 500. */
export const EventView = ({ event, children }: { event?: string; children?: unknown }) => (
  <View width={720} height={1280} left={0} right={0} top={0} bottom={0}>
    <Image name="groundImg" skin={event ? `res/ui/events/stage_${event}.jpg` : ''} centerX={0} top={-160} />
    <Image
      name="imgBg"
      skin={event ? `res/ui/events/${event}.png` : ''}
      centerX={0}
      top={184}
      width={720}
      height={300}
    />
    <Label name="labTime" style="picture" left={30} top={446} />
    {children}
  </View>
);

/** A page on which an event is played: the ground in full, with room for its board from y 420 to 1140. */
export const StageView = ({ event, children }: { event: string; children?: unknown }) => (
  <View width={720} height={1280} left={0} right={0} top={0} bottom={0}>
    <Image name="groundImg" skin={`res/ui/events/stage_${event}.jpg`} centerX={0} centerY={0} />
    {children}
  </View>
);

/** A pop-up with frame and title, as high as it is told to be. */
export const Popup = ({
  title,
  width = 640,
  height,
  closable = true,
  children,
  ...attributes
}: DialogAttributes & { title: string; height: number; closable?: boolean }) => (
  <Dialog width={width} height={height} {...attributes}>
    <PopupGround var="bg" part="bg" mouseEnabled />
    <Label var="titleTxt" part="titleTxt" style="title" text={title} centerX={0} top={24} />
    {closable ? <CloseButton right={0} top={10} /> : null}
    {children}
  </Dialog>
);
