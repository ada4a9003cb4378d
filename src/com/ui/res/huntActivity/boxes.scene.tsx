import { Box, EventView, HBox, Image, Label, NightPanel, TextButton, View } from '../kit.tsx';

/** A field of boxes. */
export const HuntActivityBoxView = (
  <EventView event="treasureHunt">
    <NightPanel left={40} right={40} top={490} height={580} alpha={0.6} />
    <Box name="missionBox" centerX={0} top={498} width={620} height={564} />
    <HBox left={56} top={1092} height={48} gap={8} align="center">
      <Image name="costIcon" size={48} mouseEnabled />
      <Label name="ownNum" style="picture" fontSize={24} />
    </HBox>
    <TextButton name="resetBtn" tone="yellow" centerX={0} top={1086} />
  </EventView>
);

export const HuntActivityBoxItem = (
  <View width={100} height={94}>
    <Image name="boxImg" size={88} x={6} y={3} mouseEnabled />
  </View>
);
