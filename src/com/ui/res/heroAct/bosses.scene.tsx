/*
 * Lays out the boss fights of the activity: the list of bosses, the page of a single boss, the
 * daily rewards, the result of a fight and the choice of war souls. Scenes with a list leave it
 * empty, and the item views give the size and the named nodes of a single row. Damage, rank and
 * times have no text here, so they must be set from outside. On the boss page, a block of fixed
 * height 962 is centred between title and buttons, so spare height on tall screens is split evenly
 * above and below it.
 */
import {
  Box,
  ClaimedStamp,
  Dialog,
  FightButtons,
  fill,
  grids,
  HBox,
  HeroHead,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  Panel,
  PaperBox,
  PaperList,
  Popup,
  PopupList,
  ProgressBar,
  ResultBand,
  RichText,
  RowGround,
  Shade,
  SkillCell,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The caller's place goes straight to the paper, and the panel is pinned to its four edges, so the
 * text area follows the height given: 256 leaves 220, and 228 leaves 192. The text's own width
 * stays 620 whatever the place, so a much narrower paper would cut it off. The inner names are
 * fixed, which works as long as a scene uses this once.
 */
const Rules = (place: Parameters<typeof Box>[0]) => (
  <PaperBox {...place}>
    <Panel name="rulesPanel" left={26} right={20} top={20} bottom={16}>
      <RichText name="rulesTxt" width={620} leading={8} wordWrap />
    </Panel>
  </PaperBox>
);

/** The bosses of the activity, each on his days. */
export const HeroActPassListDialog = (
  <Page title="名将挑战">
    <Label name="txtTime" style="picture" fontSize={22} centerX={0} top={104} />
    <ListArea name="listBox" left={10} right={10} top={144} bottom={300} />
    <Rules left={22} right={22} bottom={30} height={256} />
  </Page>
);

/**
 * The banner fills the whole row. The veil comes last so that it dims the banner and the time
 * alike, and it stays hidden until a row needs it.
 */
export const HeroActPassListItem = (
  <View width={700} height={270}>
    <Image name="imgBanner" width={700} height={270} />
    <NightBox left={24} bottom={18} width={310} height={38}>
      <Label name="txtTime" style="picture" centerX={0} centerY={0} />
    </NightBox>
    <Shade name="imgVeil" left={4} right={4} top={4} bottom={4} visible={false} />
  </View>
);

/** A boss, how far the player has come with him, and what that brings. */
export const HeroActPassDialog = (
  <Page title="名将挑战">
    <Box left={0} right={0} top={96} bottom={222}>
      <Box width={720} height={962} centerY={0}>
        <Image name="imgBoss" width={700} height={440} left={10} top={0} />
        <NightBox left={22} right={22} top={452} height={72}>
          <Label style="night" text="历史最高伤害" left={24} top={10} />
          <Label name="txtMaxHurt" style="strong" color="gold" left={24} top={38} />
          <Label style="night" text="今日最高伤害" left={350} top={10} />
          <Label name="txtTodayHurt" style="strong" color="gold" left={350} top={38} />
        </NightBox>
        <Rules left={22} right={22} top={536} height={228} />
        <PaperBox left={22} right={22} bottom={0} height={186}>
          <Label name="txtRank" style="heading" left={26} top={18} />
          <Label name="txtRankHint" style="note" text="按最高伤害排名" right={26} top={22} />
          <ListArea name="rewardBox" horizontal left={26} right={26} top={64} height={100} />
          <Label name="txtNoRank" text="上榜后可获得排行奖励，快去挑战吧！" centerX={0} top={104} />
        </PaperBox>
      </Box>
    </Box>
    <HBox centerX={0} bottom={136} gap={20}>
      <TextButton name="btnRank" label="排行榜" />
      <TextButton name="btnReward" label="奖 励" />
      <TextButton name="btnLineUp" label="布 阵" />
    </HBox>
    <TextButton name="btnFight" tone="yellow" size="large" label="挑 战" centerX={0} bottom={36} />
  </Page>
);

/** What the damage of the day brings. */
export const HeroActDailyMissionView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperList name="listBox" left={22} right={22} top={0} bottom={92} />
    <NightBox left={22} right={22} bottom={0} height={84}>
      <Label name="indexTxt" style="night" left={24} centerY={0} />
      <Label name="txtMaxHurt" style="night" left={340} centerY={0} />
    </NightBox>
  </View>
);

/**
 * Rewards end at x = 350 and the bar starts at 376, so the reward box has no room to grow. Button
 * and stamp share the right end; the stamp starts hidden, and whoever shows it has to deal with
 * the button too.
 */
export const HeroActDailyMissionItem = (
  <View width={640} height={126}>
    <RowGround />
    <Label name="txtTitle" style="strong" left={20} top={14} />
    <Box name="rewardBox" left={20} top={44} width={330} height={72} />
    <ProgressBar name="bar" width={240} left={376} top={18} />
    <TextButton name="btnGet" size="small" right={20} bottom={16} />
    <ClaimedStamp name="imgFetched" width={120} right={30} centerY={0} visible={false} />
  </View>
);

/** The end of a fight with a boss. */
export const HeroActFightSuccDialog = (
  <Dialog width={720} height={840}>
    <ResultBand name="fightSuccTopIns" height={780} />
    <Image skin="hero_act/hurt.png" size={160} centerX={0} y={420} />
    <RichText
      name="htmlHurt"
      style="picture"
      color="#debe8d"
      width={640}
      fontSize={24}
      align="center"
      centerX={0}
      y={610}
    />
    <FightButtons y={696} />
  </Dialog>
);

/** With which war souls the heroes fight the bosses. */
export const HeroActHeroSoulSettingDialog = (
  <Popup title="战魂设置" height={1060}>
    <PopupList name="listBox" />
  </Popup>
);

/**
 * The hero's name is centred in a box from 4 to 124, so short and long names keep the same middle,
 * x = 64. The skill is drawn at 0.7 of its size to leave room for the description, which runs
 * below the button.
 */
export const HeroActHeroSoulSettingItem = (
  <View width={588} height={146}>
    <RowGround />
    <HeroHead name="head" left={16} top={14} />
    <Label name="txtHero" style="strong" width={120} align="center" left={4} top={114} />
    <SkillCell name="skill" left={132} top={10} scale={0.7} />
    <Label name="txtName" style="heading" left={208} top={30} />
    <RichText name="htmlDesc" width={430} left={136} top={86} wordWrap fontSize={18} />
    <TextButton name="btnSetting" size="small" label="更 换" right={16} top={14} />
  </View>
);

/**
 * The list stops 120 above the bottom edge, which keeps its rows clear of the button.
 */
export const HeroActHeroSoulSelectDialog = (
  <Popup title="选择战魂" height={900}>
    <PopupList name="listBox" bottom={120} />
    <TextButton name="btnSelect" tone="yellow" label="选 择" centerX={0} bottom={36} />
  </Popup>
);

/**
 * The highlight lies over the row's ground but under the skill and the texts, so a chosen row
 * stays readable; moving it further down would cover them.
 */
export const HeroActHeroSoulSelectItem = (
  <View width={588} height={146}>
    <RowGround />
    <Image name="imgSelect" skin="hero_act/row_on.png" sizeGrid={grids.row} {...fill} visible={false} />
    <SkillCell name="skill" left={20} top={24} />
    <Label name="txtName" style="heading" left={124} top={18} />
    <RichText name="htmlDesc" width={440} left={124} top={56} wordWrap />
    <Image name="imgMark" skin="hero_act/mark.png" right={16} top={14} visible={false} />
  </View>
);
