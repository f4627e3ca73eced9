/** Whatever belongs to a learner refers to `learners on delete cascade`. Secrets are kept as digests. */
export const accountTables = `
  create table if not exists learners (
    email text primary key,
    password text
  ) strict;

  create table if not exists sessions (
    refresh text primary key,
    email text not null references learners on delete cascade,
    expires integer not null
  ) strict;

  create table if not exists access_tokens (
    access text primary key,
    refresh text not null references sessions on delete cascade,
    expires integer not null
  ) strict;

  create table if not exists authorizations (
    code text primary key,
    email text not null references learners on delete cascade,
    challenge text not null,
    expires integer not null
  ) strict;

  create table if not exists deletions (
    access text primary key
  ) strict;
`;
