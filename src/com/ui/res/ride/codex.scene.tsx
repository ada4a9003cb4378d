/*
 * Lays out the screens of the mount codex as ready element trees: an entry page, the pairs of
 * mounts, the stars, and the rows and small popups that go with them. No data is fetched and no
 * event handled here; the names on the nodes are the handles by which code can find, fill, show or
 * hide them. Boxes without children, such as pageBox or attrBox, reserve room for content that
 * comes at run time. The elements are built when the module loads, so helpers and constants have
 * to stand above the scenes that use them.
 */
import {
  Box,
  Check,
  ChosenFrame,
  Costs,
  Dialog,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  Panel,
  PaperBox,
  PaperPanel,
  PlainPaper,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  SectionTitle,
  TextButton,
  TopInsTips,
  TurnButtons,
  View,
} from '../kit.tsx';

/**
 * The name has two uses: it names the box and picks the picture, so box1 loads
 * rideTuJian/box1.png, and a new name needs a picture to match. With a width of 330 the first part
 * runs from 22 to 352 and the second begins at 368, which leaves 16 between them. Both end at 110
 * + 330 = 440, 20 above the panel with the bonuses.
 */
const Part = ({ name, bar, text, left }: { name: string; bar: string; text: string; left: number }) => (
  <PaperBox name={name} width={330} height={330} left={left} top={110}>
    <Image skin={`rideTuJian/${name}.png`} size={170} centerX={0} top={30} />
    <Label style="heading" text={text} centerX={0} top={218} />
    <ProgressBar name={bar} width={260} height={28} centerX={0} top={264} />
  </PaperBox>
);

/** Both parts of the mounts' collection book. */
export const RideTuJianDialog = (
  <Page title="坐骑图鉴">
    <Image skin="res/ui/ride/stable.png" width={700} height={635} centerX={0} bottom={0} />
    <Part name="box1" bar="expBar1" text="羁绊图鉴" left={22} />
    <Part name="box2" bar="expBar2" text="星级图鉴" left={368} />
    <PaperPanel left={22} right={22} top={460} height={350} />
    <SectionTitle text="图鉴加成" centerX={0} top={490} />
    <ListArea name="listBox" left={70} right={50} top={550} height={230} />
    <Label name="noAttrTxt" style="body" text="尚未激活任何图鉴" centerX={0} top={620} visible={false} />
  </Page>
);

/**
 * Height of the lower paper, also used by the room above it so that the two change together. The
 * paper reaches 24 + 440 = 464 up from the bottom, the upper box stops at 440 + 30 = 470, and 6
 * stay free. The 440 of pageBox is a number of its own and doesn't follow this one. activeBtn and
 * doneImg share the place at the foot of the paper, so one has to be hidden while the other shows.
 */
const bondHeight = 440;

/** A pair of mounts, and what their next step takes and gives. */
export const RideTuJianLevelDialog = (
  <Page title="坐骑羁绊">
    <Image name="titleImg" centerX={0} top={110} />
    <Box left={0} right={0} top={180} bottom={bondHeight + 30}>
      <Box name="pageBox" left={0} right={0} height={440} centerY={0} />
      <TurnButtons names={['leftBtn', 'rightBtn']} size={54} edge={14} centerY={0} />
    </Box>
    <PaperBox left={22} right={22} height={bondHeight} bottom={24} mouseEnabled>
      <SectionTitle text="激活加成" centerX={0} top={28} />
      <TextButton name="showBtn" size="small" label="加成预览" right={20} top={20} />
      <Box name="attrBox" width={250} centerX={0} top={92} height={140} />
      <Costs names={['cost1', 'cost2']} name="costBox" centerX={0} top={256} gap={20} />
      <TextButton name="activeBtn" tone="yellow" size="large" label="激 活" centerX={0} bottom={36} />
      <Image name="doneImg" skin="common/max_stamp.png" centerX={0} bottom={33} />
    </PaperBox>
  </Page>
);

