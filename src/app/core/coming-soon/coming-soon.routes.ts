import type { Routes } from '@angular/router';

/** Stands in for every page below an address, until they are built. */
export const comingSoon = (title: string): Routes => [
  { path: '**', data: { title }, loadComponent: async () => (await import('./coming-soon.page')).ComingSoonPage },
];
