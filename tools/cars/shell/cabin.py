"""The cabin with its windows. A height is a share: 0 at the belt, 1 at the roof."""
import math

from mathutils import Vector

from modelling.shape import SIDES


def _cabin_ring(car, share, inset=0.0, radius=None, z=None):
    """The cabin's outline at one height: a rectangle with round corners."""
    rear, front, width, height = car.cabin_at(share)
    rear, front, width = rear + inset, front - inset, width - inset
    radius = min(radius or car.cabin["corner"], width * 0.95, (front - rear) * 0.45)
    points = []
    for x, y, start in ((front - radius, width - radius, 0), (rear + radius, width - radius, 90),
                        (rear + radius, radius - width, 180), (front - radius, radius - width, 270)):
        for k in range(5):
            angle = math.radians(start + 22.5 * k)
            points.append(Vector((x + radius * math.cos(angle), y + radius * math.sin(angle),
                                  height if z is None else z)))
    return points


def add_cabin(car, shape):
    cabin = car.cabin
    bottom, top, edge = car.cabin_bottom(), cabin["roof_z"], cabin["edge"]
    wall = 1 - edge / (top - bottom)
    rings = [_cabin_ring(car, 0), _cabin_ring(car, 0.5 * wall), _cabin_ring(car, wall)]
    steps = 3 if edge < 0.12 else 4
    for k in range(1, steps + 1):
        angle = math.pi / 2 * k / steps
        rings.append(_cabin_ring(car, wall + (1 - wall) * 0.3, inset=edge * 1.1 * (1 - math.cos(angle)),
                                 z=bottom + (top - bottom) * wall + edge * math.sin(angle)))
    rings.append(_cabin_ring(car, 1, inset=0.30 if edge < 0.12 else 0.22, radius=0.05, z=top + 0.018))
    shape.loft(rings, lambda ring, point: cabin["roof_material"] if ring >= 2 else cabin["wall_material"], caps=(False, True))
    _windows(car, shape, wall)


def _window(shape, corners, radius, inside, frame_material):
    center = sum(corners, Vector()) / len(corners)
    shape.panel(corners, radius + 0.015, 0.010, frame_material, lift=0.002, inside=inside, frame=0.05)
    shape.panel([c + (center - c).normalized() * 0.022 for c in corners], radius, 0.016, "glass", lift=0.002,
                inside=inside)


def _windows(car, shape, wall):
    """`wall`: the height at which the wall begins to round into the roof."""
    cabin = car.cabin
    low, high = cabin["window"][0], wall - cabin["window"][1]
    inside = (sum(cabin["base"]) / 2, 0, (car.cabin_bottom() + cabin["roof_z"]) / 2)
    rear, front = cabin["base"]
    edges = [0.07] + [(x - rear) / (front - rear) for x in sorted(cabin["pillars"])] + [0.93]
    gap = 0.05 / (front - rear)
    for index, (start, end) in enumerate(zip(edges, edges[1:])):
        if index in cabin["closed_windows"]:
            continue
        start, end = start + (gap if index else 0), end - (gap if index < len(edges) - 2 else 0)
        for side in SIDES:
            corners = [(start, low), (end, low), (end, high), (start, high)]
            _window(shape, [car.cabin_side(side, *corner) for corner in corners], 0.05, inside, cabin["frame_material"])
    corners = [(-0.9, low - 0.03), (0.9, low - 0.03), (0.9, high), (-0.9, high)]
    _window(shape, [car.cabin_end(True, *corner) for corner in corners], 0.07, inside, cabin["frame_material"])
    if cabin["rear_window"]:
        corners = [(0.86, low + 0.05), (-0.86, low + 0.05), (-0.86, high), (0.86, high)]
        _window(shape, [car.cabin_end(False, *corner) for corner in corners], 0.07, inside, cabin["frame_material"])
    _wipers(car, shape, low)


def _wipers(car, shape, low):
    for across in (-0.5, 0.15):
        lift = Vector((0.03, 0, 0.025))
        shape.tube([car.cabin_end(True, across, low - 0.02) + lift,
                    car.cabin_end(True, across + 0.5, low + 0.16) + lift], 0.008, "rubber", sides=3)
