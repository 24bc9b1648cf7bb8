/** Permit numbers and publisher, which the launch screen must show by law. The operator fills them in. */
export const credits = {
  批准文号: '',
  出版物号: '',
  著作权人: '',
  出版单位: '',
  文网文号: '',
};
