import { readFileSync } from 'node:fs';
import protobuf from 'protobufjs';
import { describe, expect, it, vi } from 'vitest';
import { schemaModule } from '../../../tools/content/schema.ts';
import { type ClassName, decodeMessage, encodeMessage } from './codec.ts';
import { emResponseCode } from './World.ts';

const folder = 'src/network/schema';

const bytesOf = (...bytes: number[]) => new Uint8Array(bytes);

it('has a World.ts that matches World.proto', () => {
  expect(readFileSync(`${folder}/World.ts`, 'utf8') === schemaModule(), 'run `npm run content`').toBe(true);
});

describe('the codec', () => {
  it('reads messages that protobufjs has written, and the other way round', () => {
    const { root } = protobuf.parse(readFileSync(`${folder}/World.proto`, 'utf8'), { keepCase: true });
    const answer = {
      ret: { err_code: 0, err_msg: '抱歉 库存不足 🎈' },
      user_info: {
        uid: '9007199254740993',
        gold: -5,
        vip_exp: 2 ** 45,
        b_first_login: true,
        xjdb_rooms: [{ room_type: 1000, total_gold_change: -70 }, {}],
        task_info: { day_tasks: { reward_points: [20, 40, 300] } },
      },
      config_info: { ydzb_open_ranks: [0, 1, 2] },
    };
    const Other = root.lookupType('ProtoMsg.PbCsPlayerLoginResMsg');
    const theirs = Other.encode(Other.fromObject(answer)).finish();
    const ours = encodeMessage('PbCsPlayerLoginResMsg', answer) as Uint8Array;
    for (const body of [theirs, ours]) {
      const read = decodeMessage('PbCsPlayerLoginResMsg', body);
      expect(read).toMatchObject({ ...answer, user_info: { ...answer.user_info, xjdb_rooms: [{}, {}] } });
      expect(read?.user_info?.xjdb_rooms[0].total_gold_change).toBe(-70);
    }
    expect(Other.toObject(Other.decode(ours), { longs: String })).toEqual(
      Other.toObject(Other.decode(theirs), { longs: String }),
    );
  });

  it('gives missing fields a default value, which is null for optional numbers', () => {
    const announcement = decodeMessage('PBSysAnnouncementItem', bytesOf());
    expect(announcement).toEqual({
      ...{ id: 0, status: 0, level: 0, atype: null, write_time: 0, end_time: 0, title: '', text: '' },
    });
    const entered = decodeMessage('PbCsGameEnterRoomResMsg', bytesOf());
    expect(entered).toMatchObject({ ret: null, enter: false, cur_scene_id: null, fish_ids: [] });
    const sent = encodeMessage('PbCsGameEnterRoomResMsg', { cur_scene_id: 0 }) as Uint8Array;
    expect(decodeMessage('PbCsGameEnterRoomResMsg', sent)?.cur_scene_id).toBe(0);
  });

  it('reads each user id in one form: as text only if a number would lose digits', () => {
    const cases = [
      [7, 7],
      ['7', 7],
      [9007199254740991, 9007199254740991],
      ['9007199254740992', '9007199254740992'],
      ['18446744073709551615', '18446744073709551615'],
    ] as const;
    for (const [uid, form] of cases) {
      const body = encodeMessage('PbCsGameGetPlayerInfoReqMsg', { uid }) as Uint8Array;
      expect(decodeMessage('PbCsGameGetPlayerInfoReqMsg', body)?.uid).toBe(form);
    }
  });

  it('leaves out values of the wrong type, and reports each without showing it', () => {
    const wrong: [ClassName, object][] = [
      ['PbCsGameBagZengSongReqMsg', { count: 'secret' }],
      ['PbCsGameBagZengSongReqMsg', { count: 1.5 }],
      ['PbCsGameBagZengSongReqMsg', { zs_uid: -1 }],
      ['PbCsGameBagZengSongReqMsg', { zs_uid: 9007199254740992 }],
      ['PBCsRoomPlayerUseItemReqMsg', { scene_fish_ids: 'secret' }],
      ['PBCsRoomPlayerUseItemReqMsg', { scene_fish_ids: [12] }],
      ['PbCsGameExchangeAddInfoReqMsg', { address: 'secret' }],
    ];
    for (const [className, record] of wrong) {
      const report = vi.fn();
      expect(encodeMessage(className, record, report)).toHaveLength(0);
      expect(report).toHaveBeenCalledTimes(1);
      expect(report.mock.calls[0][0]).not.toContain('secret');
    }
  });

  it('returns null for an unknown class and an unreadable body, and ignores unknown fields', () => {
    const report = vi.fn();
    expect(encodeMessage('PBCsGameExchangeRecordReqMsg' as ClassName, {})).toBeNull();
    expect(decodeMessage('toString' as ClassName, bytesOf())).toBeNull();
    // a field that claims to be longer than the whole message
    expect(decodeMessage('PbCsPlayerLoginResMsg', bytesOf(0x0a, 0x7f, 1), report)).toBeNull();
    expect(report).toHaveBeenCalledTimes(1);
    // an unknown field, a `mail_id` of the wrong type, and a valid `mail_id`
    const body = bytesOf(0xd2, 0x05, 2, 65, 66, 0x0a, 1, 65, 0x08, 3);
    expect(decodeMessage('PbCsGamePlayerReadMailReqMsg', body)).toEqual({ mail_id: 3 });
  });
});

it('keeps the gaps between the response codes', () => {
  expect(emResponseCode.CODE_CHANGE_TELEPHONE_INVALID).toBe(196);
  expect(emResponseCode.WEB_CODE_LOGIN_CONTENT_SYSTEM_25).toBe(10124);
});
