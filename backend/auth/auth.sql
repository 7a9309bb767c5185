-- Accounts with their passwords, and how long a sign-in lasts. Nobody but the owner of the database
-- reads any of it.

alter table auth.users
  add unique (email),
  add encrypted_password text,
  add email_confirmed_at timestamptz,
  add last_sign_in_at timestamptz,
  add raw_app_meta_data jsonb not null default '{}',
  add raw_user_meta_data jsonb not null default '{}',
  add is_anonymous boolean not null default false,
  add created_at timestamptz not null default now(),
  add updated_at timestamptz not null default now();

create table auth.sessions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  created_at timestamptz not null default now()
);
create index sessions_user_id on auth.sessions (user_id);

-- Only hashes: a copy of the database signs nobody in.
create table auth.refresh_tokens (
  hash text primary key,
  session_id uuid not null references auth.sessions on delete cascade,
  parent text,
  used_at timestamptz,
  created_at timestamptz not null default now()
);
create index refresh_tokens_session_id on auth.refresh_tokens (session_id);
create index refresh_tokens_parent on auth.refresh_tokens (parent);

create table auth.mail_tokens (
  hash text primary key,
  user_id uuid not null references auth.users on delete cascade,
  purpose text not null check (purpose in ('signup', 'recovery')),
  created_at timestamptz not null default now()
);
