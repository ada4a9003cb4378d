/*
 * Lays out the formation charts: the screen with its tabs, the chapters, the entries and skills of
 * one chapter, and the popups for details, upgrades and composing. Several nodes share a place and
 * stand for different states, so the code that fills them has to choose: `goBtn` or `isMaxImg` in
 * the entry and skill items, `goBtn` or `openTxt` in `ZhenTuPathDialog`, `openBox` or `lockBox` on
 * a chapter. None of these is hidden in the layouts. The skill picture is a layout of its own,
 * embedded wherever a skill is shown.
 */
import {
  Box,
  Cost,
  CountPicker,
  DropDown,
  embedded,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  Panel,
  PaperBox,
  PaperPanel,
  PlainPaper,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  Screen,
  TextButton,
  TopInsAuto,
  View,
} from '../kit.tsx';

/** War souls, and the formation charts that they fill. */
export const ZhenTuDialog = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    {/* The main tab bar stays below. */}
    <Box name="viewBox" left={0} right={0} top={0} bottom={78} />
    <TopInsAuto name="topIns" title="阵 图" top={0} />
    <Box name="tabBox" left={36} width={400} top={100} height={60} />
  </Screen>
);

/**
 * The list is tied to both top and bottom, so it takes up any change in height: at 1200 it gets
 * 1200 - 180 - 130 = 890. Items the size of `ZhenTuTabItem`, 330 by 432, fit there two by two,
 * with 660 of 680 across and 864 of 890 down. When the view lies in the `viewBox` of
 * `ZhenTuDialog`, which begins at top 0, the 180 also keeps the list clear of that screen's tabs,
 * which end at 160. `fill` is spread last, so it wins wherever it shares a key with the size
 * before it.
 */
export const ZhenTuView = (
  <View width={720} height={1200} {...fill}>
    <Label name="valueTxt" style="strong" right={30} top={118} />
    <ListArea name="listBox" left={20} right={20} top={180} bottom={130} />
    <HBox centerX={0} bottom={56} gap={16}>
      <TextButton name="attrBtn" size="small" label="总属性" />
      <TextButton name="bagBtn" size="small" label="背 包" />
      <TextButton name="rankBtn" size="small" label="排 行" />
      <TextButton name="shopBtn" size="small" label="商 店" />
    </HBox>
  </View>
);

/** A chapter: its chart, how much of it is learnt, or when it opens. */
export const ZhenTuTabItem = (
  <View width={330} height={432}>
    <Image name="lightImg" width={300} height={432} centerX={0} top={-18} visible={false} />
    <Image name="bg" width={264} height={396} centerX={0} top={0} />
    <Label name="indexTxt" style="picture" centerX={0} top={34} />
    <Image name="titleImg" centerX={0} top={64} />
    <Box name="openBox" left={0} right={0} bottom={2} height={60}>
      <ProgressBar name="expBar" width={250} height={28} centerX={0} top={32} />
    </Box>
    <NightBox name="lockBox" left={20} right={20} bottom={40} height={110}>
      <Image skin="common/city_lock.png" size={40} centerX={0} top={-24} />
      <RichText name="lockHtml" style="night" fontSize={18} width={280} align="center" leading={8} left={5} top={26} />
    </NightBox>
  </View>
);

/** Everything that is learnt of a chapter, and what comes next. */
export const ZhenTuUpdateDialog = (
  <Page title="阵 图">
    <PaperPanel left={22} right={22} top={104} height={156} mouseEnabled />
    <Box name="attrBox" left={50} top={126} width={260} height={110} />
    <ProgressBar name="missionProgress" width={290} height={28} right={50} top={132} />
    <HBox right={44} top={188} gap={8}>
      <TextButton name="openAttrBtn" size="small" width={96} label="详 情" />
      <TextButton name="bagBtn" size="small" width={96} label="背 包" />
      <TextButton name="resetBtn" size="small" width={96} label="重 置" />
    </HBox>
    <Box name="skillBox" left={22} right={22} top={268} height={150} />
    <DropDown name="comboList" width={220} left={22} top={428} />
    <ListArea name="listBox" left={22} right={22} top={486} bottom={0} empty="empty" />
  </Page>
);

