"""The catalogue of parts a player earns. Each function builds one style of one slot on any car.

A part may leave markers: (name, position, outward direction). They become child nodes of the part.
"""
import math

from mathutils import Matrix, Vector

from car_shape import ARCH_GAP
from car_shell import flank_strip, race_number
from mesh_kit import Shape, turn

CATALOGUE = {}
STRAIGHT = set()
FORWARD, BACKWARD = "forward", "backward"


def part(slot, style, straight=False):
    """`straight`: the part does not follow the bowed ends of the body."""
    def remember(function):
        CATALOGUE[slot, style] = function
        if straight:
            STRAIGHT.add((slot, style))
        return function
    return remember


def build_part(car, slot, style):
    shape, markers = Shape(), []
    CATALOGUE[slot, style](car, shape, markers)
    if slot == "luggage" and "load_area" not in car.spec:
        _load_board(car, shape)
    if (slot, style) not in STRAIGHT:
        shape.bend(car.bow)
        markers = [(name, car.bow(Vector(p)), direction) for name, p, direction in markers]
    return shape, markers


# ---- front bumper --------------------------------------------------------------------------
def _front_plate(car, markers, x, z):
    markers.append(("plate_point", (x, 0, z), FORWARD))


@part("front_bumper", "steel")
def front_bumper_steel(car, shape, markers):
    x, z, width = car.nose, car.front_bumper_z, 2 * car.nose_width
    shape.rounded_box((x + 0.045, 0, z), (0.08, width, 0.10), 0.03, "chrome", cuts=(0, 4, 0))
    for y in (-0.3, 0.3):
        shape.box((x + 0.08, y * car.width / 0.8, z), (0.06, 0.05, 0.16), "rubber", bevel=0.015)
        shape.box((x - 0.02, y * car.width / 0.8, z), (0.12, 0.06, 0.05), "metal")
    _front_plate(car, markers, x + 0.092, z - 0.02)


@part("front_bumper", "bent")
def front_bumper_bent(car, shape, markers):
    """A tired bar that hangs down on one side."""
    front_bumper_steel(car, shape, markers)
    _let_hang(shape, car.front_bumper_z, car.nose_width)


def _let_hang(shape, z, width):
    shape.bend(lambda p: (p.x, p.y, p.z + 0.085 * (p.y / width) - 0.02 * math.sin(3 * p.y / width)))


@part("front_bumper", "plastic")
def front_bumper_plastic(car, shape, markers):
    x, z, width = car.nose, car.front_bumper_z, 2 * car.nose_width
    shape.rounded_box((x + 0.02, 0, z), (0.20, width + 0.02, 0.19), 0.05, "plastic", cuts=(0, 4, 0))
    shape.rounded_box((x + 0.10, 0, z + 0.035), (0.06, width * 0.96, 0.035), 0.012, "metal", cuts=(0, 4, 0))
    _front_plate(car, markers, x + 0.125, z - 0.03)


@part("front_bumper", "sport")
def front_bumper_sport(car, shape, markers):
    x, z, width = car.nose, car.front_bumper_z - 0.04, 2 * car.nose_width
    low = z - 0.17
    shape.rounded_box((x + 0.03, 0, z), (0.24, width + 0.04, 0.30), 0.06, "paint", cuts=(0, 4, 0))
    shape.box((x + 0.135, 0, z - 0.05), (0.05, width * 0.50, 0.13), "rubber", bevel=0.02)
    for side in (1, -1):
        shape.turned([(0.062, 0.0), (0.062, 0.025), (0.045, 0.032), (1e-4, 0.035)],
                     (x + 0.145, side * width * 0.36, z - 0.03), (1, 0, 0), "lamp_head", segments=12)
    shape.rounded_box((x + 0.08, 0, low), (0.34, width + 0.10, 0.03), 0.012, "plastic", cuts=(0, 4, 0))
    _front_plate(car, markers, x + 0.155, z + 0.08)


@part("front_bumper", "bull_bar")
def front_bumper_bull_bar(car, shape, markers):
    x, z, width = car.nose, car.front_bumper_z, car.nose_width
    shape.rounded_box((x + 0.03, 0, z), (0.22, 2 * width + 0.04, 0.20), 0.05, "metal", cuts=(0, 4, 0))
    w = width * 0.62
    shape.tube([(x + 0.14, -w, z), (x + 0.18, -w, z + 0.38), (x + 0.17, -w + 0.08, z + 0.46),
                (x + 0.17, w - 0.08, z + 0.46), (x + 0.18, w, z + 0.38), (x + 0.14, w, z)], 0.034, "chrome")
    shape.tube([(x + 0.17, -w, z + 0.22), (x + 0.17, w, z + 0.22)], 0.024, "chrome", sides=5)
    for side in (1, -1):
        _round_lamp(shape, (x + 0.17, side * w * 0.5, z + 0.57), 0.09)
        shape.box((x + 0.15, side * width * 0.82, z), (0.05, 0.06, 0.08), "decal", bevel=0.015)
    _front_plate(car, markers, x + 0.145, z - 0.02)


@part("front_bumper", "winch")
def front_bumper_winch(car, shape, markers):
    x, z, width = car.nose, car.front_bumper_z, car.nose_width
    shape.rounded_box((x + 0.08, 0, z), (0.28, 1.1 * width, 0.24), 0.04, "metal", cuts=(0, 3, 0))
    for side in (1, -1):
        shape.box((x + 0.04, side * width * 0.80, z + 0.05), (0.22, width * 0.56, 0.17), "metal", bevel=0.03,
                  rotation=turn("X", 14 * side))
        shape.box((x + 0.24, side * width * 0.42, z - 0.02), (0.07, 0.05, 0.10), "lamp_tail", bevel=0.02)
        _round_lamp(shape, (x + 0.16, side * width * 0.72, z + 0.22), 0.075)
    shape.turned([(0.075, -0.19), (0.075, 0.19)], (x + 0.12, 0, z + 0.17), (0, 1, 0), "cargo", segments=10)
    shape.box((x + 0.02, 0, z - 0.20), (0.40, width, 0.03), "chrome", bevel=0.01, rotation=turn("Y", 35))
    _front_plate(car, markers, x + 0.225, z - 0.01)


@part("front_bumper", "race")
def front_bumper_race(car, shape, markers):
    x, z, width = car.nose, car.front_bumper_z - 0.05, 2 * car.nose_width
    low = max(0.09, car.clearance - 0.05)
    shape.rounded_box((x + 0.03, 0, (z + 0.12 + low) / 2), (0.22, width + 0.04, z + 0.12 - low), 0.05, "paint",
                      cuts=(0, 4, 0))
    shape.box((x + 0.125, 0, (z + low) / 2), (0.05, width * 0.72, max(0.08, z - low)), "rubber", bevel=0.02)
    shape.rounded_box((x + 0.12, 0, low), (0.50, width + 0.24, 0.028), 0.012, "plastic", cuts=(0, 4, 0))
    for side in (1, -1):
        shape.box((x + 0.08, side * (width / 2 + 0.10), low + 0.07), (0.34, 0.018, 0.15), "decal", bevel=0.006)
        shape.box((x + 0.02, side * (width / 2 + 0.05), z), (0.20, 0.13, 0.018), "plastic", bevel=0.006,
                  rotation=turn("Y", 18))
        shape.tube([(x + 0.13, side * width * 0.2, z), (x + 0.30, side * width * 0.2, low + 0.02)], 0.010, "chrome",
                   sides=4)
    _front_plate(car, markers, x + 0.145, z + 0.07)


