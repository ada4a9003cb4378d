import { embedded, Image, View } from '../kit.tsx';
import { Place } from './LineUpPanel.scene.tsx';

const Ahead = embedded('LineUpAhead');

const places = [0, 1, 2, 3, 4, 5];
const rows = [180, 340, 500];
const own = { front: 272, back: 94 };
const width = 720;

/** Two line-ups face to face: the player's on the left, whose heroes can change places. Below, how they suit each other. */
export const LineUpVsView = (
  <View width={width} height={600}>
    {places.map((at) => (
      <Place name={`pos_${at}`} x={at < 3 ? own.front : own.back} y={rows[at % 3]} />
    ))}
    {places.map((at) => (
      <Place name={`foe_${at}`} x={width - (at < 3 ? own.front : own.back)} y={rows[at % 3]} />
    ))}
    <Image name="imgPosSelected" skin="fight/tar_3.png" anchorX={0.5} anchorY={1} visible={false} />
    <Ahead name="aheadBox" x={22} visible={false} />
  </View>
);
