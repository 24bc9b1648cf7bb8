import { host } from '../host.ts';
import { screen } from '../screen.ts';
import { touches } from './touches.ts';

/** Starts sending the player's touches to the game. */
export function openTouch() {
  type Heard = (id: number, x: number, y: number, time: number) => void;
  const inUnits =
    (tell: Heard): Heard =>
    (id, pageX, pageY, time) => {
      const { x, y } = screen.fromFrame(pageX, pageY);
      tell(id, x, y, time);
    };
  host.hearTouches({
    down: inUnits(touches.down),
    move: inUnits(touches.move),
    up: inUnits(touches.up),
    lose: touches.lose,
    cancelAll: touches.cancelAll,
    hover: (point) => touches.hover(point && screen.fromFrame(point.x, point.y)),
    wheel: (point, distance) => touches.wheel(screen.fromFrame(point.x, point.y), distance),
  });
}
