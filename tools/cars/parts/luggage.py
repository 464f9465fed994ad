"""Loads for a roof or a pick-up's bed."""
import math

from mathutils import Vector

from modelling.shape import CLOSED, OPEN, SIDES, TIP, turn
from parts.catalogue import style
from parts.roof_racks import RACK_HEIGHT


def load_area(car):
    """Where luggage stands: rear x, front x, half width, floor height."""
    if "load_area" in car.spec:
        return car.spec["load_area"]
    rear, front, width, z = car.roof()
    return rear + 0.03, front - 0.05, width - 0.05, z + (RACK_HEIGHT if "roof_rack" in car.spec["parts"] else 0)


def add_load_board(car, part):
    """A board on feet under a roof load, so that it floats neither without a rack nor between a rack's bars."""
    rear, front, width, z = load_area(car)
    part.box(((rear + front) / 2, 0, z - 0.008), (front - rear, 2 * width, 0.02), "metal", bevel=0)
    for x in (rear + (front - rear) * 0.15, front - (front - rear) * 0.15):
        for side in SIDES:
            part.box((x, side * width * 0.8, z - 0.12), (0.04, 0.04, 0.23), "plastic", bevel=0)


def _suitcase(part, center, size, material, straps="rubber"):
    part.rounded_box(center, size, 0.035, material)
    for share in (-0.27, 0.27):
        part.box((center[0] + share * size[0], center[1], center[2]), (0.045, size[1] + 0.014, size[2] + 0.014),
                  straps, bevel=0.02)


@style("luggage", "suitcase")
def luggage_suitcase(car, part):
    rear, front, width, z = load_area(car)
    length = min(0.62, front - rear)
    _suitcase(part, (rear + length / 2 + 0.02, width * 0.22, z + 0.11), (length, min(0.56, width * 1.3), 0.21),
              "cargo")


@style("luggage", "trunks")
def luggage_trunks(car, part):
    """A tower of three, each smaller than the one below."""
    rear, front, width, z = load_area(car)
    trunks = (0.95, 0.20, "cargo", 0.0), (0.76, 0.17, "lamp_tail", -0.03), (0.52, 0.14, "lamp_indicator", 0.03)
    for share, height, material, shift in trunks:
        size = ((front - rear) * share, 1.9 * width * share, height)
        _suitcase(part, ((rear + front) / 2 + shift, shift, z + height / 2), size, material)
        z += height


@style("luggage", "holiday")
def luggage_holiday(car, part):
    """Two suitcases on top of each other and a bicycle that stands upright."""
    rear, front, width, z = load_area(car)
    length = min(0.75, (front - rear) * 0.5)
    x = rear + length / 2 + 0.04
    _suitcase(part, (x, width * 0.42, z + 0.12), (length, width * 0.95, 0.23), "cargo")
    _suitcase(part, (x - 0.05, width * 0.44, z + 0.32), (length * 0.75, width * 0.80, 0.17), "lamp_tail")
    _bicycle(part, (rear + front) / 2 + 0.10, -width * 0.55, z)


def _bicycle(part, x, y, z):
    radius = 0.27

    def place(along, up):
        return Vector((x + along, y, z + up))

    for hub in (-0.46, 0.46):
        ring = [place(hub + radius * math.cos(a * math.pi / 6), radius * (1 + math.sin(a * math.pi / 6)))
                for a in range(12)]
        part.tube(ring, 0.020, "rubber", sides=4, closed=True)
    frame = [((-0.46, 0.27), (-0.12, 0.62)), ((-0.46, 0.27), (-0.03, 0.25)), ((-0.03, 0.25), (-0.14, 0.72)),
             ((-0.12, 0.62), (0.34, 0.66)),
             ((-0.03, 0.25), (0.34, 0.62)), ((0.46, 0.27), (0.32, 0.78))]
    for start, end in frame:
        part.tube([place(*start), place(*end)], 0.018, "lamp_indicator", sides=4)
    part.box(place(-0.14, 0.74), (0.20, 0.09, 0.04), "rubber", bevel=0)
    part.tube([place(0.32, 0.78) + Vector((0, -0.2, 0)), place(0.32, 0.78) + Vector((0, 0.2, 0))], 0.014, "rubber",
               sides=4)


@style("luggage", "expedition")
def luggage_expedition(car, part):
    """Everything for two weeks up there: chest, bag, can, mat, spade."""
    rear, front, width, z = load_area(car)
    length = front - rear
    _suitcase(part, (rear + length * 0.26, width * 0.40, z + 0.15), (length * 0.46, width * 1.05, 0.29), "cargo")
    part.rounded_box((rear + length * 0.24, -width * 0.55, z + 0.12), (length * 0.40, width * 0.75, 0.23), 0.08,
                      "paint_second")
    part.rounded_box((rear + length * 0.66, width * 0.62, z + 0.15), (0.19, width * 0.50, 0.30), 0.03, "lamp_tail")
    part.rounded_box((rear + length * 0.66, -width * 0.10, z + 0.10), (0.34, width * 0.60, 0.19), 0.05, "metal")
    part.turned([(0.075, -width * 0.85), (0.075, width * 0.85)], (front - 0.09, 0, z + 0.075), (0, 1, 0), "decal",
                 segments=9)
    part.tube([(rear + 0.10, -width * 0.95, z + 0.03), (front - 0.15, -width * 0.95, z + 0.03)], 0.014, "cargo",
               sides=5)


