"""Front bumpers. Each marks where the number plate goes."""
import math

from mathutils import Vector

from modelling.shape import CLOSED, SIDES, TIP, turn
from parts.catalogue import BENDABLE, FORWARD, style
from parts.lamps import round_lamp


def _mark_plate(part, x, z):
    part.mark("plate_point", (x, 0, z), FORWARD)


@style("front_bumper", "steel")
def front_bumper_steel(car, part):
    """A thin chrome bar with two rubber horns."""
    x, z, width = car.nose, car.front_bumper_z, 2 * car.nose_width
    part.rounded_box((x + 0.045, 0, z), (0.08, width, 0.10), 0.03, "chrome", cuts=BENDABLE)
    for y in (-0.3, 0.3):
        part.box((x + 0.08, y * car.width / 0.8, z), (0.06, 0.05, 0.16), "rubber", bevel=0.015)
        part.box((x - 0.02, y * car.width / 0.8, z), (0.12, 0.06, 0.05), "metal")
    _mark_plate(part, x + 0.092, z - 0.02)


@style("front_bumper", "bent")
def front_bumper_bent(car, part):
    """A tired bar that hangs down on one side."""
    front_bumper_steel(car, part)
    let_hang(part, car.nose_width)


def let_hang(part, width):
    """Tilts and buckles a bumper of this half width."""
    part.bend(lambda p: (p.x, p.y, p.z + 0.085 * (p.y / width) - 0.02 * math.sin(3 * p.y / width)))


@style("front_bumper", "plastic")
def front_bumper_plastic(car, part):
    """A thick black bar with a metal strip."""
    x, z, width = car.nose, car.front_bumper_z, 2 * car.nose_width
    part.rounded_box((x + 0.02, 0, z), (0.20, width + 0.02, 0.19), 0.05, "plastic", cuts=BENDABLE)
    part.rounded_box((x + 0.10, 0, z + 0.035), (0.06, width * 0.96, 0.035), 0.012, "metal", cuts=BENDABLE)
    _mark_plate(part, x + 0.125, z - 0.03)


@style("front_bumper", "sport")
def front_bumper_sport(car, part):
    """A painted apron with an air inlet, fog lamps and a lip."""
    x, z, width = car.nose, car.front_bumper_z - 0.04, 2 * car.nose_width
    low = z - 0.17
    part.rounded_box((x + 0.03, 0, z), (0.24, width + 0.04, 0.30), 0.06, "paint", cuts=BENDABLE)
    part.box((x + 0.135, 0, z - 0.05), (0.05, width * 0.50, 0.13), "rubber", bevel=0.02)
    for side in SIDES:
        part.turned([(0.062, 0.0), (0.062, 0.025), (0.045, 0.032), (TIP, 0.035)],
                     (x + 0.145, side * width * 0.36, z - 0.03), (1, 0, 0), "lamp_head", segments=12)
    part.rounded_box((x + 0.08, 0, low), (0.34, width + 0.10, 0.03), 0.012, "plastic", cuts=BENDABLE)
    _mark_plate(part, x + 0.155, z + 0.08)


@style("front_bumper", "bull_bar")
def front_bumper_bull_bar(car, part):
    """A chrome hoop with two lamps on top."""
    x, z, width = car.nose, car.front_bumper_z, car.nose_width
    part.rounded_box((x + 0.03, 0, z), (0.22, 2 * width + 0.04, 0.20), 0.05, "metal", cuts=BENDABLE)
    hoop = width * 0.62
    part.tube([(x + 0.14, -hoop, z), (x + 0.18, -hoop, z + 0.38), (x + 0.17, -hoop + 0.08, z + 0.46),
                (x + 0.17, hoop - 0.08, z + 0.46), (x + 0.18, hoop, z + 0.38), (x + 0.14, hoop, z)], 0.034, "chrome")
    part.tube([(x + 0.17, -hoop, z + 0.22), (x + 0.17, hoop, z + 0.22)], 0.024, "chrome", sides=5)
    for side in SIDES:
        round_lamp(part, (x + 0.17, side * hoop * 0.5, z + 0.57), 0.09)
        part.box((x + 0.15, side * width * 0.82, z), (0.05, 0.06, 0.08), "decal", bevel=0.015)
    _mark_plate(part, x + 0.145, z - 0.02)


@style("front_bumper", "winch")
def front_bumper_winch(car, part):
    """A steel block with a rope drum, towing hooks and a skid plate."""
    x, z, width = car.nose, car.front_bumper_z, car.nose_width
    part.rounded_box((x + 0.08, 0, z), (0.28, 1.1 * width, 0.24), 0.04, "metal", cuts=(0, 3, 0))
    for side in SIDES:
        part.box((x + 0.04, side * width * 0.80, z + 0.05), (0.22, width * 0.56, 0.17), "metal", bevel=0.03,
                  rotation=turn("X", 14 * side))
        part.box((x + 0.24, side * width * 0.42, z - 0.02), (0.07, 0.05, 0.10), "lamp_tail", bevel=0.02)
        round_lamp(part, (x + 0.16, side * width * 0.72, z + 0.22), 0.075)
    part.turned([(0.075, -0.19), (0.075, 0.19)], (x + 0.12, 0, z + 0.17), (0, 1, 0), "cargo", segments=10)
    part.box((x + 0.02, 0, z - 0.20), (0.40, width, 0.03), "chrome", bevel=0.01, rotation=turn("Y", 35))
    _mark_plate(part, x + 0.225, z - 0.01)


