/*
 * Lays out the hosting of teams: a main popup with teams and a grain budget, a popup for one
 * team's orders, and smaller popups that pick a city, a revival count or legions. Several boxes
 * are sized for the cells declared here, and the numbers must change together. The list of attack
 * targets is 178 high and the box for the defended city is 137 by 178, the size of the cell for a
 * place in the orders; teamBox is 216 high for team cells of 212. The step buttons carry their
 * amounts just as label text, so the arithmetic on forageInput belongs to the code that handles
 * them.
 */
import {
  Box,
  Button,
  Check,
  ChosenFrame,
  Cost,
  CountPicker,
  embedded,
  Field,
  fill,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Popup,
  PopupList,
  RichText,
  RowGround,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Stands for another scene, given by its name, with its size stated here. It must be declared
 * above the trees that use it, because a const can't be read before its own line has run. The
 * height of 126 also fixes the team cell below: the cost row starts at 130, 4 under the team, and
 * the button runs from 162 to 208 in a cell of 212.
 */
const Team = embedded('WarTeamInfoItem', { width: 104, height: 126 });

/** The server leads the player's teams. */
export const WarAutoDialog = (
  <Popup title="国战托管" width={680} height={636}>
    <Label name="stateTxt" style="body" centerX={0} top={96} />
    <NightPanel left={20} right={20} top={138} height={238} />
    <Box name="teamBox" left={28} right={28} top={152} height={216} />
    <Box name="budgetBox" left={0} right={0} top={394} height={110}>
      <Label style="heading" text="粮草预算" left={40} top={0} />
      <Label name="timesTxt" style="body" right={40} top={4} />
      <HBox centerX={0} top={46} gap={8} align="center">
        <TextButton name="muchLessBtn" size="small" label="-10000" width={104} />
        <TextButton name="lessBtn" size="small" label="-1000" width={92} />
        <Field name="forageInput" place={{ width: 150 }} align="center" />
        <TextButton name="moreBtn" size="small" label="+1000" width={92} />
        <TextButton name="muchMoreBtn" size="small" label="+10000" width={104} />
      </HBox>
    </Box>
    <TextButton name="btnGo" tone="yellow" size="large" centerX={0} bottom={36} />
  </Popup>
);

/** A team that the server may lead: what it costs, and the way to its orders. */
export const WarAutoTeamItem2 = (
  <View width={104} height={212}>
    <Team name="team" />
    <HBox name="costBox" centerX={0} top={130} gap={4} align="center">
      <Image name="costImg" skin="res/goods/grain_1.png" size={26} />
      <Label name="costTxt" style="picture" fontSize={18} />
    </HBox>
    <TextButton name="setBtn" size="small" labelSize={18} label="策 略" width={96} height={46} centerX={0} top={162} />
    <Button name="btnDel" skin="common2/btn_close.png" size={36} x={68} y={-6} />
  </View>
);

/** What the server does with one of the teams. */
export const WarAutoSetCityDialog2 = (
  <Popup title="托管策略" height={800}>
    <SectionTitle text="进攻顺序" centerX={0} top={98} />
    <Label style="note" text="从左到右依次进攻" centerX={0} top={142} />
    <ListArea name="atkListBox" horizontal left={32} right={32} top={176} height={178} />
    <SectionTitle text="驻守城池" centerX={0} top={376} />
    <Box name="defBox" centerX={0} top={424} width={137} height={178} />
    <Check name="cbReborn" left={130} top={630} />
    <RichText name="htmlReborn" style="body" left={176} top={637} width={400} />
    <TextButton name="btnReset" label="集结设置" left={100} bottom={40} />
    <TextButton name="btnSave" tone="yellow" label="保 存" right={100} bottom={40} />
  </Popup>
);

/** A place for a city in a team's orders. */
export const WarAutoCitySelectItem = (
  <View width={137} height={178}>
    <RowGround />
    <Label name="titleTxt" style="strong" centerX={0} top={10} />
    <Image name="addImg" skin="common/add.png" size={52} centerX={0} top={62} />
    <Image name="cityIcon" anchor={0.5} x={68} y={86} scale={0.36} />
    <Label name="cityTxt" style="body" centerX={0} top={136} />
  </View>
);

/** The player picks the city for such a place. */
export const WarCitySelectDialog = (
  <Popup title="选择城池" height={760} closable={false}>
    <ListArea
      name="listBox"
      left={26}
      right={26}
      top={98}
      bottom={136}
      empty={{ name: 'emptyTxt', text: '暂无可选择的城池' }}
    />
    <TextButton name="btnCancel" label="取 消" left={100} bottom={48} />
    <TextButton name="btnOk" tone="yellow" label="确 定" right={100} bottom={48} />
  </Popup>
);

/**
 * The icon has the same scale, 0.36, as in the place that the city is picked for, so the same
 * picture comes out equally large in both. x 70 is half of the width of 140. The layout gives
 * select1 no starting visibility, so the code that fills the cell should set it for chosen and
 * unchosen cities alike.
 */
export const WarAutoCityItem = (
  <View width={140} height={164}>
    <RowGround />
    <ChosenFrame name="select1" {...fill} />
    <Image name="cityIcon" anchor={0.5} x={70} y={58} scale={0.36} />
    <Label name="cityTxt" style="strong" centerX={0} top={102} />
    <Label name="typeTxt" style="note" centerX={0} top={132} />
  </View>
);

/** How often the server may revive a team. */
export const WarAutoRebornDialog = (
  <Popup title="自动复活设置" height={430}>
    <Label style="body" text="部队阵亡后，托管期间最多自动复活的次数" centerX={0} top={108} />
    <CountPicker name="countBox" centerX={0} top={160} />
    <Cost name="cost" centerX={0} top={244} />
    <TextButton name="btnSave" tone="yellow" size="large" label="确 定" centerX={0} bottom={36} />
  </Popup>
);

/** Whom the server is to fight first. */
export const WarAutoFamilyDialog = (
  <Popup title="军团列表" height={780}>
    <PopupList name="listBox" bottom={120} empty="emptyUI" />
    <TextButton name="btnOk" tone="yellow" size="large" label="确 定" centerX={0} bottom={32} />
  </Popup>
);

/**
 * The flag and its text share the same 56 wide spot at left 20, so the text lies on the flag; move
 * or resize them together. The name starts at 96, which is 20 + 56 and a gap of 20. The check box
 * takes no mouse input, so a click on it doesn't tick it: the choice has to be handled for the
 * row, and cb set to match.
 */
export const WarAutoFamilyListItem = (
  <View width={588} height={92}>
    <RowGround />
    <Image name="imgFlag" size={56} left={20} centerY={0} />
    <Label name="txtFlag" style="picture" width={56} align="center" left={20} centerY={0} />
    <Label name="txtFamilyName" style="heading" left={96} centerY={0} />
    <Label name="txtNum" style="body" right={100} centerY={0} />
    <Check name="cb" label="" right={32} centerY={0} mouseEnabled={false} />
  </View>
);
