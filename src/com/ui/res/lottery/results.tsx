import { Box } from '../kit.tsx';

/** Of a card. */
export const width = 160;
export const height = 214;
const gap = 10;

/** Results stand in rows of three, four and three. */
const places = [3, 4, 3].flatMap((count, row) =>
  Array.from({ length: count }, (_, place) => ({
    x: (720 - count * (width + gap) + gap) / 2 + place * (width + gap),
    y: 216 + row * (height + 32),
  })),
);

/** The places of ten results. */
export const ResultBoxes = () => (
  <>
    {places.map(({ x, y }, index) => (
      <Box name={`box${index + 1}`} x={x} y={y} width={width} height={height} />
    ))}
  </>
);
