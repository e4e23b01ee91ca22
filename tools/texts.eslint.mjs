// Lint rule: whatever a template or a service translates stands in the English, Spanish and French dictionary.
import { languages, readDictionary } from './dictionaries.mjs';

const dictionaries = languages.map((language) => [language, readDictionary(language)]);

/** No dictionary holds these; they show as written in every language. */
const SHOWN_AS_WRITTEN = new Set([
  'Creating Game...',
  'Your Game is processed...',
  'Generating PDF. Please wait',
  '7_METERS',
  'OPPOSITE_FIELD',
]);

/** The texts that an expression may give: a literal, or the branches of a choice. */
function* texts(node) {
  if (!node) return;
  if (typeof node.value === 'string') yield node.value;
  const choices = [
    node.consequent,
    node.alternate,
    node.trueExp,
    node.falseExp,
    node.expression,
    ...(node.elements ?? []),
  ];
  const fallback = ['??', '||'].includes(node.operator ?? node.operation) ? [node.left, node.right] : [];
  for (const choice of [...choices, ...fallback]) yield* texts(choice);
}

const knownText = {
  meta: {
    type: 'problem',
    schema: [],
    messages: { unknown: 'No {{languages}} text for "{{text}}": add it with tools/text.mjs.' },
  },
  create(context) {
    const check = (expression, loc) => {
      for (const text of texts(expression)) {
        if (!text || SHOWN_AS_WRITTEN.has(text)) continue;
        const missing = dictionaries.filter(([, dictionary]) => !dictionary[text]).map(([language]) => language);
        if (missing.length)
          context.report({ loc, messageId: 'unknown', data: { languages: missing.join(', '), text } });
      }
    };
    return {
      'BindingPipe[name="translate"]'(pipe) {
        const { start, end } = pipe.sourceSpan;
        check(pipe.exp, {
          start: context.sourceCode.getLocFromIndex(start),
          end: context.sourceCode.getLocFromIndex(end),
        });
      },
      'CallExpression[callee.property.name=/^(instant|get|stream|tg)$/]'(call) {
        const service = context.sourceCode.getText(call.callee.object);
        if (/(trans|translate|translateService|i18n|i18nService)$/i.test(service)) check(call.arguments[0], call.loc);
      },
    };
  },
};

export default { rules: { 'known-text': knownText } };
