import { Building } from '../city/Building.tsx';
import type { BuildingPlace } from '../city/buildings.ts';
import { Box, Button, HBox, Label, Page } from '../kit.tsx';

/** From back to front. Their systems are the places of the legion, by sub id. */
const places: readonly BuildingPlace[] = [
  { member: 'daTing', systemId: 1, title: '军团大厅', x: 360, y: 494, width: 330 },
  { member: 'fuBen', systemId: 5, title: '军团试炼', x: 140, y: 640, width: 236 },
  { member: 'junTuanZhan', systemId: 7, title: '国战', x: 580, y: 640, width: 236 },
  { member: 'zhuXiang', systemId: 6, title: '铸像', x: 360, y: 800, width: 200 },
  { member: 'renwu', systemId: 2, title: '军团任务', x: 250, y: 960, width: 240 },
  { member: 'shop', systemId: 3, title: '军团商店', x: 570, y: 960, width: 240 },
];

const Icon = ({ name }: { name: string }) => <Button name={name} skin={`familyHouse/${name}.png`} size={86} />;

/** The seat of a legion: a building for each of its places, and a row of icons for what goes on there. */
export const FamilyPanel = (
  <Page title="军 团">
    <Box name="buildings" width={720} height={1280} centerY={0} mouseThrough>
      <Box name="zhuXiangEffBox" x={360} y={716} mouseThrough />
      {places.map((place) => (
        <Building {...place} skin={`familyHouse/${place.member}.png`} />
      ))}
      <Box name="members" mouseThrough />
    </Box>
    <HBox name="icons" left={84} top={122} gap={4}>
      <Icon name="btnLog" />
      <Icon name="btnRank" />
      <Icon name="btnSend" />
      <Icon name="btnRedPack" />
      <Icon name="btnActivity" />
      <Button name="familyActivity" skin="familyHouse/familyActivity.png" size={86}>
        <Label name="txtDesc" style="picture" fontSize={18} centerX={0} top={84} />
      </Button>
      <Icon name="palacebtn" />
    </HBox>
  </Page>
);
