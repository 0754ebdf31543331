/*
 * Starts the local marketplace from the command line and prints its address, its outbox and the
 * sample accounts.
 */
import { parseArgs } from 'node:util';
import { roleOf, sampleAccounts, samplePassword } from './accounts/sample';
import { startMarketplace } from './marketplace';

const { values } = parseArgs({ options: { port: { type: 'string', default: '4100' } } });

async function main() {
  const { origin } = await startMarketplace({ port: Number(values.port), quiet: false, lan: true });
  // The padding lines up the email, the role and the purpose in columns.
  const rows = sampleAccounts.map(
    (account) => `  ${account.email.padEnd(26)}${roleOf(account).padEnd(19)}${account.goodFor}`,
  );
  console.log(`The local marketplace is open at ${origin}
E-mails that it would send: ${origin}/outbox

Sample accounts, all with the password "${samplePassword}":
${rows.join('\n')}`);
}

main().catch((error) => {
  console.error(
    error.code === 'EADDRINUSE' ? `Port ${values.port} is in use. Choose another with --port.` : error,
  );
  // Sets the code without exiting at once, so the message can still be written.
  process.exitCode = 1;
});
