import {
  Box,
  Choice,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  PaperPanel,
  Popup,
  PopupList,
  ProgressBar,
  RichText,
  RowGround,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/** What scores bring, to the player and to his legion. */
export const CsgdWarScoreDialog = (
  <Page title="积分奖励">
    <HelpButton page={150} right={14} top={14} />
    <PaperPanel left={22} right={22} top={176} bottom={226} />
    <ListArea name="list" left={42} right={42} top={196} bottom={244} />
    <NightBox left={22} right={22} bottom={126} height={92}>
      <RichText name="resulttxt" style="night" width={640} x={18} y={16} />
      <RichText name="htmlScoreTips" style="night" width={640} x={18} y={50} />
    </NightBox>
  </Page>
);

export const CsgdWarScoreItem = (
  <View width={636} height={152}>
    <RowGround />
    <Label name="titleTxt" style="strong" x={20} y={16} />
    <ProgressBar name="bar" width={240} height={28} x={372} y={14} />
    <Box name="goodsBox" width={440} height={84} x={20} y={54} />
    <TextButton name="btn" tone="yellow" size="small" right={18} top={70} />
  </View>
);

/** The days and hours of a war, and how long until its truce. */
export const CsgdWarTimeTipsDialog = (
  <Popup title="国战倒计时" height={700}>
    <Image name="img" width={580} height={406} centerX={0} top={96} />
    <Label name="daysTxt" style="heading" centerX={0} top={520} />
    <Label name="truceTxt" style="body" centerX={0} top={562} />
    <Label name="restcountdown" style="figure" centerX={0} top={604} />
  </Popup>
);

/** Beside the title of a ranking list: what its places bring. The help stands beside the tabs. */
export const RankRewardsButton = (
  <View width={124} height={50} right={14} top={12}>
    <TextButton name="rewardshow" size="small" label="奖励预览" />
    <HelpButton page={159} right={124} top={112} />
  </View>
);

/** How a round of a war has ended for the player: his place, and what it brings or who has won. */
export const CsgdWarEndHintDialog = (
  <Popup title="" height={760}>
    <Image name="imgBg" width={580} height={200} centerX={0} top={96} />
    <RichText name="content" style="strong" width={560} centerX={0} top={316} align="center" leading={8} />
    <ListArea name="rankBox" left={26} right={26} top={420} height={226} />
    <Box name="goodsBox" width={480} height={96} centerX={0} top={450} />
    <TextButton name="rankBtn" label="查看排名" left={100} bottom={40} />
    <TextButton name="okBtn" label="确 定" tone="yellow" right={100} bottom={40} />
  </Popup>
);

/** A legion among the first of a war. */
export const WarPlaceItem = (
  <View width={588} height={72}>
    <RowGround />
    <Image name="medalImg" size={56} x={14} centerY={0} />
    <Label name="nameTxt" style="strong" x={88} y={10} />
    <Label name="leaderTxt" style="note" x={88} y={40} />
    <Label name="scoreTxt" style="figure" right={20} centerY={0} />
  </View>
);

/** A poster of a war that is about to begin. */
export const CsgdWarABDialog = (
  <Popup title="战事将起" height={640}>
    <Image name="bannerImg" width={592} height={254} centerX={0} top={92} />
    <Sprite name="figureBox" x={112} y={735} scale={1.75} />
    <RichText name="descTxt" style="heading" x={250} y={378} width={350} leading={10} />
    <Label name="timeTxt" style="figure" x={250} y={464} />
    <TextButton name="rankbtn" label="奖励预览" tone="yellow" size="large" x={300} bottom={40} />
  </Popup>
);

/** Cities of the legion that are attacked, or soon will be. */
export const CsgdWarAtkDialog = (
  <Popup title="遭受攻击" height={860}>
    <PopupList name="list" empty="emptyTips" />
  </Popup>
);

export const CsgdWarAtkItem = (
  <View width={588} height={116}>
    <RowGround name="bg" mouseEnabled />
    <Image name="cityIcon" anchor={0.5} x={70} y={52} />
    <Label name="typeTxt" style="note" width={120} x={10} y={86} align="center" />
    <RichText name="descTxt" style="strong" x={142} y={26} width={290} />
    <Label name="timeTxt" style="body" x={142} y={64} />
    <TextButton name="lineupBtn" size="small" label="支 援" right={18} centerY={0} />
  </View>
);

/** By how much rewards are multiplied. */
export const CsgdWarRewardDoubleDialog = (
  <Popup title="奖励倍数" height={310} closable={false}>
    <HBox centerX={0} top={120} gap={60} align="center">
      <Choice name="cb1" label="1倍" />
      <Choice name="cb2" label="3倍" />
      <Choice name="cb3" label="10倍" />
    </HBox>
    <TextButton name="cancel" label="取 消" left={100} bottom={40} />
    <TextButton name="okBtn" tone="yellow" label="确 定" right={100} bottom={40} />
  </Popup>
);
