import { BubblePanel, fill, growing, RichText, View } from '../kit.tsx';

/** What a monster says or can do. */
export const monsterTips = (
  <View width={220} height={96}>
    <BubblePanel name="bg" {...fill} />
    <RichText name="content" {...growing} left={18} right={18} top={14} />
  </View>
);
