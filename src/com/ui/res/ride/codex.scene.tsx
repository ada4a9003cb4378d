import {
  Box,
  Costs,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  Panel,
  PaperBox,
  PaperPanel,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  SectionTitle,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

const Part = ({ name, bar, text, left }: { name: string; bar: string; text: string; left: number }) => (
  <PaperBox name={name} width={330} height={230} left={left} top={110}>
    <Image skin={`ride/${name === 'box1' ? 3 : 4}.png`} size={90} centerX={0} top={24} />
    <Label style="heading" text={text} centerX={0} top={124} />
    <ProgressBar name={bar} width={260} height={28} centerX={0} top={170} />
  </PaperBox>
);

/** Both parts of the mounts' collection book. */
export const RideTuJianDialog = (
  <Page title="坐骑图鉴">
    <Part name="box1" bar="expBar1" text="羁绊图鉴" left={22} />
    <Part name="box2" bar="expBar2" text="星级图鉴" left={368} />
    <PaperPanel left={22} right={22} top={360} bottom={24} />
    <SectionTitle text="图鉴加成" centerX={0} top={390} />
    <ListArea name="listBox" left={70} right={50} top={450} bottom={60} />
    <Label name="noAttrTxt" style="body" text="尚未激活任何图鉴" centerX={0} top={480} visible={false} />
  </Page>
);

/** A pair of mounts, and what their next step takes and gives. */
export const RideTuJianLevelDialog = (
  <Page title="坐骑羁绊">
    <Image name="titleImg" centerX={0} top={110} />
    <Box left={0} right={0} top={180} bottom={550}>
      <Box name="pageBox" left={0} right={0} height={440} centerY={0} />
      <TurnButtons names={['leftBtn', 'rightBtn']} size={54} edge={14} centerY={0} />
    </Box>
    <PaperPanel left={22} right={22} height={520} bottom={24} mouseEnabled />
    <Box left={22} right={22} height={520} bottom={24}>
      <SectionTitle text="激活加成" centerX={0} top={28} />
      <TextButton name="showBtn" size="small" label="加成预览" right={20} top={20} />
      <Box name="attrBox" width={250} centerX={0} top={92} height={140} />
      <Costs names={['cost1', 'cost2']} name="costBox" centerX={0} top={290} gap={20} />
      <TextButton name="activeBtn" tone="yellow" size="large" label="激 活" centerX={0} bottom={50} />
      <Image name="doneImg" skin="common/max_lv.png" centerX={0} bottom={80} />
    </Box>
  </Page>
);

const Mount = ({ picture, name, need, x }: { picture: string; name: string; need: string; x: number }) => (
  <Box width={300} height={420} x={x} y={0}>
    <Image name={picture} size={300} centerX={0} top={10} />
    <Label name={name} style="picture" fontSize={28} weight={800} centerX={0} top={320} />
    <Label name={need} style="picture" fontSize={22} centerX={0} top={366} />
  </Box>
);

export const RideTuJianLevelItem = (
  <View width={640} height={430}>
    <Mount picture="letfSource" name="leftName" need="leftNeed" x={10} />
    <Mount picture="rightSource" name="rightName" need="rightNeed" x={330} />
  </View>
);

/** Which mounts a pair still waits for. */
export const RideTuJianActDialog = (
  <Popup title="羁绊激活" height={520}>
    <ListArea name="listBox" left={26} right={26} top={104} bottom={30} />
  </Popup>
);

export const RideTuJianActItem = (
  <View width={588} height={116}>
    <RowGround />
    <GoodsCell name="goodsItem" left={16} top={10} />
    <Label name="nameTxt" style="heading" left={130} top={20} />
    <Label name="needTxt" style="body" left={130} top={62} />
    <Image name="completeImg" skin="common/activated.png" right={30} centerY={0} />
    <TextButton name="goBtn" tone="yellow" size="small" right={24} centerY={0} />
  </View>
);

/** What every step of a pair gives. */
export const RideTuJianLevelAttrDialog = (
  <Popup title="羁绊加成" height={520}>
    <PaperPanel left={30} right={30} top={104} bottom={30} />
    <Panel left={60} right={60} top={124} bottom={44}>
      <RichText name="descHtml" style="body" width={520} leading={14} top={10} wordWrap />
    </Panel>
  </Popup>
);
