import { Image } from '../kit.tsx';

/** Beside what can't grow any further, in the place of its next level. */
export const FinishedStamp = ({ y }: { y: number }) => (
  <Image name="maxLvIcon" skin="common/max_stamp.png" anchor={0.5} x={530} y={y} visible={false} />
);
