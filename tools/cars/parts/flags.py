"""Flags."""
import math

from mathutils import Vector

from parts.catalogue import style


@style("flag", "pennant", straight=True)
def flag_pennant(car, part):
    """A whip on the right rear corner, with a cloth for any print."""
    x = car.tail + 0.24
    foot = Vector((x, 0.06 - car.flank(x, car.top(x) - car.shoulder), car.top(x) - 0.06))
    path = [foot + Vector((-0.18 * t * t, 0, 1.30 * t)) for t in (0, 0.35, 0.7, 1)]
    part.tube(path, 0.013, "plastic", sides=4)
    part.ball(path[-1], 0.03, "chrome", segments=5, rows=3)
    for thick, away in ((0.004, -9), (-0.004, 9)):
        rings = [[path[-1] + Vector((0.02 - 0.66 * t, 0.055 * math.sin(t * 7) + thick, -0.23 - 0.05 * t + up)) for up in (-0.20, 0.20)]
                 for t in (0, 0.2, 0.4, 0.6, 0.8, 1)]
        part.loft(rings, "cloth", closed=False, inside=(x, away, path[-1].z))
