/*
 * Lays out the training, from the choice of a nation through its five passes to the teams, the
 * fight and the rewards. Most positions are plain numbers for a base height, and sinking adds a
 * share by which a part moves down in high windows. Parts that belong together must get the same
 * share, or they drift apart, which is why panels and the heroes on them read the same entries of
 * sinks. Nations, passes and hero cards are embedded by the name of their view. Numbered names
 * such as show_1, place0 or enemy5 tie the parts to code, some counting from one and others from
 * zero.
 */
import {
  Box,
  BubblePanel,
  Button,
  ChosenFrame,
  Dialog,
  embedded,
  fill,
  grids,
  HeroHead,
  HeroPlace,
  Image,
  Label,
  NightBox,
  NightPanel,
  Page,
  PaperBox,
  Popup,
  ResultBand,
  SectionTitle,
  Sprite,
  sinking,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The name serves both as the button's handle and as its picture's file name, so shopBtn loads
 * res/ui/training/shopBtn.png. Renaming a button means renaming the picture, with the same upper
 * and lower case.
 */
const Shortcut = ({ name, left }: { name: string; left: number }) => (
  <Button name={name} skin={`res/ui/training/${name}.png`} size={86} left={left} bottom={128} />
);

/**
 * Both the nations page and the passes page show this row, so a change here reaches both. The
 * buttons run from 40 to 594 + 86 = 680, which leaves 40 on each side of a width of 720.
 */
const TrainingButtons = () => (
  <>
    <Shortcut name="shopBtn" left={40} />
    <Shortcut name="rankBtn" left={150} />
    <Shortcut name="jianghunbtn" left={261} />
    <Shortcut name="jianghundianBtn" left={373} />
    <Shortcut name="empowermentbtn" left={484} />
    <Shortcut name="buzhenbtn" left={594} />
  </>
);

// ---- nations ----

const card = { width: 326, height: 428 };
/**
 * Shares card with the view below, so the embedded size and the real one cannot differ. Two cards
 * fit a width of 720 as 24 + 326 + 20 + 326 + 24, and the rows at 100 and 546 leave a gap of 18,
 * which the greater share of the lower row widens in high windows.
 */
const Nation = embedded('TrainingNationItem', card);

/** The four nations to train against. */
export const TrainingNationDialog = (
  <Page title="天下试炼">
    <Box name="land" {...fill} mouseEnabled={false}>
      <Box name="scenery" width={720} height={1280} centerX={0} centerY={0} />
      <Box name="cloud1" size={1} left={-120} top={120} />
      <Box name="cloud2" size={1} left={840} top={1020} />
    </Box>
    <Nation name="nation1" left={24} {...sinking(100, 1 / 3)} />
    <Nation name="nation2" left={370} {...sinking(100, 1 / 3)} />
    <Nation name="nation3" left={24} {...sinking(546, 2 / 3)} />
    <Nation name="nation4" left={370} {...sinking(546, 2 / 3)} />
    <TrainingButtons />
  </Page>
);

/**
 * Later parts are drawn over earlier ones, so the frame must follow the picture and come before
 * the texts. The dark ground timebg and the text timetxt are siblings, so hiding one leaves the
 * other; code has to switch both.
 */
export const TrainingNationItem = (
  <View {...card}>
    <Image name="nationpic" {...fill} />
    <Image skin="training/frame.png" sizeGrid={grids.panel} {...fill} />
    <Image name="typepic" centerX={0} top={18} />
    <Image name="stand" skin="training/open.png" centerX={0} top={96} />
    <NightBox name="timebg" width={180} height={40} centerX={0} top={150} />
    <Label name="timetxt" style="strong" color="onNightStrong" centerX={0} top={158} />
    <NightPanel left={14} right={14} bottom={14} height={118} />
    <Label name="passtxt" style="strong" color="gold" centerX={0} bottom={98} />
    <Box name="rewardBox" width={290} height={66} centerX={0} bottom={24} />
  </View>
);

// ---- passes ----

const pass = { width: 190, height: 230 };
/**
 * The size in pass serves this embedding, the view TrainingItem and the middle point for the
 * stones, so a new width moves the stones along.
 */
const Pass = embedded('TrainingItem', pass);

/** Where the passes stand, the first one below, and how far each sinks in high windows. */
const way = [
  { left: 380, top: 716, sinks: 7 / 8 },
  { left: 80, top: 548, sinks: 5 / 8 },
  { left: 420, top: 392, sinks: 3 / 8 },
  { left: 110, top: 214, sinks: 1 / 4 },
  { left: 430, top: 96, sinks: 1 / 8 },
] as const;

/**
 * The small stones use the same picture as the stand beneath a pass. The middle of that stand lies
 * at 230 - 36 - 31 = 163, and a stone at y 155 has its middle at 163.5, so the stones run from
 * stand to stand. In width the offset is (190 - 46) / 2 = 72.
 */
const stone = { width: 46, height: 17 };
/** From the middle of a pass to a stone that lies there. */
const toStone = { x: (pass.width - stone.width) / 2, y: 155 };

/** Stones lead from each pass to the next one. */
const steps = way.slice(1).flatMap((next, index) =>
  [0.34, 0.5, 0.66].map((share) => {
    // Because slice(1) drops the first pass, index points at the pass before next, so way[index]
    // and next are neighbours. The result is a straight mix of both: halfway from left 380 to 80
    // gives 230.
    const between = (key: keyof typeof next) => way[index][key] * (1 - share) + next[key] * share;
    // Adds the offset to the mixed left edge of the passes: for the first pair at 0.34 this is 278
    // + 72 = 350.
    const left = Math.round(between('left') + toStone.x);
    // For the same stone 658.88 + 155 is rounded to 814.
    const top = Math.round(between('top') + toStone.y);
    // The sink share is mixed as well, 3/4 halfway between 7/8 and 5/8, so the stones stay in line
    // with their passes when a high window pulls these apart. Four gaps with three stones each
    // make twelve.
    return <Image skin="res/ui/training/stand.png" {...stone} left={left} {...sinking(top, between('sinks'))} />;
  }),
);

/** Five passes on the way through a nation. */
export const TrainingDialog = (
  <Page title="历 练">
    {steps}
    {way.map(({ left, top, sinks }, index) => (
      <Pass name={`show_${index + 1}`} left={left} {...sinking(top, sinks)} />
    ))}
    <Button name="boxbtn" skin="res/ui/training/boxbtn.png" size={110} left={30} top={100} />
    <TrainingButtons />
  </Page>
);

/**
 * The boxes of size 1 are only points to which code can attach things: effectBox and arrow on the
 * middle line, 95 of 190, and flag 10 to the right of it. They take no mouse input, so they don't
 * cover the pass.
 */
export const TrainingItem = (
  <View {...pass}>
    <Image skin="res/ui/training/stand.png" width={170} height={62} centerX={0} bottom={36} />
    <Box name="effectBox" size={1} left={95} top={176} mouseEnabled={false} />
    <Box name="flag" size={1} left={105} top={107} mouseEnabled={false} />
    <Box name="arrow" size={1} left={95} top={-4} mouseEnabled={false} />
    <NightPanel width={124} height={38} centerX={0} bottom={0} />
    <Label name="powerTxt" style="strong" color="onNightStrong" centerX={0} bottom={7} />
  </View>
);

/** What the next great pass brings. */
export const TrainingRewardTipsDialog = (
  <Popup title="通关奖励" width={600} height={380}>
    <Label name="infotxt" style="strong" centerX={0} top={110} />
    <Box name="boxReward" width={540} height={150} centerX={0} top={160} />
  </Popup>
);

/**
 * The list ends at 298 + 304 = 602, inside the band's height of 620; more rows need a higher band
 * and dialog.
 */
export const TrainingRewardDialog = (
  <Dialog width={720} height={760}>
    <ResultBand name="topInsTips" height={620} />
    <Label name="rewardtxt" style="name" color="gold" text="额外通关奖励" centerX={0} y={264} />
    <Box name="list" width={516} height={304} centerX={0} y={298} />
  </Dialog>
);

// ---- teams ----

/** How far each team sinks in high windows, and what lies below them. */
const sinks = [1 / 4, 1 / 2, 3 / 4] as const;

/**
 * Indexed by team, side by side with sinks. Both the paper of a team and its hero places start
 * from these tops, so they move together. With a height of 390 the first paper ends at 540, 70
 * above the second.
 */
const teamTops = [150, 610] as const;

/**
 * Names count from zero (power0, btn0) while the title counts from one. The hero places are not
 * children of this box but of the page, so the heroes of both teams share one set of coordinates.
 */
const Team = ({ team }: { team: 0 | 1 }) => (
  <PaperBox left={22} right={22} {...sinking(teamTops[team], sinks[team])} height={390}>
    <SectionTitle text={`第${['一', '二'][team]}队`} centerX={0} top={24} />
    <Label text="战力" left={34} bottom={42} />
    <Label name={`power${team}`} style="figure" color="number" left={82} bottom={39} />
    <TextButton name={`btn${team}`} label="编 队" right={30} bottom={26} />
  </PaperBox>
);

/**
 * Turns an index from 0 to 11 into a place in two blocks of two rows by three. Index 10 is in team
 * 1, column 1 and row 1: left 130 + 180 = 310, top 610 + 78 + 112 = 800.
 */
const placeAt = (index: number) => {
  // An index of 12 or more would still count as team 1, and index % 6 would lay it over an earlier
  // place: 12 falls on 6.
  const team = index < 6 ? 0 : 1;
  // The empty places and the hero heads spread this same result, so a head lies exactly on its
  // place.
  return {
    left: 130 + (index % 3) * 180,
    ...sinking(teamTops[team] + 78 + Math.floor((index % 6) / 3) * 112, sinks[team]),
  };
};
/**
 * Walked twice in the dialog, first for the places and then for the heads, with the mark between
 * them. That order draws the mark over the places but under the heads.
 */
const twelve = Array.from({ length: 12 }, (_, index) => index);

/** Both teams of the training. */
export const TrainingTeamDialog = (
  <Page title="队 伍">
    <Team team={0} />
    <Team team={1} />
    {twelve.map((index) => (
      <HeroPlace name={`place${index}`} {...placeAt(index)} />
    ))}
    <ChosenFrame name="mark" size={96} visible={false} mouseEnabled={false} />
    {twelve.map((index) => (
      <HeroHead name={`hero${index}`} {...placeAt(index)} />
    ))}
    <Label style="picture" text="拖动武将可调整站位，两队武将可互换" centerX={0} bottom={130} />
    <TextButton name="backBtn" label="返 回" left={140} bottom={40} />
    <TextButton name="saveBtn" tone="yellow" label="保 存" right={140} bottom={40} />
  </Page>
);

/**
 * The places and the mark in the fight dialog have the scaled card size written out: 160 * 0.8 =
 * 128 and 214 * 0.8 = 171.2, taken as 171. Change these with the scale.
 */
const scale = 0.8;
/**
 * This is the size before scaling; each use passes scale itself.
 */
const Card = embedded('RoleInfoHeroItem', { width: 160, height: 214 });
/**
 * The places of one half, counted row by row, three to a row; enemies, empty places and own cards
 * all use it.
 */
const six = [0, 1, 2, 3, 4, 5];
/**
 * Columns are 152 apart for cards 128 wide, rows 178 apart for cards 171 high. Place 5 with top
 * 166 lands at left 448 and top 344. The share must be that of the NightBox behind the cards, or
 * they slide off it in high windows.
 */
const cardAt = (place: number, top: number, share: number) => ({
  left: 144 + (place % 3) * 152,
  ...sinking(top + Math.floor(place / 3) * 178, share),
});

/** The enemies of both halves of a pass, and the teams that meet them. */
export const TrainingFightDialog = (
  <Page title="历 练">
    <Box name="tabBox" left={22} width={330} height={58} top={98} />
    <TextButton name="rewardbtn" size="small" label="额外奖励" right={22} top={98} />
    <NightBox left={22} right={22} {...sinking(156, sinks[0])} height={376}>
      <Label style="heading" color="badOnNight" text="敌 军" width={30} wordWrap left={34} centerY={0} />
    </NightBox>
    {six.map((place) => (
      <Card name={`enemy${place}`} {...cardAt(place, 166, sinks[0])} scale={scale} />
    ))}
    <NightBox left={22} right={22} {...sinking(544, sinks[1])} height={376}>
      <Label name="teamtxt" style="heading" color="goodOnNight" width={30} wordWrap left={34} centerY={0} />
    </NightBox>
    {six.map((place) => (
      <Box name={`place${place}`} width={128} height={171} {...cardAt(place, 554, sinks[1])} mouseEnabled={false} />
    ))}
    <ChosenFrame name="mark" width={128} height={171} visible={false} mouseEnabled={false} />
    {six.map((place) => (
      <Card name={`own${place}`} {...cardAt(place, 554, sinks[1])} scale={scale} />
    ))}
    <Label style="picture" text="通关奖励" left={30} {...sinking(960, sinks[2])} />
    <Box name="goodsList" left={140} right={30} height={80} {...sinking(932, sinks[2])} />
    <TextButton name="changeteambtn1" label="交换队伍" left={22} width={200} {...sinking(1040, sinks[2])} />
    <TextButton name="changebtn2" label="布阵次战" centerX={0} width={200} {...sinking(1040, sinks[2])} />
    <TextButton name="fight_btn" tone="yellow" label="开始挑战" right={22} width={200} {...sinking(1040, sinks[2])}>
      <Sprite name="fightEffect" x={16} y={30} mouseEnabled={false} />
    </TextButton>
  </Page>
);

// ---- generals ----

/** A general with whom the player may train. */
export const EmpowermentDialog = (
  <Popup title="名将历练" width={680} height={1040}>
    <Image skin="res/ui/training/empowerment_bg.png" left={24} right={24} top={90} height={470} />
    <Box name="showBox" size={1} left={340} top={556} mouseEnabled={false} />
    <Box name="showtips" width={220} height={96} left={40} top={120} anchorX={0.5} anchorY={1}>
      <BubblePanel {...fill} />
      <Label name="htmlDesc" width={190} wordWrap leading={4} left={16} top={14} />
    </Box>
    <NightPanel width={220} height={48} centerX={0} top={500} />
    <Label name="nametxt" style="heading" color="gold" centerX={0} top={510} />
    <SectionTitle text="历练奖励" centerX={0} top={578} />
    <Box name="goodsList" width={560} height={96} centerX={0} top={630} />
    <Label name="gettxt" style="strong" centerX={0} top={746} />
    <Label name="refreshnumtxt" width={260} align="center" left={60} top={792} />
    <Label name="numtxt" width={260} align="center" right={60} top={792} />
    <TextButton name="refreshbtn" size="large" label="刷 新" left={74} top={830} />
    <TextButton name="btn" tone="yellow" size="large" label="历 练" right={74} top={830} />
    <Box left={74} width={232} top={916} height={36}>
      <Image name="imgBtnIcon" size={34} left={54} top={0} />
      <Label name="refreshneedtxt" style="strong" centerX={8} top={5} />
    </Box>
  </Popup>
);
