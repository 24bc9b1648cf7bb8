/** Rules for delivery addresses. The form and the server both check them. */

export const LONGEST_ADDRESS = 80;

/** True if the name consists of two to four Chinese characters. */
export const isRealName = (name: string) => /^[\u4E00-\u9FA5]{2,4}$/.test(name);

export const isMobileNumber = (phone: string) => /^1[3-9]\d{9}$/.test(phone);
