"""What only some cars have. A car's `features` in car_table.py name these functions and give their arguments."""
import math

from mathutils import Vector

from car_shape import ARCH_GAP
from modelling.shape import CLOSED, SIDES, TIP, turn
from shell.flank import flank_strip, points_between, race_number


def _cargo_box(car, shape, rear, front, low, high, half_width):
    """A truck's ribbed box with a roller door."""
    size = (front - rear, 2 * half_width, high - low)
    center = ((front + rear) / 2, 0, (high + low) / 2)
    shape.rounded_box(center, size, 0.05, "paint_second")
    for side in SIDES:
        for z in (low + 0.06, high - 0.06):
            shape.box((center[0], side * half_width, z), (size[0] - 0.04, 0.05, 0.09), "metal", bevel=0.012)
        for k in range(4):
            x = rear + size[0] * (k + 0.5) / 4
            shape.box((x, side * (half_width + 0.004), center[2]), (0.05, 0.03, size[2] - 0.24), "paint_second",
                      bevel=0.012)
        shape.box((center[0], side * (half_width + 0.012), center[2] + 0.05), (size[0] * 0.98, 0.012, 0.30), "paint",
                  bevel=0.004)
    for k in range(5):        # the roof is what the player sees most
        x = rear + size[0] * (k + 0.5) / 5
        shape.box((x, 0, high + 0.004), (0.07, size[1] - 0.12, 0.03), "chrome" if k == 2 else "paint_second", bevel=0)
    for k in range(7):
        z = low + 0.14 + (size[2] - 0.30) * (k + 0.5) / 7
        shape.box((rear - 0.01, 0, z), (0.04, size[1] - 0.22, (size[2] - 0.30) / 7 - 0.02), "chrome", bevel=0.012)


def _spare_wheel(car, shape, x, z, radius, y=0.0):
    axis = (-1, 0, 0)
    shape.turned([(radius * 0.6, 0.0), (radius, 0.02), (radius, 0.17), (radius * 0.75, 0.20), (radius * 0.58, 0.17)],
                 (x, y, z),
                 axis, "rubber", segments=18, caps=CLOSED)
    shape.turned([(radius * 0.58, 0.17), (radius * 0.5, 0.19), (TIP, 0.20)], (x, y, z), axis, "paint_second",
                 segments=14)


def _snorkel(car, shape, x, top):
    """An air pipe up the right front pillar."""
    y = -(car.cabin["half_width"][0] + 0.03)
    low = car.belt(x) - 0.15
    shape.tube([(x + 0.25, -car.flank(x, low) - 0.02, low), (x + 0.06, -car.flank(x, low) - 0.03, low + 0.12),
                (x - 0.05, y - 0.02, top - 0.10), (x - 0.06, y - 0.02, top)], 0.042, "plastic", sides=7)
    shape.box((x - 0.03, y - 0.02, top + 0.05), (0.16, 0.11, 0.13), "plastic", bevel=0.03)


def _roll_cage(car, shape, rear, front, low, high, half_width, radius=0.035):
    """Main hoop, a lower front hoop and bars between them."""
    for side in SIDES:
        shape.tube([(rear - 0.55, side * half_width * 0.9, low + 0.08),
                    (rear, side * half_width * 0.86, high - 0.06)], radius, "chrome")
        shape.tube([(rear, side * half_width * 0.84, high - 0.02),
                    (front - 0.18, side * half_width * 0.80, high - 0.06),
                    (front + 0.16, side * half_width * 0.92, low)], radius, "chrome")
    shape.tube([(rear, half_width, low - 0.05), (rear, half_width * 0.97, high - 0.14),
                (rear, half_width * 0.82, high),
                (rear, -half_width * 0.82, high), (rear, -half_width * 0.97, high - 0.14), (rear, -half_width, low - 0.05)],
               radius, "chrome")
    shape.tube([(front - 0.18, half_width * 0.80, high - 0.06), (front - 0.18, -half_width * 0.80, high - 0.06)],
               radius, "chrome")


def _wind_screen(car, shape, x, low, high, half_width, rake=0.25):
    inside = (x - 1, 0, low)
    corners = [Vector((x, half_width, low)), Vector((x, -half_width, low)),
               Vector((x - rake, -half_width * 0.88, high)), Vector((x - rake, half_width * 0.88, high))]
    shape.panel(corners, 0.06, 0.03, "chrome", inside=inside)
    middle = sum(corners, Vector()) / 4
    for away in (inside, (x + 1, 0, high)):
        shape.panel([c + (middle - c).normalized() * 0.035 for c in corners], 0.05, 0.036, "glass", inside=away)


