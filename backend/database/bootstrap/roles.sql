-- Roles belong to the whole server, so every project on it shares them.
do $$
declare
  wanted record;
begin
  perform pg_advisory_xact_lock(hashtext('mokara roles'));
  for wanted in
    select * from (values
      ('anon', 'nologin noinherit'),
      ('authenticated', 'nologin noinherit'),
      ('service_role', 'nologin noinherit bypassrls'),
      -- May do nothing but become one of the three above.
      ('authenticator', 'login noinherit'),
      -- Owns every project's database. No superuser: what works here works on the hosted service.
      ('project_owner', 'login bypassrls replication')
    ) as roles (name, rights)
  loop
    if not exists (select from pg_roles where rolname = wanted.name) then
      execute format('create role %I', wanted.name);
    end if;
    execute format('alter role %I %s', wanted.name, wanted.rights);
  end loop;
  grant anon, authenticated, service_role to authenticator;
  grant anon, authenticated, service_role to project_owner;
end
$$;
