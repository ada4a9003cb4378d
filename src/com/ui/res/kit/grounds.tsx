import { Box, embedded, Image, VBox, View } from '#scene/markup';
import { fill, grids } from './measures.ts';
import { growing, Label, RichText } from './texts.tsx';

type ImageAttributes = Parameters<typeof Image>[0];
type BoxAttributes = Parameters<typeof Box>[0];

/** As wide as the frame of a sheet of paper. */
const paperEdge = 12;

/** How far up the hills reach before others rise behind them. */
const hillsHeight = 280;

const FarPeaks = embedded<ImageAttributes>('FarPeaks');

/**
 * Hills fill what lists leave free of a sheet that grows with the screen; on a low sheet they are lower. Higher ones have
 * far peaks above them.
 */
export const Hills = (attributes: ImageAttributes) => (
  <Image
    part="hills"
    skin="common/paper_hills.png"
    sizeGrid={grids.hills}
    left={paperEdge}
    right={paperEdge}
    top={paperEdge}
    bottom={paperEdge}
    {...attributes}
  >
    <FarPeaks
      skin="res/ui/common/paper_peaks.png"
      sizeGrid={grids.peaks}
      left={0}
      right={0}
      top={0}
      bottom={hillsHeight}
    />
  </Image>
);
/** The same at the foot of a page that has no sheet, above the main menu or what else lies there. */
export const PageHills = ({ top, bottom = 84 }: { top: number; bottom?: number }) => (
  <Hills part="" left={0} right={0} top={top} bottom={bottom} />
);

/** Sheets that grow with the screen, unless others share its height with them. What lies on the others fills them. */
const hasHills = ({ top, bottom, topShare, bottomShare }: BoxAttributes) =>
  top !== undefined && Boolean(bottom) && !topShare && !bottomShare;

/** Paper that is covered down to its foot: hills would run through what stands there, or look out from under it. */
export const PlainPaper = (attributes: ImageAttributes) => (
  <Image skin="common/sub_bg.png" sizeGrid={grids.panel} {...attributes} />
);

/** Lies below what stands on a sheet of paper, so that its hills begin further down, where a high screen leaves room. */
export const PlainSheet = (attributes: ImageAttributes) => (
  <Image skin="common/plain_sheet.png" sizeGrid={grids.sheet} {...attributes} />
);

/** Light ground for what is read or compared. */
export const PaperPanel = ({ children, ...attributes }: ImageAttributes) => (
  <PlainPaper {...attributes}>
    {hasHills(attributes) ? <Hills /> : null}
    {children}
  </PlainPaper>
);

/** Dark ground for messages and overlays on pictures. */
export const NightPanel = (attributes: ImageAttributes) => (
  <Image skin="common/content_bg.png" sizeGrid={grids.night} {...attributes} />
);

/** Ground of one entry of a list. */
export const RowGround = (attributes: ImageAttributes) => (
  <Image skin="common/content_bg2.png" sizeGrid={grids.row} {...fill} {...attributes} />
);

/** The whole ground of a pop-up. */
export const PopupGround = (attributes: ImageAttributes) => (
  <Image skin="common2/top_panel_bg_notitle_2.png" sizeGrid={grids.popup} {...fill} {...attributes} />
);

/** Ornaments on both sides of a pop-up's title, as far apart as they are wide. */
export const TitleWings = (attributes: ImageAttributes) => (
  <Image skin="common/title_wings.png" sizeGrid={grids.wings} height={36} {...attributes} />
);

/** What somebody says; its point leads down to who it is. */
export const BubblePanel = (attributes: ImageAttributes) => (
  <Image skin="common/tips_bg.png" sizeGrid={grids.bubble} {...attributes} />
);

/** The ground of spoken words, and its tail, which points down to the speaker. */
export const WordsGround = (attributes: ImageAttributes) => (
  <Image skin="common/bubble_body.png" sizeGrid="20,20,20,20" {...attributes} />
);
export const WordsTail = (attributes: ImageAttributes) => (
  <Image skin="common/bubble_tail.png" anchorX={0.5} {...attributes} />
);

/** What a fighter says; the tail leads down to his head. */
export const SpokenWords = () => (
  <View width={190} height={60} mouseEnabled={false}>
    <WordsGround {...fill} />
    <WordsTail name="tail" bottom={-15} />
    <RichText name="bubble" {...growing} width={162} x={14} y={7} leading={0} />
  </View>
);

/** A box that lies on one of these grounds. */
const boxOn =
  (Ground: typeof PaperPanel) =>
  ({ children, ...attributes }: BoxAttributes) => (
    <Box {...attributes}>
      <Ground {...fill}>{Ground === PaperPanel && hasHills(attributes) ? <Hills /> : null}</Ground>
      {children}
    </Box>
  );
export const PaperBox = boxOn(PaperPanel);
export const NightBox = boxOn(NightPanel);
export const RowBox = boxOn(RowGround);

/** Below pop-ups that have no button, for the player to know the way out. It may lie over other texts. */
export const CloseHint = (attributes: BoxAttributes) => (
  <NightBox width={196} height={38} mouseEnabled={false} {...attributes}>
    <Label style="picture" text="点击空白处关闭" centerX={0} centerY={0} />
  </NightBox>
);

/** A hint whose point leads down to what it is about. */
export const Bubble = ({ text, ...attributes }: BoxAttributes & { text: string }) => (
  <Box width={230} height={70} anchorX={0.5} anchorY={1} {...attributes}>
    <BubblePanel {...fill} />
    <Label text={text} centerX={0} top={16} />
  </Box>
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
export const SectionTitle = ({ name, text = '', ...attributes }: BoxAttributes & { name?: string; text?: string }) => (
  <Box width={440} height={38} {...attributes}>
    <Image skin="common/section_title.png" sizeGrid={grids.section} {...fill} />
    <Label name={name} style="heading" text={text} centerX={0} centerY={0} />
  </Box>
);