@style("front_bumper", "race")
def front_bumper_race(car, part):
    """An apron down to the road, with a wide splitter on two stays."""
    x, z, width = car.nose, car.front_bumper_z - 0.05, 2 * car.nose_width
    low = max(0.09, car.clearance - 0.05)
    part.rounded_box((x + 0.03, 0, (z + 0.12 + low) / 2), (0.22, width + 0.04, z + 0.12 - low), 0.05, "paint",
                      cuts=BENDABLE)
    part.box((x + 0.125, 0, (z + low) / 2), (0.05, width * 0.72, max(0.08, z - low)), "rubber", bevel=0.02)
    part.rounded_box((x + 0.12, 0, low), (0.50, width + 0.24, 0.028), 0.012, "plastic", cuts=BENDABLE)
    for side in SIDES:
        part.box((x + 0.08, side * (width / 2 + 0.10), low + 0.07), (0.34, 0.018, 0.15), "decal", bevel=0.006)
        part.box((x + 0.02, side * (width / 2 + 0.05), z), (0.20, 0.13, 0.018), "plastic", bevel=0.006,
                  rotation=turn("Y", 18))
        part.tube([(x + 0.13, side * width * 0.2, z), (x + 0.30, side * width * 0.2, low + 0.02)], 0.010, "chrome",
                   sides=4)
    _mark_plate(part, x + 0.145, z + 0.07)


def _front_wing(car, part, flaps, half_width):
    """A racer's wing in place of a bumper, with so many flaps on each side."""
    x, low = car.nose, max(0.10, car.clearance * 0.75)
    part.rounded_box((x + 0.02, 0, low), (0.42, 2 * half_width, 0.03), 0.012, "paint", cuts=BENDABLE)
    for k in range(flaps):
        for side in SIDES:
            part.box((x - 0.07 - 0.13 * k, side * half_width * 0.62, low + 0.07 + 0.07 * k),
                      (0.20, half_width * 0.74, 0.018), "decal" if k % 2 else "paint_second", bevel=0.006,
                      rotation=turn("Y", 16 + 8 * k))
    for side in SIDES:
        part.box((x - 0.02, side * half_width, low + 0.09), (0.56, 0.022, 0.24), "paint", bevel=0.008)
        part.box((x - 0.08, side * 0.10, low + 0.08), (0.24, 0.03, 0.16), "plastic", bevel=0.008)
    _mark_plate(part, x + 0.20, low + 0.09)


@style("front_bumper", "wing", straight=True)
def front_bumper_wing(car, part):
    _front_wing(car, part, 1, car.front["track"] + car.front["width"] * 0.25)


@style("front_bumper", "big_wing", straight=True)
def front_bumper_big_wing(car, part):
    _front_wing(car, part, 3, car.front["track"] + car.front["width"] * 0.5)


@style("front_bumper", "jaws", straight=True)
def front_bumper_jaws(car, part):
    """A mouth between the front wheels, for cars that eat mountains."""
    x, half = car.nose + 0.02, car.front["track"] + car.front["width"] * 0.5
    low, high = max(0.12, car.clearance * 0.55), car.clearance + 0.36
    middle = (low + high) / 2
    # Seen from the side, open to the front.
    profile = [(0.50, low), (0.16, low - 0.02), (0.0, middle), (0.12, high), (0.42, high + 0.06)]
    for thick, material in ((0.0, "rubber"), (0.05, "paint_second")):
        rings = [[Vector((x + ahead - thick, y, height + thick * (1 if height > middle else -1) * 0.6)) for ahead, height in profile]
                 for y in (-half, -half * 0.33, half * 0.33, half)]
        part.loft(rings, material, closed=False, inside=(x + 2, 0, middle) if material == "paint_second" else (x - 2, 0, middle))
    for side in SIDES:
        cheek = [Vector((x + ahead, side * half, height)) for ahead, height in profile]
        part.loft([cheek, [p + Vector((0, side * 0.04, 0)) for p in cheek]], "paint_second", caps=CLOSED)
    count = 9
    for k in range(count):
        y, wide = half * (2 * (k + 0.5) / count - 1), half / count * 0.9
        for tip, root, front in ((0.15, low, 0.50), (-0.17, high + 0.06, 0.42)):
            base = [(x + front + 0.02, y - wide, root), (x + front + 0.02, y + wide, root),
                    (x + front - 0.08, y, root)]
            part.add(base + [(x + front + 0.05, y, root + tip)], [[0, 1, 2], [0, 1, 3], [1, 2, 3], [2, 0, 3]],
                      "decal", convex=True)
    _mark_plate(part, x + 0.03, middle)
