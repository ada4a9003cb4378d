import { Box, Image, Label, View } from '../kit.tsx';

/** In the place of a list that has nothing to show. */
export const EmptyTips = (
  <View width={420} height={270}>
    <Box name="contentBox" width={420} height={270}>
      <Image skin="common/empty_mist.png" centerX={0} top={60} />
      <Image skin="common/empty.png" centerX={0} top={0} />
      <Label name="descTxt" centerX={0} top={198} />
      <Label
        name="goTxt"
        style="strong"
        color="good"
        underline
        mouseEnabled
        centerX={0}
        top={232}
        padding="4,20,4,20"
        visible={false}
      />
    </Box>
  </View>
);
