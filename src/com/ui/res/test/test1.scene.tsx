import { Box, fill, Image, View } from '../kit.tsx';

/** Pictures in a row, the greatest in the middle. */
export const test1 = (
  <View width={720} height={400}>
    <Box name="list" {...fill} mouseEnabled>
      {[0, 1, 2, 3, 4, 5, 6].map((place) => (
        <Image name={`img${place + 1}`} size={200} anchorX={0.5} anchorY={0.5} x={place * 120} y={200} />
      ))}
    </Box>
  </View>
);
