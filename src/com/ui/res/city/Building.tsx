import { Box, embedded, Image, Label } from '../kit.tsx';
import type { BuildingPlace } from './buildings.ts';

const CityBuilding = embedded<{ outline: string }>('CityBuilding');

/** Buildings are drawn in a box of this shape; their foot lies a little above its lower edge. */
const picture = { height: 290 / 320, foot: 274 / 320 };
const plateHeight = 38;

/** The part of its box that a building fills, with the plate below: corners as shares of the box. */
const outlineOf = (width: number, foot: number, above: number, plateWidth: number) => {
  const [left, right] = [(width - plateWidth) / 2, (width + plateWidth) / 2];
  const height = foot + above;
  return [
    [0.3, 0.25],
    [0.7, 0.25],
    [0.88, 0.55],
    [0.86, 1],
  ]
    .map(([x = 0, y = 0]) => [x * width, y * height - above])
    .concat([
      [right, foot],
      [right, foot + plateHeight],
      [left, foot + plateHeight],
      [left, foot],
      [0.14 * width, foot],
      [0.12 * width, 0.55 * height - above],
    ])
    .map(([x = 0, y = 0]) => `${Math.round(x)},${Math.round(y)}`)
    .join();
};

/** A building on a map with its name below, a dot while something waits there, and a lock while it is closed. */
export const Building = ({
  member,
  systemId,
  title,
  x,
  y,
  width,
  above = 0,
  skin,
}: BuildingPlace & { skin: string }) => {
  const foot = width * picture.foot - above;
  const plateWidth = 52 + title.length * 24;
  return (
    <CityBuilding
      var={member}
      part={systemId > 0 ? String(systemId) : member}
      x={x - width / 2}
      y={y - foot}
      width={width}
      height={foot + plateHeight}
      outline={outlineOf(width, foot, above, plateWidth)}
    >
      <Image skin={skin} y={-above} width={width} height={width * picture.height} />
      <Image
        skin="platform_1/plate.png"
        sizeGrid="10,18,10,18"
        x={(width - plateWidth) / 2}
        y={foot + 2}
        width={plateWidth}
        height={plateHeight}
        visible={systemId > 0}
      />
      <Label
        part="title"
        style="strong"
        fontSize={20}
        color="gold"
        align="center"
        text={title}
        x={(width - plateWidth) / 2}
        y={foot + 8}
        width={plateWidth}
        height={30}
        visible={systemId > 0}
      />
      {systemId > 0 ? (
        <Box part="lock" x={width / 2 - 90} y={foot - 110} width={180} height={80} zOrder={1} visible={false} />
      ) : null}
    </CityBuilding>
  );
};
