import { type TextStyleName, textColor } from '#core/util/palette';
import {
  Box,
  type ComboBox,
  describeNode,
  embedded,
  HScrollBar,
  Image,
  type Panel as PlainPanel,
  TextArea,
  TextInput,
  VScrollBar,
} from '#scene/markup';
import { TurnButtons } from './buttons.tsx';
import { Hills, PaperPanel } from './grounds.tsx';
import { fill, grids } from './measures.ts';
import { Label, valuesOf } from './texts.tsx';

type BoxAttributes = Parameters<typeof Box>[0];

const emptyHeight = 270;

/** What stands in the place of an empty list. Code shows it. Lists that name theirs as `empty` have it in their middle. */
export const EmptyTips = embedded<{ text?: string }>('EmptyTips', {
  width: 420,
  height: emptyHeight,
  centerX: 0,
  visible: false,
});

interface ListAttributes extends BoxAttributes {
  horizontal?: boolean;
  empty?: string | Parameters<typeof EmptyTips>[0];
}

/** Halfway between the edges of a list, however high the screen is. */
const middleOf = ({ top = 0, bottom, height = 0 }: BoxAttributes) =>
  bottom === undefined
    ? { top: Number(top) + (Number(height) - emptyHeight) / 2 }
    : { centerY: (Number(top) - Number(bottom)) / 2 };

/** A place that code fills with a list. Its scroll bar drives the content and stays hidden. */
export const ListArea = ({ horizontal = false, empty, ...attributes }: ListAttributes) => (
  <>
    <Box {...attributes}>
      {horizontal ? (
        <HScrollBar part="bar" left={0} right={0} bottom={0} visible={false} />
      ) : (
        <VScrollBar part="bar" top={0} bottom={0} right={0} visible={false} />
      )}
    </Box>
    {empty ? <EmptyTips {...middleOf(attributes)} {...(typeof empty === 'string' ? { name: empty } : empty)} /> : null}
  </>
);

/** A window onto what may be larger. On paper it fades where it goes on. */
export const Panel = embedded<Parameters<typeof PlainPanel>[0]>('SoftPanel');

/** As wide as a pop-up's frame, its inner line included. */
const popupEdge = 20;

/**
 * The list of a pop-up that hasn't much else. Its rows are 588 wide. The pop-up is as high as they need, unless the list has
 * a height of its own.
 */
export const PopupList = ({ top = 96, bottom, height, ...attributes }: ListAttributes) => (
  <>
    <Hills left={popupEdge} right={popupEdge} top={top} bottom={bottom ?? popupEdge} />
    <ListArea left={26} right={26} top={top} {...(height ? { height } : { bottom: bottom ?? 40 })} {...attributes} />
  </>
);

interface Edges {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** A list on a sheet of paper. On a sheet that leaves 22 at both sides its rows are 640 wide. */
export const PaperList = ({ left, right, top, bottom, ...attributes }: ListAttributes & Edges) => (
  <>
    <PaperPanel left={left} right={right} top={top} bottom={bottom} />
    <ListArea left={left + 18} right={right + 18} top={top + 18} bottom={bottom + 18} {...attributes} />
  </>
);

/** A row of pictures as tabs, with arrows for those that don't fit. */
export const PictureTabBar = ({ top }: { top: number }) => (
  <>
    <ListArea name="tabBox" horizontal left={64} right={64} top={top} height={112} />
    <TurnButtons size={48} edge={10} top={top + 30} />
  </>
);

/** Such tabs above a box for their pages. Pages begin at y 236. */
export const PictureTabs = () => (
  <>
    <Box name="viewBox" {...fill} mouseThrough />
    <PictureTabBar top={116} />
  </>
);

/** Buttons and a field by which players say how many. */
export const CountPicker = embedded('CountPicker', { width: 474, height: 50 });

/** A field to write into; `lines` for more than one line of text. Its place is the box's, the rest the input's. */
export const Field = ({
  place,
  lines = false,
  ...attributes
}: Omit<Parameters<typeof TextInput>[0], 'multiline'> & { place: BoxAttributes; lines?: boolean }) => {
  const Input = lines ? TextArea : TextInput;
  return (
    <Box height={56} {...place}>
      <Image skin="common2/content_bg.png" sizeGrid={grids.night} {...fill} />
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

/** A field that drops down what there is to choose from. The `type` of some is a class that brings the choices. */
export const DropDown = ({ type = 'ComboBox', ...attributes }: Parameters<typeof ComboBox>[0] & { type?: string }) =>
  describeNode(type, {
    skin: 'common/content_bg.png',
    sizeGrid: grids.night,
    stateNum: 1,
    labelSize: 20,
    labelColors: textColor.onNight,
    height: 48,
    ...attributes,
    children: <Image skin="common/arrow.png" size={24} rotation={90} right={-14} top={12} mouseEnabled={false} />,
  });

/** A progress bar for code to fill: track, filling and value. A short one would lie hidden behind a value that isn't lower. */
export const ProgressBar = ({
  width = 300,
  height = 22,
  textStyle = 'picture',
  valueX = 0,
  valueY = 0,
  ...attributes
}: BoxAttributes & { textStyle?: TextStyleName; valueX?: number; valueY?: number }) => (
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
    <Label part="value" style={textStyle} fontSize={18} centerX={valueX} centerY={valueY} />
  </Box>
);
