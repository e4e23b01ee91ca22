/** Reads base64 in either alphabet, with or without "=" at its end. Each byte becomes one character. */
export function b64decode(text: string): string {
  const base64 = text
    .replace(/=+$/, '')
    .replace(/[-.]/g, '+')
    .replace(/[_,]/g, '/')
    .replace(/[^A-Za-z0-9+/]/g, 'A');
  return atob(base64);
}
