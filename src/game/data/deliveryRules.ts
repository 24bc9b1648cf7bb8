/** What the form for a delivery asks for, and what the server takes. */

export const LONGEST_ADDRESS = 80;

/** Two to four Chinese characters. */
export const isRealName = (name: string) => /^[\u4E00-\u9FA5]{2,4}$/.test(name);

export const isMobileNumber = (phone: string) => /^1[3-9]\d{9}$/.test(phone);
