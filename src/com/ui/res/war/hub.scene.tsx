import {
  Box,
  embedded,
  fill,
  GoodsCell,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  PlainSheet,
  Popup,
  RichText,
  RowGround,
  stretching,
  TextButton,
  View,
} from '../kit.tsx';
import { Counter, sinksInHub, WarHub, Yield } from './hubParts.tsx';

/** Everything about the national war: its pages, and what it brings the legion and its members. */
export const WarDialog = (
  <WarHub
    title="国 战"
    entries={[
      { name: 'killBtn', skin: 'kill' },
      { name: 'fenShangBtn', skin: 'box' },
      { name: 'awardBtn', skin: 'special' },
      { name: 'tongYiBtn', skin: 'unify' },
    ]}
  />
);

/** How many are meant, on a tab. */
export const WarTabCount = (
  <View size={34} mouseEnabled={false}>
    <Image skin="war/war_num_bg.png" {...fill} />
    <Label name="countTxt" style="picture" fontSize={18} centerX={0} centerY={0} />
  </View>
);

/** The legion's land: the country in small, what the legion holds of it, and what has grown there. */
export const WarManorIns = (
  <View width={720} height={862} {...fill}>
    <Box name="landBox" width={668} centerX={0} {...stretching(0, 0, 501, 1 / 4, 862)} />
    <HelpButton page={50} left={36} top={10} />
    <Box name="notOpen" width={520} height={190} centerX={0} top={150} visible={false}>
      <NightPanel {...fill} alpha={0.94} />
      <Label style="heading" color="gold" text="城战即将开启" centerX={0} top={24} />
      <Label name="openTxt" style="picture" centerX={0} top={72} />
      <Label name="timeTxt" style="figure" color="onNightStrong" centerX={0} top={120} />
    </Box>
    <Label name="numTxt" style="heading" left={36} {...sinksInHub(522, 1 / 4)} />
    <Label name="capTxt" style="note" text="出生城不计，军团等级越高可占越多" right={36} {...sinksInHub(526, 1 / 4)} />
    <HBox centerX={0} {...sinksInHub(562, 1 / 4)} gap={14}>
      <Counter name="manorItem1" />
      <Counter name="manorItem2" />
      <Counter name="manorItem3" />
    </HBox>
    <Yield {...sinksInHub(668, 1 / 4)} />
    <Label name="descTxt" style="body" centerX={0} maxWidth={640} {...sinksInHub(700, 1 / 4)} />
    <HBox centerX={0} {...sinksInHub(776, 1 / 4)} gap={14}>
      <TextButton name="cityBtn" width={156} label="战 况" />
      <TextButton name="topGuanBtn" width={156} label="托管作战" />
      <TextButton name="helpBtn" width={156} label="城战助手" />
      <TextButton name="shopBtn" width={156} label="功勋商店" />
    </HBox>
  </View>
);

/** How many cities of a kind the legion holds. */
export const WarManorItem = (
  <View width={212} height={92} mouseEnabled>
    <RowGround />
    <Image name="cityIcon" height={68} anchorX={0.5} x={60} centerY={0} />
    <Label name="typeName" style="strong" left={122} top={16} />
    <Label name="countTxt" style="figure" left={122} top={46} />
  </View>
);

/** A city on the land in small, on ground that tells whose it is. */
export const WarManorSignItem = (
  <View size={56} anchor={0.5} mouseEnabled>
    <Image name="icon" centerX={0} centerY={0} />
    <Image name="cityIcon" anchorX={0.5} anchorY={1} x={28} />
  </View>
);

/** What a city has that others haven't, over the city. */
export const WarTeChanTipsItem = (
  <View size={30} anchor={0.5} mouseEnabled>
    <Image name="colorIcon" size={30} />
    <Image name="icon" size={22} centerX={0} centerY={0} />
  </View>
);

/** The same from the legion's hall and the war's map. */
export const WarManorDialog = (
  <Page title="军团领地">
    <PaperPanel left={14} right={14} top={104} bottom={150} />
    <PlainSheet width={668} centerX={0} {...stretching(124, 0, 1118, 1 / 6)} />
    <Box name="viewBox" left={0} right={0} top={124} bottom={170} mouseThrough />
  </Page>
);

const Speciality = embedded('WarManorTeSheItem', { width: 190, height: 216 });

/** The specialities of the day, whose they are, and when they are handed out. */
export const WarManorTeSheDialog = (
  <Popup title="城池特产" height={836}>
    <PaperPanel left={24} right={24} top={92} height={248} />
    <Speciality name="topItem" left={40} top={108} />
    <Label style="heading" color="bad" text="顶级特产" left={256} top={116} />
    <RichText name="descHtml" left={256} top={160} width={330} leading={8} />
    <RichText name="timeHtml" left={256} top={246} width={330} leading={8} />
    <ListArea name="list" left={26} right={26} top={356} bottom={36} />
  </Popup>
);

export const WarManorTeSheItem = (
  <View width={190} height={216} mouseEnabled>
    <RowGround />
    <Image name="cityBg" left={5} right={5} top={6} height={36} />
    <Label name="cityTxt" style="picture" centerX={0} top={12} />
    <GoodsCell name="goodsItem" centerX={0} top={50} />
    <Label name="goodsNameTxt" style="strong" fontSize={20} centerX={0} top={150} />
    <Label name="ownerTxt" style="note" centerX={0} top={180} />
  </View>
);