def _front_wing(car, shape, markers, flaps, half_width):
    x, low = car.nose, max(0.10, car.clearance * 0.75)
    shape.rounded_box((x + 0.02, 0, low), (0.42, 2 * half_width, 0.03), 0.012, "paint", cuts=(0, 4, 0))
    for k in range(flaps):
        for side in (1, -1):
            shape.box((x - 0.07 - 0.13 * k, side * half_width * 0.62, low + 0.07 + 0.07 * k),
                      (0.20, half_width * 0.74, 0.018), "decal" if k % 2 else "paint_second", bevel=0.006,
                      rotation=turn("Y", 16 + 8 * k))
    for side in (1, -1):
        shape.box((x - 0.02, side * half_width, low + 0.09), (0.56, 0.022, 0.24), "paint", bevel=0.008)
        shape.box((x - 0.08, side * 0.10, low + 0.08), (0.24, 0.03, 0.16), "plastic", bevel=0.008)
    markers.append(("plate_point", (x + 0.20, 0, low + 0.09), FORWARD))


@part("front_bumper", "wing", straight=True)
def front_bumper_wing(car, shape, markers):
    _front_wing(car, shape, markers, 1, car.front["track"] + car.front["width"] * 0.25)


@part("front_bumper", "big_wing", straight=True)
def front_bumper_big_wing(car, shape, markers):
    _front_wing(car, shape, markers, 3, car.front["track"] + car.front["width"] * 0.5)


@part("front_bumper", "jaws", straight=True)
def front_bumper_jaws(car, shape, markers):
    """A mouth between the front wheels, for cars that eat mountains."""
    x, half = car.nose + 0.02, car.front["track"] + car.front["width"] * 0.5
    low, high = max(0.12, car.clearance * 0.55), car.clearance + 0.36
    middle = (low + high) / 2
    # Seen from the side, open to the front.
    profile = [(0.50, low), (0.16, low - 0.02), (0.0, middle), (0.12, high), (0.42, high + 0.06)]
    for thick, slot in ((0.0, "rubber"), (0.05, "paint_second")):
        rings = [[Vector((x + px - thick, y, pz + thick * (1 if pz > middle else -1) * 0.6)) for px, pz in profile]
                 for y in (-half, -half * 0.33, half * 0.33, half)]
        shape.loft(rings, slot, closed=False, inside=(x + 2, 0, middle) if slot == "paint_second" else (x - 2, 0, middle))
    for side in (1, -1):
        cheek = [Vector((x + px, side * half, pz)) for px, pz in profile]
        shape.loft([cheek, [p + Vector((0, side * 0.04, 0)) for p in cheek]], "paint_second", caps=(True, True))
    count = 9
    for k in range(count):
        y, wide = half * (2 * (k + 0.5) / count - 1), half / count * 0.9
        for tip, root, front in ((0.15, low, 0.50), (-0.17, high + 0.06, 0.42)):
            base = [(x + front + 0.02, y - wide, root), (x + front + 0.02, y + wide, root),
                    (x + front - 0.08, y, root)]
            shape.add(base + [(x + front + 0.05, y, root + tip)], [[0, 1, 2], [0, 1, 3], [1, 2, 3], [2, 0, 3]],
                      "decal", convex=True)
    markers.append(("plate_point", (x + 0.03, 0, middle), FORWARD))


def _round_lamp(shape, center, radius, shell="chrome"):
    shape.turned([(radius * 0.6, -0.07), (radius, 0.0), (radius, 0.04)], center, (1, 0, 0), shell, segments=10)
    shape.turned([(radius * 0.9, 0.038), (1e-4, 0.060)], center, (1, 0, 0), "lamp_head", segments=10,
                 caps=(False, False), inside=(center[0] - 1, center[1], center[2]))


# ---- rear bumper ---------------------------------------------------------------------------
def _rear_points(car, markers, exhausts, plate_x, plate_z, drop=0.11):
    markers.append(("plate_point", (plate_x, 0, plate_z), BACKWARD))
    z = car.rear_bumper_z - drop
    for name, y in exhausts:
        markers.append((name, (car.tail - 0.02, y * car.tail_width, z), BACKWARD))


ONE_EXHAUST = [("exhaust_point", -0.55)]                                        # on the driver's right
TWO_EXHAUSTS = [("exhaust_point_left", 0.58), ("exhaust_point_right", -0.58)]


@part("rear_bumper", "steel")
def rear_bumper_steel(car, shape, markers):
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    shape.rounded_box((x - 0.045, 0, z), (0.08, width, 0.10), 0.03, "chrome", cuts=(0, 4, 0))
    for y in (-0.3, 0.3):
        shape.box((x - 0.08, y * car.width / 0.8, z), (0.06, 0.05, 0.16), "rubber", bevel=0.015)
    _rear_points(car, markers, ONE_EXHAUST, x - 0.092, z)


@part("rear_bumper", "bent")
def rear_bumper_bent(car, shape, markers):
    rear_bumper_steel(car, shape, markers)
    _let_hang(shape, car.rear_bumper_z, car.tail_width)


@part("rear_bumper", "plastic")
def rear_bumper_plastic(car, shape, markers):
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    shape.rounded_box((x - 0.02, 0, z), (0.20, width + 0.02, 0.19), 0.05, "plastic", cuts=(0, 4, 0))
    shape.rounded_box((x - 0.10, 0, z + 0.035), (0.06, width * 0.96, 0.035), 0.012, "metal", cuts=(0, 4, 0))
    _rear_points(car, markers, ONE_EXHAUST, x - 0.125, z - 0.03)


@part("rear_bumper", "sport")
def rear_bumper_sport(car, shape, markers):
    x, z, width = car.tail, car.rear_bumper_z - 0.03, 2 * car.tail_width
    shape.rounded_box((x - 0.03, 0, z), (0.24, width + 0.04, 0.28), 0.06, "paint", cuts=(0, 4, 0))
    shape.box((x - 0.11, 0, z - 0.11), (0.10, width * 0.72, 0.10), "plastic", bevel=0.02)
    for k in range(-2, 3):
        shape.box((x - 0.14, k * width * 0.09, z - 0.13), (0.12, 0.016, 0.10), "metal", bevel=0.004)
    _rear_points(car, markers, TWO_EXHAUSTS, x - 0.155, z + 0.03, drop=0.13)


