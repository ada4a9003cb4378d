import { Box, Button, Dialog, grids, Image, Label, Sprite, TextButton, TopInsAuto, View } from '../kit.tsx';

/** The land of the campaign, with what lies fixed above it. */
export const WorldSceneDialog = (
  <Dialog width={720} height={1280} top={0} bottom={0}>
    <Sprite name="container" />
    <TopInsAuto name="topIns" title="天下征途" top={0} />
    <Button
      name="skipBtn"
      skin="worldMap/btn_skip.png"
      stateNum={3}
      width={96}
      height={56}
      right={20}
      top={140}
      visible={false}
    />
    <Button name="btnSmallMap" skin="worldMap/btn_map.png" width={86} height={86} right={22} bottom={34} />
  </Dialog>
);

/** What a city of the campaign shows beside its name: the cloud over a closed one, and the fight for the next. */
export const CampaignCitySigns = (
  <View mouseThrough>
    <Image name="yun" anchorX={0.5} anchorY={0.5} y={-70} visible={false} />
    <Box name="imgIng" width={124} height={32} anchorX={0.5} y={22} visible={false}>
      <Image skin="common/content_bg.png" sizeGrid={grids.night} left={0} right={0} top={0} bottom={0} />
      <Label style="night" fontSize={18} text="攻城中" x={16} centerY={0} />
      <Sprite name="dots" x={98} y={17} />
    </Box>
    <TextButton name="btn" tone="yellow" label="攻 城" anchorX={0.5} y={62} visible={false} />
  </View>
);
