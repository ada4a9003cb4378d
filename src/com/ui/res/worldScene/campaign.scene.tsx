import { Button, Image, Label, NightBox, Screen, Sprite, TextButton, TopInsAuto, View } from '../kit.tsx';

/** The land of the campaign, with what lies fixed above it. */
export const WorldSceneDialog = (
  <Screen>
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
    <Button name="btnSmallMap" skin="worldMap/btn_map.png" size={86} right={22} bottom={34} />
  </Screen>
);

/** What a city of the campaign shows beside its name: the cloud over a closed one, and the fight for the next. */
export const CampaignCitySigns = (
  <View mouseThrough>
    <Image name="yun" anchor={0.5} y={-70} visible={false} />
    <NightBox name="imgIng" width={124} height={32} anchorX={0.5} y={22} visible={false}>
      <Label style="night" fontSize={18} text="攻城中" x={16} centerY={0} />
      <Sprite name="dots" x={98} y={17} />
    </NightBox>
    <TextButton name="btn" tone="yellow" label="攻 城" anchorX={0.5} y={62} visible={false} />
  </View>
);
