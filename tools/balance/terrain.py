"""Shapes each hill's difficulty so that every gate asks for exactly one more power purchase.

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


def nodes_of(rules, car, hill, powers, next_power):
    """(metres, difficulty). `powers` holds the power at the hill's foot, then that for each of its gates."""
    powers = list(powers)
    power = powers.pop(0)
    nodes, rising = [(0, power - rules["spare on open road"])], []
    for k, (place, following) in enumerate(zip(hill.places, hill.places[1:])):
        if place.is_gate:
            # Level along the steep part: on a ramp a fresh purchase would be a run-up that carries the car through the next gate.
            power = min(powers.pop(0), power + car["power step"] * steps_at_once(rules, hill, k))
            spare = rules["spare on a wall"][hill.mountain - 1] if place.role == "wall" else rules["spare on a challenge"]
            difficulty = power - power_for(max(place.slopes)) - car["power step"] * spare
            rising += [(place.start + 0.25 * place.length, difficulty), (place.start + 0.75 * place.length, difficulty)]
            if not following.is_gate:
                nodes += never_falling(rising, above=nodes[-1][1])
                nodes.append((place.end + 10, min(difficulty - 1, power - rules["spare on open road"])))
                rising = []
        elif following.is_gate:
            nodes.append((place.start + place.length / 2, nodes[-1][1]))
    if hill.number > 0:
        last = min(nodes[-1][1], next_power - rules["spare on open road"])
        nodes += [(hill.length - NEXT_CAR_RUN_UP, last), (hill.length, last)]
    return sorted({round(x): difficulty for x, difficulty in nodes}.items())


def steps_at_once(rules, hill, k):
    """How many power steps the hill's piece k may ask for, if it is a gate; those after it ask for the rest. Whoever was carried over some
    gates, by a boost or a run-up, pays for them all where he next stands. That may be a wall, so there, and on the road that a boost covers
    just before, little more is asked for than at the gate before."""
    challenge, wall, near_wall = rules["power steps at once"]
    if hill.mountain < rules["first mountain with boosts"]:
        return challenge
    roles = [place.role for place in hill.places]
    if roles[k] == "wall" and roles[k - 1] != "wall":
        return wall
    if "wall" in roles[k - 1:k + 3]:
        return near_wall
    return challenge


def never_falling(nodes, above):
    """Lowers what would stand higher than the road after it, so that the only peak is on the last wall."""
    ceiling, lowered = math.inf, []
    for x, difficulty in reversed(nodes):
        ceiling = min(difficulty, ceiling - 0.05)
        lowered.append((x, max(ceiling, above)))
    return lowered[::-1]
