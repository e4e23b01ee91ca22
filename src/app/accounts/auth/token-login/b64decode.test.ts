import { b64decode } from './b64decode';

it.each([
  ['eyJhIjoxfQ==', '{"a":1}'],
  ['eyJhIjoxfQ', '{"a":1}'],
  ['eyJhIjoiPz8/Pj4+In0=', '{"a":"???>>>"}'],
  ['eyJhIjoiPz8_Pj4-In0', '{"a":"???>>>"}'],
  ['', ''],
])('reads %s', (text, expected) => expect(b64decode(text)).toBe(expected));
