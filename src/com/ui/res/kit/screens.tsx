import { Box, Dialog, embedded, Image, View } from '#scene/markup';
import { CloseButton } from './buttons.tsx';
import { PictureTabBar } from './controls.tsx';
import { NightPanel, PopupGround, TitleWings } from './grounds.tsx';
import { fill } from './measures.ts';
import { Label } from './texts.tsx';

type DialogAttributes = Parameters<typeof Dialog>[0];

/** A dialog as high as the screen, 1280 at least. It begins below a phone's notch; grounds and title bars go up to the edge. */
export const Screen = (attributes: DialogAttributes) => (
  <Dialog width={720} height={1280} top={0} bottom={0} notchShare={1} {...attributes} />
);

/** Bar with title and back button at the top of full screens. */
export const TopInsAuto = embedded<{ title?: string }>('TopInsAuto', { width: 720, height: 88 });

/** What an event looks like, 300 high: see `demo/content/posters`. Within a pop-up it is smaller, and has a frame. */
export const Poster = ({ event, width = 720, ...attributes }: Parameters<typeof Image>[0] & { event: string }) => (
  <Image
    skin={`res/ui/events/${width === 720 ? '' : 'framed_'}${event}.png`}
    width={width}
    height={300}
    {...attributes}
  />
);

interface PageHead {
  title: string;
  /**
   * An event whose poster lies below the title bar: its dialog stands on the ground that goes with it. Or a picture of the
   * screen's own in that place.
   */
  poster?: string | Parameters<typeof Image>[0];
  /** Whose `head.png` lies behind the tabs: the place that players know the page by. It dissolves into the ground. */
  head?: string;
  /** The land that the screen itself shows, in place of its dialog's ground. */
  land?: Parameters<typeof Image>[0];
}

/**
 * A screen on its ground, with title bar and back button. The ground is centred, everything else anchors to the top or
 * the bottom, and one thing between them stretches.
 */
export const Page = ({ title, poster, head, land, children, ...attributes }: DialogAttributes & PageHead) => (
  <Screen {...attributes}>
    <Image name="bgimg" centerX={0} {...(land ?? { centerY: 0 })} />
    {typeof poster === 'string' ? <Poster name="posterImg" event={poster} top={72} /> : null}
    {typeof poster === 'object' ? <Image width={720} height={300} top={72} {...poster} /> : null}
    {head ? <Image skin={`res/ui/${head}/head.png`} top={72} width={720} height={560} /> : null}
    <TopInsAuto name="topIns" title={title} top={0} />
    {children}
  </Screen>
);

/** A screen of several events, each with its tab. Their pages, `EventView`s, bring the grounds. */
export const EventHub = ({ title }: { title: string }) => (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box name="viewBox" {...fill} mouseThrough />
    <Image skin="common/tab_band.png" left={0} right={0} top={72} height={134} />
    <TopInsAuto name="topIns" title={title} top={0} />
    <PictureTabBar top={92} />
  </Screen>
);

/** A page of one event: its poster, with the time left, on a ground that goes on below. What is to do begins at y 500. */
export const EventView = ({ event, children }: { event?: string; children?: unknown }) => (
  <View width={720} height={1280} {...fill}>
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

/** Parts of such a page that can't grow: together they stand in the middle of the room between poster and main menu. */
export const EventParts = ({ height, children }: { height: number; children?: unknown }) => (
  <Box left={0} right={0} height={height} centerY={(484 - 116) / 2} mouseThrough>
    {children}
  </Box>
);

/** A page on which an event is played: the ground in full, with room for its board from y 420 to 1140. */
export const StageView = ({ event, children }: { event: string; children?: unknown }) => (
  <View width={720} height={1280} {...fill}>
    <Image name="groundImg" skin={`res/ui/events/stage_${event}.jpg`} centerX={0} centerY={0} />
    {children}
  </View>
);

/** The title of a pop-up, between its ornaments. */
export const PopupTitle = (attributes: Parameters<typeof Label>[0]) => (
  <Label style="title" centerX={0} top={24} {...attributes}>
    <TitleWings left={-68} right={-68} centerY={0} />
  </Label>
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
    <PopupTitle var="titleTxt" part="titleTxt" text={title} maxWidth={width - 160} />
    {closable ? <CloseButton right={0} top={10} /> : null}
    {children}
  </Dialog>
);

type QuestionAttributes = Partial<Parameters<typeof Popup>[0]> & {
  height: number;
  /** There is something to tick above the answers. */
  hasCheck?: boolean;
};

/** A pop-up that asks the player something, as `alertDialog` does: what it is about lies on night, above the answers. */
export const Question = ({ hasCheck = false, children, ...attributes }: QuestionAttributes) => (
  <Popup title="提 示" closable={false} {...attributes}>
    <NightPanel left={32} right={32} top={88} bottom={hasCheck ? 157 : 120} />
    {children}
  </Popup>
);
/** Where its answers stand. */
export const answers = {
  no: { height: 58, centerX: -128, bottom: 36 },
  yes: { height: 58, centerX: 128, bottom: 36 },
  only: { height: 58, centerX: 0, bottom: 36 },
  check: { centerX: 0, bottom: 107 },
} as const;
