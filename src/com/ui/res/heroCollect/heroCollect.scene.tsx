/*
 * Lays out the daily boss with his missions, the bonuses won, the warning before a fight and the
 * choice of a nation. On the main page boxMission and boxBoss share the lower paper, and the boss
 * part starts hidden, so whoever shows one has to hide the other. The conditions that weaken the
 * boss are drawn by one helper, on paper there and on night in the warning. In both places the
 * parts bear the same names, so they must be looked up within their own dialog.
 */
import {
  answers,
  Box,
  ClaimedStamp,
  fill,
  HelpButton,
  HeroCard,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  PaperPanel,
  Popup,
  PopupList,
  ProgressBar,
  Question,
  RichText,
  RowGround,
  Sprite,
  Stamp,
  TextButton,
  View,
} from '../kit.tsx';

/** What weakens the boss, each with the way there. */
const Terms = ({ top, isOnNight = false }: { top: number; isOnNight?: boolean }) => {
  // On night the texts start at 56, in line with the sentence above them in the warning. The links
  // keep 8 more from the right, so 64 there and 48 on paper.
  const edge = isOnNight ? 56 : 40;
  // The three colours are chosen as a set, in the order condition, link, effect, so that none
  // meant for paper ends up on night. The const assertion keeps the literal names; without it they
  // would widen to plain strings.
  const [condition, link, effect] = isOnNight
    ? (['onNight', 'goodOnNight', 'onNightQuiet'] as const)
    : (['onPaperStrong', 'good', 'onPaperQuiet'] as const);
  // The two rows are 44 apart and numbered from 1. With top 10 they stand at 10 and 54 and the
  // effect at 102; with top 152, at 152, 196 and 244. Code that fills them relies on those
  // numbers: htmlCondition2 belongs to lbLink2.
  return (
    <>
      {[0, 44].map((below, index) => (
        <>
          <RichText
            name={`htmlCondition${index + 1}`}
            style="strong"
            color={condition}
            width={440}
            left={edge}
            top={top + below}
          />
          <Label
            name={`lbLink${index + 1}`}
            style="strong"
            color={link}
            right={edge + 8}
            top={top + below}
            mouseEnabled
          />
        </>
      ))}
      <Label name="lbDesc1" style="note" color={effect} left={edge} top={top + 92} />
    </>
  );
};

/** The boss of the day above, the missions that lead to him or what weakens him below. */
export const HeroCollectMissionDialog = (
  <Page title="招贤纳士">
    <Box left={0} width={400} top={100} height={470} mouseEnabled={false}>
      <Sprite name="heroImg" x={200} y={480} />
    </Box>
    <Label name="txtDay" style="picture" fontSize={26} color="yellow" left={420} top={120} />
    <Label name="txtName" style="picture" fontSize={34} left={420} top={160} />
    <NightBox left={400} right={22} top={220} height={150}>
      <Label style="night" text="首领奖励" left={16} top={10} />
      <ListArea name="itemList" horizontal left={12} right={12} top={44} height={90} />
    </NightBox>
    <NightBox name="boxDaily" left={400} right={22} top={382} height={176}>
      <RichText name="htmlDaily" style="night" width={270} left={14} top={10} wordWrap />
      <Box name="boxDailyRerward" left={12} width={150} top={96} height={72} />
      <TextButton name="btnFetch" tone="yellow" size="small" label="领 取" right={12} bottom={14} />
      <ClaimedStamp name="imgFetch" width={106} right={16} bottom={6} visible={false} />
    </NightBox>
    <NightBox left={22} right={22} top={574} height={62}>
      <Label name="txtAttrs" style="night" left={18} centerY={0} />
      <HelpButton name="btnHelpAttr" right={10} centerY={0} />
    </NightBox>
    <PaperPanel left={22} right={22} top={648} bottom={24} />
    <ProgressBar name="fightProgressUI" width={560} centerX={0} top={672} />
    <Box name="boxMission" left={36} right={36} top={712} bottom={40}>
      <ListArea name="listMission" {...fill} />
    </Box>
    <Box name="boxBoss" left={22} right={22} top={720} height={250} visible={false}>
      <Terms top={10} />
      <Stamp name="spFinish" skin="heroCollect/beaten.png" width={146} centerX={0} top={130} visible={false} />
      <TextButton name="btnFight" tone="yellow" size="large" label="挑 战" centerX={0} top={146} />
    </Box>
  </Page>
);

/**
 * The button and the stamp share the bottom centre, so only one may show; the stamp starts hidden.
 * The wrapped text has the space from 16 to 82, where the goods begin.
 */
export const HeroCollectMissionItem = (
  <View width={318} height={236}>
    <RowGround />
    <RichText name="descHtml" style="strong" width={286} align="center" centerX={0} top={16} wordWrap />
    <Box name="goodsList" left={14} right={14} top={82} height={78} />
    <TextButton name="btnGo" size="small" centerX={0} bottom={14} />
    <ClaimedStamp name="imgFetched" width={110} centerX={0} bottom={6} visible={false} />
  </View>
);

/**
 * Holds nothing but the title and the list, so an empty list leaves a bare frame.
 */
export const HeroCollectMissionAttrDialog = (
  <Popup title="属性加成" height={760}>
    <PopupList name="boxAttrList" />
  </Popup>
);

/**
 * Four attributes fill two columns row by row: slot 4 has index 3, so it stands at left 24 + 240 =
 * 264 and top 54 + 34 = 88. A fifth would start at 122 in a row only 134 high. The stamp comes
 * last and lies over the right end.
 */
export const HeroCollectMissionAttrItem = (
  <View width={588} height={134}>
    <RowGround />
    <Label name="lbTitle" style="heading" left={24} top={14} />
    {[1, 2, 3, 4].map((slot, index) => (
      <Label
        name={`lbAttr${slot}`}
        style="strong"
        left={24 + (index % 2) * 240}
        top={54 + Math.floor(index / 2) * 34}
      />
    ))}
    <Stamp name="imgWon" skin="heroCollect/beaten.png" width={120} right={14} centerY={0} visible={false} />
  </View>
);

/**
 * The places of both answers come from the kit, and being spread last they win over a property of
 * the same name written before them.
 */
export const HeroCollectMissionFightTipDialog = (
  <Question height={414}>
    <Label style="night" text="首领实力强劲，达成以下条件可削弱首领：" left={56} top={108} />
    <Terms isOnNight top={152} />
    <TextButton name="btnCancel" label="再等等" {...answers.no} />
    <TextButton name="btnFight" tone="red" label="直接挑战" {...answers.yes} />
  </Question>
);

/** The heroes of the next stage, by nation. */
export const HeroCollectSelectNationDialog = (
  <Popup title="选择国家" height={820} closable={false}>
    <Image name="imgWordTip" height={40} centerX={0} top={92} />
    <ListArea name="ptab" horizontal left={30} right={30} top={146} height={64} />
    <ListArea name="heroList" left={30} right={30} top={226} bottom={112} />
    <TextButton name="btnNation" tone="yellow" size="large" centerX={0} bottom={24} />
  </Popup>
);

/**
 * The card gets no size or place of its own here; the view alone states the cell's measure.
 */
export const HeroCollectBelleItem = (
  <View width={160} height={214}>
    <HeroCard name="card" />
  </View>
);
