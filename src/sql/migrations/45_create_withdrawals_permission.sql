COMMENT ON COLUMN organization_memberships.permission_overrides IS
  'Per-user exceptions to the role defaults. Keys: manageProducts, removeItemsFromTabs, deleteTab, editCashBalancing, createWithdrawals, maxDiscount.';
COMMENT ON COLUMN simple_users.permission_overrides IS
  'Per-user exceptions to the role defaults. Keys: manageProducts, removeItemsFromTabs, deleteTab, editCashBalancing, createWithdrawals, maxDiscount.';
