import { Box, Dialog, Image, Sprite } from '../kit.tsx';
import { Building } from './Building.tsx';
import { buildings, mapSize } from './buildings.ts';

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
          <Building {...building} skin={`platform_1/${building.member}.png`} />
        ))}
        <Sprite name="showpapo" width={mapSize.width} height={mapSize.height} />
      </Box>
    </Box>
    <Box name="manu" width={720} height={1280} />
  </Dialog>
);