def _seats(car, shape, x, z, ys):
    """Seats at these y, and a steering wheel before the first."""
    for y in ys:
        shape.rounded_box((x, y, z + 0.06), (0.46, 0.42, 0.14), 0.05, "cargo")
        shape.rounded_box((x - 0.24, y, z + 0.36), (0.15, 0.42, 0.62), 0.06, "cargo", rotation=turn("Y", -12))
    wheel = Vector((x + 0.52, ys[0], z + 0.42))
    ring = [wheel + turn("Y", -60) @ Vector((0.15 * math.cos(a * math.pi / 5), 0.15 * math.sin(a * math.pi / 5), 0))
            for a in range(10)]
    shape.tube(ring, 0.015, "rubber", sides=4, closed=True)


def _open_engine(car, shape, x, z, size=1.0):
    """A small engine that can be seen: block, fan housing, intakes."""
    shape.rounded_box((x, 0, z), (0.42 * size, 0.46 * size, 0.32 * size), 0.05, "metal")
    shape.turned([(0.17 * size, -0.05), (0.17 * size, 0.06), (0.11 * size, 0.09)], (x - 0.20 * size, 0, z + 0.10),
                 (-1, 0, 0), "chrome", segments=14)
    for side in SIDES:
        shape.rounded_box((x, side * 0.31 * size, z - 0.02), (0.30 * size, 0.20 * size, 0.18 * size), 0.03, "chrome")
        shape.turned([(0.05, 0), (0.05, 0.10), (0.075, 0.16), (0.06, 0.16)],
                     (x + 0.05, side * 0.12 * size, z + 0.15 * size), (0, 0, 1), "chrome", segments=10)


def _side_stripe(car, shape, z, width, rear, front, material="decal"):
    """A stripe along both flanks; it stops at the wheel arches."""
    stops = [(axle["x"] - axle["radius"] - 0.17, axle["x"] + axle["radius"] + 0.17) for axle in car.arches
             if z < 2 * axle["radius"] + ARCH_GAP + 0.10]
    ends = sorted([rear, front] + [x for stop in stops for x in stop if rear < x < front])
    for start, end in zip(ends, ends[1:]):
        middle = (start + end) / 2
        if end - start < 0.1 or any(a < middle < b for a, b in stops):
            continue
        for side in SIDES:
            flank_strip(car, shape, points_between((start, z), (end, z), max(3, int((end - start) / 0.25))), width, material,
                        side=side)


def _roof_stripes(car, shape, half_gap, width):
    rear, front = car.cabin["roof"]
    for side in SIDES:
        shape.box(((rear + front) / 2, side * (half_gap + width / 2), car.cabin["roof_z"] + 0.012),
                  (front - rear - 0.14, width, 0.026), "decal", bevel=0.004)


def _shark_mouth(car, shape, rear, front, z, height):
    """Teeth on both sides of the nose."""
    count = 6
    for side in SIDES:
        flank_strip(car, shape, points_between((rear, z), (front, z + height * 0.3), 6), height, "rubber", lift=0.006,
                    side=side)
        for row in (-1, 1):
            for k in range(count):
                start, end = rear + (front - rear) * k / count, rear + (front - rear) * (k + 1) / count
                middle = z + height * 0.3 * (k + 0.5) / count
                tooth = [(start, middle + row * height * 0.5), (end, middle + row * height * 0.5),
                         ((start + end) / 2, middle + row * height * 0.04)]
                shape.add([Vector((tx, side * (car.flank(tx, tz) + 0.012), tz)) for tx, tz in tooth], [[0, 1, 2]],
                          "decal", inside=(start, 0, z))


def _air_intake(car, shape, x, z, half_width, height, length, drop=0.0, material="paint"):
    """A scoop that looks forward, on a roof or engine cover. Towards the tail it gets lower by `drop` and closes."""
    rings = []
    for along, share in ((0.0, 1.0), (-0.35, 0.95), (-0.75, 0.55), (-1.0, 0.05)):
        ring = []
        for k in range(9):
            angle = math.pi * k / 8
            ring.append(Vector((x + along * length, half_width * math.cos(angle) * (0.6 + 0.4 * share),
                                z + drop * along + height * share * math.sin(angle)**0.6)))
        ring += [Vector((x + along * length, side * half_width * (0.6 + 0.4 * share), z + drop * along - 0.14))
                 for side in (-1, 1)]
        rings.append(ring)
    shape.loft(rings, material, caps=CLOSED)
    mouth = [p + (Vector((x, 0, z + height * 0.42)) - p) * 0.22 + Vector((0.004, 0, 0)) for p in rings[0][:9]]
    shape.add(mouth, [list(range(9))], "rubber", inside=(x - 1, 0, z))


def _halo(car, shape, x, z, half_width):
    """The hoop over an open cockpit."""
    path = [(x - 0.62, half_width, z - 0.05), (x - 0.45, half_width, z + 0.16)]
    path += [(x - 0.1 + 0.25 * math.sin(a), half_width * math.cos(a), z + 0.20) for a in (0.2, 0.7, 1.2)]
    path += [(p[0], -p[1], p[2]) for p in path[::-1]]
    shape.tube(path, 0.028, "metal")
    shape.tube([(x + 0.15, 0, z + 0.20), (x + 0.34, 0, z - 0.06)], 0.024, "metal")


