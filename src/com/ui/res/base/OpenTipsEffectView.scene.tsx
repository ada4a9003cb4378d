import { Box, Image, View } from '../kit.tsx';

/** A banner across the screen for a system that has just opened. Its light and its words are drawn around the middle. */
export const OpenTipsEffectView = (
  <View width={720} height={240}>
    <Box name="boby" width={720} height={240} anchor={0.5} x={360} y={120}>
      <Box name="effect" x={360} y={120} />
      <Image name="titleIcon" anchor={0.5} x={360} y={120} />
    </Box>
  </View>
);
