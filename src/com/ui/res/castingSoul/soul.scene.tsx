/*
 * Lays out the page for one soul at a time: tabs at the top, a ring of nine slots joined by eight
 * lines in the middle, and a panel about the next slot at the bottom. The ring takes whatever
 * height is left between the tabs and the panel. Slots and lines get names but no positions here,
 * so they have to be placed at run time.
 */
import {
  Box,
  Cost,
  embedded,
  HBox,
  Image,
  Label,
  Page,
  PaperPanel,
  RichText,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Stands for the scene exported below as CastingSoulSlotItem. The size is written in both places
 * and has to stay the same.
 */
const Slot = embedded('CastingSoulSlotItem', { width: 92, height: 112 });
/**
 * Numbers the lines, line1 to line8. The slots add a 9, since nine slots in a chain have eight
 * gaps. Lines come first, so that the slots are drawn over their ends.
 */
const places = [1, 2, 3, 4, 5, 6, 7, 8];
/**
 * Used by the paper and by infoBox, so the content lies exactly on its ground. The ring's box ends
 * at bottom + height = 24 + 410 = 434, right where the panel begins.
 */
const panel = { left: 22, right: 22, bottom: 24, height: 410 };

/** A soul on its ring of slots before the night sky, and below it what the next slot takes and gives. */
export const CastingSoulDialog = (
  <Page title="铸 魂">
    <Box name="soulTabList" left={36} right={36} top={104} height={60} />
    <Box left={0} right={0} top={170} bottom={panel.bottom + panel.height} mouseThrough>
      <Box width={720} height={540} centerX={0} centerY={0} mouseThrough>
        <Image name="xianBgImg" size={540} centerX={0} centerY={0} />
        {places.map((place) => (
          <Image name={`line${place}`} skin="castingSoul/line.png" visible={false} />
        ))}
        {[...places, 9].map((place) => (
          <Slot name={`slotItem${place}`} />
        ))}
      </Box>
    </Box>
    <PaperPanel {...panel} mouseEnabled />
    <Box name="infoBox" {...panel}>
      <Box name="skillBox" size={84} left={30} top={18} />
      <Label name="lvtxt" style="strong" left={44} top={106} />
      <RichText name="skillcontent" style="body" width={500} leading={8} left={140} top={30} wordWrap />
      <SectionTitle name="soulLabel" centerX={0} top={136} />
      <TextButton name="totalAttrBtn" size="small" label="总属性" right={24} top={128} />
      <Box name="attrList" left={94} right={60} top={186} height={124} />
      <Label name="stageTxt" style="heading" left={40} bottom={66} />
      <Label name="nextTxt" style="body" left={40} bottom={32} />
      <Label name="maxLvLabel" style="heading" text="已满级" right={90} bottom={50} />
      <Box name="activeBox" left={130} right={20} bottom={20} height={90}>
        <HBox right={0} top={6} gap={20} align="center">
          <Cost name="costItem" />
          <TextButton name="activeBtn" tone="yellow" size="large" label="激 活" />
        </HBox>
      </Box>
    </Box>
  </Page>
);

/**
 * The selImg lies under the slot picture and shows as a rim of 6 around it, 92 + 12 = 104. Both
 * iconImg (16 + 60 + 16) and skillBox (4 + 84 + 4) are centred in the 92, so they overlap if shown
 * together.
 */
export const CastingSoulSlotItem = (
  <View width={92} height={112}>
    <Image name="selImg" skin="castingSoul/next.png" size={104} x={-6} y={-6} />
    <Image skin="castingSoul/slot.png" size={92} />
    <Image name="iconImg" size={60} x={16} y={16} />
    <Box name="skillBox" size={84} x={4} y={4} />
    <Image name="lockIcon" skin="common/city_lock.png" size={30} x={60} y={56} />
    <Label name="nameLabel" style="picture" fontSize={18} centerX={0} top={90} />
  </View>
);
