import { Box, Image } from '../kit.tsx';

/** Beside what can't grow any further, in the place of its next level. */
export const FinishedStamp = ({ y }: { y: number }) => (
  <Image name="maxLvIcon" skin="common/max_stamp.png" anchor={0.5} x={530} y={y} visible={false} />
);

/** The piece itself on the smith's stone, as large as the room that is left for it. */
export const ShownPiece = (place: Parameters<typeof Box>[0]) => (
  <Box name="pieceBox" left={0} right={0} visible={false} {...place}>
    <Box name="stoneBox" width={300} height={230} anchor={0.5} centerX={0} centerY={0}>
      <Image skin="forge/ground.png" width={300} height={110} bottom={0} />
      <Image name="pieceImg" size={180} centerX={0} top={2} />
    </Box>
  </Box>
);
