import { Box, Dialog, embedded, Image, Label, Sprite } from '../kit.tsx';
import { type BuildingPlace, buildings, mapSize } from './buildings.ts';

const CityBuilding = embedded<{ outline: string }>('com/modules/city/CityBuilding');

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

const Building = ({ member, systemId, title, x, y, width, above = 0 }: BuildingPlace) => {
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
      <Image skin={`platform_1/${member}.png`} y={-above} width={width} height={width * picture.height} />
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
        color="#ffe9b8"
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

/** The tiles of the map, three in a row. */
const Tile = ({ tile }: { tile: number }) => (
  <Image
    name={`bigBg${tile}`}
    x={((tile - 1) % 3) * 839}
    y={Math.floor((tile - 1) / 3) * 880}
    width={839}
    height={880}
  />
);

/** The main city: a map to drag, with a building for each of its systems, and what lies fixed above it. */
export const maincity = (
  <Dialog width={720} height={1280}>
    <Box name="container" width={720} height={1280}>
      <Box name="l1" width={mapSize.width} height={mapSize.height}>
        <Image
          name="minBg"
          skin="res/ui/platform_1/city_bg_compressed.jpg"
          width={mapSize.width}
          height={mapSize.height}
        />
        {[1, 2, 3, 4, 5, 6].map((tile) => (
          <Tile tile={tile} />
        ))}
        {buildings.map((building) => (
          <Building {...building} />
        ))}
        <Sprite name="showpapo" width={mapSize.width} height={mapSize.height} />
      </Box>
    </Box>
    <Box name="manu" width={720} height={1280} />
  </Dialog>
);