def _ladder(car, shape, x, low, high, y):
    for side in (-0.12, 0.12):
        shape.tube([(x, y + side, low), (x, y + side, high)], 0.014, "chrome", sides=5)
    for k in range(5):
        z = low + (high - low) * (k + 0.5) / 5
        shape.tube([(x, y - 0.12, z), (x, y + 0.12, z)], 0.011, "chrome", sides=4)


def _frame(car, shape, rear, front, z, half_width):
    """Two long beams below the body, with cross pieces."""
    for side in SIDES:
        shape.box(((rear + front) / 2, side * half_width, z), (front - rear, 0.10, 0.16), "metal", bevel=0.015)
    for axle in car.axles:
        shape.tube([(axle["x"], -axle["track"] + 0.05, axle["radius"]),
                    (axle["x"], axle["track"] - 0.05, axle["radius"])], 0.055, "metal", sides=5)
        shape.box((axle["x"], 0.0, axle["radius"]), (0.26, 0.26, 0.26), "metal", bevel=0)


def _side_pipes(car, shape, first, last, z, end, y, low):
    """Four headers leave each side of the bonnet, from x `first` to `last`, and join in a thick pipe that runs back to `end`."""
    for side in SIDES:
        for k in range(4):
            x = first + (last - first) * k / 3
            wall = car.flank(x, z)
            shape.tube([(x, side * (wall - 0.03), z), (x - 0.04, side * (wall + 0.13), z - 0.02), (x - 0.16, side * (y - 0.10), low + 0.17),
                        (x - 0.30, side * y, low)], 0.042, "chrome")
        shape.turned([(0.045, 0), (0.075, 0.5), (0.075, first - 0.26 - end)], (first - 0.26, side * y, low), (-1, 0, 0), "chrome",
                     segments=8)

def _roof_lamp(car, shape, x, z, half_width):
    """The sign of a taxi."""
    shape.box((x, 0, z + 0.03), (0.20, 2 * half_width + 0.06, 0.05), "rubber", bevel=0.012)
    shape.rounded_box((x, 0, z + 0.14), (0.15, 2 * half_width, 0.19), 0.05, "decal")
    for side in SIDES:
        shape.box((x + side * 0.076, 0, z + 0.14), (0.008, half_width * 1.3, 0.05), "rubber", bevel=0)


def _paper_lanterns(car, shape, x, z, half_width):
    """Three of them on a bar behind the cabin."""
    shape.tube([(x, -half_width, 0.9), (x, -half_width, z + 0.16), (x, half_width, z + 0.16), (x, half_width, 0.9)], 0.022, "cargo", sides=5)
    for y in (-0.32, 0.0, 0.32):
        shape.turned([(0.05, -0.13), (0.10, -0.08), (0.115, 0.0), (0.10, 0.08), (0.05, 0.13)], (x - 0.02, y, z), (0, 0, 1),
                     "cloth", segments=10, caps=CLOSED)


def _wooden_sides(car, shape, rear, front, low, high, half_width):
    """Posts and planks round a truck's bed."""
    planks = 3
    for side in SIDES:
        for k in range(4):
            x = rear + 0.04 + (front - rear - 0.08) * k / 3
            shape.box((x, side * half_width, (low + high) / 2), (0.06, 0.05, high - low), "cargo", bevel=0.008)
        for k in range(planks):
            z = low + 0.10 + (high - low - 0.16) * k / (planks - 1)
            shape.box(((rear + front) / 2, side * (half_width + 0.035), z), (front - rear, 0.03, 0.09), "cargo", bevel=0.008)
    for k in range(planks):
        z = low + 0.10 + (high - low - 0.16) * k / (planks - 1)
        shape.box((rear, 0, z), (0.03, 2 * half_width - 0.04, 0.09), "cargo", bevel=0.008)


def _wood_panels(car, shape, z, width, rear, front):
    """Dark panels along both flanks, in frames of lighter wood."""
    planks = 3      # one would cut through the round flank
    for k in range(planks):
        _side_stripe(car, shape, z + width * ((k + 0.5) / planks - 0.5), width / planks, rear, front, "cargo")
    for edge in (-0.5, 0.5):
        _side_stripe(car, shape, z + edge * (width + 0.04), 0.045, rear, front, "paint_second")



FEATURES = {
    "cargo_box": _cargo_box, "spare_wheel": _spare_wheel, "snorkel": _snorkel, "roll_cage": _roll_cage,
    "wind_screen": _wind_screen, "seats": _seats, "open_engine": _open_engine, "number": race_number,
    "side_stripe": _side_stripe, "roof_stripes": _roof_stripes,
    "air_intake": _air_intake, "halo": _halo, "shark_mouth": _shark_mouth, "ladder": _ladder, "frame": _frame, "side_pipes": _side_pipes,
    "roof_lamp": _roof_lamp, "paper_lanterns": _paper_lanterns, "wooden_sides": _wooden_sides, "wood_panels": _wood_panels,
}
