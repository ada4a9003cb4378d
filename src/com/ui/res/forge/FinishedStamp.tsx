import { Box, Image } from '../kit.tsx';

/** Beside what can't grow any further, in the place of its next level. */
export const FinishedStamp = ({ y }: { y: number }) => (
  <Image name="maxLvIcon" skin="common/max_stamp.png" anchor={0.5} x={530} y={y} visible={false} />
);

/** The finished piece itself, where there is nothing left to do for it. */
export const FinishedPiece = ({ size = 180, ...place }: Parameters<typeof Box>[0] & { size?: number }) => (
  <Box name="finishedBox" left={0} right={0} visible={false} {...place}>
    <Image skin="forge/ground.png" width={(size * 5) / 3} height={(size * 11) / 18} centerX={0} centerY={size * 0.36} />
    <Image name="finishedImg" size={size} centerX={0} centerY={size * -0.1} />
  </Box>
);
