import { Clip, Image, View } from '../kit.tsx';

/** A permanent privilege, and what it has put aside for the player. */
export const CommonForeverPrivilegeItem = (
  <View width={160} height={130}>
    <Image skin="common/item_mask.png" sizeGrid="4,4,4,4" width={150} height={32} centerX={0} bottom={0} />
    <Image name="typepic" centerX={0} top={0} />
    <Image name="imgIcon" width={30} height={30} left={16} bottom={1} />
    <Clip
      name="shownum"
      skin="flyFont/num_jia.png"
      sheet="+0123456789.%"
      spaceX={-13}
      left={52}
      bottom={2}
      scaleX={0.6}
      scaleY={0.6}
    />
    <Image name="imgMask" skin="common/daijihuo_icon.png" centerX={0} bottom={1} visible={false} />
  </View>
);
