// npm run lint: formatting, code and template rules, import direction, dictionaries, versions.
import { dictionaryFaults } from './dictionaries.mjs';
import { collect } from './run.mjs';
import { versionFaults } from './versions.mjs';

const commands = ['prettier --check --log-level warn .', 'eslint --max-warnings 0 .', 'depcruise src'];
const results = await Promise.all(commands.map(collect));

const faults = [
  ...results.filter(({ code }) => code !== 0).map(({ output }) => output.trim()),
  ...dictionaryFaults(),
  ...versionFaults(),
];
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
