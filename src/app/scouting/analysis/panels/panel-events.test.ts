import spanish from '../../../../assets/i18n/es.json';
import french from '../../../../assets/i18n/fr.json';
import { bodyButtons, headingButtons, teamButtons } from './panel-events';

// Made at run time, these texts stand in no source where lint would miss them.
it('the buttons of a team and the windows that they open speak every language', () => {
  const texts = teamButtons([...headingButtons, ...bodyButtons]).flatMap(({ name, search }) => [name, search.label]);
  expect(texts.filter((text) => !(text in spanish && text in french))).toEqual([]);
});