/** An entry of a chart: what its next step takes and gives. */
export const ZhenTuUpdateItem = (
  <View width={676} height={190}>
    <RowGround />
    <Label name="titleNameTxt" style="heading" left={24} top={14} />
    <Box name="starBox" left={204} top={16} width={200} height={26} />
    <Image name="likeImg" size={40} right={20} top={10} />
    {/* Room for five, which are drawn a little smaller. */}
    <Box name="goodsBox" left={22} top={48} width={540} height={96} />
    <RichText name="attrTxt" style="strong" fontSize={18} color="good" width={630} left={24} top={136} wordWrap />
    <TextButton name="showBtn" size="small" label="星级加成" right={74} top={6} />
    <TextButton name="goBtn" tone="yellow" width={160} right={20} top={70} />
    <Image name="isMaxImg" right={40} top={70} />
  </View>
);

/**
 * Refers to the layout `ZhenTuSkillIcon` by its name in a string, which is why it can stand above
 * that constant; the string has to change whenever the export is renamed. The size is given again
 * here and must stay equal to the 96 of that layout, since its users count on it: in
 * `ZhenTuSkillItem` the icon ends at 16 + 96 = 112 and the texts start at 124. In
 * `ZhenTuSkillUpdateDialog` the icons cover 150 to 246 and 394 to 490, even around 320, and the
 * arrow's middle at 136 + 20 = 156 matches theirs at 108 + 48.
 */
const Icon = embedded('ZhenTuSkillIcon', { width: 96, height: 96 });

/** A skill of a chapter. */
export const ZhenTuSkillItem = (
  <View width={332} height={150}>
    <RowGround />
    <Icon name="bg" left={16} top={14} />
    <Label name="skillNameTxt" style="strong" left={124} top={14} />
    <Box name="levelBox" left={124} top={44} width={200} height={26} />
    <Label name="activiteTxt" style="note" left={16} top={118} />
    <TextButton name="goBtn" tone="yellow" size="small" width={92} label="觉 醒" left={124} top={62} />
    <TextButton name="resetBtn" size="small" width={92} label="重 置" left={224} top={62} />
    <Image name="isMaxImg" skin="common/max_lv.png" left={124} top={74} />
  </View>
);

/**
 * The picture is 72 wide in a square of 96, so 12 of `colorBg` stay visible on each side as a
 * coloured rim. Its inner names meet others outside: `ZhenTuSkillItem` calls the whole embedded
 * icon `bg`, and `ZhenTuSkillShowDialog` calls it `icon`, just like the picture within. Code that
 * sets the picture should therefore find the embedded view first and then look for `icon` inside
 * that view.
 */
export const ZhenTuSkillIcon = (
  <View size={96}>
    <Image name="colorBg" size={96} />
    <Image name="icon" size={72} centerX={0} centerY={0} />
  </View>
);

/** The next level of a skill. */
export const ZhenTuSkillUpdateDialog = (
  <Popup title="阵图技能升阶" height={700}>
    <Icon name="oldIcon" x={150} top={108} />
    <Image skin="common/arrow.png" size={40} centerX={0} top={136} />
    <Icon name="newIcon" x={394} top={108} />
    <Label name="oldTxt" style="strong" x={172} top={212} />
    <Label name="newTxt" style="strong" x={416} top={212} />
    <Box left={30} right={30} top={252} bottom={258}>
      <PaperPanel {...fill} />
    </Box>
    <Box name="attrBox" left={74} right={60} top={278} bottom={272} />
    <Label name="costValueTxt" style="strong" centerX={0} bottom={212} />
    <HBox centerX={0} bottom={156} gap={20}>
      <Cost name="costItem" />
    </HBox>
    <TextButton name="showImg" label="技能详情" x={112} bottom={54} />
    <TextButton name="goBtn" tone="yellow" label="觉 醒" x={352} bottom={54} />
  </Popup>
);

