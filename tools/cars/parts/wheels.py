"""Tyres and rims, built round the hub; the outer side looks along +y (a left wheel). `half` is half the tyre's width."""
import math

from mathutils import Vector

from modelling.shape import OPEN, TIP, Shape, turn

HUB, OUT, INSIDE = (0, 0, 0), (0, 1, 0), (0, -1, 0)
RIM_SHARE = 0.64        # rim radius as a share of the tyre's


def build_tyre(axle):
    """The tread's lugs alternate between the two shoulders."""
    radius, half, lug = axle["radius"], axle["width"] / 2, axle["tread"]
    inner = radius * RIM_SHARE
    profile = [(inner, -half * 0.80), (radius * 0.80, -half), (radius * 0.94, -half * 0.95),
               (radius * 0.99, -half * 0.55),
               (radius * 0.99, half * 0.55), (radius * 0.94, half * 0.95), (radius * 0.80, half), (inner, half * 0.80)]

    def radius_at(step, i, r):
        in_groove = (step in (2, 3) and i % 2 == 0) or (step in (4, 5) and i % 2 == 1)
        return r - lug if in_groove else r

    # Deep lugs hide the corners; a road tyre needs more of them to look round from near.
    segments = 24 if lug > 0.03 else 32 if lug > 0.015 else 40
    shape = Shape()
    shape.turned(profile, HUB, OUT, "rubber", segments=segments, caps=(True, False), radius_at=radius_at)
    if axle["side_ring"]:
        low, high = inner + (radius - inner) * 0.22, inner + (radius - inner) * 0.42
        shape.turned([(low, half * 0.93), (high, half * 1.01)], HUB, OUT, axle["side_ring"], segments=segments,
                     caps=OPEN, inside=INSIDE)
    return shape


def build_brake(axle):
    """Disc and caliper, between the bowl of a rim and its spokes. The game keeps the caliper on top."""
    radius, half = axle["radius"] * RIM_SHARE, axle["width"] / 2
    shape = Shape()
    shape.turned([(radius * 0.74, half * 0.17), (radius * 0.26, half * 0.17)], HUB, OUT, "metal", segments=20, caps=OPEN, inside=INSIDE)
    shape.rounded_box((0, half * 0.24, radius * 0.60), (radius * 0.80, half * 0.20, radius * 0.30), 0.012, "caliper",
                      taper=lambda p: (p.x, p.y, p.z - 1.1 * p.x * p.x / radius))
    return shape


def build_rim(style, axle):
    shape = Shape()
    RIMS[style](shape, axle["radius"] * RIM_SHARE, axle["width"] / 2)
    return shape


def _barrel(shape, radius, half, material="rim", depth=0.15, back="plastic", lip=True):
    """The bowl that the spokes stand in, and the shining outer lip."""
    shape.turned([(radius + 0.004, half * 0.74), (radius - 0.02, half * 0.66), (radius - 0.035, half * depth),
                  (0.03, half * depth)],
                 HUB, OUT, back, segments=18, caps=OPEN, inside=INSIDE)
    if not lip:
        return
    shape.turned([(radius + 0.004, half * 0.78), (radius, half * 0.88), (radius - 0.022, half * 0.84),
                  (radius - 0.030, half * 0.62)],
                 HUB, OUT, material, segments=24, caps=OPEN, inside=INSIDE)


def _hub(shape, radius, half, material="chrome"):
    shape.turned([(radius * 0.26, half * 0.45), (radius * 0.25, half * 0.80), (radius * 0.17, half * 0.90),
                  (TIP, half * 0.92)],
                 HUB, OUT, material, segments=10, caps=OPEN, inside=INSIDE)


def _spokes(shape, radius, half, count, width, material="rim", taper=0.6, twist=0.0, reach=0.96):
    """Flat, tapered spokes. Only the faces that can be seen from outside are made."""
    for k in range(count):
        angle = 2 * math.pi * k / count
        start, end = radius * 0.18, radius * reach
        front, back = half * 0.74, half * 0.30
        at_hub, at_rim = width / 2, width / 2 * taper
        points = []
        for r, w, shift, y in ((start, at_hub, 0, front + half * 0.06), (end, at_rim, twist, front)):
            for x, depth in ((-w, back), (-w * 0.75, y), (w * 0.75, y), (w, back)):
                a = angle + shift
                points.append(Vector((x * math.cos(a) + r * math.sin(a), depth, r * math.cos(a) - x * math.sin(a))))
        shape.add(points, [[0, 1, 5, 4], [1, 2, 6, 5], [2, 3, 7, 6]], material, inside=INSIDE)


def _steel(shape, radius, half):
    """A plain pressed steel wheel with round holes and a small cap."""
    profile = [(radius + 0.004, half * 0.80), (radius - 0.015, half * 0.84), (radius - 0.035, half * 0.55),
               (radius * 0.66, half * 0.42), (radius * 0.45, half * 0.60), (radius * 0.30, half * 0.62)]
    shape.turned(profile, HUB, OUT, "rim", segments=24, caps=(False, True), inside=INSIDE)
    for k in range(8):
        angle = 2 * math.pi * k / 8
        center = Vector((radius * 0.70 * math.sin(angle), half * 0.50, radius * 0.70 * math.cos(angle)))
        corners = [math.pi * (i + 0.5) / 3 for i in range(6)]
        shape.add([center + Vector((math.sin(a), 0, math.cos(a))) * radius * 0.09 for a in corners], [list(range(6))],
                  "rubber", inside=INSIDE)
    shape.turned([(radius * 0.24, half * 0.60), (radius * 0.22, half * 0.76), (TIP, half * 0.82)], HUB, OUT,
                 "chrome", segments=12, caps=OPEN, inside=INSIDE)


