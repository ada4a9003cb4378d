/*
 * Builds four list pages from one frame, FriendPage, and one kind of row, FriendListItem.
 * FriendPanel holds only the title and an empty viewBox as the place for a page. Names such as
 * btnDelete and btnAccept occur both on a page and in the row, so they are unique only within
 * their own tree.
 */
import {
  Box,
  Field,
  HBox,
  Label,
  ListArea,
  Page,
  PaperPanel,
  RichText,
  RoleHead,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** Friends and all who may become friends; each tab has its page. */
export const FriendPanel = (
  <Page title="好 友" head="friend">
    <Box name="viewBox" left={0} right={0} top={176} bottom={116} />
  </Page>
);

/** The rows of one list on paper, with room for actions below it. */
const FriendPage = ({ top = 20, children }: { top?: number; children?: unknown }) => (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperPanel left={22} right={22} top={0} bottom={90} />
    <ListArea name="listBox" left={40} right={40} top={top} bottom={136} empty="emptyTips" />
    {children}
  </View>
);

/**
 * Stands on the paper, between its foot at 90 and the end of the list at 136.
 */
const FriendCount = () => <Label name="countTxt" style="strong" right={56} bottom={104} />;

/**
 * On the width of 720 the two buttons cover 120 to 320 and 400 to 600.
 */
export const FriendListView = (
  <FriendPage>
    <Label name="pointTxt" style="strong" left={56} bottom={104} />
    <FriendCount />
    <TextButton name="btnDelete" width={200} label="删除好友" left={120} bottom={14} />
    <TextButton name="btnGift" tone="yellow" width={200} label="一键领赠" right={120} bottom={14} />
  </FriendPage>
);

/**
 * These two answer the whole list, while the buttons of the same names in a row answer one player.
 */
export const FriendApplyView = (
  <FriendPage>
    <FriendCount />
    <TextButton name="btnRefuse" width={200} label="全部拒绝" left={120} bottom={14} />
    <TextButton name="btnAccept" tone="yellow" width={200} label="全部同意" right={120} bottom={14} />
  </FriendPage>
);

/**
 * The list starts at 96 because the search button reaches down to 24 + 56 = 80. The field ends at
 * 720 - 196 = 524, and the button begins at 536.
 */
export const FriendAddView = (
  <FriendPage top={96}>
    <Field name="nameInput" prompt="请输入玩家名称" place={{ left: 44, right: 196, top: 24 }} />
    <TextButton name="btnSearch" width={140} height={56} label="搜 索" right={44} top={24} />
    <FriendCount />
    <TextButton name="btnRefresh" width={200} label="换一批" left={120} bottom={14} />
    <TextButton name="btnRequest" tone="yellow" width={200} label="一键申请" right={120} bottom={14} />
  </FriendPage>
);

/**
 * Without children the strip below the paper stays blank.
 */
export const FriendBlackView = <FriendPage />;

/**
 * The attributes come last, so a caller can override size and width. None of the seven buttons
 * starts hidden, and together they need 7 * 96 + 6 * 8 = 720, more than the row of 640. Three take
 * 304 and begin at 318, just past the description, which ends at 314.
 */
const RowButton = ({ tone, ...attributes }: Parameters<typeof TextButton>[0]) => (
  <TextButton size="small" tone={tone} width={96} {...attributes} />
);

/** Another player: the list that he stands in says which buttons show. */
export const FriendListItem = (
  <View width={640} height={132}>
    <RowGround />
    <RoleHead name="head" left={18} centerY={0} />
    <Label name="nameTxt" style="heading" left={130} top={9} width={290} />
    <RichText name="descTxt" left={130} top={45} width={184} height={80} />
    <HBox name="buttons" gap={8} right={18} centerY={0}>
      <RowButton name="btnFetch" tone="yellow" label="领 取" />
      <RowButton name="btnGive" label="赠 送" />
      <RowButton name="btnChat" label="私 聊" />
      <RowButton name="btnAdd" tone="yellow" label="添 加" />
      <RowButton name="btnDelete" tone="red" label="删 除" />
      <RowButton name="btnRefuse" label="拒 绝" />
      <RowButton name="btnAccept" tone="yellow" label="同 意" />
    </HBox>
  </View>
);