@part("rear_bumper", "step")
def rear_bumper_step(car, shape, markers):
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    shape.rounded_box((x - 0.07, 0, z), (0.24, width + 0.02, 0.16), 0.035, "chrome", cuts=(0, 4, 0))
    shape.box((x - 0.09, 0, z + 0.08), (0.19, width * 0.86, 0.02), "rubber", bevel=0.005)
    shape.box((x - 0.20, 0, z - 0.10), (0.16, 0.09, 0.07), "metal")
    shape.ball((x - 0.28, 0, z - 0.03), 0.035, "chrome", segments=8, rows=4)
    _rear_points(car, markers, ONE_EXHAUST, x - 0.195, z + 0.01, drop=0.13)


@part("rear_bumper", "heavy")
def rear_bumper_heavy(car, shape, markers):
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    shape.rounded_box((x - 0.08, 0, z), (0.26, width + 0.02, 0.22), 0.04, "metal", cuts=(0, 4, 0))
    for side in (1, -1):
        shape.box((x - 0.23, side * width * 0.24, z), (0.08, 0.05, 0.10), "lamp_tail", bevel=0.02)
        shape.box((x - 0.205, side * width * 0.40, z + 0.01), (0.03, 0.13, 0.08), "decal", bevel=0.006)
    shape.box((x - 0.06, 0, z - 0.16), (0.30, width * 0.6, 0.03), "chrome", bevel=0.008, rotation=turn("Y", -30))
    _rear_points(car, markers, TWO_EXHAUSTS, x - 0.215, z + 0.01, drop=0.14)


@part("rear_bumper", "race")
def rear_bumper_race(car, shape, markers):
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    low = max(0.10, car.clearance - 0.02)
    shape.rounded_box((x - 0.03, 0, z + 0.02), (0.22, width + 0.04, 0.20), 0.05, "paint", cuts=(0, 4, 0))
    shape.box((x - 0.12, 0, (z + low) / 2 - 0.02), (0.42, width * 0.86, 0.025), "plastic", bevel=0.008,
              rotation=turn("Y", 20))
    for k in range(-3, 4):
        shape.box((x - 0.17, k * width * 0.12, (z + low) / 2 - 0.04), (0.34, 0.016, 0.17),
                  "decal" if abs(k) == 3 else "plastic", bevel=0.005)
    shape.box((x - 0.155, 0, z - 0.06), (0.03, 0.16, 0.06), "lamp_brake", bevel=0.01)
    _rear_points(car, markers, TWO_EXHAUSTS, x - 0.145, z + 0.05, drop=0.02)


# ---- exhaust: built round its mounting point, x looks out of the car -----------------------
def _pipe(shape, length, radius, slot, y=0.0, z=0.0):
    shape.turned([(radius * 0.85, -0.25), (radius, length), (radius * 0.78, length + 0.004),
                  (radius * 0.74, length - 0.06)],
                 (0, y, z), (1, 0, 0), slot, segments=10, caps=(False, False))
    shape.turned([(radius * 0.76, length - 0.05), (1e-4, length - 0.05)], (0, y, z), (1, 0, 0), "rubber", segments=10,
                 caps=(False, False), inside=(-5, y, z))


@part("exhaust", "thin", straight=True)
def exhaust_thin(car, shape, markers):
    _pipe(shape, 0.14, 0.028, "metal")


@part("exhaust", "twin", straight=True)
def exhaust_twin(car, shape, markers):
    for y in (-0.055, 0.055):
        _pipe(shape, 0.20, 0.045, "chrome", y)


@part("exhaust", "cannon", straight=True)
def exhaust_cannon(car, shape, markers):
    _pipe(shape, 0.24, 0.080, "chrome")
    shape.turned([(0.088, 0.14), (0.088, 0.17)], (0, 0, 0), (1, 0, 0), "paint", segments=10)


@part("exhaust", "stack", straight=True)
def exhaust_stack(car, shape, markers):
    """Goes up behind the car, with a flap-like bend at the top."""
    high = car.spec["stack_height"] - car.rear_bumper_z
    shape.tube([(-0.20, 0, 0), (0.16, 0, 0), (0.22, 0, 0.07), (0.20, 0, high - 0.10), (0.25, 0, high),
                (0.36, 0, high + 0.03)], 0.036, "chrome", sides=7)
    shape.tube([(0.215, 0, high * 0.28), (0.205, 0, high * 0.72)], 0.054, "metal", sides=7)


# ---- bonnet --------------------------------------------------------------------------------
def _hood_panel(car, shape, slot="paint", lift=0.016):
    """A lid that follows the bonnet, with a dark gap round it."""
    rear, front, share = car.spec["hood"]
    steps = 6
    for extra, up, colour in ((0.010, 0.004, "rubber"), (0.0, lift, slot)):
        rings = []
        for k in range(steps + 1):
            x = rear - extra + (front - rear + 2 * extra) * k / steps
            edge = (car.flank(x, car.top(x) - car.shoulder) - car.shoulder) * share + extra
            top = [Vector((x, edge * s, car.deck(x, edge * s) + up)) for s in (1, 0.8, 0.45, 0, -0.45, -0.8, -1)]
            below = car.deck(x, edge) - 0.02
            rings.append([Vector((x, edge, below))] + top + [Vector((x, -edge, below))])
        rings = [[Vector((p.x, p.y, p.z - up - 0.02))
                  for p in rings[0]]] + rings + [[Vector((p.x, p.y, p.z - up - 0.02)) for p in rings[-1]]]
        shape.loft(rings, colour, closed=False, inside=((rear + front) / 2, 0, 0))
    return rear, front


def _on_hood(car, share, y=0.0, up=0.0):
    rear, front, _ = car.spec["hood"]
    x = rear + (front - rear) * share
    return Vector((x, y, car.deck(x, y) + up))


def _hood_slope(car):
    rear, front, _ = car.spec["hood"]
    return turn("Y", math.degrees(math.atan2(car.deck(rear, 0) - car.deck(front, 0), front - rear)))


@part("hood", "plain")
def hood_plain(car, shape, markers):
    _hood_panel(car, shape)


@part("hood", "borrowed")
def hood_borrowed(car, shape, markers):
    """From another car: wrong colour, held by tape."""
    rear, front = _hood_panel(car, shape, "metal")
    for side in (1, -1):
        shape.box(_on_hood(car, 0.93, side * car.width * 0.40, 0.016), (0.20, 0.06, 0.022), "decal", bevel=0,
                  rotation=turn("Z", 25 * side))


