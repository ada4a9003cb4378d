import { Box, Image, Label, TextButton, View } from '../kit.tsx';

/** An item to be bought or found, with its button or with a word on where it comes from. */
export const DirectPayItem = (
  <View width={128} height={156}>
    <Box name="boxItem" size={96} centerX={0} />
    <TextButton name="btnBuy" tone="yellow" size="small" centerX={0} top={104}>
      <Image name="imgCost" size={30} centerY={-2} />
      <Label name="labCost" style="body" weight={700} color="labelYellow" centerY={-2} />
    </TextButton>
    <Image name="imgDesc" skin="common/privilegebg.png" left={0} right={0} top={108} height={28} visible={false} />
    <Label name="lbDesc" style="picture" fontSize={18} centerX={0} top={110} />
  </View>
);
