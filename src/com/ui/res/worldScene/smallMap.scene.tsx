import { Box, Dialog, Image, Label, NightPanel, PaperPanel, Sprite, TopInsAuto, View } from '../kit.tsx';

const nameLine = { align: 'center', width: 120, anchorX: 0.5 } as const;

/** The whole land at a glance, with a frame around what the large map shows. */
export const WorldSmallMapDialog = (
  <Dialog width={720} height={1280} top={0} bottom={0}>
    <NightPanel left={-4} right={-4} top={-4} bottom={-4} />
    <TopInsAuto name="topIns" title="天下地图" top={0} />
    <PaperPanel left={10} right={10} top={104} bottom={36} />
    <Box name="view" left={30} right={30} top={124} bottom={56} />
  </Dialog>
);

/** A city on a small map, around its foot. */
export const WorldSmallCityItem = (
  <View mouseEnabled={false}>
    <Image name="imgCity" anchorX={0.5} anchorY={1} />
    <Image name="imgFlag" width={34} height={34} x={-40} y={-6} visible={false} />
    <Sprite name="effect" y={-30} />
    <Label name="txtName" style="picture" fontSize={18} weight={800} y={0} {...nameLine} />
  </View>
);

/** The way of the campaign: the eye closes in on the city that has just opened. */
export const WorldUnlockSmallMapDialog = (
  <Dialog width={720} height={1280} top={0} bottom={0}>
    <Sprite name="container" />
  </Dialog>
);
