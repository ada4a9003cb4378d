/*
 * Lays out a maze floor as a scrolling board of nodes, with a header above it and a strip of
 * shortcuts below. The rows table is turned into coordinates once, and the board places one
 * embedded node at each of them, then the exit one row further down. The node and the shop offer
 * are views defined at the end, and each shares its size constant with the place where it is
 * embedded. The panel ends where the strip of shortcuts begins, since both are measured from the
 * same shortcuts constant.
 */
import {
  aboveTabs,
  Box,
  Button,
  embedded,
  fill,
  Image,
  Label,
  NightPanel,
  Panel,
  Screen,
  Sprite,
  TopInsAuto,
  View,
} from '../kit.tsx';

/**
 * Shared by the embedded node and the root of MazeItem, so both change together. The positions of
 * the parts inside MazeItem are fixed numbers and don't follow a new size.
 */
const node = { width: 190, height: 210 };
/**
 * The string has to match the name of the exported MazeItem view below.
 */
const Node = embedded('MazeItem', node);

/** How many nodes stand side by side, row by row, from the gate on. */
const rows = [1, 3, 2, 3, 2, 3, 2, 3, 2, 2, 1];
/**
 * Nodes are 210 high but only 152 apart, so neighbouring rows overlap by 58. Clicks stay apart
 * because the clickbox of a node covers 40 to 190 of its height and that of the next row starts at
 * 152 + 40 = 192; a smaller y step would make them overlap.
 */
const step = { x: 206, y: 152 };
/**
 * Each row is centred on x = 360, half of the board's width. A row of three starts at 59, 265 and
 * 471, a row of two at 162 and 368, a single node at 265. The flat order gives the names: item1 is
 * the gate, item2 to item4 are the next row at y = 172, and item24 is the last. Changing a count
 * in rows renumbers all nodes after it.
 */
const nodes = rows.flatMap((count, row) =>
  Array.from({ length: count }, (_, column) => ({
    x: 360 - node.width / 2 + (column - (count - 1) / 2) * step.x,
    y: 20 + row * step.y,
  })),
);
/**
 * One step below the last row: 20 + 11 * 152 = 1692. It is named boxItem and stays out of the
 * numbered nodes.
 */
const exit = { x: 360 - node.width / 2, y: 20 + rows.length * step.y };
/**
 * Besides the root, both content boxes and the closing imgEmpty take this size. The boxes lie on
 * top of each other, and imgEmpty, being last and mouseEnabled, lies over both to take the clicks
 * for the whole offer.
 */
const offer = { width: 264, height: 88 };
const Offer = embedded('MazeMissionShopTipView', offer);

/**
 * The height follows from the exit, 1692 + 210, plus 120 of free space below it, 2022 in all, so
 * adding a row lengthens the board by itself.
 */
const board = { width: 720, height: exit.y + node.height + 120 };

/** Their strip between the board and the main tabs. */
const shortcuts = { bottom: 70, height: aboveTabs + 26 };

/**
 * Slots are 98 apart for buttons of 86, so index 3 starts at 316 and a gap of 12 stays between
 * them. The top edge of a button is at aboveTabs + 90, just under that of the strip at aboveTabs +
 * 96.
 */
const Shortcut = ({ name, skin, index }: { name: string; skin: string; index: number }) => (
  <Button name={name} skin={`maze/${skin}.png`} size={86} left={22 + index * 98} bottom={aboveTabs + 4} />
);

/** A floor of the maze: the player goes down from the gate, and mist follows him. */
export const MazeDialog = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Panel name="panel" left={0} right={0} top={134} bottom={shortcuts.bottom + shortcuts.height}>
      <Box name="itemBox" {...board} mouseThrough>
        <Image name="bgMask" x={0} y={-40} width={720} height={10} mouseEnabled={false} />
        {nodes.map((at, index) => (
          <Node name={`item${index + 1}`} {...at} />
        ))}
        <Node name="boxItem" {...exit} />
      </Box>
    </Panel>
    <Box width={720} height={134} top={0} mouseThrough>
      <NightPanel left={-8} right={-8} top={70} height={64} mouseEnabled />
      <TopInsAuto name="topIns" title="平定中原" />
      {/* Low enough for the announcements that run past below the title. */}
      <Label name="titleTxt" style="heading" color="gold" left={20} top={99} />
      <Label name="timeTxt" style="night" right={20} top={103} />
    </Box>
    <Offer name="missionShopTip" left={16} top={146} />
    <Image name="imgFinish" skin="maze/finish.png" right={24} top={160} visible={false} />
    <NightPanel left={-8} right={-8} {...shortcuts} mouseEnabled />
    <Shortcut name="wuJianBtn" skin="btn_heroes" index={0} />
    <Shortcut name="yaoShuiBtn" skin="btn_potion" index={1} />
    <Shortcut name="awardBtn" skin="btn_spoils" index={2} />
    <Shortcut name="btnRentHero" skin="btn_rent" index={3} />
    <Button name="oneKeySweepBtn" skin="maze/btn_sweep.png" size={86} right={22} bottom={aboveTabs + 4} />
  </Screen>
);

/** Something to buy before the next fight. */
export const MazeMissionShopTipView = (
  <View {...offer} visible={false}>
    <NightPanel {...fill} />
    <Box name="tehuishow" {...offer}>
      <Image name="icon" size={76} left={6} centerY={0} />
      <Label style="heading" color="gold" text="出征特惠" left={92} top={12} />
      <Label name="txtShow" style="strong" color="#ffb35c" left={92} bottom={12} />
    </Box>
    <Box name="lianchongshow" {...offer}>
      <Image skin="maze/img_type_99.png" size={76} left={6} centerY={0} />
      <Label style="heading" color="gold" text="出征好礼" left={92} top={12} />
      <Label style="night" text="助主公平定中原" left={92} bottom={12} />
    </Box>
    <Image name="imgEmpty" {...offer} mouseEnabled />
  </View>
);

/** A slab on the way, and what waits there. */
export const MazeItem = (
  <View {...node} mouseThrough>
    <Box name="boby" {...node} mouseThrough>
      <Image skin="maze/grid.png" y={90} mouseEnabled={false} />
      <Sprite name="lightBox" x={95} y={142} mouseEnabled={false} />
      <Image name="typeImg" size={92} x={49} y={60} mouseEnabled={false} />
      <Sprite name="herobox" x={95} y={154} mouseEnabled={false} />
      <Image name="boxImg" size={50} x={134} y={112} mouseEnabled={false} />
      <Box name="clickbox" size={150} x={20} y={40} mouseEnabled />
    </Box>
  </View>
);
