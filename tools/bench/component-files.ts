/// <reference types="vite/client" />
import { ɵresolveComponentResources } from '@angular/core';

const texts = import.meta.glob<string>('/src/app/**/*.html', { query: '?raw', import: 'default' });
const styles = import.meta.glob<string>('/src/app/**/*.scss', { query: '?inline', import: 'default' });

/** The app's build puts templates and styles into the components. Here they are loaded once, before the first one shows. */
export function loadComponentFiles(): Promise<void> {
  return ɵresolveComponentResources(async (file) => {
    const name = file.replace(/^.*\//, '/');
    const [, load] = Object.entries({ ...texts, ...styles }).find(([path]) => path.endsWith(name))!;
    return load();
  });
}
