import {
  AddButton,
  Box,
  Button,
  ChosenFrame,
  CloseHint,
  Dialog,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  NightPanel,
  Popup,
  RowGround,
  StageView,
  TabButton,
  TextButton,
  View,
} from '../kit.tsx';

const PassTab = ({ pass }: { pass: number }) => (
  <TabButton
    name={`tabBtn${pass}`}
    width={108}
    height={52}
    label={`第${'一二三四'[pass - 1]}关`}
    labelSize={22}
    labelColors="#e0edfb,#e0edfb,#6d4638"
  />
);

/** A walk around the city by dice. The board has 24 cells, which code puts on its slabs. */
export const LimitTimeDiceView = (
  <StageView event="dice">
    <Box name="playBox" centerX={0} centerY={0} width={720} height={1280} mouseThrough>
      <Image skin="res/ui/events/board_dice.png" x={10} y={424} size={700} />
      <Label name="labTime" style="picture" left={24} top={222} />
      <TextButton name="lineupBtn" size="small" label="布 阵" left={24} top={262} />
      <HBox left={18} top={364} gap={4}>
        <PassTab pass={1} />
        <PassTab pass={2} />
        <PassTab pass={3} />
        <PassTab pass={4} />
      </HBox>
      <Box name="boxBoss" x={490} y={232} width={200} height={130}>
        <Box name="imgBoss" x={100} y={120} />
        <Image name="imgLock" skin="common/city_lock.png" x={78} y={38} />
        <Image name="imgBeaten" skin="activity/img_die.png" centerX={0} />
      </Box>
      <TextButton name="gobtn" tone="red" size="small" label="挑 战" x={528} y={364} />
      <Box name="cellBox" x={10} y={424} size={700} mouseThrough />
      {/* Where the player stands before the first throw. */}
      <Image skin="res/ui/training/stand.png" width={68} height={25} x={35} y={1164} />
      <Label style="picture" fontSize={18} text="起点" x={108} y={1148} />
      <Box name="boxItem" x={10} y={424} mouseEnabled={false} />
      <NightPanel x={226} y={640} width={268} height={250} alpha={0.86} />
      <Button name="btnDice1" size={130} x={250} y={656} />
      <Button name="btnReset" size={70} x={402} y={690} />
      <Label name="txtItemNum1" style="picture" fontSize={24} width={130} align="center" x={250} y={790} />
      <Label name="labCount2" style="picture" width={70} align="center" x={402} y={766} />
      <Box name="buybox" x={246} y={834} width={228} height={44}>
        <Label name="labCount" style="night" left={8} centerY={0} />
        <AddButton name="btnAdd1" size={42} right={6} centerY={0} />
      </Box>
    </Box>
  </StageView>
);

/** What lies on a cell, or who stands there. Its place is its middle. */
export const LimitTimeDiceItem = (
  <View size={90} anchor={0.5}>
    <Image name="icon" size={68} x={11} y={9} />
    <Box name="showeff" x={45} y={78} />
    <Image name="dead" centerX={0} centerY={0} scale={0.7} />
    <Box name="hitBox" size={90} />
  </View>
);

/** A die falls. Around it the board stays in sight, with the number of throws that are left. */
export const LimitTimeDiceTipDialog = (
  <Dialog width={720} height={1280}>
    <Box name="showeff" x={210} y={480} size={300} />
    <Image name="imgDice" size={150} centerX={0} y={560} />
    <CloseHint centerX={0} y={900} />
  </Dialog>
);

const Face = ({ face }: { face: number }) => (
  <Image
    name={`imgDice${face}`}
    skin={`activity/dice_gold_${face}.png`}
    size={88}
    x={62 + ((face - 1) % 3) * 128}
    y={136 + Math.floor((face - 1) / 3) * 104}
    mouseEnabled
  />
);

/** The player chooses the face of a dragon die. It lies within the board: the cells around it are what he chooses between. */
export const LimitTimeDragonDiceTipDialog = (
  <Popup title="寻龙骰" width={468} height={440} centerY={134}>
    <Label style="body" text="请选择要前进的步数" centerX={0} top={94} />
    <ChosenFrame name="imgSelect" size={104} />
    {[1, 2, 3, 4, 5, 6].map((face) => (
      <Face face={face} />
    ))}
    <TextButton name="confirmBtn" tone="yellow" label="确 认" centerX={0} bottom={24} />
  </Popup>
);

/** A guard or a boss: his line-up, and what beating him brings. */
export const LimitTimeDiceNPCListDialog = (
  <Popup title="守 将" width={700} height={860}>
    <Box name="list" left={22} right={22} top={104} height={470} />
    <Label style="heading" text="击败奖励" centerX={0} top={590} />
    <Box name="boxReward" left={40} right={40} top={632} height={100} />
    <TextButton name="lineupBtn" label="布 阵" centerX={-110} bottom={34} />
    <TextButton name="goBtn" tone="yellow" centerX={110} bottom={34} />
  </Popup>
);

const Slot = ({ place }: { place: number }) => (
  <Box x={112 + ((place - 1) % 3) * 68} y={10 + Math.floor((place - 1) / 3) * 66} size={62}>
    <Image skin="common/itemBg0.png" size={62} alpha={0.5} />
    <Image name={`kindImg${place}`} size={46} centerX={0} centerY={0} alpha={0.6} />
    <GoodsCell name={`slot${place}`} scale={0.646} />
  </Box>
);

/** A place of a line-up. Its own place is its middle, for it can be dragged. */
export const LimitTimeLineUpItem = (
  <View width={324} height={144}>
    <RowGround />
    <ChosenFrame name="selectItem" {...fill} />
    <Image skin="common/itemBg0.png" size={92} x={10} y={10} alpha={0.5} />
    <GoodsCell name="heroHead" x={10} y={10} scale={0.95} />
    <Image name="careerImg" size={32} x={6} y={4} />
    <Label name="nameTxt" style="note" width={100} align="center" x={6} y={108} />
    {[1, 2, 3, 4, 5, 6].map((place) => (
      <Slot place={place} />
    ))}
  </View>
);
