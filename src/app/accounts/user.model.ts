/*
 * Cuts user records down to fixed lists of fields, so that whatever else an object carries is
 * neither sent to the back end nor published.
 */
import type { CreateUserDto, User } from '../api/model/registration.model';

const USER_FIELDS = [
  'id',
  'email',
  'city',
  'country',
  'postalCode',
  'street',
  'receiveNewsletter',
  'firstName',
  'lastName',
  'lang',
  'endGameNotifications',
  'imageUrl',
  'swapFieldHalftime',
] as const satisfies (keyof User)[];

/**
 * Unlike the list above it has the password, and no id yet.
 */
const CREATE_USER_FIELDS = [
  'firstName',
  'lastName',
  'email',
  'city',
  'country',
  'password',
  'postalCode',
  'receiveNewsletter',
  'street',
  'lang',
  'endGameNotifications',
  'imageUrl',
  'swapFieldHalftime',
] as const satisfies (keyof CreateUserDto)[];

/** The user's record without whatever else the back end or a page put into it. */
export const toUser = (record: User): User => pick(record, USER_FIELDS);

export const toCreateUserDto = (record: CreateUserDto): CreateUserDto => pick(record, CREATE_USER_FIELDS);

function pick<T extends object, Field extends keyof T>(record: T, fields: readonly Field[]): Pick<T, Field> {
  // A listed field that the record lacks still becomes a key, with the value undefined.
  return Object.fromEntries(fields.map((field) => [field, record[field]])) as Pick<T, Field>;
}