/**
 * One half of a pair, drawn from the names that it is given. They go to the nodes unchanged, so
 * code that looks a node up must spell it exactly as the caller does here. The picture ends at 10
 * + 300 = 310, just above the name at 320, and the need follows at 366.
 */
const Mount = ({ picture, name, need, x }: { picture: string; name: string; need: string; x: number }) => (
  <Box width={300} height={420} x={x} y={0}>
    <Image name={picture} size={300} centerX={0} top={10} />
    <Label name={name} style="picture" fontSize={28} weight={800} centerX={0} top={320} />
    <Label name={need} style="picture" fontSize={22} centerX={0} top={366} />
  </Box>
);

/**
 * The halves are placed by hand: 10 to 310 and 330 to 630, so 10 stay free at both edges and 20 in
 * the middle. A change to the width of Mount needs new x values here.
 */
export const RideTuJianLevelItem = (
  <View width={640} height={430}>
    <Mount picture="letfSource" name="leftName" need="leftNeed" x={10} />
    <Mount picture="rightSource" name="rightName" need="rightNeed" x={330} />
  </View>
);

/** An attribute that a pair gives. */
export const RideTuJianLevelAttrItem = (
  <View width={250} height={30}>
    <Image name="attrIcon" size={30} left={0} centerY={0} />
    <Label name="nameTxt" left={38} centerY={0} />
    <Label name="valueTxt" style="strong" fontSize={20} color="good" right={0} centerY={0} />
  </View>
);

/** Which mounts a pair still waits for. */
export const RideTuJianActDialog = (
  <Popup title="羁绊激活" height={520}>
    <ListArea name="listBox" left={26} right={26} top={104} bottom={44} />
  </Popup>
);

/**
 * completeImg and goBtn both sit in the middle of the right end, so a row can show one of them at
 * a time. Neither is hidden at the start, and goBtn has no label yet; whoever fills the row has to
 * settle both.
 */
export const RideTuJianActItem = (
  <View width={588} height={116}>
    <RowGround />
    <GoodsCell name="goodsItem" left={16} top={10} />
    <Label name="nameTxt" style="heading" left={130} top={20} />
    <Label name="needTxt" style="body" left={130} top={62} />
    <Image name="completeImg" skin="common/reached.png" right={30} centerY={0} />
    <TextButton name="goBtn" tone="yellow" size="small" right={24} centerY={0} />
  </View>
);

/** What every step of a pair gives. */
export const RideTuJianLevelAttrDialog = (
  <Popup title="羁绊加成" height={520}>
    <PlainPaper left={30} right={30} top={104} bottom={30} />
    <Panel left={60} right={60} top={124} bottom={44}>
      <RichText name="descHtml" style="body" width={520} leading={14} top={10} wordWrap />
    </Panel>
  </Popup>
);

// ---- stars ----

/** The mounts, and below them the rows of the chosen one. */
export const RideTuJianStarDialog = (
  <Page title="星级图鉴">
    <Box name="pageBox" left={76} right={76} top={116} height={90} />
    <TurnButtons names={['leftBtn', 'rightBtn']} size={54} edge={14} top={134} />
    <ListArea name="listBox" left={22} right={22} top={232} bottom={110} />
    <TextButton name="showBtn" label="技能预览" centerX={0} bottom={32} />
  </Page>
);

/** Six of them stand between the arrows. */
export const RideTuJianStarHeadItem = (
  <View width={90} height={90}>
    <GoodsCell name="goodsItem" scale={0.86} left={4} top={4} />
    <ChosenFrame name="imgSelect" size={90} visible={false} />
    <Image name="actImg" skin="common/daijihuo_icon.png" centerX={0} bottom={8} visible={false} />
  </View>
);

/**
 * The left column is centred on 99: the picture (24 + 75), the name and the stars (9 + 90). The
 * arrow belongs to oldBox, so hiding that box takes the arrow along, while the new skill keeps its
 * place at 356. attBox is 156 high, enough for five lines of 31, which make 155. activeBtn and
 * activeImg lie over each other in the lower right corner and need to take turns.
 */
