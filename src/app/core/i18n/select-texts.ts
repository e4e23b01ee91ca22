import type { Injector } from '@angular/core';
import { NgSelectConfig } from '@ng-select/ng-select';
import { TranslateService } from '@ngx-translate/core';

/** Gives every select its own words in the language in use. */
export function translateSelects(injector: Injector): void {
  const config = injector.get(NgSelectConfig);
  injector
    .get(TranslateService)
    .stream(['No items found', 'Clear', 'Options'])
    .subscribe((texts) => {
      config.notFoundText = texts['No items found'];
      config.clearAllText = texts['Clear'];
      config.ariaLabelDropdown = texts['Options'];
    });
}
