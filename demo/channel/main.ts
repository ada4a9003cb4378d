/** The channel that brings players to the demo world. Its page for payments asks for money as real ones do, and takes none. */
import type { PageSdk } from '#boot/sdk/web/H5SdkBaseAdapter';
import type { PayInfo } from '#core/host/payInfo';

const style = `
  #payment { position: fixed; inset: 0; z-index: 10; display: grid; place-items: center; background: #000a; user-select: none; font: 500 18px 'Noto Sans SC Variable', sans-serif; }
  #payment form { width: min(80vw, 340px); padding: 24px; border: 2px solid #8a6534; border-radius: 10px; background: #f6ecd4; color: #4a2a1e; text-align: center; }
  #payment h1 { margin: 0 0 12px; font-size: 22px; }
  #payment strong { display: block; margin: 12px 0; color: #97480f; font-size: 36px; }
  #payment small { display: block; margin-bottom: 20px; color: #7a5d47; font-size: 14px; }
  #payment button { width: 120px; margin: 0 8px; padding: 12px 0; border: 1px solid #8a6534; border-radius: 8px; background: #dfe6ee; color: #2b3d52; font: inherit; }
  #payment button[value=pay] { background: #edc76d; color: #5a3212; }
`;

const element = (name: string, text: string, attributes: Record<string, string> = {}) =>
  Object.assign(document.createElement(name), { textContent: text, ...attributes });

function askForMoney({ cp_order_id, pay_money, goods_name }: PayInfo, onPaid: Parameters<PageSdk['pay']>[1]): void {
  const page = element('div', '', { id: 'payment' });
  const form = document.createElement('form');
  form.append(
    element('style', style),
    element('h1', goods_name),
    element('strong', `¥ ${pay_money}`),
    element('small', '演示世界的收银台，不收取任何费用'),
    element('button', '取 消', { value: 'cancel' }),
    element('button', '支 付', { value: 'pay' }),
  );
  const leave = (isPaid: boolean) => {
    page.remove();
    onPaid?.(isPaid ? { cp_order_id } : null);
  };
  form.addEventListener('submit', (event) => {
    event.preventDefault();
    leave((event.submitter as HTMLButtonElement).value === 'pay');
  });
  page.addEventListener('click', ({ target }) => {
    if (target === page) leave(false);
  });
  page.append(form);
  document.body.append(page);
}

const sdk: PageSdk = { pay: askForMoney, logout() {}, submitRoleInfo() {} };

/** Hosts choose the idle scene by globals of the page. Here its address does: `/?guaji_index=1`. */
const asked = new URLSearchParams(location.search);
for (const name of ['guaji_index', 'NEW_GUAJI']) {
  if (asked.has(name)) Object.assign(globalThis, { [name]: asked.get(name) });
}

/** The client's shell comes to the page at its own time. */
function meetClient(): void {
  const shell = globalThis.BootShell as unknown as { setSdkInstance(sdk: PageSdk): void } | undefined;
  if (shell) shell.setSdkInstance(sdk);
  else setTimeout(meetClient, 100);
}
meetClient();
