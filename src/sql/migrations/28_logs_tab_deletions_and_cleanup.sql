CREATE OR REPLACE FUNCTION public.user_is_organization_admin(user_id uuid, org_id uuid)
RETURNS boolean
LANGUAGE plpgsql STABLE SECURITY DEFINER SET search_path = public
AS $$
BEGIN
  RETURN EXISTS (
    SELECT 1
    FROM organization_memberships m
    WHERE m.user_id = $1 AND m.organization_id = $2 AND m.role = 'admin' AND m.is_active
  );
END
$$;

REVOKE ALL ON FUNCTION public.user_is_organization_admin(uuid, uuid) FROM PUBLIC, anon;
GRANT EXECUTE ON FUNCTION public.user_is_organization_admin(uuid, uuid)
  TO authenticated, service_role;

DROP TRIGGER IF EXISTS trg_product_price_history ON products;
DROP FUNCTION IF EXISTS public.log_product_price_change();
DROP TABLE IF EXISTS product_price_history;

CREATE TABLE IF NOT EXISTS tab_deletions_history (
  id uuid PRIMARY KEY DEFAULT gen_random_uuid(),
  organization_id uuid NOT NULL REFERENCES organizations (id) ON DELETE CASCADE,
  tab_id uuid,
  tab_customer_name varchar(255),
  items_count integer NOT NULL DEFAULT 0,
  deleted_by uuid REFERENCES auth.users (id) ON DELETE SET NULL,
  deleted_at timestamptz NOT NULL DEFAULT now()
);

CREATE INDEX IF NOT EXISTS idx_tab_deletions_org_deleted_at
  ON tab_deletions_history (organization_id, deleted_at DESC);

ALTER TABLE tab_deletions_history ENABLE ROW LEVEL SECURITY;

-- Admins read the logs. Nobody writes them but the triggers, with the rights of their owner.
DROP POLICY IF EXISTS discount_application_history_policy ON discount_application_history;
DROP POLICY IF EXISTS discount_application_history_select_admin ON discount_application_history;
CREATE POLICY discount_application_history_select_admin ON discount_application_history
  FOR SELECT TO authenticated
  USING (user_is_organization_admin((SELECT auth.uid()), organization_id));

DROP POLICY IF EXISTS tab_item_deletions_history_policy ON tab_item_deletions_history;
DROP POLICY IF EXISTS tab_item_deletions_history_select_admin ON tab_item_deletions_history;
CREATE POLICY tab_item_deletions_history_select_admin ON tab_item_deletions_history
  FOR SELECT TO authenticated
  USING (user_is_organization_admin((SELECT auth.uid()), organization_id));

DROP POLICY IF EXISTS tab_deletions_history_policy ON tab_deletions_history;
DROP POLICY IF EXISTS tab_deletions_history_select_admin ON tab_deletions_history;
CREATE POLICY tab_deletions_history_select_admin ON tab_deletions_history
  FOR SELECT TO authenticated
  USING (user_is_organization_admin((SELECT auth.uid()), organization_id));
