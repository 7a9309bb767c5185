-- The registry's own tables: which organization lives where, and what Mokara tells everybody. Runs at
-- every start.

create table if not exists public.organization_registry (
  id uuid primary key default gen_random_uuid(),
  organization_slug text not null unique,
  supabase_url text not null,
  supabase_anon_key text not null,
  is_active boolean not null default true,
  created_at timestamptz not null default now()
);
-- Asked slug by slug through a function: nobody lists the customers.
alter table public.organization_registry enable row level security;

create table if not exists public.platform_messages (
  id uuid primary key default gen_random_uuid(),
  organization_registry_id uuid references public.organization_registry on delete cascade,
  message_text text not null,
  expires_at timestamptz not null,
  is_active boolean not null default true,
  is_urgent boolean not null default false,
  is_dismissible boolean not null default true,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
alter table public.platform_messages enable row level security;
drop policy if exists "Everybody reads the notices" on public.platform_messages;
create policy "Everybody reads the notices" on public.platform_messages
  for select to anon, authenticated using (true);
