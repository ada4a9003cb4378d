/*
 * Lays out how a rally is called, listed, joined and sent off. Three of the dialogs begin with
 * CityHead, whose paper ends at 282, so what follows the head starts below that. Several nodes are
 * alternatives in one place: in WarAssembleDialog settimesp lies over byHandTxt, and in
 * WarAtkDialog followbtn lies over the orders box; the first of each pair starts hidden, and
 * showing it calls for hiding the other. The hours in combo1 are joined with commas from 0 to 23,
 * so the index chosen is the hour itself: index 9 reads 9点.
 */
import {
  Amount,
  Box,
  Button,
  Check,
  DropDown,
  embedded,
  FramedHead,
  fill,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperPanel,
  Popup,
  RichText,
  RowGround,
  Shade,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The size repeats that of the WarTeamInfoItem view, so a change there has to be made here too.
 * WarAssembleTeamItem is only 92 wide and sets the team at -6, so it runs from -6 to 98 and sticks
 * out evenly by 6 on both sides; btnDel ends at the same 98, on the team's upper right corner. The
 * team takes no mouse there, which leaves a tap to the item around it. Its own descTxt would land
 * at 4 + 94 = 98, almost where teamTxt begins, so just one of the two should carry text.
 */
const Team = embedded('WarTeamInfoItem', { width: 104, height: 126 });

/** A city with its name, as the dialogs about it begin. */
const CityHead = () => (
  <>
    <PaperPanel left={24} right={24} top={92} height={190} />
    <Image name="cityIcon" anchor={0.5} x={150} y={188} scale={0.6} />
  </>
);

/** The legion is called to attack a city together. */
export const WarAssembleDialog = (
  <Popup title="" height={730}>
    <CityHead />
    <RichText name="atkhtml" left={270} top={120} width={330} fontSize={22} leading={8} />
    <Label name="borderTxt" style="note" left={270} top={220} width={330} wordWrap />
    <Label style="heading" text="派遣部队" left={36} top={302} />
    <Label style="note" text="先锋可立即进驻，成员随后前往大营" right={36} top={308} />
    <NightPanel left={20} right={20} top={344} height={170} />
    <Box name="teamListBox" left={30} right={30} top={360} height={140} />
    <Check name="cbMusic" label="设定总攻时间" left={40} top={540} />
    <Box name="settimesp" left={260} top={526} width={330} height={56} visible={false}>
      <Label style="body" text="到时自动总攻" right={0} centerY={0} />
      <DropDown
        name="combo1"
        width={170}
        centerY={0}
        labels={Array.from({ length: 24 }, (_, hour) => `${hour}点`).join()}
      />
    </Box>
    <Label
      name="byHandTxt"
      style="note"
      text={'未设定时，部队在大营等候，\n由军团长手动发起【总攻】'}
      left={260}
      top={528}
      width={330}
      wordWrap
      leading={4}
    />
    <TextButton name="atkbtn" tone="yellow" size="large" label="发起集结" centerX={0} bottom={44} />
  </Popup>
);

/** A place for one of the leader's teams. */
export const WarAssembleTeamItem = (
  <View width={92} height={140}>
    <Team name="team" x={-6} y={4} mouseEnabled={false} />
    <Label name="teamTxt" style="picture" fontSize={18} width={104} x={-6} y={94} align="center" leading={2} />
    <Button name="btnDel" skin="common2/btn_close.png" size={36} x={62} y={-6} />
  </View>
);

/** A rally in the legion's camp. */
export const WarAssembleItem = (
  <View width={672} height={130}>
    <RowGround />
    <Box name="click" left={0} right={140} top={0} bottom={0} mouseEnabled />
    <Image name="cityicon" anchor={0.5} x={92} y={62} scale={0.45} />
    <Label name="nameTxt" style="heading" left={184} top={14} />
    <HBox left={184} top={54} gap={8}>
      <Label style="body" text="发起者" />
      <Label name="faqiname" style="strong" />
    </HBox>
    <HBox left={184} top={88} gap={8}>
      <Label style="body" text="部队" />
      <Label name="teamnum" style="strong" />
      <Label style="body" text="　总攻" />
      <Label name="showtime" style="strong" />
    </HBox>
    <TextButton name="lookbtn" size="small" label="查看" right={16} centerY={0} />
  </View>
);

/** The rallies of the legion, as a page of the war's hub. */
export const WarXuanZhanIns = (
  <View width={720} height={760}>
    <Image skin="res/ui/war/img_post_bg.png" width={668} height={259} centerX={0} top={0} />
    <NightPanel name="bg" left={26} right={26} top={272} height={90} />
    <RichText name="html" style="night" left={48} top={290} width={624} leading={6} />
    <Box name="list" left={24} right={24} top={378} height={330} />
  </View>
);

/**
 * A tile with two faces in one place: xzIcon is centred on 122 and cityIcon on 124, and both start
 * visible, so filling the tile means choosing which to show. The order of the children matters at
 * the end: maskImg darkens everything before it, and xzTimeTxt comes after it to stay readable on
 * the shade. The mask starts hidden but that text does not, so it has to be emptied or hidden on
 * its own. Three tiles take 642 of the 672 in WarXuanZhanIns, which leaves 15 for each gap.
 */
export const WarXuanZhanItem = (
  <View width={214} height={320}>
    <NightPanel {...fill} />
    <Image name="xzIcon" skin="common/add.png" size={64} centerX={0} top={90} />
    <Image name="cityIcon" anchor={0.5} x={107} y={124} scale={0.55} />
    <Label name="cityNameTxt" style="heading" color="gold" centerX={0} top={218} />
    <Image name="timeBg" skin="common2/tipsBg.png" sizeGrid={grids.night} left={10} right={10} top={258} height={44} />
    <Label name="tiemTxt" style="picture" centerX={0} top={268} />
    <Shade name="maskImg" {...fill} visible={false} />
    <Label name="xzTimeTxt" style="picture" width={200} align="center" centerX={0} top={120} leading={6} />
  </View>
);

/** A city that the legion could rally against. */
export const WarDeclareDialog = (
  <Popup title="集 结" height={640}>
    <CityHead />
    <Label name="cityTxt" style="heading" left={290} top={110} />
    <RichText name="descHtml" left={290} top={152} width={310} fontSize={22} leading={12} />
    <Label style="heading" text="占领收益" left={40} top={302} />
    <Amount icon="icon1" amount="gongXunTxt" size={44} left={60} top={348} gap={10} />
    <Amount icon="icon2" amount="silverTxt" size={44} left={60} top={404} gap={10} />
    <RichText name="tipsHtml" width={580} align="center" centerX={0} top={476} />
    <TextButton name="zhenBingBtn" size="large" label="征 兵" left={60} bottom={44} />
    <TextButton name="declareBtn" tone="yellow" size="large" label="发起集结" right={60} bottom={44} />
  </Popup>
);

/** The armies that wait before a city, and what their leader orders. */
export const WarAtkDialog = (
  <Popup title="集结令" height={1088}>
    <CityHead />
    <RichText name="atkhtml" left={290} top={126} width={310} fontSize={22} height={32} />
    <Label name="cityTypename" style="body" left={290} top={166} maxWidth={310} />
    <RichText name="tips1" left={290} top={206} width={310} fontSize={22} />
    <ListArea name="list" left={36} right={36} top={300} height={582} empty="empty" />
    <Box name="orders" left={0} right={0} bottom={0} height={200}>
      <TextButton name="jiesanbtn" tone="red" size="large" label="解散集结" left={60} bottom={114} />
      <TextButton name="zhengbingbtn" size="large" label="征 兵" right={60} bottom={114} />
      <TextButton name="paiqianbtn" size="large" label="派遣部队" left={60} bottom={26} />
      <TextButton name="atkbtn" tone="yellow" size="large" label="总 攻" right={60} bottom={26} />
    </Box>
    <TextButton name="followbtn" tone="yellow" size="large" label="前往参战" centerX={0} bottom={26} visible={false} />
  </Popup>
);

/** Officers send out the armies that wait in the camp. */
export const WarDiaoBingDialog = (
  <Popup title="派遣部队" height={940}>
    <HBox left={40} top={98} gap={10}>
      <Label name="typeTxt" style="heading" color="bad" />
      <Label name="cityNameTxt" style="heading" />
    </HBox>
    <ListArea name="list" left={26} right={26} top={144} bottom={136} empty="tips" />
    <TextButton name="zhenBingBtn" label="征 兵" left={40} bottom={44} />
    <TextButton name="allSelectBtn" label="全 选" centerX={0} bottom={44} />
    <TextButton name="goBtn" tone="yellow" label="派 遣" right={40} bottom={44} />
  </Popup>
);

/**
 * The head covers 12 to 100, and teamTxt at 80 is written over its lower part; it takes no mouse,
 * so a tap on the words still reaches what lies beneath. The tick runs from 80 to 120 across and
 * from 56 to 96 down, over the head's lower right corner, and follows both in order so that
 * neither hides it. It starts hidden, so an item counts as not chosen until told otherwise. A
 * reused item needs it set both ways.
 */
export const WarDiaoBingItem = (
  <View width={138} height={190}>
    <RowGround />
    <FramedHead name="roleIcon" size={88} centerX={0} top={12} />
    <Label name="teamTxt" style="picture" fontSize={16} centerX={0} top={80} mouseEnabled={false} />
    <Image name="selectIcon" skin="common/tick.png" size={40} right={18} top={56} visible={false} />
    <Label name="nameTxt" style="body" centerX={0} top={108} />
    <RichText name="html" width={134} align="center" centerX={0} top={140} fontSize={18} />
  </View>
);