@part("hood", "scoop")
def hood_scoop(car, shape, markers):
    _hood_panel(car, shape)
    rear, front, _ = car.spec["hood"]
    length = min(0.55, (front - rear) * 0.6)
    center = _on_hood(car, 0.42, up=0.045)
    shape.rounded_box(center, (length, 0.40, 0.11), 0.035, "paint", rotation=_hood_slope(car),
                      taper=lambda p: (p.x, p.y * (1.0 + 0.25 * p.x / length),
                                       p.z if p.z < 0 else p.z * (1.1 + 1.2 * p.x / length)))
    mouth = center + _hood_slope(car) @ Vector((length / 2 - 0.002, 0, 0.018))
    shape.box(mouth, (0.02, 0.36, 0.075), "rubber", bevel=0.01, rotation=_hood_slope(car))


@part("hood", "vents")
def hood_vents(car, shape, markers):
    _hood_panel(car, shape, "decal" if car.spec["contrast_hood"] else "paint")
    for side in (1, -1):
        for k in range(4):
            shape.box(_on_hood(car, 0.34 + 0.11 * k, side * 0.27 * car.width / 0.8, 0.018), (0.055, 0.26, 0.035),
                      "plastic", bevel=0.01, rotation=turn("Y", -12))
        shape.turned([(0.022, 0), (0.022, 0.03)], _on_hood(car, 0.90, side * 0.34 * car.width / 0.8), (0, 0, 1),
                     "chrome", segments=8)


@part("hood", "blower")
def hood_blower(car, shape, markers):
    """The engine looks out: block, belt and three throats."""
    _hood_panel(car, shape)
    slope = _hood_slope(car)
    shape.rounded_box(_on_hood(car, 0.45, up=0.07), (0.56, 0.34, 0.20), 0.04, "metal", rotation=slope)
    shape.rounded_box(_on_hood(car, 0.45, up=0.21), (0.46, 0.38, 0.12), 0.04, "chrome", rotation=slope)
    for k in range(3):
        shape.turned([(0.055, 0), (0.055, 0.03), (0.075, 0.07), (0.055, 0.065)],
                     _on_hood(car, 0.33 + 0.12 * k, up=0.26), (0.3, 0, 1), "chrome", segments=10)
    shape.turned([(0.09, 0), (0.09, 0.04)], _on_hood(car, 0.45, up=0.12) + slope @ Vector((0.28, 0, 0)), (1, 0, 0),
                 "rubber", segments=12)


@part("hood", "stacks")
def hood_stacks(car, shape, markers):
    """Eight chrome trumpets through the bonnet."""
    _hood_panel(car, shape)
    shape.rounded_box(_on_hood(car, 0.45, up=0.05), (0.66, 0.42, 0.14), 0.04, "metal", rotation=_hood_slope(car))
    for side in (1, -1):
        for k in range(4):
            root = _on_hood(car, 0.33 + 0.08 * k, side * 0.12, 0.10)
            shape.turned([(0.034, 0.0), (0.034, 0.17), (0.062, 0.25), (0.040, 0.22)], root, (0, side * 0.35, 1),
                         "chrome", segments=8,
                         caps=(False, True))


# ---- spoiler -------------------------------------------------------------------------------
def _spoiler_place(car):
    place = car.spec["spoiler"]
    return place["x"], place["z"], place["half_width"]


@part("spoiler", "lip")
def spoiler_lip(car, shape, markers):
    x, z, width = _spoiler_place(car)
    shape.rounded_box((x, 0, z + 0.015), (0.15, 2 * width, 0.035), 0.012, "paint", cuts=(0, 4, 0),
                      rotation=turn("Y", 8))


@part("spoiler", "duck")
def spoiler_duck(car, shape, markers):
    x, z, width = _spoiler_place(car)
    shape.rounded_box((x - 0.02, 0, z + 0.05), (0.30, 2 * width, 0.07), 0.025, "paint", cuts=(0, 4, 0),
                      rotation=turn("Y", 20))
    shape.rounded_box((x - 0.145, 0, z + 0.105), (0.07, 2 * width - 0.04, 0.022), 0.008, "plastic", cuts=(0, 4, 0),
                      rotation=turn("Y", 20))


def _wing(shape, x, z, half_width, height, chord, slot, plate_height=0.0, posts=0.5, second=False):
    shape.rounded_box((x, 0, z + height), (chord, 2 * half_width, 0.035), 0.014, slot, rotation=turn("Y", 10))
    if second:
        shape.rounded_box((x - chord * 0.55, 0, z + height + 0.08), (chord * 0.55, 2 * half_width, 0.028), 0.012,
                          "paint_second", rotation=turn("Y", 28))
    for side in (1, -1):
        shape.box((x + 0.02, side * half_width * posts, z + height / 2 - 0.03), (chord * 0.5, 0.03, height + 0.01),
                  "plastic", bevel=0.008, rotation=turn("Y", -8))
        if plate_height:
            shape.box((x - chord * 0.12, side * half_width, z + height + 0.02), (chord * 1.15, 0.026, plate_height),
                      "paint", bevel=0.010)


@part("spoiler", "wing", straight=True)
def spoiler_wing(car, shape, markers):
    x, z, width = _spoiler_place(car)
    _wing(shape, x - 0.03, z, width, 0.22, 0.27, "paint_second")


@part("spoiler", "big_wing", straight=True)
def spoiler_big_wing(car, shape, markers):
    x, z, width = _spoiler_place(car)
    _wing(shape, x - 0.10, z, width + 0.06, 0.36, 0.34, "plastic", plate_height=0.17, second=True)


@part("spoiler", "mountain_wing", straight=True)
def spoiler_mountain_wing(car, shape, markers):
    """Three planes as wide as the car: for those who race up mountains."""
    x, z, width = _spoiler_place(car)
    _wing(shape, x - 0.16, z, width + 0.14, 0.52, 0.46, "paint_second", plate_height=0.34, posts=0.34, second=True)
    shape.rounded_box((x - 0.02, 0, z + 0.30), (0.26, 2 * width + 0.22, 0.028), 0.012, "paint_second",
                      rotation=turn("Y", 6))


@part("spoiler", "roll_bar")
def spoiler_roll_bar(car, shape, markers):
    """A hoop behind the cab of a pick-up."""
    _hoops(car, shape, 1)


@part("spoiler", "lamp_bar")
def spoiler_lamp_bar(car, shape, markers):
    _hoops(car, shape, 2)
    x, z, width = _spoiler_place(car)
    for y in (-0.6, -0.2, 0.2, 0.6):
        _square_lamp(shape, (x + 0.03, y * width, z + car.spec["spoiler"]["hoop"] + 0.09))


def _hoops(car, shape, count):
    x, z, width = _spoiler_place(car)
    high = z + car.spec["spoiler"]["hoop"]
    for k in range(count):
        back = -0.22 * k
        shape.tube([(x + back * 1.6, width, z), (x + back, width - 0.02, high - 0.10), (x + back, width - 0.10, high),
                    (x + back, 0.10 - width, high), (x + back, 0.02 - width, high - 0.10),
                    (x + back * 1.6, -width, z)], 0.036, "chrome")
    if count == 1:
        for side in (1, -1):
            shape.tube([(x, side * (width - 0.06), high - 0.06), (x - 0.55, side * (width - 0.02), z)], 0.028,
                       "chrome")


