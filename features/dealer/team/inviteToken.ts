/**
 * Returns the token from pasted text, which may be an invite link, an email with such a link, or the token
 * itself.
 */
export function extractToken(text: string): string {
  const code = text.trim();
  // In an email, the link may be followed by a space, a quotation mark or an angle bracket.
  const token = code.match(/[?&]token=([^&\s#<>"']*)/)?.[1];
  if (token === undefined) return code;
  try {
    return decodeURIComponent(token);
  } catch {
    return token;
  }
}
