import { expect, it } from 'vitest';
import { KyMsgCode } from './KyMsgCode.ts';

it('has a text for some codes, the number for others, and nothing for the rest', () => {
  const codes = new KyMsgCode();
  codes.init();
  const samples: [number, string | undefined][] = [
    [185, '抱歉 库存不足'],
    [224, ' 短信验证码发送错误（过于频繁，网络错误等等。。。）'],
    [181, '181'],
    [10105, '10105'],
    [188, undefined],
    [227, undefined],
    [20306, undefined],
  ];
  for (const [code, text] of samples) expect(codes.msgCode[code]).toBe(text);
});