def _square_lamp(shape, center):
    x, y, z = center
    shape.box((x, y, z), (0.10, 0.19, 0.13), "plastic", bevel=0.025)
    shape.box((x + 0.045, y, z), (0.03, 0.15, 0.095), "lamp_head", bevel=0.01)


# ---- roof: rack, lamps, load ---------------------------------------------------------------
RACK_HEIGHT = 0.10


@part("roof_rack", "bars")
def roof_rack_bars(car, shape, markers):
    rear, front, width, z = car.roof()
    bars = 2 if front - rear < 1.0 else 3 if front - rear < 1.8 else 4
    for k in range(bars):
        x = rear + (front - rear) * (k + 0.5) / bars
        shape.box((x, 0, z + RACK_HEIGHT - 0.02), (0.05, 2 * width, 0.03), "chrome", bevel=0.008)
        for side in (1, -1):
            shape.box((x, side * (width - 0.03), z + RACK_HEIGHT / 2 - 0.02), (0.06, 0.04, RACK_HEIGHT), "plastic",
                      bevel=0.01)


@part("roof_rack", "basket")
def roof_rack_basket(car, shape, markers):
    rear, front, width, z = car.roof()
    z += RACK_HEIGHT - 0.02
    corners = [(rear, width), (front, width), (front, -width), (rear, -width)]
    for up, radius in ((0.0, 0.018), (0.11, 0.018)):
        shape.tube([(x, y, z + up) for x, y in corners], radius, "plastic", sides=5, closed=True)
    bars = max(3, round((front - rear) / 0.28))
    for k in range(bars + 1):
        x = rear + (front - rear) * k / bars
        shape.box((x, 0, z), (0.035, 2 * width, 0.018), "plastic", bevel=0.005)
        for side in (1, -1):
            shape.box((x, side * width, z + 0.05), (0.022, 0.022, 0.12), "plastic", bevel=0.005)
    for share in (0.15, 0.85):
        for side in (1, -1):
            shape.box((rear + (front - rear) * share, side * (width - 0.02), z - 0.05), (0.06, 0.04, 0.10), "metal",
                      bevel=0.01)


@part("pod_light", "pair")
def pod_light_pair(car, shape, markers):
    _, front, width, z = car.roof()
    for side in (1, -1):
        _round_lamp(shape, (front + 0.06, side * width * 0.45, z + 0.10), 0.085)
        shape.box((front + 0.02, side * width * 0.45, z + 0.02), (0.05, 0.04, 0.08), "metal", bevel=0.01)


@part("pod_light", "row")
def pod_light_row(car, shape, markers):
    _, front, width, z = car.roof()
    shape.tube([(front + 0.02, -width, z), (front + 0.04, -width + 0.05, z + 0.05),
                (front + 0.04, width - 0.05, z + 0.05), (front + 0.02, width, z)], 0.018, "plastic", sides=5)
    for y in (-0.72, -0.24, 0.24, 0.72):
        _round_lamp(shape, (front + 0.08, y * width, z + 0.13), min(0.085, width * 0.2))


@part("pod_light", "light_bar")
def pod_light_light_bar(car, shape, markers):
    _, front, width, z = car.roof()
    shape.box((front + 0.05, 0, z + 0.09), (0.09, 2 * width, 0.09), "plastic", bevel=0.02)
    shape.box((front + 0.09, 0, z + 0.09), (0.03, 2 * width - 0.05, 0.055), "lamp_head", bevel=0.01)
    for side in (1, -1):
        shape.box((front + 0.03, side * width * 0.8, z + 0.02), (0.06, 0.04, 0.09), "metal", bevel=0.01)


def load_area(car):
    """Where luggage stands: rear x, front x, half width, floor height."""
    if "load_area" in car.spec:
        return car.spec["load_area"]
    rear, front, width, z = car.roof()
    return rear + 0.03, front - 0.05, width - 0.05, z + (RACK_HEIGHT if "roof_rack" in car.spec["parts"] else 0)


def _load_board(car, shape):
    """A board on feet under a roof load, so that it floats neither without a rack nor between a rack's bars."""
    rear, front, width, z = load_area(car)
    shape.box(((rear + front) / 2, 0, z - 0.008), (front - rear, 2 * width, 0.02), "metal", bevel=0)
    for x in (rear + (front - rear) * 0.15, front - (front - rear) * 0.15):
        for side in (1, -1):
            shape.box((x, side * width * 0.8, z - 0.12), (0.04, 0.04, 0.23), "plastic", bevel=0)


def _suitcase(shape, center, size, slot, straps="rubber"):
    shape.rounded_box(center, size, 0.035, slot)
    for share in (-0.27, 0.27):
        shape.box((center[0] + share * size[0], center[1], center[2]), (0.045, size[1] + 0.014, size[2] + 0.014),
                  straps, bevel=0.02)


@part("luggage", "suitcase")
def luggage_suitcase(car, shape, markers):
    rear, front, width, z = load_area(car)
    length = min(0.62, front - rear)
    _suitcase(shape, (rear + length / 2 + 0.02, width * 0.22, z + 0.11), (length, min(0.56, width * 1.3), 0.21),
              "cargo")


@part("luggage", "trunks")
def luggage_trunks(car, shape, markers):
    """A tower of three, each smaller than the one below."""
    rear, front, width, z = load_area(car)
    for share, height, slot, shift in ((0.95, 0.20, "cargo", 0.0), (0.76, 0.17, "lamp_tail", -0.03), (0.52, 0.14, "lamp_indicator", 0.03)):
        _suitcase(shape, ((rear + front) / 2 + shift, shift, z + height / 2), ((front - rear) * share, 1.9 * width * share, height), slot)
        z += height


@part("luggage", "holiday")
def luggage_holiday(car, shape, markers):
    """Two suitcases on top of each other and a bicycle that stands upright."""
    rear, front, width, z = load_area(car)
    length = min(0.75, (front - rear) * 0.5)
    x = rear + length / 2 + 0.04
    _suitcase(shape, (x, width * 0.42, z + 0.12), (length, width * 0.95, 0.23), "cargo")
    _suitcase(shape, (x - 0.05, width * 0.44, z + 0.32), (length * 0.75, width * 0.80, 0.17), "lamp_tail")
    _bicycle(shape, (rear + front) / 2 + 0.10, -width * 0.55, z)


