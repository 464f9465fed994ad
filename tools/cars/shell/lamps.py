"""A car's face and tail: headlamps, rear lamps, grille."""
from mathutils import Vector

from modelling.shape import OPEN, SIDES, TIP

# The lamps of a rear cluster: material, place and length as shares of the cluster's.
CLUSTER = (("lamp_indicator", 0.38, 0.20), ("lamp_brake", 0.10, 0.32), ("lamp_tail", -0.18, 0.22), ("lamp_reverse", -0.38, 0.16))


def add_front_lamps(car, shape):
    lamp = car.spec["front_lamp"]
    if not lamp:
        return
    x, z, size = lamp.get("x", car.nose), lamp["z"], lamp["size"]
    for side in SIDES:
        y = side * lamp["y"]
        if lamp["style"] == "flush":
            _flush_headlamp(car, shape, x, y, side * size, lamp["length"])
        else:
            UPRIGHT_HEADLAMPS[lamp["style"]](shape, x, y, z, size)
        if lamp.get("indicator", True):
            shape.box((x + 0.005, side * (lamp["y"] + size * lamp.get("aside", 1.35)), z),
                      (0.05, size * 0.5, size * 0.9),
                      "lamp_indicator", bevel=0.01)


def _round_headlamp(shape, x, y, z, size):
    shape.turned([(size, -0.06), (size, 0.02), (size * 0.9, 0.04), (size * 0.82, 0.03)], (x, y, z), (1, 0, 0),
                 "chrome", segments=16)
    shape.turned([(size * 0.83, 0.0), (size * 0.83, 0.03), (size * 0.6, 0.05), (TIP, 0.062)], (x, y, z),
                 (1, 0, 0), "lamp_head", segments=16)


def _square_headlamp(shape, x, y, z, size):
    shape.box((x, y, z), (0.07, size * 2.3, size * 1.7), "chrome", bevel=0.015)
    shape.box((x + 0.02, y, z), (0.07, size * 2.0, size * 1.4), "lamp_head", bevel=0.02)


def _twin_headlamp(shape, x, y, z, size):
    shape.box((x - 0.005, y, z), (0.05, size * 4.3, size * 2.3), "plastic", bevel=0.015)
    for apart in (-1, 1):
        shape.turned([(size, 0.0), (size, 0.03), (size * 0.7, 0.045), (TIP, 0.05)],
                     (x, y + apart * size * 1.05, z), (1, 0, 0),
                     "lamp_head", segments=12, caps=OPEN, inside=(x - 1, y, z))


UPRIGHT_HEADLAMPS = {"round": _round_headlamp, "square": _square_headlamp, "quad": _twin_headlamp}


def _flush_headlamp(car, shape, x, y, outwards, length):
    """Lies on the bonnet: long, narrow, pointing to the nose."""
    inner, outer, back = y - outwards, y + outwards, x - length
    corners = [(x, inner), (x - length * 0.45, outer), (back, outer),
               (x - length * 0.6, inner)]
    corners = [Vector((cx, cy, car.deck(cx, cy))) for cx, cy in corners]
    shape.panel(corners, 0.03, 0.012, "rubber", lift=0.010, inside=(0, 0, 0), frame=0.06)
    middle = sum(corners, Vector()) / 4
    shape.panel([c.lerp(middle, 0.22) for c in corners], 0.02, 0.018, "lamp_head", lift=0.010,
                inside=(0, 0, 0))


def add_rear_lamps(car, shape):
    """Brake, reversing and indicator lamps have their own materials, so that the game can light them."""
    lamp = car.spec["rear_lamp"]
    if not lamp:
        return
    for side in SIDES:
        REAR_LAMPS[lamp["style"]](shape, lamp.get("x", car.tail), side * lamp["y"], lamp["z"], side, *lamp["size"])


def _tall_cluster(shape, x, y, z, side, width, height):
    shape.box((x, y, z), (0.05, width + 0.03, height + 0.03), "rubber", bevel=0.012)
    for material, offset, share in CLUSTER:
        shape.box((x - 0.012, y, z + offset * height), (0.05, width, height * share), material, bevel=0.008)


def _wide_cluster(shape, x, y, z, side, width, height):
    shape.box((x, y, z), (0.05, width + 0.03, height + 0.03), "rubber", bevel=0.012)
    for material, offset, share in CLUSTER:
        shape.box((x - 0.012, y + side * offset * width, z), (0.05, width * share, height), material, bevel=0.008)


def _round_cluster(shape, x, y, z, side, width, height):
    """Two round lamps on a plate, each with a smaller one in its middle: the brake's above, the reversing one below."""
    lower = 0.8 * width
    shape.box((x + 0.004, y, z), (0.05, 2.4 * width, height + 2 * (width + lower)), "chrome", bevel=0.014)
    for up, radius, outer, inner in ((lower, width, "lamp_tail", "lamp_brake"), (-width, lower, "lamp_indicator", "lamp_reverse")):
        center = (x - 0.02, y, z + up + (height / 4 if up > 0 else -height / 4))
        shape.turned([(radius, -0.01), (radius * 0.95, 0.018), (radius * 0.5, 0.024)], center, (-1, 0, 0), outer, segments=10, caps=OPEN)
        shape.turned([(radius * 0.58, 0.01), (radius * 0.55, 0.03), (TIP, 0.038)], center, (-1, 0, 0), inner, segments=7, caps=OPEN)


REAR_LAMPS = {"tall": _tall_cluster, "wide": _wide_cluster, "round": _round_cluster}


def add_grille(car, shape):
    grille = car.spec["grille"]
    if not grille:
        return
    width, height, z = grille["size"][0], grille["size"][1], grille["z"]
    shape.rounded_box((car.nose - 0.005, 0, z), (0.04, width, height), 0.015, "plastic", cuts=(0, 3, 0))
    count = grille["bars"]
    for k in range(count):
        offset = (k + 0.5) / count - 0.5
        if grille["style"] == "across":
            for piece in (-1.5, -0.5, 0.5, 1.5):        # in four pieces, so that it follows the bowed nose
                y, long = piece * width * 0.235, width * 0.235
                shape.box((car.nose + 0.012, y, z + offset * height * 0.9), (0.03, long, 0.016), "chrome", bevel=0)
        else:
            shape.box((car.nose + 0.014, offset * width * 0.94, z), (0.03, width / count * 0.4, height * 0.8),
                      "chrome", bevel=0.008)
