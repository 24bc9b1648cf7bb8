/** What the law asks to be shown at the start. The publisher fills in the values when the game has them. */
export const credits = {
  批准文号: '',
  出版物号: '',
  著作权人: '',
  出版单位: '',
  文网文号: '',
};