def _bicycle(shape, x, y, z):
    radius = 0.27
    place = lambda along, up: Vector((x + along, y, z + up))
    for hub in (-0.46, 0.46):
        ring = [place(hub + radius * math.cos(a * math.pi / 6), radius * (1 + math.sin(a * math.pi / 6)))
                for a in range(12)]
        shape.tube(ring, 0.020, "rubber", sides=4, closed=True)
    frame = [((-0.46, 0.27), (-0.12, 0.62)), ((-0.46, 0.27), (-0.03, 0.25)), ((-0.03, 0.25), (-0.14, 0.72)),
             ((-0.12, 0.62), (0.34, 0.66)),
             ((-0.03, 0.25), (0.34, 0.62)), ((0.46, 0.27), (0.32, 0.78))]
    for start, end in frame:
        shape.tube([place(*start), place(*end)], 0.018, "lamp_indicator", sides=4)
    shape.box(place(-0.14, 0.74), (0.20, 0.09, 0.04), "rubber", bevel=0)
    shape.tube([place(0.32, 0.78) + Vector((0, -0.2, 0)), place(0.32, 0.78) + Vector((0, 0.2, 0))], 0.014, "rubber",
               sides=4)


@part("luggage", "expedition")
def luggage_expedition(car, shape, markers):
    """Everything for two weeks up there: chest, bag, can, mat, spade."""
    rear, front, width, z = load_area(car)
    length = front - rear
    _suitcase(shape, (rear + length * 0.26, width * 0.40, z + 0.15), (length * 0.46, width * 1.05, 0.29), "cargo")
    shape.rounded_box((rear + length * 0.24, -width * 0.55, z + 0.12), (length * 0.40, width * 0.75, 0.23), 0.08,
                      "paint_second")
    shape.rounded_box((rear + length * 0.66, width * 0.62, z + 0.15), (0.19, width * 0.50, 0.30), 0.03, "lamp_tail")
    shape.rounded_box((rear + length * 0.66, -width * 0.10, z + 0.10), (0.34, width * 0.60, 0.19), 0.05, "metal")
    shape.turned([(0.075, -width * 0.85), (0.075, width * 0.85)], (front - 0.09, 0, z + 0.075), (0, 1, 0), "decal",
                 segments=9)
    shape.tube([(rear + 0.10, -width * 0.95, z + 0.03), (front - 0.15, -width * 0.95, z + 0.03)], 0.014, "cargo",
               sides=5)


@part("luggage", "surf")
def luggage_surf(car, shape, markers):
    rear, front, width, z = load_area(car)
    for y, slot, stripe, turned in ((width * 0.35, "decal", "paint", 3),
                                    (-width * 0.40, "paint_second", "lamp_indicator", -2)):
        center = ((rear + front) / 2, y, z + 0.05)
        length = max(1.7, (front - rear) * 1.15)
        pointed = lambda p, l=length: (p.x, p.y * max(0.06, 1 - (2 * p.x / l)**4), p.z + 0.10 * (2 * p.x / l)**4)
        shape.rounded_box(center, (length, width * 0.66, 0.055), 0.025, slot, cuts=(5, 0, 0),
                          rotation=turn("Z", turned), taper=pointed)
        shape.rounded_box((center[0], y, z + 0.053), (length * 0.92, 0.07, 0.06), 0.01, stripe, cuts=(5, 0, 0),
                          rotation=turn("Z", turned), taper=lambda p,
                          l=length: (p.x, p.y, p.z + 0.10 * (2 * p.x / l)**4))
        for share in (-0.22, 0.22):
            shape.box((center[0] + share * length, y, z + 0.05), (0.04, width * 0.69, 0.07), "rubber", bevel=0.01)


@part("luggage", "canoe")
def luggage_canoe(car, shape, markers):
    """Upside down, and far longer than the roof."""
    rear, front, _, z = load_area(car)
    middle, half_length = (rear + front) / 2 + 0.25, 1.75

    def rib(along, grown=0.0):
        fullness = max(0.03, 1 - abs(along)**2.6)
        half_width, rim = 0.40 * fullness + grown, z - 0.16 * along**4
        keel = z + 0.40 - 0.10 * along**6 + grown
        return [(middle + along * half_length, half_width * math.cos(angle), rim + (keel - rim) * math.sin(angle)**0.7)
                for angle in (math.pi * k / 6 for k in range(7))]

    shape.loft([rib(k / 6) for k in range(-6, 7)], "cargo", caps=(True, True))
    for along in (-0.42, 0.22):
        shape.tube(rib(along, grown=0.008), 0.022, "rubber", sides=4)


@part("luggage", "crates")
def luggage_crates(car, shape, markers):
    rear, front, width, z = load_area(car)
    length = front - rear
    for along, across, size, slot in ((0.25, 0.38, 0.40, "cargo"), (0.24, -0.45, 0.34, "metal"),
                                      (0.72, -0.25, 0.44, "cargo")):
        size = min(size, length * 0.45, width * 0.95)
        center = (rear + length * along, width * across, z + size / 2)
        shape.box(center, (size, size, size), slot, bevel=0.02)
        for up in (-0.3, 0.3):
            shape.box((center[0], center[1], center[2] + up * size), (size + 0.02, size + 0.02, 0.04),
                      "metal" if slot == "cargo" else "decal", bevel=0.006)


@part("luggage", "spare_wheels")
def luggage_spare_wheels(car, shape, markers):
    rear, front, width, z = load_area(car)
    radius, thick = min(car.front["radius"] * 0.92, width * 0.95), car.front["width"] * 0.85
    for k in range(2):
        center = (rear + radius + 0.05 + 0.06 * k, 0, z + thick * k)
        shape.turned([(radius * 0.6, 0), (radius * 0.92, 0), (radius, thick * 0.25), (radius, thick * 0.75),
                      (radius * 0.92, thick), (radius * 0.6, thick)], center, (0, 0, 1), "rubber", segments=18,
                     caps=(False, False))
    shape.turned([(radius * 0.62, thick * 0.8), (radius * 0.3, thick * 0.7), (1e-4, thick * 0.9)],
                 (rear + radius + 0.11, 0, z + thick), (0, 0, 1), "rim", segments=12, caps=(False, False),
                 inside=(0, 0, z - 3))
    shape.rounded_box((front - 0.22, width * 0.3, z + 0.16), (0.34, width * 1.1, 0.30), 0.04, "lamp_tail")


# ---- sides ---------------------------------------------------------------------------------
def _sill_line(car):
    rear, front = car.sill()
    middle = (rear + front) / 2
    return rear, front, car.flank(middle, car.clearance + 0.05)


@part("skirt", "sill")
def skirt_sill(car, shape, markers):
    rear, front, y = _sill_line(car)
    shape.box(((rear + front) / 2, y + 0.005, car.clearance + 0.035), (front - rear, 0.10, 0.08), "plastic",
              bevel=0.02)
    shape.mirror()


@part("skirt", "sport")
def skirt_sport(car, shape, markers):
    rear, front, y = _sill_line(car)
    z, length = car.clearance, front - rear + 0.12
    shape.rounded_box(((rear + front) / 2, y + 0.03, z + 0.03), (length, 0.16, 0.17), 0.04, "paint")
    shape.box(((rear + front) / 2, y + 0.075, z - 0.055), (length, 0.16, 0.025), "plastic", bevel=0.008)
    shape.mirror()


