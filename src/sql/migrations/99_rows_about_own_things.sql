-- Whoever writes a row has to see what it is about. A stranger's recipe for a product would empty the
-- stock of the restaurant that sells it, a stranger's tab would keep a table busy, and there nobody
-- could see why. Comes after the scripts that make these policies, since each run makes them anew.
DO $$
DECLARE
  rule record;
BEGIN
  FOR rule IN
    SELECT * FROM (VALUES
      ('tabs', 'tab_policy', 'table_id', 'organization_tables'),
      ('tab_item_modifiers', 'tab_item_modifiers_policy', 'tab_item_id', 'tab_items'),
      ('kitchen_ticket_items', 'kitchen_ticket_items_policy', 'tab_item_id', 'tab_items'),
      ('product_ingredients', 'product_ingredients_policy', 'product_id', 'products'),
      ('product_promotions', 'product_promotions_policy', 'promo_product_id', 'products'),
      ('product_configurations', 'product_configurations_policy', 'product_id', 'products'),
      (
        'product_modifier_ingredients', 'product_modifier_ingredients_policy', 'modifier_id',
        'product_modifiers'
      )
    ) AS r (of_table, policy, reference, subject)
  LOOP
    EXECUTE format(
      $policy$
        ALTER POLICY %2$I ON %1$I WITH CHECK (
          organization_id = ANY (ARRAY(SELECT my_organization_ids()))
          AND (%1$I.%3$I IS NULL OR EXISTS (SELECT FROM %4$I s WHERE s.id = %1$I.%3$I))
        )
      $policy$,
      rule.of_table, rule.policy, rule.reference, rule.subject
    );
  END LOOP;
END
$$;
