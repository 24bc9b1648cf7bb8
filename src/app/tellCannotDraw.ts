/** Shows a message on the page if the browser can't draw the game. */
export function tellCannotDraw() {
  const page = globalThis.document;
  const sentence = page?.createElement('p');
  if (!sentence) return;
  sentence.textContent = '您的浏览器无法显示游戏画面，请升级或更换浏览器后再起飞';
  page.getElementById('game')?.append(sentence);
}
