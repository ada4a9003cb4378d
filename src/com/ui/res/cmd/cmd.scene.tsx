/*
 * Lays out the tools for sending commands, fetching items and playing sounds. The command panel
 * has tabs on the left, the commands on the right, and below them a form for a command and its
 * parameter typed by hand. The item shop leads over to a dialog for the amount, which shows the
 * item under the same names, `goodItem` and `txtName`, as the shop's row does. Lists are empty
 * here, and the rows for commands and items are views of their own, cut to the width of their
 * list.
 */
import {
  Box,
  Choice,
  Field,
  fill,
  GoodsCell,
  Label,
  ListArea,
  NightPanel,
  PaperPanel,
  Popup,
  RadioGroup,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** Commands for the server, ready to send or typed by hand. */
export const CmdPanel = (
  <Popup title="GM命令" width={700} height={1140}>
    <ListArea name="tabBox" left={26} width={136} top={100} bottom={250} />
    <Field name="inputSearch" prompt="搜索Gm命令" place={{ left: 176, top: 100, width: 340 }} />
    <TextButton name="btnSearch" size="small" label="搜索" right={30} top={103} />
    <PaperPanel left={170} right={24} top={168} bottom={250} />
    <ListArea name="itemList" left={180} right={34} top={180} bottom={262} />
    <Box left={30} right={30} bottom={30} height={200}>
      <Label style="strong" text="自定义命令：" y={14} />
      <Field name="inputCstCmd" prompt="请输入GM命令" place={{ left: 150, right: 0 }} />
      <Label style="strong" text="参数：" y={80} />
      <Field name="inputCstParam" place={{ left: 150, right: 0, top: 66 }} />
      <TextButton name="btnCstCmd" tone="yellow" label="发 送" centerX={0} top={134} />
    </Box>
  </Popup>
);

/**
 * As wide as `tabBox`, 136, so the two have to change together.
 */
export const CmdTabItem = (
  <View width={136} height={54}>
    <RowGround name="imgBg" />
    <Label name="txtName" style="strong" centerX={0} centerY={0} />
  </View>
);

/**
 * As wide as `itemList`: 700 - 180 - 34 = 486. The field ends at 376 and the button starts at 486
 * - 10 - 92 = 384, so neither can grow by more than 8 without touching the other.
 */
export const CmdItem = (
  <View width={486} height={64}>
    <RowGround />
    <Label name="txtName" x={14} centerY={0} />
    <Field name="valueInput" place={{ x: 206, y: 8, width: 170, height: 48 }} />
    <TextButton name="btnAdd" size="small" width={92} label="发送" right={10} centerY={0} />
  </View>
);

/** Every item of the game, for the asking. */
export const GmShopPanel = (
  <Popup title="GM商店" width={700} height={1100}>
    <Field name="inputSearch" prompt="输入道具名或ID" place={{ left: 30, top: 100, width: 330 }} />
    <TextButton name="btnSearch" size="small" label="搜索" x={380} top={103} />
    <TextButton name="btnShowAll" size="small" label="清空输入" right={30} top={103} />
    <PaperPanel left={24} right={24} top={172} bottom={36} />
    <ListArea name="listBox" left={36} right={36} top={188} bottom={52} />
  </Popup>
);

/**
 * Two of these side by side take 616 of the 628 that `listBox` has, which leaves 12 for the gap
 * between them.
 */
export const GmShopItem = (
  <View width={308} height={128}>
    <RowGround />
    <GoodsCell name="goodItem" x={14} y={16} />
    <Label name="txtName" style="strong" width={180} x={120} y={20} />
    <TextButton name="btn" size="small" label="获 取" x={120} y={62} />
  </View>
);

/**
 * Two of these stand on either side of the number's field. With a width of 76 and the given x, all
 * gaps in the row are 10: the buttons end at 136 and 222, the field goes from 232 to 408, and the
 * others start at 418 and 504.
 */
const step = (name: string, label: string, x: number) => (
  <TextButton name={name} size="small" width={76} label={label} x={x} y={254} />
);

/** How many of an item are wanted. */
export const GmShopBuyTipDialog = (
  <Popup title="获 取" height={540}>
    <GoodsCell name="goodItem" x={120} y={110} />
    <Label name="txtName" style="name" x={240} y={120} />
    <Label name="txtHasNum" style="strong" x={240} y={168} />
    {step('btnSub10', '-10', 60)}
    {step('btnSub', '-1', 146)}
    <Field name="inputNum" align="center" place={{ x: 232, y: 250, width: 176 }} />
    {step('btnAdd', '+1', 418)}
    {step('btnAdd10', '+10', 504)}
    <TextButton name="btnBuy" tone="yellow" label="购 买" x={100} y={344} />
    <TextButton name="btnBuy500" label="乘 500" x={364} y={344} />
    <TextButton name="btnBuy50000" label="乘 50000" x={100} y={430} />
    <TextButton name="btnBuy5000000" label="乘 500万" x={364} y={430} />
  </Popup>
);

/** Who plays where, over everything else. */
export const TestInfoDialog = (
  <View width={480} height={308}>
    <NightPanel {...fill} />
    <Label name="infoTxt" style="night" width={450} leading={6} x={16} y={14} />
  </View>
);

/** Every sound of the game. */
export const CmdSoundTestDialog = (
  <Popup title="音效测试" width={680} height={1000}>
    <RadioGroup name="rdg" left={56} top={104}>
      <Choice name="item0" label="ogg音效" />
      <Choice name="item1" label="wav音效" />
      <Choice name="item2" label="mp3音效" />
    </RadioGroup>
    <ListArea name="itemList" left={56} right={56} top={156} bottom={36} />
  </Popup>
);
