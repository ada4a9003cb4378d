/*
 * Lays out the screen of a legion's gates, with its tabs and viewBox, and the pop-up listing the
 * gates it holds. The view for the camp has a land picture, a row with the count and effect of the
 * gates, and a list that takes the height that is left.
 */
import {
  Box,
  fill,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  Popup,
  PopupList,
  RichText,
  RowBox,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The legion at the gates of the capital: those that it holds, and its camp. */
export const KingWarDoorDialog = (
  <Page title="军团城池">
    <Box name="tabBox" left={28} right={28} top={104} height={60} />
    <PaperPanel left={14} right={14} top={160} bottom={128} />
    <Box name="viewBox" left={0} right={0} top={178} bottom={148} mouseThrough />
  </Page>
);

/**
 * The door icon has a height but no width, so it is anchored by its middle at 89: pictures of
 * different widths keep their centre left of the words at 180.
 */
export const KingWarDoorIns = (
  <View width={720} height={1000} {...fill}>
    <Box name="landBox" width={668} height={501} centerX={0} top={0} />
    <RowBox left={28} right={28} top={520} height={120}>
      <Image name="doorIcon" height={96} anchorX={0.5} x={89} centerY={0} />
      <Label style="body" text="占领城门" left={180} top={28} />
      <Label name="countTxt" style="figure" left={280} top={24} />
      <RichText name="effectHtml" style="body" left={180} top={70} width={300} />
      <TextButton name="listBtn" tone="yellow" label="城池详情" right={20} centerY={0} />
    </RowBox>
    <Label style="note" text="城门数有上限，占领越多，军团越疲惫；点击城门可前往" centerX={0} top={652} />
    <ListArea name="legionBox" left={40} right={40} top={692} bottom={0} />
  </View>
);

/** The gates that the legion holds. */
export const KingWarDoorHaveDialog = (
  <Popup title="城池详情" height={470}>
    <PopupList name="list" empty="emptyTips" />
  </Popup>
);

/**
 * Anchored at its middle, the icon stays centred at 95, half of 190, whatever the scale.
 */
export const KingWarDoorHaveItem = (
  <View width={190} height={320}>
    <RowGround />
    <Image name="doorIcon" anchor={0.5} x={95} y={96} scale={0.5} />
    <Label name="nameTxt" style="heading" centerX={0} top={180} />
    <TextButton name="fangQiBtn" tone="red" size="small" label="放弃城池" width={150} centerX={0} top={240} />
  </View>
);