def _five(shape, radius, half):
    _barrel(shape, radius, half)
    _spokes(shape, radius, half, 5, radius * 0.46, taper=0.62)
    _hub(shape, radius, half)


def _six_bold(shape, radius, half):
    _barrel(shape, radius, half, back="rim")
    _spokes(shape, radius, half, 6, radius * 0.34, taper=1.15)
    _hub(shape, radius, half, "plastic")


def _fan(shape, radius, half):
    """Many thin spokes."""
    _barrel(shape, radius, half)
    _spokes(shape, radius, half, 12, radius * 0.15, taper=0.9, twist=0.12)
    _hub(shape, radius, half, "decal")


def _beadlock(shape, radius, half):
    """An off-road wheel: outer ring held by bolts, in the second paint."""
    _barrel(shape, radius * 0.9, half, lip=False)
    _spokes(shape, radius * 0.9, half, 8, radius * 0.22, taper=1.0)
    shape.turned([(radius + 0.008, half * 0.80), (radius, half * 0.96), (radius * 0.83, half * 0.94)],
                 HUB, OUT, "paint_second", segments=20, caps=OPEN, inside=INSIDE)
    for k in range(10):
        angle = 2 * math.pi * (k + 0.5) / 10
        center = Vector((radius * 0.92 * math.sin(angle), half * 0.96, radius * 0.92 * math.cos(angle)))
        shape.turned([(radius * 0.050, 0.0), (TIP, 0.014)], center, OUT, "metal", segments=4, caps=OPEN)
    _hub(shape, radius, half, "metal")


def _disc(shape, radius, half):
    """A closed racing disc with a coloured ring."""
    shape.turned([(radius + 0.004, half * 0.78), (radius - 0.01, half * 0.90)], HUB, OUT, "rim", segments=20,
                 caps=OPEN, inside=INSIDE)
    shape.turned([(radius - 0.01, half * 0.90), (radius * 0.80, half * 0.93)], HUB, OUT, "paint", segments=20,
                 caps=OPEN, inside=INSIDE)
    shape.turned([(radius * 0.80, half * 0.93), (radius * 0.30, half * 0.86), (radius * 0.16, half * 0.98)],
                 HUB, OUT, "plastic", segments=20, caps=(False, True), inside=INSIDE)
    for k in range(5):
        shape.box(turn("Y", 72 * k) @ Vector((0, half * 0.90, radius * 0.55)), (radius * 0.10, 0.02, radius * 0.34),
                  "rim", bevel=0.004, rotation=turn("Y", 72 * k))


def _deep_dish(shape, radius, half):
    """Wide polished bowl with five short spokes deep inside."""
    _barrel(shape, radius, half, depth=-0.1, back="chrome")
    _spokes(shape, radius * 0.86, half * 0.6, 5, radius * 0.40, material="rim", taper=0.8)
    _hub(shape, radius, half * 0.7)


def _wire(shape, radius, half):
    """Thin chrome spokes and a winged nut."""
    _barrel(shape, radius, half, material="chrome")
    _spokes(shape, radius, half, 12, radius * 0.08, material="chrome", taper=0.8, twist=0.16)
    for k in range(3):
        center = turn("Y", 120 * k) @ Vector((0, half * 0.88, radius * 0.12))
        shape.box(center, (radius * 0.12, 0.02, radius * 0.30), "chrome", bevel=0, rotation=turn("Y", 120 * k))


def _star(shape, radius, half):
    """A five-pointed star in the rim's colour, edged with the second paint."""
    _barrel(shape, radius, half, material="chrome")
    for size, depth, material in ((1.0, 0.62, "paint_second"), (0.84, 0.76, "rim")):
        points = [Vector((0, half * (depth + 0.14), 0))]
        for k in range(10):
            angle, reach = math.pi * k / 5, radius * size * (0.97 if k % 2 == 0 else 0.44)
            points.append(Vector((reach * math.sin(angle), half * depth, reach * math.cos(angle))))
        shape.add(points, [[0, 1 + k, 1 + (k + 1) % 10] for k in range(10)], material, inside=INSIDE)


def _crown(shape, radius, half):
    """Gold blades, curved like those of a turbine, round a red stone."""
    _barrel(shape, radius, half, material="gold", back="rubber")
    _spokes(shape, radius, half, 9, radius * 0.30, material="gold", taper=0.55, twist=0.42)
    shape.turned([(radius * 0.30, half * 0.62), (radius * 0.28, half * 0.90), (radius * 0.20, half * 0.96)], HUB, OUT, "gold",
                 segments=9, caps=OPEN, inside=INSIDE)
    shape.turned([(radius * 0.20, half * 0.94), (radius * 0.13, half * 1.04), (TIP, half * 1.08)], HUB, OUT, "lamp_brake",
                 segments=6, caps=OPEN, inside=INSIDE)


RIMS = {"steel": _steel, "five": _five, "six_bold": _six_bold, "fan": _fan, "beadlock": _beadlock, "disc": _disc,
        "deep_dish": _deep_dish, "wire": _wire, "star": _star, "crown": _crown}
