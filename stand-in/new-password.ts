import type { Call } from './operation.ts';

/** The encrypted new password of a request, once it keeps to the rules; `repeated` is its second entry. */
export function readNewPassword(
  { decrypt, refusal }: Pick<Call, 'decrypt' | 'refusal'>,
  userName: string,
  encrypted: string,
  repeated: string,
): string {
  const password = decrypt(encrypted);
  const kinds = [/[A-Z]/, /[a-z]/, /\d/, /[^A-Za-z\d]/].filter((kind) => kind.test(password));
  const isFine =
    password === decrypt(repeated) &&
    password !== userName &&
    password.length >= 8 &&
    password.length <= 12 &&
    kinds.length >= 3;
  if (!isFine)
    throw refusal(
      400,
      'NEW_PASSWORD',
      'The new password is not allowed.',
      'Kata laluan baharu tidak dibenarkan.',
    );
  return password;
}
