/** Asks once about each subject, and again only after an answer failed or was forgotten. */
export function remembered<Subject extends object, Answer>(
  ask: (subject: Subject) => Promise<Answer>,
) {
  const answers = new WeakMap<Subject, Promise<Answer>>();
  return {
    of: (subject: Subject) => {
      const known = answers.get(subject);
      if (known) return known;
      const answer = ask(subject);
      answers.set(subject, answer);
      answer.catch(() => answers.get(subject) === answer && answers.delete(subject));
      return answer;
    },
    forget: (subject: Subject) => answers.delete(subject),
  };
}
