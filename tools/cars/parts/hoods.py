"""Bonnet lids, and the engines that look through them."""
import math

from mathutils import Vector

from modelling.shape import SIDES, turn
from parts.catalogue import style


def _hood_panel(car, part, material="paint", lift=0.016):
    """A lid that follows the bonnet, with a dark gap round it."""
    rear, front, share = car.spec["hood"]
    steps = 6
    for extra, up, colour in ((0.010, 0.004, "rubber"), (0.0, lift, material)):
        rings = []
        for k in range(steps + 1):
            x = rear - extra + (front - rear + 2 * extra) * k / steps
            edge = (car.flank(x, car.top(x) - car.shoulder) - car.shoulder) * share + extra
            top = [Vector((x, edge * s, car.deck(x, edge * s) + up)) for s in (1, 0.8, 0.45, 0, -0.45, -0.8, -1)]
            below = car.deck(x, edge) - 0.02
            rings.append([Vector((x, edge, below))] + top + [Vector((x, -edge, below))])
        rear_edge, front_edge = ([Vector((p.x, p.y, p.z - up - 0.02)) for p in ring] for ring in (rings[0], rings[-1]))
        part.loft([rear_edge, *rings, front_edge], colour, closed=False, inside=((rear + front) / 2, 0, 0))


def _on_hood(car, share, y=0.0, up=0.0):
    """A point above the lid; `share` runs from 0 at its rear to 1 at its front."""
    rear, front, _ = car.spec["hood"]
    x = rear + (front - rear) * share
    return Vector((x, y, car.deck(x, y) + up))


def _hood_slope(car):
    """The rotation that lays a thing flat on the lid."""
    rear, front, _ = car.spec["hood"]
    return turn("Y", math.degrees(math.atan2(car.deck(rear, 0) - car.deck(front, 0), front - rear)))


@style("hood", "plain")
def hood_plain(car, part):
    _hood_panel(car, part)


@style("hood", "borrowed")
def hood_borrowed(car, part):
    """From another car: wrong colour, held by tape."""
    _hood_panel(car, part, "metal")
    for side in SIDES:
        part.box(_on_hood(car, 0.93, side * car.width * 0.40, 0.016), (0.20, 0.06, 0.022), "decal", bevel=0,
                  rotation=turn("Z", 25 * side))


@style("hood", "scoop")
def hood_scoop(car, part):
    _hood_panel(car, part)
    rear, front, _ = car.spec["hood"]
    length = min(0.55, (front - rear) * 0.6)
    center = _on_hood(car, 0.42, up=0.045)
    part.rounded_box(center, (length, 0.40, 0.11), 0.035, "paint", rotation=_hood_slope(car),
                      taper=lambda p: (p.x, p.y * (1.0 + 0.25 * p.x / length),
                                       p.z if p.z < 0 else p.z * (1.1 + 1.2 * p.x / length)))
    mouth = center + _hood_slope(car) @ Vector((length / 2 - 0.002, 0, 0.018))
    part.box(mouth, (0.02, 0.36, 0.075), "rubber", bevel=0.01, rotation=_hood_slope(car))


@style("hood", "vents")
def hood_vents(car, part):
    """Two rows of louvres and two pins."""
    _hood_panel(car, part)
    for side in SIDES:
        for k in range(4):
            part.box(_on_hood(car, 0.34 + 0.11 * k, side * 0.27 * car.width / 0.8, 0.018), (0.055, 0.26, 0.035),
                      "plastic", bevel=0.01, rotation=turn("Y", -12))
        part.turned([(0.022, 0), (0.022, 0.03)], _on_hood(car, 0.90, side * 0.34 * car.width / 0.8), (0, 0, 1),
                     "chrome", segments=8)


@style("hood", "blower")
def hood_blower(car, part):
    """The engine looks out: block, belt and three throats."""
    _engine(car, part, "metal", "chrome")


@style("hood", "gold_blower")
def hood_gold_blower(car, part):
    _engine(car, part, "chrome", "gold")


def _engine(car, part, block, blower):
    _hood_panel(car, part)
    slope = _hood_slope(car)
    part.rounded_box(_on_hood(car, 0.45, up=0.07), (0.56, 0.34, 0.20), 0.04, block, rotation=slope)
    part.rounded_box(_on_hood(car, 0.45, up=0.21), (0.46, 0.38, 0.12), 0.04, blower, rotation=slope)
    for k in range(3):
        part.turned([(0.055, 0), (0.055, 0.03), (0.075, 0.07), (0.055, 0.065)],
                     _on_hood(car, 0.33 + 0.12 * k, up=0.26), (0.3, 0, 1), blower, segments=8)
    part.turned([(0.09, 0), (0.09, 0.04)], _on_hood(car, 0.45, up=0.12) + slope @ Vector((0.28, 0, 0)), (1, 0, 0),
                 "rubber", segments=12)


@style("hood", "stacks")
def hood_stacks(car, part):
    """Eight chrome trumpets through the bonnet."""
    _hood_panel(car, part)
    part.rounded_box(_on_hood(car, 0.45, up=0.05), (0.66, 0.42, 0.14), 0.04, "metal", rotation=_hood_slope(car))
    for side in SIDES:
        for k in range(4):
            root = _on_hood(car, 0.33 + 0.08 * k, side * 0.12, 0.10)
            part.turned([(0.034, 0.0), (0.034, 0.17), (0.062, 0.25), (0.040, 0.22)], root, (0, side * 0.35, 1),
                         "chrome", segments=8,
                         caps=(False, True))
