/*
 * Puts a title and a fragment of HTML into a complete page with its styles inline, so the page
 * loads no stylesheet. Callers build the fragment, using the exported escapeHtml for plain texts
 * in it, and get back a reply that a route can return directly.
 */
import { html, type Reply } from './routes';

const entities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};
/**
 * Replaces all characters in one pass, so the ampersand of an inserted entity is not escaped
 * again. Both kinds of quotes are covered, which makes the result fit for quoted attribute values
 * as well as for text.
 */
export const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (character) => entities[character] ?? character);

/**
 * Colours are variables that the dark scheme redefines. The rules for a.card must come after .card
 * to win for the shared card margin and padding on links.
 */
const style = `
:root{color-scheme:light dark;--page:#eef5fb;--card:#fff;--text:#1b2538;--soft:#5b6880;--line:#d8e2ee;--accent:#c8141b}
@media(prefers-color-scheme:dark){:root{--page:#111827;--card:#1b2538;--text:#f3f6fb;--soft:#a9b5c9;--line:#33415c;--accent:#ff6a6f}}
*{box-sizing:border-box}
body{margin:0;background:var(--page);color:var(--text);font:16px/1.5 system-ui,sans-serif}
main{max-width:560px;margin:0 auto;padding:40px 20px 64px}
.brand{font-weight:800;letter-spacing:.12em;font-size:13px;color:var(--accent)}
h1{font-size:28px;line-height:1.2;margin:8px 0}
h2{font-size:18px;line-height:1.3;margin:0}
p{margin:8px 0}.soft{color:var(--soft);font-size:14px}
.card{display:block;background:var(--card);border:1px solid var(--line);border-radius:16px;padding:20px;margin:16px 0}
a.card{padding:12px 16px;margin:8px 0;color:inherit;text-decoration:none}
a.card:hover,a.card:focus-visible{border-color:var(--accent)}
.button,button{display:inline-block;border:0;border-radius:12px;padding:12px 20px;margin-top:8px;background:#c8141b;color:#fff;font:inherit;font-weight:600;text-decoration:none;cursor:pointer}
label{display:block;margin:12px 0;font-size:14px;color:var(--soft)}
input{display:block;width:100%;margin-top:4px;padding:12px;border:1px solid var(--line);border-radius:10px;background:var(--page);color:var(--text);font:inherit;font-size:16px}
.quiet{background:none;color:var(--soft);text-decoration:underline}
.choices button{width:100%}[role=alert]{color:var(--accent);font-weight:600}
.code{font:700 28px/1.3 ui-monospace,monospace;letter-spacing:.2em}
`;

/** `content` is HTML: pass texts from users through `escapeHtml`. */
export function htmlPage(title: string, content: string, status = 200): Reply {
  // The head and body tags may be left out in HTML; the browser adds them.
  return html(
    `<!doctype html><html lang="en-GB"><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1">
<title>${escapeHtml(title)}</title><style>${style}</style><main><div class="brand">VELOSTRA</div>${content}</main></html>`,
    status,
  );
}
