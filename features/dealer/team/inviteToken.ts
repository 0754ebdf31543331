/** The code in what a person has pasted: a link with a "token", that link amid other text, or the code itself. */
export function extractToken(text: string): string {
  const code = text.trim();
  // What stands around a link in an e-mail is no part of it.
  const token = code.match(/[?&]token=([^&\s#<>"']*)/)?.[1];
  if (token === undefined) return code;
  try {
    return decodeURIComponent(token);
  } catch {
    return token;
  }
}