export const RideTuJianStarItem = (
  <View width={676} height={228}>
    <RowGround />
    <Image name="soureImg" size={150} left={24} top={4} />
    <Label name="nameTxt" style="heading" width={180} align="center" left={9} top={156} />
    <Box name="costStarList" left={9} top={188} width={180} height={34} />
    <Box name="oldBox" left={206} top={16} width={150} height={40}>
      <Image name="oldSkillIcon" size={36} left={0} centerY={0} />
      <Label name="oldLevel" style="strong" left={44} centerY={0} />
      <Image skin="common/arrow.png" size={28} right={16} centerY={0} />
    </Box>
    <Box left={356} top={16} width={150} height={40}>
      <Image name="newSkillIcon" size={36} left={0} centerY={0} />
      <Label name="newLevel" style="strong" left={44} centerY={0} />
    </Box>
    <Box name="attBox" left={206} top={68} width={310} height={156} />
    <TextButton name="showAttrBtn" size="small" label="属性预览" right={20} top={24} />
    <TextButton name="activeBtn" tone="yellow" size="small" label="激 活" right={20} bottom={40} />
    <Image name="activeImg" skin="common/activated.png" right={24} bottom={30} />
  </View>
);

/**
 * The arrow and the new value share nextBox, so a line without a next value needs just that box
 * hidden, and the old value stays where it is. The old text has 190 before it meets the arrow;
 * nextBox then fills the rest, 190 + 120 = 310.
 */
export const RideTuJianStarAttrItem = (
  <View width={310} height={31}>
    <Label name="oldTxt" style="body" left={0} centerY={0} />
    <Box name="nextBox" left={190} width={120} height={31}>
      <Image skin="common/arrow.png" size={24} left={0} centerY={0} />
      <Label name="newTxt" style="strong" color="good" left={36} centerY={0} />
    </Box>
  </View>
);

/**
 * One side of the comparison; stars and list name two empty boxes that are filled separately for
 * the current and the next star. With a width of 276 the sides run from 36 to 312 and from 328 to
 * 604, 16 apart. Both end at 112 + 270 = 382, inside the 420 of the popup.
 */
const Star = ({ text, stars, list, x }: { text: string; stars: string; list: string; x: number }) => (
  <PaperBox width={276} height={270} x={x} y={112}>
    <Label style="heading" text={text} centerX={0} top={22} />
    <Box name={stars} left={0} right={0} top={56} height={34} />
    <Box name={list} left={24} width={230} top={112} height={140} />
  </PaperBox>
);

/** What the mount has itself, before and after a star. */
export const RideTuJianStarAttrDialog = (
  <Popup title="星级属性预览" height={420}>
    <Star text="当前星级" stars="currentStarList" list="currentLevelInfo" x={36} />
    <Star text="下一星级" stars="nextStarList" list="nextLevelInfo" x={328} />
  </Popup>
);

/** What a pair's skill does, level by level. */
export const RideSuitSkillDescDialog = (
  <Popup title="羁绊技能" height={560}>
    <Box name="skillItemUI" left={50} top={104} width={120} height={120} />
    <Label name="txtSuitName" style="heading" left={186} top={142} />
    <PaperPanel left={30} right={30} top={232} height={298} />
    <Panel left={60} right={60} top={250} bottom={44}>
      <RichText name="txtDesc" style="body" width={520} leading={14} top={10} wordWrap />
    </Panel>
  </Popup>
);

/** Skills just won. */
export const RideSkillSuccDialog = (
  <Dialog width={720} height={420} centerY={0}>
    <TopInsTips name="topIns" height={420} />
    <Box name="boxList" left={0} right={0} top={232} height={140} />
  </Dialog>
);

/** A quality of mounts to be ticked. */
export const RideUpdatePingZhiItem = (
  <View width={280} height={56}>
    <Check name="checkBox" left={0} centerY={0} mouseEnabled={false} />
    <Label name="titleTxt" style="strong" left={46} centerY={0} />
  </View>
);
