import { createHash, randomBytes, scrypt, timingSafeEqual } from "node:crypto";

export function newSecret(): string {
  return randomBytes(32).toString("base64url");
}

/** Enough for secrets that nobody can guess; passwords need `hashPassword`. */
export function digest(secret: string): string {
  return createHash("sha256").update(secret).digest("base64url");
}

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  return `${salt.toString("base64url")}.${(await slowHash(password, salt)).toString("base64url")}`;
}

/** Takes as long for an account without a password as for a wrong one. */
export async function passwordMatches(password: string, stored: string | null | undefined): Promise<boolean> {
  const [salt = "", hash = ""] = (stored ?? ".").split(".");
  const expected = Buffer.from(hash, "base64url");
  const given = await slowHash(password, Buffer.from(salt, "base64url"));
  return expected.length === given.length && timingSafeEqual(expected, given);
}

function slowHash(password: string, salt: Buffer): Promise<Buffer> {
  const cost = { N: 2 ** 15, r: 8, p: 1, maxmem: 2 ** 26 };
  return new Promise((resolve, reject) => {
    scrypt(password.normalize("NFKC"), salt, 32, cost, (error, hash) => (error ? reject(error) : resolve(hash)));
  });
}
