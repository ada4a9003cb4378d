import { WantedHero } from '../hero/WantedHero.tsx';
import {
  Box,
  Dialog,
  HBox,
  HelpButton,
  HeroCard,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  TextButton,
  TopInsTips,
  View,
} from '../kit.tsx';

/** The level of all fates together, and the fates by their quality. */
export const BuddyDialog = (
  <Page title="武将缘分">
    <HelpButton page={101} right={22} top={14} />
    <PaperPanel left={22} right={22} top={104} height={236} mouseEnabled />
    <Label name="levelTxt" style="heading" left={52} top={130} />
    <Image name="fullImg" skin="common/max_lv.png" right={60} top={190} />
    <Box name="attrView" left={52} top={158} width={490} height={126} />
    <Box name="nextBox" left={22} right={22} top={104} height={236}>
      <ProgressBar name="scoreBar" width={380} height={28} left={30} top={186} />
      <TextButton name="btnup" tone="yellow" label="升 级" right={24} top={156} />
    </Box>
    <Box name="tabBox" left={36} right={36} top={356} height={60} />
    <ListArea name="boxView" left={36} right={36} top={428} bottom={0} />
  </Page>
);

/** A fate: its heroes, and what they bring once all of them are there. */
export const BuddyItem = (
  <View width={648} height={256}>
    <RowGround name="bgpic" />
    {/* Below the words. */}
    <HeroCard name="card" scale={0.92} x={474} y={48} mouseEnabled={false} />
    <HBox left={24} top={16} gap={14} align="center">
      <Label name="txtName" style="heading" />
      <Label name="countTxt" style="strong" />
      <Label name="activiSource" style="note" />
      <Label name="hintTxt" style="note" text="拥有以下武将可激活该缘分属性" />
    </HBox>
    <Image name="activeImg" skin="common/activated.png" right={18} top={2} />
    <TextButton name="activeBtn" tone="yellow" size="small" label="激 活" right={20} top={6} />
    <Box name="listBox" left={18} top={62} width={612} height={150} />
    <Label name="attrTxt" style="strong" left={24} top={216} />
  </View>
);

/** A hero of a fate, grey while the player hasn't got him. */
export const BuddyShowItem = (
  <View width={112} height={146}>
    <WantedHero />
    <Label name="sourcetxt" style="note" centerX={0} top={122} />
  </View>
);

/** The fates of a single hero. */
export const BuddyOneDialog = (
  <Popup title="武将缘分" width={696} height={1000}>
    <ListArea
      name="listBox"
      left={24}
      right={24}
      top={100}
      bottom={46}
      empty={{ name: 'emptyTxt', text: '该武将暂无缘分' }}
    />
  </Popup>
);

/** A fate has just been fulfilled. */
export const BuddyActiveDialog = (
  <Dialog width={720} height={716}>
    <TopInsTips name="topIns" height={636} />
    <Label name="nameTxt" style="picture" fontSize={28} weight={800} centerX={0} top={206} />
    <Box name="listBox" left={10} right={10} top={256} height={130} />
    <RichText name="scoreTxt" style="picture" fontSize={22} width={500} align="center" centerX={0} top={396} />
    <Label style="picture" fontSize={22} text="缘分属性" centerX={0} top={434} />
    <Box name="attrView" left={170} width={380} top={470} height={128} />
  </Dialog>
);
