import {
  Box,
  embedded,
  growing,
  Label,
  Page,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';
import { Field, FieldSheet, field, Ranks } from './LineUpPanel.scene.tsx';

const Gains = embedded('LineUpGains');

/** Line-ups that have proved themselves, and why. */
export const LineUpTuiJianPanel = (
  <Page title="推荐阵容" land={field}>
    <Ranks />
    <Field />
    <Gains name="gains" left={10} top={250} />
    <Box name="nationBox" left={28} top={590} width={400} height={58} />
    <FieldSheet />
    <TextButton name="tabBtn1" width={280} left={64} top={672} />
    <TextButton name="tabBtn2" width={280} right={64} top={672} />
    <Panel name="panel" left={40} right={40} top={756} bottom={30}>
      <RichText name="textTxt" width={640} leading={10} />
    </Panel>
  </Page>
);

/** What a hero is good at, and the recommended line-ups that have him. */
export const LineUpHeroInfoDialog = (
  <Popup title="武将说明" height={980}>
    <Panel name="panel" left={30} right={26} top={96} bottom={40}>
      <VBox name="box" gap={16} />
    </Panel>
  </Popup>
);

export const LineUpHeroFeature = (
  <View width={580}>
    <Label name="heroNameTxt" style="name" />
    <Label name="featurNameTxt" style="strong" top={44} />
    <RichText name="featureTxt" {...growing} width={564} leading={10} top={78} />
  </View>
);

/** A recommended line-up: its heroes, and what each one does at his place. */
export const LineUpInfoDescIns = (
  <View width={580}>
    <PaperPanel name="bg" width={580} />
    <Label name="titleNameTxt" style="heading" left={24} top={18} />
    <Box name="headBox" width={590} height={126} scale={0.9} left={24} top={56} />
    <RichText name="descTxt" width={532} {...growing} leading={8} left={24} top={184} />
  </View>
);
