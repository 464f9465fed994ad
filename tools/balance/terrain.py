"""Shapes each hill's difficulty: it grows with the power that the car should have, and only walls stop it.

Power minus difficulty, held within -10 to 10, only sets the grip of the tyres; it is the slope that stops the car.
The driven wheels spin, so the slope that a car holds follows from their sliding grip in closed form.
"""
import math

STRONGEST = 10
SLIDING_GRIP, GROUND_STIFFNESS = (0.5, 1.4), (0.8, 1.2)     # of front drive, at -10 and 10
WEIGHT_SHIFT = 0.5 / 2.55                                   # height of the centre of mass over the wheelbase
NEXT_CAR_RUN_UP = 30                                        # metres before a hill's end at which the next car may stand


def slope_held(power):
    share = (power + STRONGEST) / (2 * STRONGEST)
    grip = math.prod(low + (high - low) * share for low, high in (SLIDING_GRIP, GROUND_STIFFNESS))
    return math.degrees(math.atan(0.5 * grip / (1 + WEIGHT_SHIFT * grip)))


def power_for(slope):
    """What must be left of the power to hold a slope."""
    return next((tenths / 10 for tenths in range(-10 * STRONGEST, 10 * STRONGEST) if slope_held(tenths / 10) >= slope), STRONGEST)


def nodes_of(rules, car, hill, power_at, next_power):
    """
    (metres, difficulty). `power_at` tells what power the car should have. From wall to wall the road gets harder little by little: the car
    slows down, and each purchase quickens it. Only the wall stops it, and half way up it lets go.
    """
    behind, letting_go = rules["spare behind a wall"], rules["a wall lets go"]
    nodes = [(0, power_at(0) - behind)]
    for before, place, after in zip([None, *hill.places], hill.places, [*hill.places[1:], None]):
        if not place.is_wall: continue
        if not before.is_wall: power = power_at(place.start)        # a wall of several pieces asks for no more on its way up
        height = power - power_for(max(place.slopes)) - car["power step"] * rules["spare on a wall"][hill.mountain - 1]
        if before.is_wall:
            height -= letting_go
        else:
            approach = height - rules["spare before a wall"][hill.mountain - 1]
            nodes[-1] = (nodes[-1][0], min(nodes[-1][1], approach - 0.05))
            nodes.append((place.start, approach))
        nodes += [(place.start + share * place.length, height - less) for share, less in ((0.25, 0), (0.5, 0), (0.6, letting_go))]
        if not after.is_wall: nodes.append((place.end, min(power - behind, height - letting_go)))
    if hill.number > 0:
        last = min(nodes[-1][1], next_power - behind)
        nodes += [(hill.length - NEXT_CAR_RUN_UP, last), (hill.length, last)]
    return sorted({round(x): difficulty for x, difficulty in nodes}.items())
