import { EmailPanel } from '@/social/mail/mailbox/EmailPanel';
import { enterHome } from '@testing/enterHome';

/** The commander Vega in the mailbox. `rows` and `letter` say what the list and the chosen mail read. */
export async function inMailbox(options: Parameters<typeof enterHome>[0] = {}) {
  const home = await enterHome({ name: 'Vega', ...options });
  const { client } = home;
  await client.tap('BtnEmail');
  const panel = (await client.see('EmailPanel')).requireComponent(EmailPanel);
  const rows = () => panel.list.rows.map(({ node }) => client.texts(node).join(' '));
  return { ...home, panel, rows, letter: () => client.texts(panel.detail.node).join(' ') };
}