/** What a skill does at each of its levels. */
export const ZhenTuSkillShowDialog = (
  <Popup title="" height={640}>
    <Icon name="icon" left={50} top={104} />
    <Label name="levelTxt" style="heading" left={170} top={116} />
    <Label name="activiteTxt" style="body" left={170} top={156} />
    <PlainPaper left={30} right={30} top={216} bottom={30} />
    <RichText name="descHtml" style="body" width={520} leading={10} left={60} top={246} wordWrap />
  </Popup>
);

/** What the stars of an entry give. */
export const ZhenTuMissionAttrShowDialog = (
  <Popup title="星级加成" height={520}>
    <PlainPaper left={30} right={30} top={104} bottom={30} />
    <Panel left={60} right={60} top={124} bottom={44}>
      <RichText name="descHtml" style="body" fontSize={22} width={520} leading={14} top={10} wordWrap />
    </Panel>
  </Popup>
);

/** Attributes in sections, as high as they are. */
export const ZhenTuAttrTipsDialog = (
  <Popup title="阵图属性" height={600}>
    <Box name="attrBox" width={540} left={50} top={100} height={400} />
  </Popup>
);

/** Makes a better item out of several. */
export const ZhenTuComposeDialog = (
  <Popup title="将魂合成" height={480}>
    <GoodsCell name="oldItem" x={170} top={110} />
    <Image skin="common/arrow.png" size={40} centerX={0} top={138} />
    <GoodsCell name="newItem" x={374} top={110} />
    <RichText name="costTxt" style="strong" width={300} align="center" x={68} top={214} />
    <CountPicker name="countBox" centerX={0} top={264} />
    <TextButton name="goBtn" tone="yellow" size="large" label="合 成" centerX={0} bottom={50} />
  </Popup>
);

/** Where an item of the charts is used. */
export const ZhenTuPathDialog = (
  <Popup title="将魂详情" height={960}>
    <GoodsCell name="item" left={46} top={104} />
    <Label name="nametxt" style="name" left={164} top={112} maxWidth={300} />
    <Label name="ownNumTxt" style="body" left={164} top={158} />
    <TextButton name="getBtn" size="small" label="获 取" right={44} top={126} />
    <Label name="titleNameTxt" style="heading" left={46} top={224} />
    <ListArea name="listBox" left={40} right={40} top={266} height={330} />
    <PaperBox name="descBox" left={30} right={30} top={612} bottom={20}>
      <Label name="tilteTxt" style="heading" centerX={0} top={16} />
      <Box name="goodsBox" left={20} right={20} top={56} height={96} />
      <RichText name="attrTxt" style="strong" fontSize={18} width={520} align="center" left={30} top={160} wordWrap />
      <TextButton name="goBtn" tone="yellow" label="前 往" centerX={0} bottom={24} />
      <Label name="openTxt" style="strong" color="bad" centerX={0} bottom={40} />
    </PaperBox>
  </Popup>
);

/**
 * Unlike the other rows here, this one names its ground `bg`, so code outside can reach it. The
 * icon ends at 12 + 40 = 52 and the title starts at 60, which leaves the title 212 up to the right
 * edge; the label sets no `maxWidth`, so its text has to fit by itself. Both are centred by
 * `centerY`, so they stay in the middle if the height of 58 changes. Five rows take 290 of the 330
 * that `listBox` has in `ZhenTuPathDialog`, before any space between them.
 */
export const ZhenTuPathItem = (
  <View width={272} height={58}>
    <RowGround name="bg" />
    <Image name="icon" size={40} left={12} centerY={0} />
    <Label name="titleNameTxt" style="strong" fontSize={20} left={60} centerY={0} />
  </View>
);
