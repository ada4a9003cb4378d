/*
 * A page that is one list, with the picture that makes a row.
 */
import { Image, ListArea, Page, View } from '../kit.tsx';

/** The smithy's menu. */
export const SmithyDialog = (
  <Page title="铁匠铺">
    <ListArea name="listBox" left={30} right={30} top={112} bottom={132} />
  </Page>
);

/**
 * The page's 720 less two margins of 30.
 */
export const SmithyItem = (
  <View width={660} height={250}>
    <Image name="typeImg" width={660} height={250} />
  </View>
);