@part("skirt", "steps")
def skirt_steps(car, shape, markers):
    rear, front, y = _sill_line(car)
    z = car.clearance - 0.06
    shape.tube([(rear + 0.02, y - 0.06, z + 0.08), (rear + 0.10, y + 0.12, z), (front - 0.10, y + 0.12, z),
                (front - 0.02, y - 0.06, z + 0.08)], 0.042, "chrome")
    for share in (0.28, 0.72):
        shape.box((rear + (front - rear) * share, y + 0.12, z + 0.035), (0.30, 0.10, 0.02), "rubber", bevel=0.005)
    shape.mirror()


@part("skirt", "armour")
def skirt_armour(car, shape, markers):
    rear, front, y = _sill_line(car)
    z = car.clearance
    shape.box(((rear + front) / 2, y + 0.06, z), (front - rear + 0.05, 0.22, 0.13), "metal", bevel=0.03)
    for share in (0.2, 0.5, 0.8):
        shape.box((rear + (front - rear) * share, y + 0.13, z + 0.065), (0.20, 0.10, 0.02), "chrome", bevel=0.005)
    shape.mirror()


@part("mirror", "round")
def mirror_round(car, shape, markers):
    x, y, z = _mirror_place(car)
    shape.tube([(x + 0.03, y - 0.04, z - 0.07), (x, y + 0.11, z)], 0.011, "chrome", sides=4)
    shape.turned([(0.035, 0.03), (0.068, 0.0), (0.068, -0.015)], (x, y + 0.14, z + 0.01), (1, 0, 0), "chrome",
                 segments=10)
    shape.turned([(0.058, 0.016), (1e-4, 0.019)], (x, y + 0.14, z + 0.01), (-1, 0, 0), "glass", segments=10,
                 caps=(False, False), inside=(x + 1, y, z))
    shape.mirror()


@part("mirror", "box")
def mirror_box(car, shape, markers):
    x, y, z = _mirror_place(car)
    shape.rounded_box((x, y + 0.14, z), (0.10, 0.18, 0.13), 0.035, "paint")
    shape.box((x - 0.045, y + 0.14, z), (0.014, 0.145, 0.095), "glass", bevel=0.005)
    shape.box((x, y + 0.03, z - 0.04), (0.05, 0.13, 0.035), "plastic", bevel=0.01)
    shape.mirror()


@part("mirror", "sport")
def mirror_sport(car, shape, markers):
    x, y, z = _mirror_place(car)
    shape.box((x + 0.01, y + 0.05, z - 0.01), (0.04, 0.20, 0.016), "plastic", bevel=0.005, rotation=turn("X", 18))
    shape.rounded_box((x, y + 0.18, z + 0.03), (0.14, 0.19, 0.085), 0.035, "decal",
                      taper=lambda p: (p.x, p.y * (1 - 1.2 * max(0, p.x)), p.z * (1 - 3.0 * max(0, p.x))))
    shape.box((x - 0.065, y + 0.18, z + 0.03), (0.014, 0.155, 0.06), "glass", bevel=0.005)
    shape.mirror()


@part("mirror", "tall")
def mirror_tall(car, shape, markers):
    x, y, z = _mirror_place(car)
    for up in (-0.02, 0.24):
        shape.tube([(x, y - 0.04, z + up), (x + 0.03, y + 0.17, z + up)], 0.012, "chrome", sides=4)
    shape.rounded_box((x + 0.02, y + 0.18, z + 0.11), (0.07, 0.17, 0.32), 0.03, "plastic")
    shape.box((x - 0.016, y + 0.18, z + 0.11), (0.014, 0.135, 0.27), "glass", bevel=0.005)
    shape.mirror()


def _mirror_place(car):
    if "mirror" in car.spec:
        return car.spec["mirror"]
    x = car.cabin["base"][1] - 0.16
    return x, car.cabin["half_width"][0] - 0.01, car.cabin_bottom() + 0.14


# ---- over the wheels -----------------------------------------------------------------------
def _arch_lip(car, shape, axle, out, width, slot, bolts=0):
    radius, hub_z = axle["radius"] + ARCH_GAP, axle["radius"]
    rings = []
    steps = 11 if len(car.arches) < 3 else 9
    for k in range(steps + 1):
        angle = math.radians(-14 + 208 * k / steps)

        def at(r, lift):
            x, z = axle["x"] + r * math.cos(angle), hub_z + r * math.sin(angle)
            return Vector((x, car.flank(x, max(z, car.clearance)) + lift, z))
        rings.append([at(radius - 0.012, -0.08), at(radius - 0.004, out), at(radius + width * 0.75, out * 0.85),
                      at(radius + width, -0.02)])
    shape.loft(rings, slot, closed=False, inside=(axle["x"], 0, hub_z), caps=(True, True))
    for k in range(bolts):
        angle = math.radians(20 + 140 * k / (bolts - 1))
        r = radius + width * 0.62
        x, z = axle["x"] + r * math.cos(angle), hub_z + r * math.sin(angle)
        shape.box((x, car.flank(x, z) + out * 0.88, z), (0.022, 0.012, 0.022), "chrome", bevel=0.004)


def _wheel_points(car, markers, outward):
    """How far out the wheels stand when these fenders are fitted."""
    markers.append(("wheel_point_front", (car.front["x"], car.front["track"] + outward, car.front["radius"]), None))
    markers.append(("wheel_point_rear", (car.rear["x"], car.rear["track"] + outward, car.rear["radius"]), None))


@part("fender", "lip")
def fender_lip(car, shape, markers):
    for axle in car.arches:
        _arch_lip(car, shape, axle, 0.030, 0.045, car.spec["fender_slot"])
    shape.mirror()
    _wheel_points(car, markers, 0.0)


@part("fender", "chunky")
def fender_chunky(car, shape, markers):
    for axle in car.arches:
        _arch_lip(car, shape, axle, 0.050, 0.085, "plastic")
    shape.mirror()
    _wheel_points(car, markers, 0.0)


@part("fender", "wide")
def fender_wide(car, shape, markers):
    for axle in car.arches:
        _arch_lip(car, shape, axle, 0.105, 0.115, "paint" if car.spec["fender_slot"] == "paint" else "plastic",
                  bolts=5 if len(car.arches) < 3 else 3)
    shape.mirror()
    _wheel_points(car, markers, 0.05)


def _cycle_fender(car, shape, axle, start, end, gap, thickness, slot, overlap):
    """A curved cover above a wheel that stands free."""
    inner, half = axle["radius"] + gap, axle["width"] / 2 + overlap
    rings = []
    steps = 9
    for k in range(steps + 1):
        angle = math.radians(start + (end - start) * k / steps)
        ring = []
        for r, y in ((inner, -half), (inner + thickness, -half * 0.92), (inner + thickness * 1.35, 0),
                     (inner + thickness, half * 0.92), (inner - 0.04, half), (inner, half * 0.94)):
            ring.append(Vector((axle["x"] + r * math.cos(angle), axle["track"] + y,
                                axle["radius"] + r * math.sin(angle))))
        rings.append(ring)
    shape.loft(rings, slot, caps=(True, True))
    angle = math.radians((start + end) / 2)
    top = Vector((axle["x"] + inner * math.cos(angle), axle["track"] - half * 0.6,
                  axle["radius"] + inner * math.sin(angle) + 0.01))
    z = min(top.z, car.top(axle["x"]) - 0.06)
    shape.tube([top, (axle["x"], car.flank(axle["x"], z) - 0.05, z)], 0.022, "metal", sides=4)


