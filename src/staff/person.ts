/** Somebody who works here: a member by the id of their account, or a PIN user by their own. */
export interface Person {
  kind: 'member' | 'simple';
  id: string;
}

export const personColumn = ({ kind }: Person) =>
  kind === 'member' ? ('user_id' as const) : ('simple_user_id' as const);

/** Rows about people have a column for each kind, and fill exactly one. */
export const personColumns = ({ kind, id }: Person) => ({
  user_id: kind === 'member' ? id : null,
  simple_user_id: kind === 'simple' ? id : null,
});
