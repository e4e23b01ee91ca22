/** The pair of tokens that signs a user in. */
export interface TokenPair {
  accessToken: string;
  refresherToken: string;
}

/** What an access token says about its user. */
export interface AccessTokenClaims {
  sub: number;
  username: string;
  /** "restricted" until the e-mail address is validated. */
  roles: string[];
  /** One entry a team account: its id, a colon, and the user's grants there, joined by commas. */
  accountEquipos: string[];
  superAdmin: boolean;
}

export interface LoginDto {
  email: string;
  password: string;
}

export interface LoginWithRefresherDto {
  refresherToken: string | null;
}

/** The signed-in user's record; `id` is also the `sub` claim of the access token. */
export interface User {
  id: number;
  email: string;
  city: string;
  country: string;
  postalCode: string;
  street: string;
  receiveNewsletter: boolean;
  firstName: string;
  lastName: string;
  lang: string;
  endGameNotifications: boolean;
  imageUrl?: string;
  swapFieldHalftime: boolean;
}

export interface CreateUserDto {
  firstName: string;
  lastName: string;
  email: string;
  city: string;
  country: string;
  password: string;
  postalCode: string;
  receiveNewsletter: boolean;
  street: string;
  lang: string;
  endGameNotifications?: boolean;
  imageUrl?: string;
  swapFieldHalftime?: boolean;
}

export type UpdateUserDto = User;

export interface VerificationDto {
  verificationCode: string;
}

export interface EmailDto {
  email: string;
}

export interface ResetPasswordDto {
  verificationCode: string;
  newPassword: string;
}
