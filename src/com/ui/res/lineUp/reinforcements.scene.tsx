/*
 * Lays out the page of reinforcements and the popup for choosing a hero. The page borrows its
 * ground, places and sheet from the line-up's scene, so changes there move things here too. It
 * raises the sheet from the default 648 to 610, and its list starts 30 below that edge. The
 * popup's check box starts ticked, so the first filling of the list has to agree with it.
 */
import {
  Box,
  Check,
  embedded,
  fill,
  grids,
  HelpButton,
  HeroHead,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Popup,
  PopupList,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';
import { Field, FieldSheet, field } from './LineUpPanel.scene.tsx';

/**
 * An embedded `HeroItemBig`, not the kit's `HeroCard` that the line-up's own cards use under the
 * same name.
 */
const HeroCard = embedded('HeroItemBig');
/** The main line-up, and below it those who stand by. */
export const YuanjunPanel = (
  <Page title="援 军" land={field}>
    <HelpButton page={67} right={16} top={14} />
    <Field />
    <FieldSheet top={610} />
    <ListArea name="listBox" left={27} right={27} top={640} bottom={24} />
  </Page>
);

/** A place for a reinforcement. */
export const YuanjunListItem = (
  <View width={214} height={286}>
    <HeroCard name="card" />
    <Box name="lockBox" left={4} right={4} top={4} bottom={4} visible={false}>
      <NightPanel {...fill} />
      <Image skin="common/city_lock.png" centerX={0} centerY={-24} />
      <Label name="levelTxt" style="picture" centerX={0} centerY={28} />
    </Box>
  </View>
);

/** Heroes to choose for a place. */
export const LineUpHeroListPanel = (
  <Popup title="武将列表" height={1060}>
    <Box name="nationBox" left={40} top={96} width={486} height={58} />
    <PopupList name="itemList" top={166} bottom={92} empty="emptyTips" />
    <Check name="cbHideLineUp" label="隐藏已上阵武将" selected left={40} bottom={36} />
  </Popup>
);

/**
 * `iconMark` starts hidden and keeps 190 from the right edge, which leaves the button its room
 * when the mark is shown.
 */
export const LineUpHeroListItem = (
  <View width={588} height={124}>
    <RowGround name="bg" skin="common/item_bg_color_3.png" sizeGrid={grids.row} />
    <HeroHead name="head" left={18} top={14} />
    <Label name="txtName" style="heading" left={130} top={22} />
    <Label name="txtLevel" left={130} top={64} />
    <Image name="iconMark" right={190} top={20} visible={false} />
    <TextButton name="btn" size="small" label="上 阵" right={26} centerY={0} />
  </View>
);
