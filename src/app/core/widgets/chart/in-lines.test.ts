/*
 * Checks that words share a line of up to 18 characters, and that a longer word stays whole.
 */
import { inLines } from './in-lines';

it.each([
  ['% EFF IN OFFENSE POSITIONAL', ['% EFF IN OFFENSE', 'POSITIONAL']],
  ['Superkalifragilistisch', ['Superkalifragilistisch']],
])('breaks %s between words', (text, lines) => expect(inLines(text, 18)).toEqual(lines));
