/*
 * Lays out the weapon page, the four views for its boxView, and the dialogs and rows that go with
 * them. The lower part hangs from the bottom edge in steps counted from pageHeight: sheet up to
 * 664, tabs from 660, weapons from 736 to 926, and the forge takes whatever height is left above.
 * The views spread one shared page object and so have the same size, and they carry the same
 * attribute button in the same corner. Nodes for other states lie on one spot and mostly start
 * hidden.
 */
import {
  Box,
  Cost,
  embedded,
  fill,
  GoodsCell,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Panel,
  PaperPanel,
  Popup,
  PopupList,
  ProgressBar,
  RichText,
  RowBox,
  RowGround,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/**
 * Named by a string, so renaming SymbolItem means changing it here too, and the size must stay
 * equal to that of the view. Used for the four weapons of SymbolDialog and for the two of
 * SymbolStarUpDialog.
 */
const Weapon = embedded('SymbolItem', { width: 156, height: 190 });
/**
 * Gives the names kind_1 to kind_4. Four weapons of 156 with gaps of 12 take 660, so a fifth would
 * not fit a page 720 wide.
 */
const places = [1, 2, 3, 4];

/**
 * Height of the sheet and of the views on it. A larger value pushes the tabs and weapons up and
 * takes the room from the forge, whose box ends at pageHeight + 286, just where the weapons begin:
 * 96 + 190.
 */
const pageHeight = 640;

/** The chosen weapon in front of the forge, all four, and the ways in which the chosen one grows. */
export const SymbolDialog = (
  <Page title="军团兵器">
    <HelpButton page={82} right={16} top={14} />
    <Box left={0} right={0} top={90} bottom={pageHeight + 286}>
      <Image skin="familySymbol/shine.png" width={420} height={300} centerX={0} centerY={0} />
      <Image name="chosen" size={210} centerX={0} centerY={0} />
    </Box>
    <HBox centerX={0} bottom={pageHeight + 96} gap={12}>
      {places.map((place) => (
        <Weapon name={`kind_${place}`} />
      ))}
    </HBox>
    <ListArea name="p_tab" horizontal left={36} right={36} bottom={pageHeight + 20} height={62} />
    <PaperPanel left={22} right={22} height={pageHeight} bottom={24} />
    <Box name="boxView" left={22} right={22} height={pageHeight} bottom={24} mouseThrough />
  </Page>
);

/**
 * txtName and tips share one place, so showing tips means hiding the name. txtStar lies inside
 * imgStar and appears and goes with it. The frame imgSelect comes before the weapon, which is
 * therefore drawn over it.
 */
export const SymbolItem = (
  <View width={156} height={190}>
    <NightPanel {...fill} />
    <Image name="imgSelect" skin="familySymbol/chosen.png" width={156} height={190} visible={false} />
    <Image name="showtype" size={120} centerX={0} top={18} />
    <Image name="imgLock" skin="common/city_lock.png" centerX={0} top={50} visible={false} />
    <Label name="stagetxt" style="picture" color="yellow" left={12} top={10} />
    <Image name="imgStar" skin="common/star_1.png" size={36} right={10} top={8} visible={false}>
      <Label name="txtStar" style="picture" fontSize={18} centerX={0} centerY={2} />
    </Image>
    <Label name="txtName" style="night" centerX={0} top={152} />
    <Label name="tips" style="night" centerX={0} top={152} visible={false} />
  </View>
);

/**
 * 676 is what margins of 22 leave of 720, the size of boxView; the four zeros hold a view to its
 * edges.
 */
const page = { width: 676, height: pageHeight, left: 0, right: 0, top: 0, bottom: 0 };
/**
 * Stands in all four views under the one name attrbtn, so each view needs its own handler for it.
 */
const AllAttributes = () => <TextButton name="attrbtn" size="small" label="兵器属性" right={24} top={24} />;

/**
 * nowBox lies outside stageView, so hiding that box at the highest stage removes the arrow, the
 * next stage, the cost and the button but keeps the present stage. imgMax then takes the place of
 * the button, 480 against 86 + 396. With centerX -172 nowBox runs from 24 to 308 and mirrors the
 * right box, which runs from 368 to 652.
 */
export const SymbolStageView = (
  <View {...page}>
    <AllAttributes />
    <RowBox name="nowBox" centerX={-172} width={284} top={86} height={300}>
      <Label name="stagename1" style="name" centerX={0} top={20} />
      <Box name="boxAttr" left={20} right={0} top={76} height={210} />
      <Label name="txtNone" style="note" text="暂无属性" centerX={0} top={130} visible={false} />
    </RowBox>
    <Box name="stageView" left={0} right={0} top={86} height={500} mouseThrough>
      <Image skin="common/arrow.png" size={32} centerX={0} top={136} />
      <RowBox right={24} width={284} top={0} height={300}>
        <Label name="stagename2" style="name" color="good" centerX={0} top={20} />
        <Label name="attrs2" style="strong" color="good" leading={16} width={250} maxHeight={200} left={20} top={84} />
      </RowBox>
      <Cost name="cost" centerX={0} top={336} />
      <TextButton name="btnStage" tone="yellow" size="large" label="升 阶" centerX={0} top={396} />
    </Box>
    <Label name="imgMax" style="name" text="已升至最高阶" centerX={0} top={480} visible={false} />
  </View>
);

/**
 * Five rows of 42 fill the boxAttr of SymbolStageView exactly, 264 by 210. The HBox lets the value
 * follow the key, however long that is.
 */
export const SymbolAttrItem = (
  <View width={264} height={42}>
    <HBox left={0} centerY={0}>
      <Label name="txtKey" style="strong" />
      <Label name="txtVal" style="strong" />
    </HBox>
  </View>
);

/**
 * Three states share the foot: the two charge buttons, btnStar, or imgMax. The last two start
 * hidden and lie in the middle, between the charge buttons, so showing one means hiding the
 * others. cost stands in the middle as btnStar needs it, while cost10 is already set to the right.
 */
export const SymbolBreedView = (
  <View {...page}>
    <AllAttributes />
    <Label name="startxt1" style="name" left={30} top={30} />
    <TextButton name="btnTalent" size="small" label="兵器天赋" right={164} top={24} />
    <Box name="boxAttr" left={30} right={30} top={86} height={230} />
    <Label name="txtTalent" style="strong" maxWidth={616} left={30} top={332} />
    <Label name="txtNextTalent" style="note" maxWidth={616} left={30} top={368} />
    <Cost name="cost" centerX={0} top={422} />
    <Cost name="cost10" centerX={154} top={422} />
    <TextButton name="btn1" size="large" label="充能一次" left={70} top={482} />
    <TextButton name="btn10" tone="yellow" size="large" label="充能十次" right={70} top={482} />
    <TextButton name="btnStar" tone="yellow" size="large" label="升 星" centerX={0} top={482} visible={false} />
    <Label name="imgMax" style="name" text="已升至最高星" centerX={0} top={480} visible={false} />
  </View>
);

/**
 * The bar starts at 216, which leaves the name 196 from its left edge at 20. Four rows of 50 take
 * 200 of the 230 in boxAttr.
 */
export const SymbolBreedAttrItem = (
  <View width={616} height={50}>
    <RowGround />
    <Label name="txtName" style="strong" left={20} centerY={0} />
    <ProgressBar name="boxProgress" width={380} right={20} centerY={0} />
  </View>
);

/**
 * gemBox is 628 by 292, so two columns and two rows of SymbolGemItem fit with 12 between them. The
 * text on resonance sits in a Panel because its length varies while its room stays 114 high.
 */
export const SymbolGemView = (
  <View {...page}>
    <AllAttributes />
    <Box name="gemBox" left={24} right={24} top={84} height={292} />
    <Label style="heading" text="宝石共鸣" left={30} top={390} />
    <Panel left={30} right={30} top={426} bottom={100}>
      <RichText name="suitTxt" width={610} leading={6} />
    </Panel>
    <HBox centerX={0} bottom={20} gap={20}>
      <TextButton name="btn1" tone="yellow" label="一键镶嵌" />
      <TextButton name="btn2" label="宝石背包" />
      <TextButton name="btn3" label="一键合成" />
    </HBox>
  </View>
);

/**
 * goods lies over imgEmpty at the same left edge and both start visible, so an empty slot has to
 * hide goods to show the frame.
 */
export const SymbolGemItem = (
  <View width={308} height={140}>
    <RowGround />
    <Image name="imgEmpty" skin="common/itemBg0.png" size={96} left={14} centerY={0} />
    <GoodsCell name="goods" left={14} centerY={0} />
    <Label name="txtName" style="strong" left={122} top={28} />
    <Label name="txtAttr" style="note" leading={6} width={176} left={122} top={64} />
  </View>
);

/**
 * Cost and button stand at 422 and 482, as in SymbolBreedView, so they don't jump when the tab
 * changes. Five rows of 54 take 270 of the 300 in listBox.
 */
export const SymbolShiftView = (
  <View {...page}>
    <AllAttributes />
    <Label style="heading" text="洗炼属性" left={58} top={34} />
    <Box name="listBox" width={560} centerX={0} top={86} height={300} />
    <Cost name="cost" centerX={0} top={422} />
    <TextButton name="btnShift" tone="yellow" size="large" label="洗 炼" centerX={0} top={482} />
  </View>
);

/**
 * txtAttr starts at a fixed 80, so the attributes line up whatever the stage text says, as long as
 * that stays within 62.
 */
export const SymbolShiftItem = (
  <View width={560} height={54}>
    <RowGround />
    <Label name="txtStage" style="note" left={18} centerY={0} />
    <Label name="txtAttr" style="strong" left={80} centerY={0} />
    <Image name="imgMark" skin="common/jian_up.png" right={18} centerY={0} visible={false} />
  </View>
);

/**
 * closable is off, so the result is answered through one of the three buttons. Mind the names:
 * goShift shifts again, while btnShift here keeps the new attributes, though in SymbolShiftView
 * the same name starts a shift.
 */
export const SymbolShiftDialog = (
  <Popup title="洗炼结果" height={860} closable={false}>
    <Label style="heading" text="当前属性" left={40} top={100} />
    <Box name="boxAttr1" left={40} right={40} top={140} height={300} />
    <Label style="heading" text="新的属性" left={40} top={460} />
    <Box name="boxAttr2" left={40} right={40} top={500} height={180} />
    <Cost name="cost" centerX={0} top={700} />
    <HBox centerX={0} bottom={36} gap={16}>
      <TextButton name="btnGiveUp" label="放 弃" />
      <TextButton name="goShift" label="再次洗炼" />
      <TextButton name="btnShift" tone="yellow" label="保 留" />
    </HBox>
  </Popup>
);

/**
 * sections starts empty and stacks what is added with gaps of 20; the Panel keeps its 760 of
 * height however long the stack gets.
 */
export const SymbolAttrTipsDialog = (
  <Popup title="兵器属性" height={900}>
    <Panel name="panel" left={50} right={30} top={100} bottom={40}>
      <VBox name="sections" gap={20} />
    </Panel>
  </Popup>
);

/**
 * Built like SymbolAttrTipsDialog: rows go into talentBox, and the VBox places them 10 apart
 * without positions of their own.
 */
export const SymbolTalentDialog = (
  <Popup title="兵器天赋" height={760}>
    <Panel name="panel" left={30} right={30} top={96} bottom={40}>
      <VBox name="talentBox" gap={10} />
    </Panel>
  </Popup>
);

/**
 * kind_1 is the weapon before and kind_2 the one after, not places as in SymbolDialog. txtCaps
 * ends at 470 at the latest, which leaves 90 for txtTalent, whose foot is at 560 and which grows
 * upwards.
 */
export const SymbolStarUpDialog = (
  <Popup title="升星成功" height={620}>
    <Weapon name="kind_1" left={110} top={104} />
    <Image skin="common/arrow.png" size={40} centerX={0} top={180} />
    <Weapon name="kind_2" right={110} top={104} />
    <Label name="txtCaps" style="strong" maxHeight={150} leading={12} centerX={0} top={320} />
    <Label name="txtTalent" style="strong" color="good" maxWidth={570} centerX={0} bottom={60} />
  </Popup>
);

/**
 * btnShop starts hidden and has to be shown where there is something to fetch. The list stops 120
 * above the bottom to clear the buttons.
 */
export const SymbolGemBagDialog = (
  <Popup title="宝石背包" height={900}>
    <ListArea name="tabBox" horizontal left={36} right={36} top={96} height={56} />
    <ListArea name="listBox" left={46} right={46} top={170} bottom={120} empty="emptyView" />
    <HBox centerX={0} bottom={36} gap={60}>
      <TextButton name="btnShop" label="前往获取" visible={false} />
      <TextButton name="btnCompose" tone="yellow" label="一键合成" />
    </HBox>
  </Popup>
);

/**
 * bottom 120 keeps the rows above the two buttons; the list takes its other edges from PopupList.
 */
export const SymbolGemSettingDialog = (
  <Popup title="宝石镶嵌" height={880}>
    <PopupList name="listBox" bottom={120} empty="emptyView" />
    <TextButton name="btnCompose" label="一键合成" left={110} bottom={36} />
    <TextButton name="btnBest" tone="yellow" label="一键镶嵌" right={110} bottom={36} />
  </Popup>
);

/**
 * Widths are capped so that a long text can't reach btnSet: name and mark share a row with the
 * name held to 250, and the lines below end at 436. The VBox is centred, so the block stays in the
 * middle when a line is empty or wraps.
 */
export const SymbolGemSettingItem = (
  <View width={588} height={124}>
    <RowGround />
    <GoodsCell name="goods" left={14} centerY={0} />
    <VBox left={126} centerY={0} gap={4}>
      <HBox align="center" gap={10}>
        <Label name="txtName" style="heading" maxWidth={250} />
        <Image name="imgOnly" skin="familySymbol/only.png" visible={false} />
      </HBox>
      <Label name="txtAttr" style="note" width={310} maxHeight={52} />
      <Label name="txtHeld" style="note" color="bad" maxWidth={310} />
    </VBox>
    <TextButton name="btnSet" tone="yellow" size="small" label="镶 嵌" right={16} centerY={0} />
  </View>
);

/**
 * Slots start at 56, 246 and 436 with gaps of 40; the plus stands in the first gap and the arrow
 * in the second, so slots 1 and 2 are used up and slot 3 is the result. Both signs have fixed
 * positions and must move with the slots.
 */
export const SymbolComposeDialog = (
  <Popup title="宝石合成" height={440} closable={false}>
    {[1, 2, 3].map((slot, index) => (
      <Box size={150} left={56 + index * 190} top={110}>
        <GoodsCell name={`goodItem${slot}`} centerX={0} />
        <Label name={`txtName${slot}`} style="strong" centerX={0} top={106} />
      </Box>
    ))}
    <Label style="name" text="+" left={216} top={140} />
    <Image skin="common/arrow.png" size={32} left={404} top={146} />
    <RichText name="htmlDesc" style="strong" width={150} align="center" left={246} top={252} />
    <TextButton name="btnCancel" label="取 消" left={110} bottom={40} />
    <TextButton name="btnCompose" tone="yellow" label="合 成" right={110} bottom={40} />
  </Popup>
);

/** What may become of a weapon that is made. */
export const SymbolChanceDialog = (
  <Popup title="兵器打造概率" height={500}>
    <GoodsCell name="goods" left={60} top={100} />
    <Image name="imgNation" left={176} top={106} />
    <Label name="txtName" style="name" left={176} top={152} />
    <Box name="listBox" left={26} right={26} top={220} height={230} />
  </Popup>
);

/**
 * Three items of 184 take 552 side by side, and the height of 224 fits the 230 of listBox in
 * SymbolChanceDialog. imgMust reaches 8 above the item, so its parent must not clip it.
 */
export const SymbolChanceItem = (
  <View width={184} height={224}>
    <RowGround />
    <GoodsCell name="goods" centerX={0} top={18} />
    <Image name="imgMust" skin="familySymbol/must.png" left={4} top={-8} visible={false} />
    <Label name="txtQuality" style="strong" centerX={0} top={128} />
    <Label name="txtChance" style="note" centerX={0} top={166} />
  </View>
);
