"""Flags."""
import math

from mathutils import Vector

from parts.catalogue import style


@style("flag", "pennant", straight=True)
def flag_pennant(car, part):
    """A whip on the right rear corner, bent by the wind."""
    x = car.tail + 0.24
    foot = Vector((x, 0.06 - car.flank(x, car.top(x) - car.shoulder), car.top(x) - 0.06))
    path = [foot + Vector((-0.22 * t * t, 0, 1.25 * t)) for t in (0, 0.35, 0.7, 1)]
    part.tube(path, 0.013, "plastic", sides=4)
    part.ball(path[-1], 0.03, "decal", segments=6, rows=4)
    for thick, away in ((0.004, -9), (-0.004, 9)):
        rings = [[path[-1] + Vector((0.03 - 0.55 * t, 0.05 * math.sin(t * 6) + thick, -0.19 + up * (1.02 - t))) for up in (-0.16, 0.16)]
                 for t in (0, 0.25, 0.5, 0.75, 1)]
        part.loft(rings, "lamp_indicator", closed=False, inside=(x, away, path[-1].z))
