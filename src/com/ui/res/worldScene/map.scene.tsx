import { Box, Image, Label, NightBox, NightPanel, RichText, Sprite, View } from '../kit.tsx';

/** Below an army on a war map: whose it is, where it goes and when it will be there. */
export const TiledHeroInfo = (
  <View width={210} height={58} mouseEnabled={false}>
    <NightPanel left={22} right={0} top={2} bottom={2} alpha={0.86} />
    <Image skin="common/color_2_1.png" size={46} x={5} centerY={0} />
    <Image name="titleImg" size={46} radius={23} x={5} centerY={0} />
    <Image name="color_bg" size={56} centerY={0} />
    <Label name="heroNametxt" style="picture" fontSize={18} x={62} y={7} />
    <RichText name="infotxt" style="picture" fontSize={18} x={62} y={31} width={220} height={24} />
    <NightBox name="othersBox" width={58} height={30} right={-32} y={-12} visible={false}>
      <Label name="othersTxt" style="picture" fontSize={18} color="gold" centerX={0} centerY={0} />
    </NightBox>
  </View>
);

const plate = { width: 124, height: 34 };

/** Stands over a city of a map, around the middle of its lower edge: its name, and what happens there. */
export const TiledCityItem = (
  <View mouseThrough>
    <Sprite name="effectCenter" />
    <Sprite name="effectTop" />
    <Box name="boxName" x={0} y={0} anchor={0.5} {...plate}>
      <Image name="cityNameBg" skin="worldMap/city_name_bg_0.png" {...plate} />
      <Label name="txtName" style="night" weight={800} fontSize={21} color="onNightStrong" centerX={0} centerY={0} />
      <Image name="imgQizi" skin="worldMap/flag2.png" size={48} x={-32} y={-24} visible={false} />
    </Box>
  </View>
);
