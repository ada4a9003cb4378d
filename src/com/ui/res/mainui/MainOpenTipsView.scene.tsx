import { Box, BubblePanel, Label, View } from '../kit.tsx';

/** A bubble that bobs beside a button, as wide as its words. */
export const MainOpenTipsView = (
  <View width={160} height={62}>
    <Box name="boxTips" left={0} right={0} height={62}>
      <BubblePanel name="imgTips" left={0} right={0} height={62} anchorX={0.5} />
      <Label name="labTips" maxWidth={null} weight={700} centerX={0} top={11} />
    </Box>
  </View>
);
