import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { TokenPair } from '../../../api/model/registration.model';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { BrandScreenComponent } from '../layout/brand-screen.component';
import { b64decode } from './b64decode';

/** Signs in with the tokens of a link, then opens the page that the link names. */
@Component({
  selector: 'app-token-login',
  imports: [BrandScreenComponent],
  template: `<app-brand-screen>Redirecting...</app-brand-screen>`,
})
export class TokenLoginPage {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly location = inject(Location);
  private readonly route = inject(ActivatedRoute).snapshot;

  constructor() {
    this.checkLogin().catch((error: unknown) => this.logger.error('TokenLoginPage.checkLogin', error));
  }

  async checkLogin(): Promise<void> {
    const token = this.route.paramMap.get('token');
    const redirect = this.route.queryParamMap.get('redirect');
    if (!token) {
      this.logger.error('No token provided');
      return;
    }
    const pair = readTokenPair(token);
    if (!pair) {
      this.logger.error('Invalid decodedToken');
      return;
    }
    // The way back must not lead to the tokens: they would sign in again, even after a sign-out.
    this.location.replaceState('/auth/login');
    await this.core.userService.loginByToken(pair);
    if (redirect) await this.core.navCtrl.navigateRoot(redirect);
    else this.core.navigateToUserAllowedPlace();
  }
}

// The parser's own error would repeat the tokens in the log.
function readTokenPair(token: string): TokenPair | null {
  try {
    const decoded = JSON.parse(b64decode(token)) as TokenPair;
    return 'accessToken' in decoded && 'refresherToken' in decoded ? decoded : null;
  } catch {
    return null;
  }
}
