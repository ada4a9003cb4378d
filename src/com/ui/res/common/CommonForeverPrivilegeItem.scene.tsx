import { Image, Label, View } from '../kit.tsx';

/** A permanent privilege, and what it has put aside for the player. */
export const CommonForeverPrivilegeItem = (
  <View width={150} height={130}>
    <Image name="typepic" width={100} height={100} centerX={0} top={0} />
    <Image skin="common/item_mask.png" sizeGrid="4,4,4,4" width={150} height={32} bottom={0} />
    <Image name="imgIcon" width={30} height={30} left={12} bottom={1} />
    <Label name="shownum" style="strong" color="#fff6e3" left={48} bottom={3} />
    <Image name="imgMask" skin="common/daijihuo_icon.png" centerX={0} bottom={1} visible={false} />
  </View>
);
