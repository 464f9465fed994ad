"""The lower body, skinned over a row of cross sections, and what joins it to the wheels."""
import math

from mathutils import Vector

from car_shape import ARCH_GAP
from modelling.shape import SIDES

SECTIONS = 14                       # along the car, before those of the arches and the ends are added
ARCH_STEPS = 10
FLANK_POINTS = 4                    # of one section, from the sill to the shoulder
SHOULDER_STEPS = 3
DECK_SHARES = (0.80, 0.45, 0.0)     # its points on the bonnet, as shares of the half width


def _stations(car):
    """Where the body is cut into sections: close together at the ends and round the wheel arches."""
    length = car.nose - car.tail
    xs = {car.tail + length * i / SECTIONS for i in range(SECTIONS + 1)}
    for share in (0.12, 0.35, 0.65, 1.0):
        xs |= {car.tail + share * car.spec["end_round"], car.nose - share * car.spec["end_round"]}
    for axle in car.arches:
        radius = axle["radius"] + ARCH_GAP
        xs = {x for x in xs if abs(x - axle["x"]) > radius + 0.03}
    for axle in car.arches:
        radius = axle["radius"] + ARCH_GAP
        xs |= {axle["x"] - radius * math.cos(math.pi * k / ARCH_STEPS) * 0.99999 for k in range(ARCH_STEPS + 1)}
        xs |= {axle["x"] - radius - 0.0005, axle["x"] + radius + 0.0005}
    for rear, front, *_ in car.spec["recesses"]:
        xs = {x for x in xs if min(abs(x - rear), abs(x - front)) > 0.015}
        xs |= {rear - 0.001, rear + 0.001, front - 0.001, front + 0.001}
    return sorted(xs)


def _recess_at(car, x):
    for recess in car.spec["recesses"]:
        if recess[0] < x < recess[1]:
            return recess
    return None


def _half_section(car, x):
    """Left half of the body's outline at x, from the middle of the floor up to the middle of the bonnet."""
    low, high = car.bottom(x), car.top(x)
    shoulder_start = max(low + 0.02, high - car.shoulder)
    points = [(0, low), (max(0.01, car.flank(x, low) - 0.10), low)]
    for i in range(FLANK_POINTS):
        z = car.clearance + 0.02 + (shoulder_start - car.clearance - 0.02) * i / (FLANK_POINTS - 1)
        z = min(shoulder_start, max(z, low + 0.004 + 0.002 * i))
        points.append((car.flank(x, z), z))
    outer = car.flank(x, shoulder_start)
    radius = min(car.shoulder, outer * 0.6)
    for k in range(1, SHOULDER_STEPS + 1):
        angle = math.pi / 2 * k / SHOULDER_STEPS
        points.append((outer - radius + radius * math.cos(angle),
                       shoulder_start + (high - shoulder_start) * math.sin(angle)))
    edge = outer - radius
    recess = _recess_at(car, x)
    if recess:
        _, _, floor, half_width = recess
        inner = min(edge - 0.03, half_width)
        points += [(inner + 0.004, car.deck(x, inner)), (inner, floor), (0, floor)]
    else:
        points += [(edge * share, car.deck(x, edge * share)) for share in DECK_SHARES]
    return points


def add_lower_body(car, shape):
    xs = _stations(car)
    halves = [_half_section(car, x) for x in xs]
    count = len(halves[0])
    rings = [[Vector((x, y, z)) for y, z in half] + [Vector((x, -y, z)) for y, z in half[::-1][1:-1]]
             for x, half in zip(xs, halves)]
    around = len(rings[0])
    first_deck_point = 2 + FLANK_POINTS + SHOULDER_STEPS

    def material(ring, point):
        point = point if point < count - 1 else around - 1 - point
        if point < 2:
            return "plastic"
        if _recess_at(car, (xs[ring] + xs[ring + 1]) / 2) and point >= first_deck_point:
            return "plastic"
        z = (halves[ring][point][1] + halves[ring][min(point + 1, count - 1)][1]) / 2
        if z < car.spec["cladding"]:
            return "plastic"
        return "paint_second" if car.spec["two_tone"][0] < z < car.spec["two_tone"][1] else "paint"

    middle = (0, 0, car.clearance + car.half_height)
    shape.loft(rings, material, inside=middle)
    for x, half in ((xs[0], halves[0]), (xs[-1], halves[-1])):
        # The ends are grids, so that they can be bowed.
        across = 6
        grid = [[Vector((x, y * (1 - 2 * j / across), z)) for j in range(across + 1)] for y, z in half]
        shape.loft(grid, "paint", closed=False, inside=middle)


def add_wheel_well(car, shape, axle):
    """A dark wall behind the wheel, so that nobody looks through below the car."""
    radius = axle["radius"] + ARCH_GAP + 0.01
    y = axle["track"] - axle["width"] / 2 - 0.03
    angles = [math.pi * k / 8 for k in range(9)]
    outline = [(radius, car.clearance)] + [(radius * math.cos(a), axle["radius"] + radius * math.sin(a))
                                           for a in angles]
    outline.append((-radius, car.clearance))
    for side in SIDES:
        shape.add([Vector((axle["x"] + x, side * y, z)) for x, z in outline], [list(range(len(outline)))], "rubber",
                  inside=(axle["x"], 0, axle["radius"]))


def add_live_axle(shape, axle):
    """From wheel to wheel, with its drums and its differential: for cars that one can look under."""
    end, drum, tube = axle["track"] - axle["width"] * 0.40, axle["radius"] * 0.42, axle["radius"] * 0.13
    half = [(2.2 * tube, 0.08), (tube, 0.17), (tube, end - 0.10), (drum, end - 0.07), (drum, end)]
    shape.turned([(radius, -y) for radius, y in reversed(half)] + half, (axle["x"], 0, axle["radius"]), (0, 1, 0), "metal", segments=6)


def add_suspension(car, shape, axle):
    """Arms and spring between the body and a wheel that stands free."""
    hub = Vector((axle["x"], axle["track"] - axle["width"] * 0.3, axle["radius"]))
    for side in SIDES:
        end = Vector((hub.x, hub.y * side, hub.z))
        for height, reach in ((0.09, 0.28), (-0.09, 0.30)):
            for along in (reach, -reach):
                x = hub.x + along
                z = max(car.bottom(x) + 0.05, min(car.top(x) - 0.05, hub.z + height * 1.4))
                inner = Vector((x, side * (car.flank(x, z) - 0.06), z))
                shape.tube([inner, end + Vector((0, 0, height))], 0.020 * axle["radius"] / 0.35, "metal", sides=4)
        spring_z = min(car.top(hub.x) - 0.02, hub.z + 0.32)
        spring_top = Vector((hub.x, side * (car.flank(hub.x, hub.z) - 0.02), spring_z))
        shape.tube([end + Vector((0, -0.06 * side, -0.04)), spring_top], 0.045 * axle["radius"] / 0.40, "decal",
                   sides=6)