@style("luggage", "surf")
def luggage_surf(car, part):
    """Two boards under two straps."""
    rear, front, width, z = load_area(car)
    for y, material, stripe, yaw in ((width * 0.35, "decal", "paint", 3),
                                    (-width * 0.40, "paint_second", "lamp_indicator", -2)):
        center = ((rear + front) / 2, y, z + 0.05)
        length = max(1.7, (front - rear) * 1.15)
        _surfboard(part, center, length, width * 0.66, turn("Z", yaw), material, stripe)
        for share in (-0.22, 0.22):
            part.box((center[0] + share * length, y, z + 0.05), (0.04, width * 0.69, 0.07), "rubber", bevel=0.01)


def _surfboard(part, center, length, width, rotation, material, stripe):
    def towards_tip(point):
        return (2 * point.x / length)**4

    def curved_up(point):
        return point.x, point.y, point.z + 0.10 * towards_tip(point)

    def pointed(point):
        x, y, z = curved_up(point)
        return x, y * max(0.06, 1 - towards_tip(point)), z

    x, y, z = center
    part.rounded_box(center, (length, width, 0.055), 0.025, material, cuts=(5, 0, 0), rotation=rotation, taper=pointed)
    part.rounded_box((x, y, z + 0.003), (length * 0.92, 0.07, 0.06), 0.01, stripe, cuts=(5, 0, 0), rotation=rotation, taper=curved_up)


@style("luggage", "canoe")
def luggage_canoe(car, part):
    """Upside down, and far longer than the roof."""
    rear, front, _, z = load_area(car)
    middle, half_length = (rear + front) / 2 + 0.25, 1.7

    def half_width(along):
        return 0.40 * max(0.02, 1 - abs(along)**2.2)

    def rim(along):
        return z + 0.02 - 0.12 * along**4

    def rib(along, grown=0.0):
        width, low = half_width(along) + grown, rim(along)
        high = z + 0.36 - 0.38 * along**4 + grown
        return [(middle + along * half_length, width * math.cos(angle), low + (high - low) * math.sin(angle)**0.7)
                for angle in (math.pi * k / 6 for k in range(7))]

    stations = [math.sin(math.pi * k / 16) for k in range(-8, 9)]
    part.loft([rib(along) for along in stations], "lamp_tail", caps=CLOSED)
    for side in SIDES:
        part.tube([(middle + along * half_length, side * half_width(along), rim(along)) for along in stations], 0.022, "cargo", sides=5)
    for along in (-0.42, 0.22):
        part.tube(rib(along, grown=0.008), 0.022, "rubber", sides=4)


@style("luggage", "crates")
def luggage_crates(car, part):
    rear, front, width, z = load_area(car)
    length = front - rear
    for along, across, size, material in ((0.25, 0.38, 0.40, "cargo"), (0.24, -0.45, 0.34, "metal"),
                                      (0.72, -0.25, 0.44, "cargo")):
        size = min(size, length * 0.45, width * 0.95)
        center = (rear + length * along, width * across, z + size / 2)
        part.box(center, (size, size, size), material, bevel=0.02)
        for up in (-0.3, 0.3):
            part.box((center[0], center[1], center[2] + up * size), (size + 0.02, size + 0.02, 0.04),
                      "metal" if material == "cargo" else "decal", bevel=0.006)


@style("luggage", "spare_wheels")
def luggage_spare_wheels(car, part):
    """Two wheels on top of each other, and a fuel can."""
    rear, front, width, z = load_area(car)
    radius, thick = min(car.front["radius"] * 0.92, width * 0.95), car.front["width"] * 0.85
    for k in range(2):
        center = (rear + radius + 0.05 + 0.06 * k, 0, z + thick * k)
        part.turned([(radius * 0.6, 0), (radius * 0.92, 0), (radius, thick * 0.25), (radius, thick * 0.75),
                      (radius * 0.92, thick), (radius * 0.6, thick)], center, (0, 0, 1), "rubber", segments=18,
                     caps=OPEN)
    part.turned([(radius * 0.62, thick * 0.8), (radius * 0.3, thick * 0.7), (TIP, thick * 0.9)],
                 (rear + radius + 0.11, 0, z + thick), (0, 0, 1), "rim", segments=12, caps=OPEN,
                 inside=(0, 0, z - 3))
    part.rounded_box((front - 0.22, width * 0.3, z + 0.16), (0.34, width * 1.1, 0.30), 0.04, "lamp_tail")


@style("luggage", "treasure")
def luggage_treasure(car, part):
    """An open chest that spills gold."""
    rear, front, width, z = load_area(car)
    x, length = (rear + front) / 2, min(0.72, (front - rear) * 0.9)
    deep = min(0.50, width * 1.3)
    part.box((x, 0, z + 0.13), (length, deep, 0.25), "cargo", bevel=0.03)
    for share in (-0.36, 0.36):
        part.box((x + share * length, 0, z + 0.13), (0.05, deep + 0.016, 0.266), "gold", bevel=0)
    part.box((x - 0.02, deep * 0.56, z + 0.40), (length, 0.09, 0.30), "cargo", bevel=0.04, rotation=turn("X", -18))
    part.box((x, 0, z + 0.27), (length * 0.90, deep * 0.84, 0.16), "gold", bevel=0.07)
    for along, across, up in ((-0.22, 0.10, 0.36), (0.05, -0.08, 0.38), (0.24, 0.12, 0.35)):
        part.ball((x + along * length, across * deep, z + up), 0.065, "gold", segments=6, rows=4)
    part.ball((x - 0.10 * length, -0.06, z + 0.39), 0.05, "lamp_brake", segments=5, rows=3)
