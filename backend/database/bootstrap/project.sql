-- The hosted service's default grants: everything in public is open to the three roles, and row
-- security decides. A stricter default here would hide a script that forgets to close something.
grant usage on schema public to anon, authenticated, service_role;
alter default privileges in schema public
  grant all on tables to anon, authenticated, service_role;
alter default privileges in schema public
  grant all on sequences to anon, authenticated, service_role;
alter default privileges in schema public
  grant all on functions to anon, authenticated, service_role;

create publication supabase_realtime;

-- Functions may name tables that a later script creates.
create function public.exec_sql(sql text) returns void
  language plpgsql security definer
  set search_path = public
  set check_function_bodies = off
as $$
begin
  execute sql;
end
$$;
revoke all on function public.exec_sql(text) from public, anon, authenticated;
grant execute on function public.exec_sql(text) to service_role;
