import { emResponseCode } from './schema/World.ts';

const texts: Partial<Record<keyof typeof emResponseCode, string>> = {
  CODE_SUCCESS: '成功',
  CODE_ENTER_ROOM_GOLD_NOT_ENOUGH: '进入房间的金币不足',
  CODE_GOLD_NOT_ENOUGH: '金币数量不足',
  CODE_DIAMOND_NOT_ENOUGH: '钻石数量不足',
  CODE_LIQUAN_NOT_ENOUGH: '礼券数量不足',
  CODE_CANNOT_ZENGSONG: '无法赠送',
  CODE_ITEM_NOT_ENOUGH: '道具不足',
  CODE_ITEM_INVALID: '道具非法',
  CODE_VIP_NOT_ENOUGH: 'vip等级不足',
  CODE_PLAYER_INVALID: '玩家不存在',
  CODE_NO_ROUND_PLATE_CHANCE: '转盘机会不足',
  CODE_NO_ROUND_PLATE_CONF_ERR: '转盘配置错误',
  CODE_ALREADY_TAKE_REWARD: '已经领取奖励',
  CODE_NO_DOLE_COUNT: '当日已经没有救济金次数',
  CODE_ALREADY_TAKE_LOTTERY: '已领取昨日奖券',
  CODE_GAME_TODAY_GOLD_LIMIT: '抱歉您已达到今日输赢上限，无法继续捕鱼，欢迎明日再来',
  CODE_NOT_ENOUGH_LOTTERY: '没有足够的奖券',
  CODE_NON_EXISTENT_ITEM: '兑换的物品不存在',
  CODE_ILLEGAL_RANKING_TYPE: '非法的type_id',
  CODE_PAY_GET_ORDER_WAIT_TIME: '订单处理中',
  CODE_EXCHANGE_COUNT_NOT_ENOUGH: '抱歉 库存不足',
  CODE_ENTER_ROOM_TIME_LIMIT: '房间开放时间未到',
  CODE_ENTER_ROOM_VIP_LIMIT: '房间vip等级限制',
  CODE_CHANGE_NAME_SAME: '昵称已存在',
  CODE_CHANGE_NAME_FORBIDDEN: '昵称存在敏感字符',
  CODE_CHANGE_REAL_NAME_EMPTY: '请输入姓名',
  CODE_CHANGE_REAL_NAME_FORBIDDEN: '昵称存在敏感字符',
  CODE_CHANGE_REAL_NAME_ID_INVALIDE: '身份证填写错误',
  CODE_CHANGE_TELEPHONE_EMPTY: '请输入手机号',
  CODE_CHANGE_TELEPHONE_INVALID: '手机号输入有误',
  CODE_CHANGE_NAME_NO_ENOUGH_DIAMOND_TO_CHANGE_NAME: '金币不足，修改失败',
  CODE_CHANGE_NAME_ALREADY_REGISTERED: '昵称已存在',
  CODE_CHANGE_ID_CARD_INVAILD: '身份证信息输入有误',
  CODE_CHANGE_PHONE_INVALID: '手机号输入有误',
  CODE_CHANGE_REAL_NAME_LESS_CAHRACTER: '昵称长度过短',
  CODE_CHANGE_REAL_NAME_SPECIAL_CAHRACTER: '昵称存在非法字符',
  CODE_SET_PHONE_NUM_CODE_INVALID: '验证码错误',
  CODE_CHANGE_PASSWORD_NICKNAME_NOT_CORRECT: '昵称与手机号不匹配',
  CODE_CHANGE_PASSWORD_NICKNAME_INVALID: '昵称不存在',
  CODE_CHANGE_PASSWORD_PHONE_CODE_INVALID: '验证码错误',
  CODE_CHANGE_NAME_NO_ENOUGH_GOLD_TO_CHANGE_NAME: '金币不足，修改失败',
  CODE_SET_REAL_NAME_ALREADY: '已完成实名认证',
  CODE_REQUEST_CHANGE_PASSWD_PHONE_INVALID: '手机号输入有误',
  CODE_REQUEST_CHANGE_PASSWD_NICKNAME_INVALID: '昵称不存在',
  CODE_REQUEST_CHANGE_PASSWD_NICKNAME_NOT_MATCH_PHONE: '昵称与手机号不匹配',
  CODE_REQUEST_CHANGE_PASSWD_CODE_INVALID: '验证码错误',
  CODE_PRE_GET_ORDER_ERROR: '预下单失败',
  CODE_CHANGE_REAL_NAME_CONTAINS_MORE_CAHRACTER: '昵称长度过长',
  CODE_PASSWD_NO_NUM_AND_LETTER: '密码只支持6-10位字母加数字',
  CODE_CHANGE_PASSWD_PHONE_IS_ERROR: '该账号尚未绑定手机号',
  CODE_CHANGE_PASSWD_ACCOUNT_IS_ERROR: '昵称输入有误',
  CODE_PHONE_SEND_SMS_CODE_NUM: '该手机今日接收的验证码超过上限',
  CODE_CANCEL_PHONE_IS_NOT_THE_RIGHT_PHONE: '手机号不匹配',
  CODE_PAY_PAO_LEVEL_UP_MAX: ' 已升级到最大炮倍，无法升级',
  CODE_ENTER_ROOM_PAY_PAO_LIMIT: ' 进入房间炮倍不足',
  CODE_ENTER_ROOM_SCORE_TIME_LIMIT: ' 能量场累计进场时间限制',
  CODE_SMS_CODE_ERROR: ' 短信验证码发送错误（过于频繁，网络错误等等。。。）',
  CODE_DB_OPR_ERROR: ' 操作DB失败',
  CODE_DB_LOCK: ' 操作DB锁失败',
  CODE_PAYMENT_CLOSED: '充值暂未开放，敬请期待',
  WEB_CODE_LOGIN_IP_COUNT_MAX: '今日注册账号数量超过上限',
  WEB_CODE_LOGIN_DEVICE_COUNT_MAX: '今日注册账号数量超过上限',
  WEB_CODE_LOGIN_ACCOUNT_NAME_PWD_INVALID: '昵称或密码不存在',
  WEB_CODE_LOGIN_ACCOUNT_NAME_PWD_ERROR: '昵称与密码不匹配',
  WEB_CODE_LOGIN_ACCOUNT_NAME_EMPTY: '请输入昵称',
  WEB_CODE_LOGIN_ACCOUNT_NAME_USED: '昵称已被使用',
  WEB_CODE_LOGIN_ACCOUNT_NOT_REGISTERED: '该昵称未注册',
  WEB_CODE_LOGIN_ACCOUNT_REGISTERED: '该昵称已被注册',
  WEB_CODE_VERSION_OLD: '当前客户端版本过低',
  WEB_CODE_LOGIN_WECHAT_TOKEN_INVALID: 'token非法',
  WEB_CODE_LOGIN_WECHAT_SIGNATURE_INVALID: '签名非法',
  WEB_CODE_PAY_ORDER_DAY_LIMIT: '支付超过每日限制',
  WEB_CODE_PAY_ORDER_MONTH_LIMIT: '支付超过每月限制',
  WEB_CODE_WECHAT_LOGIN: '登陆code出问题',
  WEB_CODE_WECHAT_LOGIN_OBTAIN_USERDATA: '登陆code出问题',
  WEB_CODE_WECHAT_GEN_REFRESH_CODE: '通知客户端重新微信请求CODE',
};

/** If one of these codes has no text, players see its number. */
const shownAsNumber =
  /SYSTEM_\d+$|^CODE_(LOGIN_TOKEN_EXPIRED|PURCHASE_FAIL|SHARE_AWARDS_.*|.*_LINE_FEED)$|^WEB_CODE_LOGIN_TYPE_/;

/** Texts that players see if the server refuses a request, by response code. */
export class KyMsgCode {
  msgCode: Record<number, string | undefined> = {};

  init() {
    for (const [name, code] of Object.entries(emResponseCode)) {
      const text = texts[name as keyof typeof emResponseCode];
      if (text) this.msgCode[code] = text;
      else if (shownAsNumber.test(name)) this.msgCode[code] = String(code);
    }
  }
}
