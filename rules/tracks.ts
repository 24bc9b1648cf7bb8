/** The tracks on which targets fly, and the tables of all their points. */

import { interpolateBasis } from 'd3-interpolate';
import { locate, milestones, mix, type Point, times } from '../math/index.ts';
import type { TrackTables } from '../src/game/targets/WaveTables.ts';

interface TrackShape {
  /** Ids of the tracks with this shape. Each track is moved by `shift` from the one before. */
  ids: number[];
  /** Number of points. With each frame, a target flies on to the next point. */
  points: number;
  /** Points that pull the track towards them. The track begins at the first one and ends at the last one. */
  path: Point[];
  shift?: Point;
}

const ids = (first: number, count: number) => times(count, (index) => first + index);

/** True for the tracks of formations. Single targets use the others. */
export const forFormations = (track: number) => track < 101;

// biome-ignore format: one line for each shape
const shapes: TrackShape[] = [
  // formations of small targets
  { ids: [1], points: 232, path: [[125, 1762], [125, 1300], [125, 850], [200, 469], [582, 422], [982, 373]] },
  { ids: [2], points: 250, path: [[300, 1762], [300, 1300], [450, 850], [300, 400], [450, -79]] },
  { ids: ids(11, 5), points: 131, path: [[-301, 476], [1007, 476]], shift: [0, 150] },
  { ids: [21], points: 315, path: [[-301, 1180], [300, 1180], [750, 1100], [750, 640], [300, 560], [-301, 560]] },
  { ids: ids(31, 5), points: 375, path: [[-301, 860], [250, 860], [680, 880], [790, 720], [680, 560], [70, 600], [-40, 440], [70, 280], [500, 300], [1051, 300]], shift: [0, 100] },
  { ids: [41], points: 315, path: [[1051, 1100], [450, 1100], [0, 1000], [0, 540], [450, 460], [1051, 460]] },
  { ids: [51], points: 162, path: [[1129, 490], [-363, 490]] },
  { ids: ids(61, 5), points: 305, path: [[1051, 560], [780, 560], [680, 1000], [420, 1000], [330, 160], [70, 160], [-30, 560], [-301, 560]], shift: [0, 125] },
  { ids: [71], points: 260, path: [[625, 1762], [625, 1400], [700, 900], [100, 1100], [80, 600], [-301, 440]] },
  { ids: ids(81, 5), points: 245, path: [[135, 1762], [135, 1400], [75, 950], [195, 450], [135, -79]], shift: [120, 0] },
  { ids: [91], points: 250, path: [[230, -79], [230, 300], [320, 800], [200, 1300], [225, 1762]] },
  { ids: [92], points: 250, path: [[520, -79], [520, 300], [430, 800], [550, 1300], [525, 1762]] },
  // medium-sized targets
  { ids: [101], points: 430, path: [[-363, 1150], [200, 1150], [760, 1120], [760, 620], [200, 560], [-363, 560]] },
  { ids: [102], points: 400, path: [[-363, 700], [100, 700], [250, 1300], [600, 1000], [500, 500], [800, 480], [1129, 600]] },
  { ids: [103], points: 420, path: [[-363, 1000], [50, 1000], [200, 400], [550, 400], [700, 1000], [1129, 1000]] },
  { ids: [104], points: 440, path: [[160, 1762], [160, 1300], [100, 900], [700, 1000], [600, 500], [1129, 500]] },
  { ids: [105], points: 360, path: [[-363, 520], [100, 520], [400, 700], [500, 1100], [1129, 1100]] },
  { ids: [201], points: 400, path: [[1129, 960], [700, 960], [600, 400], [200, 400], [150, 1000], [-363, 1120]] },
  { ids: [202], points: 430, path: [[1129, 1200], [550, 1200], [-10, 1150], [-10, 670], [550, 600], [1129, 600]] },
  { ids: [203], points: 420, path: [[1129, 600], [700, 600], [550, 1250], [200, 1250], [50, 600], [-363, 600]] },
  { ids: [204], points: 440, path: [[590, 1762], [590, 1300], [650, 900], [50, 1000], [150, 520], [-363, 520]] },
  { ids: [205], points: 360, path: [[1129, 560], [650, 560], [350, 700], [250, 1150], [-363, 1150]] },
  // bosses
  { ids: [901], points: 960, path: [[375, 1762], [375, 1300], [230, 1200], [230, 560], [520, 560], [520, 1200], [230, 1200], [230, 560], [520, 560], [520, 1200], [375, 1300], [375, 1762]] },
  { ids: [902], points: 960, path: [[375, 1762], [375, 1300], [520, 1200], [520, 560], [230, 560], [230, 1200], [520, 1200], [520, 560], [230, 560], [230, 1200], [375, 1300], [375, 1762]] },
  { ids: [903], points: 1000, path: [[300, 1762], [300, 1250], [220, 950], [260, 540], [490, 540], [530, 900], [480, 1250], [270, 1250], [220, 900], [260, 540], [490, 540], [530, 850], [450, 1250], [450, 1762]] },
  { ids: [904], points: 820, path: [[450, 1762], [450, 1250], [200, 1200], [200, 980], [550, 980], [550, 720], [200, 720], [200, 480], [550, 480], [550, 1200], [300, 1250], [300, 1762]] },
  { ids: [905], points: 1423, path: [[375, 1762], [375, 1250], [230, 1200], [230, 510], [520, 510], [520, 1200], [230, 1200], [230, 510], [520, 510], [520, 1200], [230, 1250], [230, 510], [520, 510], [520, 1250], [375, 1300], [375, 1762]] },
  // big targets
  { ids: [981], points: 440, path: [[200, 1762], [200, 1300], [200, 800], [560, 640], [1129, 640]] },
  { ids: [982], points: 440, path: [[550, 1762], [550, 1300], [550, 800], [190, 640], [-363, 640]] },
  { ids: [983], points: 480, path: [[375, 1762], [375, 1300], [600, 1000], [600, 600], [200, 600], [0, 900], [-363, 900]] },
  { ids: [984], points: 480, path: [[375, 1762], [375, 1300], [150, 1000], [150, 600], [550, 600], [750, 900], [1129, 900]] },
  { ids: [985], points: 400, path: [[-363, 1000], [100, 1000], [250, 600], [500, 600], [650, 1000], [1129, 1000]] },
  { ids: [986], points: 400, path: [[1129, 700], [650, 700], [500, 1100], [250, 1100], [100, 700], [-363, 700]] },
  // targets that pay tickets
  { ids: [991], points: 360, path: [[-363, 820], [100, 820], [250, 1000], [500, 640], [650, 820], [1129, 820]] },
  { ids: [992], points: 360, path: [[1129, 920], [650, 920], [500, 1100], [250, 740], [100, 920], [-363, 920]] },
  { ids: [993], points: 380, path: [[-363, 1100], [150, 1100], [375, 700], [600, 1100], [1129, 1100]] },
  { ids: [994], points: 380, path: [[1129, 640], [600, 640], [375, 1040], [150, 640], [-363, 640]] },
];

