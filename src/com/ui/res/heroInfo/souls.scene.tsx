import { Box, Image, Label, TextButton, View } from '../kit.tsx';

/** A place for a war soul. */
export const HeroFightSoulEquipItem = (
  <View width={120} height={150}>
    <Box name="box" width={120} height={150}>
      <Image name="emptyBg" skin="common/itemBg0.png" size={96} left={12} top={12} />
      <Image name="typeImg" centerX={0} top={28} />
      <Image name="icon" size={110} centerX={0} top={4} />
      <Label name="strengthTxt" style="picture" fontSize={18} left={6} top={4} />
      <Image name="starImg" skin="common/star_1.png" size={26} left={4} top={84} />
      <Label name="txtBigStarNum" style="picture" fontSize={18} left={32} top={86} />
      <Image name="updateImg" skin="common/jian_up.png" right={4} y={67} visible={false} />
      <Box name="boxName" left={0} right={0} bottom={0} height={28}>
        <Label name="lbName" style="picture" centerX={0} centerY={0} />
      </Box>
    </Box>
    <Box name="lockBox" size={120} visible={false}>
      <Image skin="common/itemBg0.png" size={96} left={12} top={12} />
      <Image skin="common/city_lock.png" centerX={0} top={18} />
      <Label name="spNeedLv" text="主公" style="picture" fontSize={18} centerX={0} bottom={36} />
      <Label name="lbNeedLv" style="picture" fontSize={18} centerX={0} bottom={14} />
      <TextButton name="btnUnlock" size="small" width={92} height={44} label="解 锁" centerX={0} bottom={0} />
    </Box>
  </View>
);

/** All of them around the hero's figure. */
export const HeroFightSoulEquipSlotListView = (
  <View width={676} height={330}>
    <Box name="listBox" width={676} height={330} />
  </View>
);
