"""Finds the rival with whom a race stays open until the line.

Both cars drive until they are out of breath, rest, and drive on; who rests where decides who leads. So the rival's breath is found by
trying: the race is driven in a small model of the game, which follows the real cars to some three metres on average. `tools/races` drives
the real ones: after a change here, or of how cars drive, see there whether the races are still open.
"""
import math
from itertools import pairwise

from terrain import GROUND_STIFFNESS, SLIDING_GRIP, STRONGEST, WEIGHT_SHIFT

TICK, TICKS_APART = 0.05, 4             # seconds; the cars are compared at every fourth
START, FINISH = 10, 18.5                # metres from the start of the first piece, and of the last one
GRAVITY, BEST_START, BRAKING = 9.81, 4.6, 11.8      # m/s²
REST = 3                                # seconds from exhausted to fresh
ROAD_GRIP = 0.97                        # shifting gears costs a little

# A rival who crawls drives all wheels, and tires twice as fast. Grip and ground at a power of -14 and of 10.
ALL_WHEEL_GRIP, ALL_WHEEL_GROUND, LEAST_ALL_WHEEL_POWER = (0.264, 0.6), (0.72, 1.2), -14
CRAWLING = 14 / 3.6                     # m/s
TO_ALL_WHEELS, TO_FRONT_WHEELS = 0.8, 0.55          # seconds; he switches half way

# Seconds from the press to the start, and from letting go to the brake.
PLAYERS_FOOT, RIVALS_FOOT = (0.2, 0), (0.1, 0.26)

# How exhausted a driver lets go and presses again, and by how many metres he should win, at least and at most.
HANDS = {"good": (0.97, 0.05, 8, 45), "ordinary": (1, 0.25, 0, 28), "hasty": (1, 0.48, -26, 0)}
LEAD_CHANGES = 2, 6
TOO_WEAK, LEAST_DEFEAT = 5, 20          # with so many horsepower less, the good hand loses by so many metres or more
SHARES_OF_BREATH = 0.94, 0.97, 1, 1.03, 1.06        # of what the player is planned to have: his rival shall suit them all
SHARES_OF_RIVAL = [0.84 + 0.03 * step for step in range(20)]


def rival_stamina(slopes, car, level, power, rivals_power):
    """His level of stamina. `level`: the player's. The powers are what the road leaves to each."""
    def breath(level):
        return car["stamina"] + car["stamina step"] * (level - 1)

    speed, line = car["speed"] / 3.6, len(slopes)
    ground, rivals_ground = Ground(slopes, power), Ground(slopes, rivals_power)
    players = [(drive(ground, speed, share * breath(level), line, lets_go, presses), least, most)
               for lets_go, presses, least, most in HANDS.values() for share in SHARES_OF_BREATH]
    weak_ground, (lets_go, presses, *_) = Ground(slopes, power - TOO_WEAK), HANDS["good"]
    weak = [drive(weak_ground, speed, share * breath(level), line, lets_go, presses) for share in SHARES_OF_BREATH]

    def dullness(level):
        rival = drive(rivals_ground, speed, breath(level), line, is_rival=True)
        won = sum(max(lead_of(player, rival, line) + LEAST_DEFEAT, 0) for player in weak)
        return won + sum(faults(player, rival, line, least, most) for player, least, most in players)

    # A rival who is out of breath a step before the line in the model isn't so in the game: his neighbours have a say, too.
    levels = [round((share * breath(level) - breath(0)) / car["stamina step"]) for share in SHARES_OF_RIVAL]
    dull = [dullness(level) for level in levels]
    return levels[min(range(1, len(levels) - 1), key=lambda i: dull[i - 1] + 2 * dull[i] + dull[i + 1])]


class Ground:
    """How a car with so much power gets away on each metre, in m/s²: on its front wheels, and on all."""
    def __init__(self, slopes, power):
        front = grip(SLIDING_GRIP, GROUND_STIFFNESS, -STRONGEST, power)
        self.front = [start(slope, 0.5 * front / (1 + WEIGHT_SHIFT * front)) for slope in slopes]
        self.all = [start(slope, grip(ALL_WHEEL_GRIP, ALL_WHEEL_GROUND, LEAST_ALL_WHEEL_POWER, power)) for slope in slopes]
        self.level = [math.cos(math.radians(slope)) for slope in slopes]


def grip(tyre, ground, least, power):
    share = (min(max(power, least), STRONGEST) - least) / (STRONGEST - least)
    return math.prod(low + (high - low) * share for low, high in (tyre, ground))


def start(slope, push):
    angle = math.radians(slope)
    return min(GRAVITY * (ROAD_GRIP * push * math.cos(angle) - math.sin(angle)), BEST_START)


def drive(ground, speed, breath, line, lets_go=1, presses=0, is_rival=False):
    """Where the car is at each tick, in metres."""
    to_start, to_brake = RIVALS_FOOT if is_rival else PLAYERS_FOOT
    x, v, tired, rests, since, trouble, places = START, 0, 0, False, 0, 0, []
    while x < line and len(places) < 3000:
        places.append(x)
        metre = int(x)
        since += TICK
        if rests:
            tired -= TICK / REST
            if since > to_brake:
                v = max(0, v - BRAKING * TICK)
            if tired <= presses:
                rests, since = False, 0
            trouble = 0
        else:
            trouble = min(1, trouble + TICK / TO_ALL_WHEELS) if v <= CRAWLING else max(0, trouble - TICK / TO_FRONT_WHEELS)
            on_all = is_rival and trouble >= 0.5
            tired += TICK / breath * (2 if on_all else 1)
            if since > to_start:
                v = min(max(0, v + (ground.all if on_all else ground.front)[metre] * TICK), speed)
            if tired >= lets_go:
                rests, since = True, 0
        x += v * ground.level[metre] * TICK
    return places


def lead_of(player, rival, line):
    """The player's metres ahead as the first of them is at the line."""
    return line - rival[len(player) - 1] if len(player) <= len(rival) else player[len(rival) - 1] - line


def faults(player, rival, line, least, most):
    """In metres: how far from his wishes the player ends, and how dull it was."""
    lead = lead_of(player, rival, line)
    gaps = [a - b for a, b in zip(player[::TICKS_APART], rival[::TICKS_APART])]
    changes = sum(a != b for a, b in pairwise(gap > 0 for gap in gaps if abs(gap) > 1))
    return outside(lead, least, most) + 4 * outside(changes, *LEAD_CHANGES) + 0.3 * outside(max(map(abs, gaps[-len(gaps) // 4:])), 0, 25)


def outside(value, least, most):
    return max(least - value, value - most, 0)