/** Number of pieces into which a path is divided to measure its length. */
const PIECES = 1000;
const FIRST_HEADING = 135;

const distance = ([x, y]: Point, [nextX, nextY]: Point) => Math.hypot(nextX - x, nextY - y);

/** Returns points at equal distances along the path. Headings are in degrees, clockwise; 0 is straight up. */
function pointsAlong(path: Point[], count: number) {
  const [xAt, yAt] = [interpolateBasis(path.map(([x]) => x)), interpolateBasis(path.map(([, y]) => y))];
  const line = times(PIECES + 1, (piece): Point => [xAt(piece / PIECES), yAt(piece / PIECES)]);
  const reached = milestones(line, distance);
  let heading = FIRST_HEADING;
  return times(count, (index) => {
    const [piece, share] = locate(reached, reached[PIECES] * (index / (count - 1)));
    const [[x, y], [nextX, nextY]] = [line[piece], line[piece + 1]];
    const angle = (Math.atan2(nextX - x, nextY - y) * 180) / Math.PI;
    // changes the heading by less than half a turn, so that targets never spin around
    heading = angle + 360 * Math.round((heading - angle) / 360);
    return { x: mix(x, nextX, share), y: mix(y, nextY, share), heading };
  });
}

const tenth = (value: number) => Math.round(value * 10) / 10;

export function trackTables(): TrackTables {
  const tracks = shapes
    .flatMap(({ ids, points, path, shift: [right, up] = [0, 0] }) =>
      ids.map((id, index) => {
        const shifted = path.map(([x, y]): Point => [x + index * right, y + index * up]);
        return { id, line: pointsAlong(shifted, points) };
      }),
    )
    .sort((one, other) => one.id - other.id);
  const points = tracks.flatMap(({ line }) => line);
  return {
    TrackNormal: {
      TrackIDArr: tracks.map(({ id }) => id),
      TrackSizeArr: tracks.map(({ line }) => line.length),
    },
    TrackNormalX: { TrackXArr: points.map(({ x }) => Math.round(x)) },
    TrackNormalY: { TrackYArr: points.map(({ y }) => Math.round(y)) },
    TrackNormalA: { TrackAngle: points.map(({ heading }) => tenth(heading)) },
  };
}
