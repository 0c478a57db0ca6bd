/** How the ball flies, bounces and rolls. Metres, seconds, radians. */
export const ball = {
  BALL_RADIUS: 0.11,
  GRAVITY: 9.81,
  /** Quadratic drag, per metre. */
  AIR_DRAG: 0.0133,
  /** Force of a spin, per rad/s. */
  MAGNUS: 0.022,
  /** Decay of spins in flight, per second. */
  SPIN_DECAY: 0.25,
  /** Vertical speed kept in a bounce. */
  BOUNCE: 0.58,
  /** Horizontal speed lost in a bounce at full impact. */
  BOUNCE_FRICTION: 0.32,
  /** A slower rebound settles the ball. */
  BOUNCE_MIN: 1.1,
  /** Horizontal speed that top spin adds in a bounce, per rad/s. */
  SPIN_BOUNCE: 0.012,
  /** Drag of the turf per second: a rolling ball, a travelling shot. */
  DRAG_ROLL: 0.58,
  DRAG_SHOT: 0.3,
  /** Constant resistance of a ball that rolls slower than ROLL_STOP_BELOW. */
  ROLL_STOP: 0.3,
  ROLL_STOP_BELOW: 1.5,
  /** A slower free ball is no longer a shot. */
  STOP_SPEED: 4,

  POST_R: 0.065,
  /** Height and radius of the crossbar. */
  BAR_Z: 2.05,
  BAR_R: 0.06,
  /** Depth at which the net stops the ball. */
  NET_DEPTH: 1.5,

  /** A dropped ball: height and side spin. */
  DROP_HEIGHT: 6,
  DROP_SPIN: 2.5,
};
