"""Paint work, as thin sheets on the body."""
import math

from mathutils import Vector

from modelling.shape import SIDES
from parts.catalogue import style
from shell.flank import flank_strip, race_number


def _livery_field(car):
    """The free stretch of the flank between the wheels: rear x, front x, lower z, upper z."""
    rear, front = car.sill()
    top = min(car.top(rear + (front - rear) * k / 4) for k in range(5)) - car.shoulder - 0.01
    return rear - 0.03, front + 0.03, car.clearance + 0.15, top


def _roof_sheet(car, part, along, across, material):
    """A patch on the roof: `along` from 0 (rear) to 1, `across` from -1 to 1."""
    rear, front = car.cabin["roof"]
    inset = car.cabin["edge"] + 0.03
    rear, front, width = rear + inset, front - inset, car.cabin["half_width"][1] - inset
    xs, ys = [rear + (front - rear) * a for a in along], [width * a for a in across]
    part.box((sum(xs) / 2, sum(ys) / 2, car.cabin["roof_z"] + 0.006), (xs[1] - xs[0], abs(ys[1] - ys[0]), 0.034), material, bevel=0)


@style("decal", "stripes")
def decal_stripes(car, part):
    """Two stripes over bonnet and roof, and a pair along each flank."""
    rear, front, _ = car.spec["hood"]
    for side in SIDES:
        xs = [rear + (front - rear) * k / 6 for k in range(7)]
        part.loft([[Vector((x, side * y, car.deck(x, y) + 0.022)) for y in (0.04, 0.19)] for x in xs], "decal",
                   closed=False, inside=((rear + front) / 2, 0, 0))
        _roof_sheet(car, part, (0, 1), (side * 0.10, side * 0.48), "decal")
    rear, front, low, high = _livery_field(car)
    for side in SIDES:
        for share, width in ((0.30, 0.10), (0.62, 0.035)):
            path = [(rear + (front - rear) * k / 5, low + (high - low) * share) for k in range(6)]
            flank_strip(car, part, path, width, "decal", lift=0.007, side=side)


@style("decal", "chequer")
def decal_chequer(car, part):
    """A chequered band on each flank and a chequered roof."""
    rear, front, low, high = _livery_field(car)
    size = min(0.13, (high - low) / 2.6)
    count = int((front - rear) / size)
    for side in SIDES:
        for row in range(2):
            z = (low + high) / 2 + size * (row - 0.7)
            for k in range(count):
                x = (rear + front - count * size) / 2 + k * size
                flank_strip(car, part, [(x, z), (x + size, z)], size, "decal" if (k + row) % 2 else "plastic", lift=0.008, side=side)
    for row in range(4):
        for k in range(4):
            _roof_sheet(car, part, (row / 4, (row + 1) / 4), (k / 2 - 1, k / 2 - 0.5), "decal" if (k + row) % 2 else "plastic")


@style("decal", "flames")
def decal_flames(car, part):
    """Tongues of fire that lick back from the front wheel."""
    rear, front, low, high = _livery_field(car)
    tongue = (high - low) / 3
    for side in SIDES:
        for material, size, lift in (("lamp_brake", 1.0, 0.008), ("lamp_indicator", 0.62, 0.011)):
            for row, reach in enumerate((0.72, 1.0, 0.84)):
                rings = []
                for k in range(9):
                    t = k / 8 * size
                    x = front - (front - rear) * reach * t
                    z = low + tongue * (row + 0.5 + 0.30 * t * math.sin(t * 9 + row * 2))
                    half = tongue * 0.62 * size * (1 - (k / 8)**1.6) + 0.002
                    rings.append([Vector((x, side * (car.flank(x, z + up) + lift + row * 0.0006), z + up)) for up in (-half, half)])
                part.loft(rings, material, closed=False, inside=(front, 0, low))


@style("decal", "number")
def decal_number(car, part):
    rear, front, low, high = _livery_field(car)
    race_number(car, part, (rear + front) / 2 + 0.08, (low + high) / 2, "7", radius=min(0.19, (high - low) / 2))
