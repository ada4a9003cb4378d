/*
 * Lays out the player's teams at every size, from a small tile with one hero to a full row of six,
 * and the windows that send, revive or recall them. WarTeamInfoItem stacks its states in one
 * place, and all but the plain look start hidden: watchBtn covers the mark at 55, and cheHuibtn
 * covers descTxt at 90, so showing a button means clearing what lies under it. Teams builds the
 * three blocks of WarTroopsIns and derives the name of the hint from the list's, so atkList comes
 * with atkListEmpty, which starts hidden and has to be shown when the list has no teams.
 */
import {
  Box,
  Button,
  ChosenFrame,
  Cost,
  fill,
  HBox,
  HelpButton,
  HeroHead,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperPanel,
  PlainSheet,
  Popup,
  PopupList,
  RichText,
  RowBox,
  RowGround,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/** A team at a glance: its strongest hero, what it does, and how long it has to rest. */
export const WarTeamInfoItem = (
  <View width={104} height={126}>
    <Image name="heroBg" size={88} x={8} />
    <Image name="headImg" size={78} x={13} y={5} />
    <Image name="btnAdd" skin="common/add.png" size={44} x={30} y={22} visible={false} />
    <Image name="lockIcon" skin="common/city_lock.png" size={52} x={26} y={14} visible={false} />
    <ChosenFrame name="selectItem" size={96} x={4} y={-4} visible={false} />
    <NightPanel name="markBg" x={8} y={56} width={88} height={32} visible={false} />
    <Label name="markTxt" style="picture" fontSize={18} width={104} align="center" y={61} />
    <TextButton name="watchBtn" label="观 战" size="small" width={88} height={34} x={8} y={55} visible={false} />
    <TextButton name="cheHuibtn" label="撤 回" size="small" width={88} height={34} x={8} y={90} visible={false} />
    <RichText name="descTxt" style="picture" fontSize={18} width={104} x={0} y={94} align="center" height={26} />
  </View>
);

/** The player's teams at the foot of a war's map. */
export const WarTeamView = (
  <View width={720} height={150}>
    <NightPanel left={0} right={0} top={0} bottom={-8} alpha={0.9} mouseEnabled />
    <ListArea name="tampList" x={6} y={14} width={630} height={130} />
    <Button name="lineBtn" skin="war/btn_line.png" size={64} right={8} top={10} />
    <Button name="exchangeBtn" skin="war/btn_exchange.png" size={64} right={8} top={78} />
  </View>
);

/**
 * The six places in a team, used both to name nodes and to space them. In WarTeamItem index 5
 * gives hero5 at 20 + 93 * 5 = 485 and note5 at 481, whose 93 end at 574 of 588. The notes are
 * exactly as wide as the step, so neighbours touch without overlapping. A seventh place would put
 * a note from 574 to 667, beyond the row, so more heroes need a smaller step and scale.
 * WarTroopsRetireDialog uses the same indexes with a step of 94 and no notes.
 */
const heads = [0, 1, 2, 3, 4, 5];

/** A team with its heroes, to be sent somewhere. */
export const WarTeamItem = (
  <View width={588} height={164}>
    <RowBox name="showbody" {...fill}>
      <Label name="txtTitle" style="heading" x={20} y={12} />
      <Label name="powerTxt" style="figure" right={20} y={12} />
      <RichText name="txtName" style="strong" x={120} y={14} width={300} />
      {heads.map((index) => (
        <HeroHead name={`hero${index}`} scale={0.88} x={20 + 93 * index} y={50} />
      ))}
      {heads.map((index) => (
        <RichText name={`note${index}`} style="note" width={93} x={16 + 93 * index} y={134} align="center" />
      ))}
    </RowBox>
    <NightPanel name="reviveMark" width={150} height={40} centerX={0} y={72} visible={false}>
      <Label style="picture" text="点击复活" centerX={0} centerY={0} />
    </NightPanel>
    <ChosenFrame name="select" left={-2} right={-2} top={-2} bottom={-2} />
  </View>
);

/** The player picks a team for an order. */
export const WarTroopsListDialog = (
  <Popup title="派遣部队" height={930}>
    <PopupList name="teamListBox" bottom={226} empty="emptyView" />
    <Label name="scoutTxt" style="note" width={540} left={50} bottom={184} />
    <RichText name="targetTxt" style="strong" width={200} left={50} bottom={142} height={30} />
    <Cost name="forage" centerX={0} bottom={136} />
    <HBox centerX={0} bottom={52} gap={16}>
      <TextButton name="rebirthBtn" label="复 活" />
      <TextButton name="lineupBtn" label="布 阵" />
      <TextButton name="btnGo" label="出 征" tone="yellow" />
    </HBox>
  </Popup>
);

/** Fallen teams, and those that rest: they fight again for a price. */
export const WarHeroFuHuoDialog = (
  <Popup title="武将复活" height={470}>
    <PaperPanel left={26} right={26} top={96} height={186} />
    <ListArea name="list" left={32} right={32} top={118} height={150} horizontal />
    <RichText name="descTxt" style="strong" width={540} centerX={0} top={170} align="center" />
    <Cost name="cost" centerX={-132} top={300} />
    <Cost name="allCost" centerX={132} top={300} />
    <HelpButton page={146} left={18} top={16} />
    <TextButton name="fuHuoBtn" label="复 活" left={100} bottom={52} />
    <TextButton name="allfuHuoBtn" label="全部复活" tone="yellow" right={100} bottom={52} />
  </Popup>
);

/** One team: where it is, and the way back. */
export const WarTroopsRetireDialog = (
  <Popup title="部队信息" height={400}>
    {heads.map((index) => (
      <HeroHead name={`hero${index}`} scale={0.88} x={42 + 94 * index} y={104} />
    ))}
    <RichText name="desc" style="strong" width={540} centerX={0} top={214} align="center" leading={6} />
    <HBox centerX={0} bottom={52} gap={40}>
      <TextButton name="goCityBtn" label="前往城池" />
      <TextButton name="retireBtn" label="撤 回" tone="yellow" />
      <TextButton name="reviveBtn" label="复 活" tone="yellow" />
    </HBox>
  </Popup>
);

/** A kind of order with the teams that have it. Where none has, `empty` tells how they get it. */
const Teams = ({ name, title, empty, top }: { name: string; title: string; empty: string; top: number }) => (
  <Box width={588} centerX={0} top={top} height={186}>
    <SectionTitle text={title} centerX={0} top={0} />
    <RowBox left={0} right={0} top={40} height={146}>
      <Label name={`${name}Empty`} style="note" text={empty} centerX={0} centerY={0} visible={false} />
      <ListArea name={name} horizontal left={14} right={14} top={8} height={136} />
    </RowBox>
  </Box>
);

/** Where the player's teams are: a page of the war's hub, and a window over its map. */
export const WarTroopsIns = (
  <View width={640} height={812} {...fill}>
    <PlainSheet left={26} right={26} top={0} height={720} />
    <Teams name="atkList" title="进攻部队" empty="在战场上点选敌方城池，即可派兵进攻" top={0} />
    <Teams name="defList" title="防守部队" empty="在战场上点选己方城池，即可派兵防守" top={196} />
    <Teams name="standList" title="其他部队" empty="暂无空闲部队" top={392} />
    <SectionTitle text="驻扎城池" centerX={0} top={588} />
    <ListArea name="cityList" centerX={0} width={588} top={636} bottom={0} />
  </View>
);

/**
 * Three of these take 570 of the 588 in cityList, which leaves 9 for each gap. The icon is held by
 * its middle at 42, so pictures of different widths stay centred; up to 80 wide they end before
 * the name at 82.
 */
export const WarTroopsCityItem = (
  <View width={190} height={76}>
    <RowGround />
    <Image name="cityIcon" height={42} anchorX={0.5} x={42} centerY={0} />
    <Label name="cityTxt" style="strong" left={82} centerY={0} />
  </View>
);

/**
 * A frame whose viewBox is empty and measures 960 - 96 - 40 = 824, a little more than the 812 that
 * WarTroopsIns is designed for. That view fills its holder, and its cityList is tied to the
 * bottom, so the extra 12 go to the cities: 824 - 636 = 188, room for two rows of 76. The blocks
 * above are placed from the top and don't move. A lower popup would take its height from the
 * cities first.
 */
export const WarTroopsDialog = (
  <Popup title="部 队" height={960}>
    <Box name="viewBox" left={0} right={0} top={96} bottom={40} />
  </Popup>
);
