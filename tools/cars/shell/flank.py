"""What is drawn on the sides of the body: strips, doors, race numbers."""
import math

from mathutils import Matrix, Vector

from modelling.shape import SIDES


def flank_strip(car, shape, path, width, material, lift=0.003, side=1):
    """A ribbon of (x, z) points that follows the curved flank."""
    rings = []
    for i, (x, z) in enumerate(path):
        before, after = path[max(i - 1, 0)], path[min(i + 1, len(path) - 1)]
        dx, dz = after[0] - before[0], after[1] - before[1]
        length = math.hypot(dx, dz)
        nx, nz = -dz / length * width / 2, dx / length * width / 2
        rings.append([Vector((x + k * nx, side * (car.flank(x + k * nx, z + k * nz) + lift), z + k * nz))
                      for k in (-1, 1)])
    shape.loft(rings, material, closed=False, inside=(path[0][0], 0, path[0][1]))


def points_between(start, end, steps):
    return [(start[0] + (end[0] - start[0]) * k / steps, start[1] + (end[1] - start[1]) * k / steps)
            for k in range(steps + 1)]


def add_door(car, shape, rear, front):
    low = car.clearance + 0.12
    high = min(car.top(rear), car.top(front)) - car.shoulder
    handle_x = rear + 0.14
    for side in SIDES:
        outline = (points_between((front, high), (front, low + 0.05), 4) + [(front - 0.05, low)]
                   + points_between((front - 0.08, low), (rear + 0.08, low), 4) + [(rear, low + 0.05)]
                   + points_between((rear, low + 0.08), (rear, high), 4))
        flank_strip(car, shape, outline, 0.012, "rubber", side=side)
        z = high - 0.06
        shape.box((handle_x, side * (car.flank(handle_x, z) + 0.012), z), (0.15, 0.03, 0.03), "chrome")


def race_number(car, shape, x, z, words, radius=0.165):
    """A race number in a round field on both doors."""
    for side in SIDES:
        rings = []
        for r, lift in ((radius, 0.004), (radius * 0.5, 0.006), (0.001, 0.006)):
            rings.append([Vector((x + r * math.cos(2 * math.pi * i / 20),
                                  side * (car.flank(x, z + r * math.sin(2 * math.pi * i / 20)) + lift),
                                  z + r * math.sin(2 * math.pi * i / 20))) for i in range(20)])
        shape.loft(rings, "decal", inside=(x, 0, z))
        place = (Matrix.Translation((x, side * (car.flank(x, z) + 0.012), z - 0.005))
                 @ Matrix.Rotation(math.pi if side > 0 else 0, 4, "Z") @ Matrix.Rotation(math.pi / 2, 4, "X"))
        shape.text(words, radius * 1.6, place, "rubber")
