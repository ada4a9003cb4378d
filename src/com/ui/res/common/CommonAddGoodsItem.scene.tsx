import { Box, Button, ChosenFrame, Image, View } from '../kit.tsx';

/** A place for an item that the player chooses. */
export const CommonAddGoodsItem = (
  <View size={96}>
    <Image skin="common/itemBg0.png" />
    <Image name="addImg" skin="common/add.png" centerX={0} centerY={0} />
    <Box name="goodsBox" size={96} />
    <ChosenFrame name="selectMark" centerX={0} centerY={0} visible={false} />
    <Button name="deleteBtn" skin="common2/btn_close.png" size={36} right={-10} top={-10} visible={false} />
  </View>
);
