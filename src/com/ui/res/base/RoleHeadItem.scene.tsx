import { Box, ChosenFrame, Clip, grids, Image, Label, View } from '../kit.tsx';

const size = 96;
/** The middle of the ring that frames the head: its corners would stick out. */
const ringRadius = 42;

/** A player's head in its frame, with level, VIP level and name. */
export const RoleHeadItem = (
  <View size={size}>
    <Image name="bg" size={size} />
    <Image name="headImg" size={76} radius={ringRadius} centerX={0} centerY={0} />
    <Image name="head_frame" size={size} />
    <Box name="iconBox" width={66} height={22} centerX={0} top={-8} visible={false}>
      <Image name="icon1" size={22} />
      <Image name="icon2" size={22} x={22} />
      <Image name="icon3" size={22} x={44} />
    </Box>
    <Image name="imgLvBg" skin="common/img_13.png" sizeGrid={grids.veil} left={2} bottom={0} width={34} height={24} />
    <Label name="levelTxt" style="picture" fontSize={18} left={6} bottom={1} />
    <Image name="vImg" skin="common/vip.png" left={60} bottom={0} />
    <Clip name="vipTxt" skin="common/icon_ji_num.png" sheet="1234567890" spaceX={-5} left={79} bottom={2} />
    <ChosenFrame name="selectImg" centerX={0} centerY={0} visible={false} />
    <Image name="usingImg" skin="common/apparel.png" centerX={0} bottom={-6} visible={false} />
    <Label name="nameTxt" weight={700} centerX={0} top={size + 4} mouseEnabled />
  </View>
);
