/**
 * Small words for the JSON schemas of bodies. Fields outside a schema are dropped, decimal text counts as a number
 * and null as an empty value, so a handler gets exactly the fields it names.
 */
export const text = { type: 'string' } as const;
export const filledText = { type: 'string', pattern: '\\S' } as const;
export const email = { type: 'string', pattern: '^\\s*[^\\s@]+@[^\\s@]+\\s*$' } as const;
export const flag = { type: 'boolean' } as const;
/** The bounds keep out what no number can hold: 400 digits would arrive as infinity. */
export const whole = { type: 'integer', minimum: Number.MIN_SAFE_INTEGER, maximum: Number.MAX_SAFE_INTEGER } as const;
export const number = { type: 'number', minimum: -Number.MAX_VALUE, maximum: Number.MAX_VALUE } as const;
/** Null says that there is none. */
export const orNone = ({ type, ...rules }: { type: string }) => ({ ...rules, type: [type, 'null'] });

export function list(items: object): object {
  return { type: 'array', items };
}

export function record(properties: Record<string, object>, required: string[] = []): object {
  return { type: 'object', properties, required };
}
