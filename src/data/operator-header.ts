/** Names the PIN user who works under the sign-in of a member; the database's logs keep both. */
export const OPERATOR_HEADER = 'x-operator';

let findOperator: () => string | null = () => null;

/** Who operates is known on a higher floor, which says here how to find out. */
export function registerOperator(find: () => string | null) {
  findOperator = find;
}

/** The id of the PIN user who operates; null for the member. */
export const currentOperatorId = () => findOperator();

/** Reads leave no trace, and a write that had to wait names its own operator. */
export function withOperator(init: RequestInit | undefined): RequestInit | undefined {
  const operatorId = currentOperatorId();
  const headers = new Headers(init?.headers);
  const isRead = !init?.method || ['GET', 'HEAD'].includes(init.method);
  if (!operatorId || isRead || headers.has(OPERATOR_HEADER)) return init;
  headers.set(OPERATOR_HEADER, operatorId);
  return { ...init, headers };
}
