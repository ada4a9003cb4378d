/*
 * The fight against the world boss, with its result, its shop and its rewards. In the main window
 * bossBox has no top, so its height on the page has to be set from outside; all of the boss moves
 * with it. heroImg is a point of size 1 in the middle of that box, on which the figure stands,
 * with name and health right below. The three buttons at the bottom are 200 wide in 676, which
 * leaves 38 between them. In the item window the place of the refusing answer holds the button for
 * getting more, so closable gives the way out.
 */
import {
  AddButton,
  answers,
  Box,
  Button,
  ClaimedStamp,
  Dialog,
  FightButtons,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  Popup,
  ProgressBar,
  Question,
  ResultBand,
  RichText,
  RowGround,
  sinking,
  TabButton,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * One of the round trip of buttons at the right edge. The picture is given apart from the name,
 * since rankBtn shows 'ranks'. The callers step by 104, from 170 to 274 to 378, which leaves 18
 * between buttons of 86; a fourth would follow at 482.
 */
const SideButton = ({ name, picture, top }: { name: string; picture: string; top: number }) => (
  <Button name={name} skin={`res/ui/randomBoss/${picture}.png`} size={86} right={16} top={top} />
);

/**
 * A tab on the upper edge of the rank box. Being 50 high with a top of -46, it stands outside the
 * box and overlaps it by 4, so tab and box look joined. As a child it follows the box wherever
 * that is placed, but it would vanish if the box were made to clip its content. The lefts of 10
 * and 168 leave 8 between two tabs of 150.
 */
const RankTab = ({ name, text, left }: { name: string; text: string; left: number }) => (
  <TabButton name={name} width={150} height={50} left={left} top={-46} label={text} labelSize={22} />
);

/** The world boss in its lair, who has hurt it most, and the ways to do so. */
export const WorldBossFightDialog = (
  <Page title="乱世首领">
    {/* Above the list of ranks, or in the middle of the free room. */}
    <Box name="bossBox" width={720} height={536} centerX={0} mouseThrough>
      <Box name="heroImg" size={1} left={360} top={320} mouseEnabled={false} />
      <Label
        name="lbBossName"
        style="name"
        color="onNightStrong"
        stroke={3}
        strokeColor="#2b1a14"
        centerX={0}
        top={334}
      />
      <ProgressBar name="boxBossHp" width={480} height={28} centerX={0} top={375} />
      <Box name="bosSkillList" width={420} height={120} centerX={0} top={416} />
    </Box>
    <NightPanel width={420} height={66} centerX={0} top={110} />
    <Label style="heading" color="gold" text="乱世首领" centerX={0} top={116} />
    <RichText name="txtEndTime" width={420} centerX={0} top={147} />
    <SideButton name="rankBtn" picture="ranks" top={170} />
    <SideButton name="rewardBtn" picture="rewards" top={274} />
    <SideButton name="shopBtn" picture="shop" top={378} />
    <NightBox name="boxRank" left={22} right={22} {...sinking(754, 3 / 4)} bottom={242}>
      <Box name="boxRankList" left={24} right={24} top={8} bottom={34} />
      <RankTab name="btnPersonalRank" text="个人排行" left={10} />
      <RankTab name="btnFamilyRank" text="军团排行" left={168} />
      <Label name="noFamilyTxt" style="night" text="暂无军团" centerX={0} centerY={0} visible={false} />
      <Box name="boxMyRank" left={24} right={24} bottom={4} height={28} />
    </NightBox>
    <Box name="fightBox" left={22} right={22} bottom={122} height={112}>
      <NightPanel left={0} right={0} top={-4} height={44} />
      <Label name="timesTxt" style="picture" fontSize={20} left={18} top={6} />
      <AddButton name="btnItem" size={34} left={186} top={1} />
      <HBox left={300} top={2} height={32} gap={4} align="center">
        <Label name="lbCanBuy" style="picture" />
        <Image name="imgGold" skin="common/gold.png" size={30} />
        <Label name="lbBuyNeedMoney" style="picture" />
      </HBox>
      <TextButton name="btnMore" label="购买次数" left={0} bottom={4} width={200} />
      <TextButton name="sweepBtn" label="扫 荡" centerX={0} bottom={4} width={200} />
      <TextButton name="fightBtn" tone="yellow" label="御 敌" right={0} bottom={4} width={200} />
    </Box>
  </Page>
);

/** A place among those who have hurt the boss. */
export const WorldBossRankScoreItem = (
  <View width={628} height={24}>
    <Label name="lbRank" width={110} fontSize={19} weight={700} left={0} />
    <Label name="lbName" width={300} fontSize={19} weight={700} left={120} />
    <Label name="lbHurt" width={180} fontSize={19} weight={700} align="right" right={0} />
  </View>
);

/** What an attack has done, and what it has brought. */
export const RandomBossSuccessDialog = (
  <Dialog width={720} height={900}>
    <ResultBand name="fightSuccTopIns" height={840} />
    <RichText name="winInfo" width={640} centerX={0} y={396} />
    <Box name="rewardBox" width={516} height={152} centerX={0} y={474} />
    <RichText name="showPrivilege" width={640} align="center" centerX={0} y={650} />
    <FightButtons y={764} />
  </Dialog>
);

/** An item that gives another attack. */
export const WorldBossShopBuyDialog = (
  <Question title="购 买" height={370} closable>
    <GoodsCell name="goodItem" left={72} top={121} />
    <Label name="txtName" style="name" color="onNightStrong" left={196} top={108} />
    <Label name="txtHasNum" style="strong" color="onNight" left={196} top={154} />
    <Label name="ownTxt" style="night" left={196} top={194} />
    <TextButton name="btnBuy" label="获 取" {...answers.no} />
    <TextButton name="useBtn" tone="yellow" label="使 用" {...answers.yes} />
  </Question>
);

/** Rewards for the damage of the day. */
export const RandomBossRewardDialog = (
  <Popup title="伤害奖励" height={980}>
    <Label name="powerTxt" style="strong" centerX={0} top={102} />
    <ListArea name="boxReward" left={28} right={28} top={144} bottom={124} />
    <TextButton name="getBtn" tone="yellow" label="一键领取" centerX={0} bottom={40} />
  </Popup>
);

/**
 * A step of damage with its reward. It starts out as not yet claimed: the button is visible and
 * the stamp hidden. Despite its name finishBtn is the stamp and not a button. Both lie at the
 * right in the same place, so claiming has to hide the one when it shows the other. The needed
 * damage is centred in 160, above the button, and the goods have 400 by 78 at the left.
 */
export const WorldBossTierItem = (
  <View width={584} height={136}>
    <RowGround />
    <Label name="indexLabel" style="strong" left={20} top={14} />
    <Box name="rewardBox" width={400} height={78} left={20} top={46} />
    <Label name="powerTxt" style="note" width={160} align="center" right={10} top={18} />
    <TextButton name="getBtn" size="small" tone="yellow" label="领 取" right={28} top={56} />
    <ClaimedStamp name="finishBtn" right={34} centerY={0} visible={false} />
  </View>
);
