-- Hours and corrections keep their names after somebody has left: whoever runs the organization needs
-- them for the payroll.
DROP POLICY IF EXISTS profile_former_member_select ON profiles;
CREATE POLICY profile_former_member_select ON profiles
  FOR SELECT TO authenticated
  USING (
    EXISTS (
      SELECT 1 FROM organization_memberships m
      WHERE m.user_id = profiles.id
        AND NOT m.is_active
        AND user_manages_organization((SELECT auth.uid()), m.organization_id)
    )
  );
