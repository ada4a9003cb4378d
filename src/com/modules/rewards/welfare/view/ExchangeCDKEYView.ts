import { ExchangeCDKEYViewUI } from '#res/welfare/ExchangeCDKEYViewUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WelfareDataCenter } from '../WelfareDataCenter.ts';

/** Takes gift codes. The server answers with the gift, or tells why the code isn't valid. */
export class ExchangeCDKEYView extends ExchangeCDKEYViewUI {
  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, this.exchange);
  }

  private exchange(): void {
    const code = this.codeInput.text.trim();
    if (code) WelfareDataCenter.instance.m_welfare_activate_code_tos(code);
    else TipsUtil.showTips('请输入礼包码');
  }
}
