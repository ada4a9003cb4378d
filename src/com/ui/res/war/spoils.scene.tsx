/*
 * Lays out what a war yields and who leads in it: the end of a fight, the treasury, rewards for
 * kills, rankings, and the form for an order. The scenes hold no state and handle no clicks; a
 * node's name is its handle, and a label without text stays blank until it is set. Lists come with
 * rows of a fixed 588 width, whose columns have to agree with any heading drawn in the dialog.
 * Where states exclude each other, their nodes share one place. In WarKillRankDialog goodsTips
 * fills the whole popup, comes last and takes the mouse, so while shown it keeps clicks from the
 * list below.
 */
import {
  Amount,
  Box,
  Button,
  ChosenFrame,
  ClaimedStamp,
  CloseHint,
  Dialog,
  Field,
  fill,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  PaperPanel,
  Popup,
  PopupList,
  ProgressBar,
  RichText,
  RowGround,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/**
 * One camp's losses in WarEndDialog. The props dead and rest are names for the two figures, not
 * their values: the attackers' box creates atkdieTxt and atkShenYuTxt, which stay blank until
 * filled. Names must differ between the two boxes, or a lookup by name could not tell them apart.
 * What remains of the props is spread last, and its type admits just left, so both boxes keep the
 * same height and top. The boxes run from 64 to 348 and from 372 to 656, together 592 wide, the
 * width of the boxes for deeds and yield below.
 */
const Numbers = ({ label, dead, rest, ...place }: { label: string; dead: string; rest: string; left: number }) => (
  <NightBox top={562} width={284} height={164} {...place}>
    <Label style="heading" color="gold" text={label} centerX={0} top={16} />
    <Label style="picture" text="损失部队" left={40} top={66} />
    <Label name={dead} style="figure" color="onNightStrong" right={40} top={62} />
    <Label style="picture" text="剩余部队" left={40} top={114} />
    <Label name={rest} style="figure" color="onNightStrong" right={40} top={110} />
  </NightBox>
);

/** How the fight for a city has ended. */
export const WarEndDialog = (
  <Dialog width={720} height={860}>
    <Image name="cityBg" left={40} top={0} width={640} height={750} />
    <Image name="cityIcon" anchorX={0.5} anchorY={1} x={360} y={504} scale={1.35} />
    <Image name="titeIcon" anchor={0.5} x={360} y={100} />
    <Image skin="war/img_txt_bg.png" centerX={0} top={496} />
    <Label name="mapNameTxt" style="picture" fontSize={26} centerX={0} top={506} />
    <Numbers label="进攻方" dead="atkdieTxt" rest="atkShenYuTxt" left={64} />
    <Numbers label="防守方" dead="defdieTxt" rest="defShenYuTxt" left={372} />
    <VBox left={64} top={762} gap={12}>
      <NightBox name="deedBox" width={592} height={60} visible={false}>
        <Label style="heading" color="gold" text="主公战绩" left={40} centerY={0} />
        <Label name="deedTxt" style="picture" left={190} centerY={0} />
      </NightBox>
      <NightBox name="yieldBox" width={592} height={112} visible={false}>
        <Label style="heading" color="gold" text="占领收益" left={40} centerY={0} />
        <Amount icon="icon1" amount="gongXunTxt" style="picture" size={40} left={190} top={12} gap={10} />
        <Amount icon="icon2" amount="silverTxt" style="picture" size={40} left={190} top={60} gap={10} />
      </NightBox>
    </VBox>
    <CloseHint name="clickTipsIcon" centerX={0} bottom={42} />
  </Dialog>
);

/** The legion's treasury: what its cities have filled, and draws for it. */
export const WarFaisedDialog = (
  <Popup title="军团宝库" height={640}>
    <RichText name="html" width={580} align="center" centerX={0} top={96} leading={6} />
    <PaperPanel left={24} right={24} top={176} height={210} />
    <Box name="list" left={36} right={36} top={194} height={176} />
    <Label style="note" text="点击宝箱可查看其中的奖励" centerX={0} top={400} />
    <Amount icon="icon" amount="xiaoHaoTxt" size={44} centerX={0} top={446} gap={8} />
    <TextButton name="duoBaoBtn" size="large" label="抽取一次" left={60} bottom={50} />
    <TextButton name="duoBaoTenBtn" tone="yellow" size="large" label="抽取十次" right={60} bottom={50} />
  </Popup>
);

/**
 * The frame comes before the icon, so the prize is drawn over it. Nothing hides the frame at the
 * start, so an item that isn't chosen needs it switched off. At 172 high, a single row fits the
 * 176 of the box in WarFaisedDialog.
 */
export const WarFaisedItem = (
  <View width={108} height={172}>
    <ChosenFrame name="selectIcon" left={0} right={0} top={0} height={126} />
    <Image name="icon" size={96} centerX={0} top={14} />
    <Label name="nameTxt" style="strong" centerX={0} top={136} />
  </View>
);

/** Explains the fight for cities on three pages. */
export const WarHelpDialog = (
  <Popup title="城战助手" height={1080}>
    <Image name="iocn" width={580} height={552} centerX={0} top={96} />
    <PaperPanel left={30} right={30} top={660} height={160} />
    <RichText name="desc" left={62} top={684} width={516} maxHeight={122} leading={10} />
    <Box name="rewardBox" left={30} right={30} top={832} height={130}>
      <Label style="heading" text="每日助战礼" left={10} centerY={0} />
      <Box name="goodsList" left={140} top={14} width={312} height={96} />
      <TextButton name="getBtn" size="small" tone="yellow" right={0} centerY={0} />
    </Box>
    <Button name="upBtn" skin="common/btn_left.png" size={56} left={170} bottom={48} />
    <Label name="pageTxt" style="heading" centerX={0} bottom={62} />
    <Button name="nextBtn" skin="common/btn_right.png" size={56} right={170} bottom={48} />
    {/* Of wars between servers, which have no pages to turn. */}
    <TextButton name="payGuideBtn" label="战事回放" centerX={0} bottom={46} />
  </Popup>
);

/** What many kills bring every day. */
export const WarKillDnemyDialog = (
  <Popup title="国战任务" height={980}>
    <PaperPanel left={24} right={24} top={92} height={130} />
    <Label name="goalTxt" style="heading" left={48} top={108} />
    <RichText name="html" left={48} top={144} width={330} leading={4} />
    <TextButton name="killRankBtn" size="small" label="杀敌榜" right={48} top={132} />
    <ListArea name="list" left={26} right={26} top={230} bottom={116} />
    <TextButton name="previewBtn" label="奖励预览" centerX={0} bottom={32} />
  </Popup>
);

/**
 * The button, the stamp and limitTxt lie over each other at the lower right, and none starts
 * hidden: each state of the task has to show one and hide the other two, also when a row is reused
 * for another task. The bar above them begins at 588 - 22 - 156 = 410, and the goods end at 18 +
 * 370 = 388, so a wider box of goods has 22 to spare before it touches the bar.
 */
export const WarKillDnemyItem = (
  <View width={588} height={156}>
    <RowGround />
    <Label name="txtTitle" style="heading" left={20} top={14} />
    <Box name="goodsBox" left={18} top={56} width={370} height={84} />
    <ProgressBar name="missionProgress" width={156} right={22} top={24} />
    <TextButton name="btn" size="small" right={38} top={74} />
    <ClaimedStamp name="imgFetched" right={46} top={66} />
    <Label name="limitTxt" style="note" right={30} top={86} />
  </View>
);

/** Everything that kills can bring. */
export const WarKillPreviewDialog = (
  <Popup title="奖励预览" height={760}>
    <PopupList name="list" />
  </Popup>
);

/**
 * Goods and openTxt both begin at 150 and share the middle line, 20 + 46 = 66, so a row shows
 * either the rewards or the words in their stead. The goods end at 570, 18 before the edge, and
 * the column for the count ends at 136.
 */
export const WarKillPreviewItem = (
  <View width={588} height={132}>
    <RowGround />
    <Label style="body" text="杀敌数" width={130} align="center" left={6} top={30} />
    <Label name="countTxt" style="figure" width={130} align="center" left={6} top={62} />
    <Box name="goodsList" left={150} top={20} width={420} height={92} />
    <Label name="openTxt" style="body" left={150} centerY={0} />
  </View>
);

/** Who has beaten the most armies. */
export const WarKillRankDialog = (
  <Popup title="杀敌榜" height={980}>
    <HBox left={40} top={92} gap={0} height={36} align="center">
      <Label style="note" text="排名" width={74} align="center" />
      <Label style="note" text="主公" width={150} />
      <Label style="note" text="军团" width={140} />
      <Label style="note" text="杀敌" width={100} align="center" />
      <Label style="note" text="奖励" width={90} align="center" />
    </HBox>
    <ListArea name="list" left={26} right={26} top={130} bottom={150} />
    <NightPanel left={24} right={24} bottom={34} height={98} />
    <Label style="night" text="我的排名" left={52} bottom={88} />
    <Label name="myRankTxx" style="strong" color="gold" left={150} bottom={86} />
    <Label style="night" text="杀敌数" left={52} bottom={50} />
    <Label name="killNumTxt" style="strong" color="gold" left={150} bottom={48} />
    <Label style="night" text="我的奖励" right={140} bottom={70} />
    <Button name="boxImg" skin="res/ui/war/box_lv_4.png" size={72} right={52} bottom={46} />
    <Box name="goodsTips" {...fill} visible={false} mouseEnabled>
      <Image skin="common2/tipsBg.png" sizeGrid={grids.night} left={60} right={60} top={400} height={200} />
      <Box name="goodsList" left={90} right={90} top={424} height={150} />
      <Label name="desc" style="picture" centerX={0} top={486} />
    </Box>
  </Popup>
);

/**
 * The columns follow the heading in WarKillRankDialog, which starts at 40 with no gaps, while the
 * list starts at 26. The name's heading stands at 40 + 74 = 114, and 26 + 88 gives the same 114;
 * the legion at 264 and the kills at 404 agree likewise. A width changed in the heading therefore
 * shifts every column after it, and the row must follow. The two maxWidth values end a long name
 * at 230 and a long legion at 374, before the next column. The area maskThis stops at 498, so that
 * the chest, from 512, gets its own clicks.
 */
export const WarKillRankItem = (
  <View width={588} height={70}>
    <RowGround name="bg" />
    <Box name="maskThis" left={0} right={90} top={0} bottom={0} mouseEnabled />
    <Label name="rankTxt" style="figure" width={74} align="center" left={10} centerY={0} />
    <Label name="roleNameTxt" style="strong" left={88} centerY={0} maxWidth={142} />
    <Label name="familyTxt" style="body" left={238} centerY={0} maxWidth={136} />
    <Label name="killCountTxt" style="strong" width={100} align="center" left={378} centerY={0} />
    <Button name="boxImg" skin="res/ui/war/box_lv_4.png" size={52} right={24} centerY={0} />
  </View>
);

/** What a city of the country brings, and who guards it. */
export const WarLockDialog = (
  <Popup title="" height={560}>
    <PaperPanel left={24} right={24} top={92} height={250} />
    <Image name="cityIcon" anchor={0.5} x={150} y={216} scale={0.7} />
    <RichText name="html" left={280} top={120} width={320} fontSize={22} leading={12} />
    <Label style="heading" text="占领收益" left={40} top={362} />
    <Amount icon="icon1" amount="gongXunTxt" size={44} left={60} top={410} gap={10} />
    <Amount icon="icon2" amount="silverTxt" size={44} left={60} top={470} gap={10} />
  </Popup>
);

/** Some items to look at. */
export const WarLockAwardDialog = (
  <Popup title="查看奖励" height={288}>
    <Box name="list" left={40} right={40} top={112} height={150} />
  </Popup>
);

/** Which legion rules the most of the country. */
export const WarUnifyDialog = (
  <Popup title="一统天下" height={820}>
    <RichText name="html" left={40} top={92} width={560} leading={4} />
    <ListArea
      name="list"
      left={26}
      right={26}
      top={192}
      bottom={190}
      empty={{ name: 'emptyView', text: '暂无军团占领城池' }}
    />
    <NightPanel left={24} right={24} bottom={100} height={76} />
    <Label style="night" text="我的军团" left={50} bottom={126} />
    <Label name="rankTxt" style="strong" color="gold" left={150} bottom={124} />
    <Label style="night" text="城池积分" left={250} bottom={126} />
    <Label name="jiFenTxt" style="strong" color="gold" left={350} bottom={124} />
    <TextButton name="jifenBtn" size="small" label="查看奖励" right={44} bottom={113} />
    <Label name="timeTxt" style="body" centerX={0} bottom={52} />
  </Popup>
);

/**
 * The name has the room from 130 to 438, where the score's column begins: 588 - 20 - 130. Rank and
 * score are centred in fixed widths, so numbers of different length stay in line from row to row.
 * The ground has a name and so can be changed for single rows.
 */
export const WarUnifyItem = (
  <View width={588} height={64}>
    <RowGround name="bg" />
    <Label name="rankTxt" style="figure" width={90} align="center" left={10} centerY={0} />
    <Label name="nameTxt" style="strong" left={130} centerY={0} />
    <Label name="scoreTxt" style="strong" width={130} align="center" right={20} centerY={0} />
  </View>
);

/**
 * The title repeats the label of jifenBtn in WarUnifyDialog. The list is given no edges and no
 * empty, so its place is left to PopupList and there is no text of its own for a list without
 * entries.
 */
export const WarUnifyAwardDialog = (
  <Popup title="查看奖励" height={700}>
    <PopupList name="list" />
  </Popup>
);

/** An order of the legion for one city. */
export const FamilyNoticeDialog = (
  <Popup title="军团军令" height={470} closable={false}>
    <Label style="strong" text="军令标题" left={44} top={104} />
    <Field name="nameInput" place={{ left: 40, right: 40, top: 136 }} prompt="最多七个字" maxChars={14} />
    <Label style="strong" text="军令内容" left={44} top={216} />
    <Field name="contentInput" place={{ left: 40, right: 40, top: 248 }} prompt="最多二十个字" maxChars={40} />
    <Label name="freeLabel" style="note" centerX={0} top={320} visible={false} />
    <TextButton name="cancelBtn" size="large" label="取 消" left={60} bottom={40} />
    <TextButton name="okBtn" tone="yellow" size="large" label="发 布" right={60} bottom={40} />
  </Popup>
);
