import { Image, View } from '../kit.tsx';
import { Place } from './LineUpPanel.scene.tsx';

const places = [0, 1, 2, 3, 4, 5];
const rows = [180, 340, 500];
const own = { front: 272, back: 94 };
const width = 720;

/** Two line-ups face to face: the player's on the left, whose heroes can change places. */
export const LineUpVsView = (
  <View width={width} height={510}>
    {places.map((at) => (
      <Place name={`pos_${at}`} x={at < 3 ? own.front : own.back} y={rows[at % 3]} />
    ))}
    {places.map((at) => (
      <Place name={`foe_${at}`} x={width - (at < 3 ? own.front : own.back)} y={rows[at % 3]} />
    ))}
    <Image name="imgPosSelected" skin="fight/tar_3.png" anchorX={0.5} anchorY={1} visible={false} />
  </View>
);
