"""What stands on the tail: lips, wings, and a pick-up's hoops."""
from mathutils import Vector

from modelling.shape import CLOSED, OPEN, SIDES, TIP, turn
from parts.catalogue import BENDABLE, style
from parts.lamps import square_lamp


def _spoiler_place(car):
    place = car.spec["spoiler"]
    return place["x"], place["z"], place["half_width"]


@style("spoiler", "lip")
def spoiler_lip(car, part):
    x, z, width = _spoiler_place(car)
    part.rounded_box((x, 0, z + 0.015), (0.15, 2 * width, 0.035), 0.012, "paint", cuts=BENDABLE,
                      rotation=turn("Y", 8))


@style("spoiler", "duck")
def spoiler_duck(car, part):
    x, z, width = _spoiler_place(car)
    part.rounded_box((x - 0.02, 0, z + 0.05), (0.30, 2 * width, 0.07), 0.025, "paint", cuts=BENDABLE,
                      rotation=turn("Y", 20))
    part.rounded_box((x - 0.145, 0, z + 0.105), (0.07, 2 * width - 0.04, 0.022), 0.008, "plastic", cuts=BENDABLE,
                      rotation=turn("Y", 20))


def _wing(part, x, z, half_width, height, chord, material, plate_height=0.0, posts=0.5, second=False):
    """A plane on two posts. `chord`: its depth; `posts`: their place as a share of the half width; `second`: a flap behind it."""
    part.rounded_box((x, 0, z + height), (chord, 2 * half_width, 0.035), 0.014, material, rotation=turn("Y", 10))
    if second:
        part.rounded_box((x - chord * 0.55, 0, z + height + 0.08), (chord * 0.55, 2 * half_width, 0.028), 0.012,
                          "paint_second", rotation=turn("Y", 28))
    for side in SIDES:
        part.box((x + 0.02, side * half_width * posts, z + height / 2 - 0.03), (chord * 0.5, 0.03, height + 0.01),
                  "plastic", bevel=0.008, rotation=turn("Y", -8))
        if plate_height:
            part.box((x - chord * 0.12, side * half_width, z + height + 0.02), (chord * 1.15, 0.026, plate_height),
                      "paint", bevel=0.010)


@style("spoiler", "wing", straight=True)
def spoiler_wing(car, part):
    x, z, width = _spoiler_place(car)
    _wing(part, x - 0.03, z, width, 0.22, 0.27, "paint_second")


@style("spoiler", "big_wing", straight=True)
def spoiler_big_wing(car, part):
    x, z, width = _spoiler_place(car)
    _wing(part, x - 0.10, z, width + 0.06, 0.36, 0.34, "plastic", plate_height=0.17, second=True)


@style("spoiler", "mountain_wing", straight=True)
def spoiler_mountain_wing(car, part):
    """Three planes as wide as the car: for those who race up mountains."""
    x, z, width = _spoiler_place(car)
    _wing(part, x - 0.16, z, width + 0.14, 0.52, 0.46, "paint_second", plate_height=0.34, posts=0.34, second=True)
    part.rounded_box((x - 0.02, 0, z + 0.30), (0.26, 2 * width + 0.22, 0.028), 0.012, "paint_second",
                      rotation=turn("Y", 6))


@style("spoiler", "roll_bar")
def spoiler_roll_bar(car, part):
    """A hoop behind the cab of a pick-up."""
    _hoops(car, part, 1)


@style("spoiler", "lamp_bar")
def spoiler_lamp_bar(car, part):
    """Two hoops with a row of lamps."""
    _hoops(car, part, 2)
    x, z, width = _spoiler_place(car)
    for y in (-0.6, -0.2, 0.2, 0.6):
        square_lamp(part, (x + 0.03, y * width, z + car.spec["spoiler"]["hoop"] + 0.09))


def _hoops(car, part, count):
    x, z, width = _spoiler_place(car)
    high = z + car.spec["spoiler"]["hoop"]
    for k in range(count):
        back = -0.22 * k
        part.tube([(x + back * 1.6, width, z), (x + back, width - 0.02, high - 0.10), (x + back, width - 0.10, high),
                    (x + back, 0.10 - width, high), (x + back, 0.02 - width, high - 0.10),
                    (x + back * 1.6, -width, z)], 0.036, "chrome")
    if count == 1:
        for side in SIDES:
            part.tube([(x, side * (width - 0.06), high - 0.06), (x - 0.55, side * (width - 0.02), z)], 0.028,
                       "chrome")


@style("spoiler", "fins", straight=True)
def spoiler_fins(car, part):
    """Two tail fins with a chrome edge and a red lamp."""
    x, z, width = _spoiler_place(car)
    profile = [(0.62, -0.03), (0.10, 0.10), (-0.26, 0.40), (-0.34, 0.36), (-0.12, -0.03)]
    for side in SIDES:
        y = side * (width - 0.05)
        rings = [[Vector((x + along, y + aside + side * up * 0.16, z + up)) for along, up in profile] for aside in (-0.024, 0.024)]
        part.loft(rings, "paint", caps=CLOSED)
        edge = [(x + along, y + side * up * 0.16, z + up + 0.008) for along, up in profile[:3]]
        part.tube(edge, 0.017, "chrome", sides=5)
        part.turned([(0.045, 0), (0.045, 0.05), (TIP, 0.15)], (x - 0.16, y + side * 0.02, z + 0.12), (-1, 0, 0), "lamp_brake", segments=8)


@style("spoiler", "rockets", straight=True)
def spoiler_rockets(car, part):
    """Two golden rockets, already burning."""
    x, z, width = _spoiler_place(car)
    for side in SIDES:
        center = (x - 0.05, side * width * 0.58, z + 0.24)
        part.turned([(0.065, -0.42), (0.050, -0.34), (0.105, -0.28), (0.110, 0.14), (0.080, 0.30), (TIP, 0.44)], center, (1, 0, 0), "gold",
                    segments=9, caps=OPEN)
        part.turned([(0.113, -0.10), (0.113, 0.02)], center, (1, 0, 0), "paint", segments=9, caps=OPEN)
        part.turned([(0.050, -0.40), (0.062, -0.50), (TIP, -0.86)], center, (1, 0, 0), "lamp_indicator", segments=6, caps=OPEN)
        for k in range(3):
            way = turn("X", 120 * k) @ Vector((0, 0, 0.145))
            part.box(Vector(center) + way + Vector((-0.24, 0, 0)), (0.20, 0.016, 0.13), "paint", bevel=0, rotation=turn("X", 120 * k))
        part.box((x - 0.02, center[1], z + 0.06), (0.16, 0.03, 0.17), "plastic", bevel=0.008)