@part("fender", "cycle", straight=True)
def fender_cycle(car, shape, markers):
    for axle in car.axles:
        _cycle_fender(car, shape, axle, 25, 150, 0.06, 0.03, "paint", 0.02)
    shape.mirror()
    _wheel_points(car, markers, 0.0)


@part("fender", "pods", straight=True)
def fender_pods(car, shape, markers):
    for axle in car.axles:
        _cycle_fender(car, shape, axle, -8, 172, 0.07, 0.06, "paint", 0.05)
    shape.mirror()
    _wheel_points(car, markers, 0.04)


# ---- livery: paint work as thin sheets on the body -----------------------------------------
def _livery_field(car):
    """The free stretch of the flank between the wheels: rear x, front x, lower z, upper z."""
    rear, front = car.sill()
    top = min(car.top(rear + (front - rear) * k / 4) for k in range(5)) - car.shoulder - 0.01
    return rear - 0.03, front + 0.03, car.clearance + 0.15, top


def _roof_sheet(car, shape, along, across, slot):
    """A patch on the roof: `along` from 0 (rear) to 1, `across` from -1 to 1."""
    rear, front = car.cabin["roof"]
    inset = car.cabin["edge"] + 0.03
    rear, front, width = rear + inset, front - inset, car.cabin["half_width"][1] - inset
    xs, ys = [rear + (front - rear) * a for a in along], [width * a for a in across]
    shape.box((sum(xs) / 2, sum(ys) / 2, car.cabin["roof_z"] + 0.006), (xs[1] - xs[0], abs(ys[1] - ys[0]), 0.034), slot, bevel=0)


@part("decal", "stripes")
def decal_stripes(car, shape, markers):
    """Two stripes over bonnet and roof, and a pair along each flank."""
    rear, front, _ = car.spec["hood"]
    for side in (1, -1):
        xs = [rear + (front - rear) * k / 6 for k in range(7)]
        shape.loft([[Vector((x, side * y, car.deck(x, y) + 0.022)) for y in (0.04, 0.19)] for x in xs], "decal",
                   closed=False, inside=((rear + front) / 2, 0, 0))
        _roof_sheet(car, shape, (0, 1), (side * 0.10, side * 0.48), "decal")
    rear, front, low, high = _livery_field(car)
    for side in (1, -1):
        for share, width in ((0.30, 0.10), (0.62, 0.035)):
            path = [(rear + (front - rear) * k / 5, low + (high - low) * share) for k in range(6)]
            flank_strip(car, shape, path, width, "decal", lift=0.007, side=side)


@part("decal", "chequer")
def decal_chequer(car, shape, markers):
    """A chequered band on each flank and a chequered roof."""
    rear, front, low, high = _livery_field(car)
    size = min(0.13, (high - low) / 2.6)
    count = int((front - rear) / size)
    for side in (1, -1):
        for row in range(2):
            z = (low + high) / 2 + size * (row - 0.7)
            for k in range(count):
                x = (rear + front - count * size) / 2 + k * size
                flank_strip(car, shape, [(x, z), (x + size, z)], size, "decal" if (k + row) % 2 else "plastic", lift=0.008, side=side)
    for row in range(4):
        for k in range(4):
            _roof_sheet(car, shape, (row / 4, (row + 1) / 4), (k / 2 - 1, k / 2 - 0.5), "decal" if (k + row) % 2 else "plastic")


@part("decal", "flames")
def decal_flames(car, shape, markers):
    """Tongues of fire that lick back from the front wheel."""
    rear, front, low, high = _livery_field(car)
    tongue = (high - low) / 3
    for side in (1, -1):
        for slot, size, lift in (("lamp_brake", 1.0, 0.008), ("lamp_indicator", 0.62, 0.011)):
            for row, reach in enumerate((0.72, 1.0, 0.84)):
                rings = []
                for k in range(9):
                    t = k / 8 * size
                    x = front - (front - rear) * reach * t
                    z = low + tongue * (row + 0.5 + 0.30 * t * math.sin(t * 9 + row * 2))
                    half = tongue * 0.62 * size * (1 - (k / 8)**1.6) + 0.002
                    rings.append([Vector((x, side * (car.flank(x, z + up) + lift + row * 0.0006), z + up)) for up in (-half, half)])
                shape.loft(rings, slot, closed=False, inside=(front, 0, low))


@part("decal", "number")
def decal_number(car, shape, markers):
    rear, front, low, high = _livery_field(car)
    race_number(car, shape, (rear + front) / 2 + 0.08, (low + high) / 2, "7", radius=min(0.19, (high - low) / 2))


@part("flag", "pennant", straight=True)
def flag_pennant(car, shape, markers):
    """A whip on the right rear corner, bent by the wind."""
    x = car.tail + 0.24
    foot = Vector((x, 0.06 - car.flank(x, car.top(x) - car.shoulder), car.top(x) - 0.06))
    path = [foot + Vector((-0.22 * t * t, 0, 1.25 * t)) for t in (0, 0.35, 0.7, 1)]
    shape.tube(path, 0.013, "plastic", sides=4)
    shape.ball(path[-1], 0.03, "decal", segments=6, rows=4)
    for thick, away in ((0.004, -9), (-0.004, 9)):
        rings = [[path[-1] + Vector((0.03 - 0.55 * t, 0.05 * math.sin(t * 6) + thick, -0.19 + up * (1.02 - t))) for up in (-0.16, 0.16)]
                 for t in (0, 0.25, 0.5, 0.75, 1)]
        shape.loft(rings, "lamp_indicator", closed=False, inside=(x, away, path[-1].z))


# ---- number plate: looks along x, middle in the origin -------------------------------------
def _plate(car, shape, slot, words, ink):
    shape.box((0, 0, 0), (0.016, 0.46, 0.115), slot, bevel=0.005)
    looks_forward = Matrix.Rotation(math.pi / 2, 4, "Z") @ Matrix.Rotation(math.pi / 2, 4, "X")
    shape.text(words, 0.105, Matrix.Translation((0.008, 0, -0.003)) @ looks_forward, ink, lift=0.002)


@part("plate", "white", straight=True)
def plate_white(car, shape, markers):
    _plate(car, shape, "plate", car.spec["plate"], "rubber")


@part("plate", "black", straight=True)
def plate_black(car, shape, markers):
    _plate(car, shape, "rubber", car.spec["plate"], "lamp_indicator")
