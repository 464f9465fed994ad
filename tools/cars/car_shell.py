"""The fixed part of a car: lower body, cabin, windows, lamps, and what only some cars have (bed, box, cage...)."""
import math

from mathutils import Matrix, Vector

from car_shape import ARCH_GAP
from mesh_kit import turn

SECTIONS = 14
FLANK_POINTS = 4
SHOULDER_STEPS = 3
DECK_SHARES = (0.80, 0.45, 0.0)
ARCH_STEPS = 10


def build_shell(car, shape):
    _lower_body(car, shape)
    for axle in car.arches:
        _wheel_well(car, shape, axle)
    if car.cabin:
        _cabin(car, shape)
    for doors in car.spec["doors"]:
        _door(car, shape, *doors)
    _front_lamps(car, shape)
    _rear_lamps(car, shape)
    _grille(car, shape)
    for axle in car.axles:
        if not axle["arch"]:
            _suspension(car, shape, axle)
    for feature, settings in car.spec["features"].items():
        FEATURES[feature](car, shape, **settings)


# ---- lower body ----------------------------------------------------------------------------
def _stations(car):
    """Where the body is cut into sections: close together at the ends and round the wheel arches."""
    length = car.nose - car.tail
    xs = {car.tail + length * i / SECTIONS for i in range(SECTIONS + 1)}
    for share in (0.12, 0.35, 0.65, 1.0):
        xs |= {car.tail + share * car.spec["end_round"], car.nose - share * car.spec["end_round"]}
    for axle in car.arches:
        radius = axle["radius"] + ARCH_GAP
        xs = {x for x in xs if abs(x - axle["x"]) > radius + 0.03}
    for axle in car.arches:
        radius = axle["radius"] + ARCH_GAP
        xs |= {axle["x"] - radius * math.cos(math.pi * k / ARCH_STEPS) * 0.99999 for k in range(ARCH_STEPS + 1)}
        xs |= {axle["x"] - radius - 0.0005, axle["x"] + radius + 0.0005}
    for rear, front, *_ in car.spec["recesses"]:
        xs = {x for x in xs if min(abs(x - rear), abs(x - front)) > 0.015}
        xs |= {rear - 0.001, rear + 0.001, front - 0.001, front + 0.001}
    return sorted(xs)


def _recess_at(car, x):
    for recess in car.spec["recesses"]:
        if recess[0] < x < recess[1]:
            return recess
    return None


def _half_section(car, x):
    """Left half of the body's outline at x, from the middle of the floor up to the middle of the bonnet."""
    low, high = car.bottom(x), car.top(x)
    shoulder_start = max(low + 0.02, high - car.shoulder)
    points = [(0, low), (max(0.01, car.flank(x, low) - 0.10), low)]
    for i in range(FLANK_POINTS):
        z = car.clearance + 0.02 + (shoulder_start - car.clearance - 0.02) * i / (FLANK_POINTS - 1)
        z = min(shoulder_start, max(z, low + 0.004 + 0.002 * i))
        points.append((car.flank(x, z), z))
    outer = car.flank(x, shoulder_start)
    radius = min(car.shoulder, outer * 0.6)
    for k in range(1, SHOULDER_STEPS + 1):
        angle = math.pi / 2 * k / SHOULDER_STEPS
        points.append((outer - radius + radius * math.cos(angle),
                       shoulder_start + (high - shoulder_start) * math.sin(angle)))
    edge = outer - radius
    recess = _recess_at(car, x)
    if recess:
        inner = min(edge - 0.03, recess[3])
        points += [(inner + 0.004, car.deck(x, inner)), (inner, recess[2]), (0, recess[2])]
    else:
        points += [(edge * share, car.deck(x, edge * share)) for share in DECK_SHARES]
    return points


def _lower_body(car, shape):
    xs = _stations(car)
    halves = [_half_section(car, x) for x in xs]
    count = len(halves[0])
    rings = [[Vector((x, y, z)) for y, z in half] + [Vector((x, -y, z)) for y, z in half[::-1][1:-1]]
             for x, half in zip(xs, halves)]
    around = len(rings[0])
    first_deck_point = 2 + FLANK_POINTS + SHOULDER_STEPS

    def slot(ring, point):
        point = point if point < count - 1 else around - 1 - point
        if point < 2:
            return "plastic"
        if _recess_at(car, (xs[ring] + xs[ring + 1]) / 2) and point >= first_deck_point:
            return "plastic"
        z = (halves[ring][point][1] + halves[ring][min(point + 1, count - 1)][1]) / 2
        if z < car.spec["cladding"]:
            return "plastic"
        return "paint_second" if car.spec["two_tone"][0] < z < car.spec["two_tone"][1] else "paint"

    middle = (0, 0, car.clearance + car.half_height)
    shape.loft(rings, slot, inside=middle)
    for x, half in ((xs[0], halves[0]), (xs[-1], halves[-1])):
        # The ends are grids, so that they can be bowed.
        across = 6
        grid = [[Vector((x, y * (1 - 2 * j / across), z)) for j in range(across + 1)] for y, z in half]
        shape.loft(grid, "paint", closed=False, inside=middle)


def _wheel_well(car, shape, axle):
    """A dark wall behind the wheel, so that nobody looks through below the car."""
    radius = axle["radius"] + ARCH_GAP + 0.01
    y = axle["track"] - axle["width"] / 2 - 0.03
    angles = [math.pi * k / 8 for k in range(9)]
    outline = [(radius, car.clearance)] + [(radius * math.cos(a), axle["radius"] + radius * math.sin(a))
                                           for a in angles]
    outline.append((-radius, car.clearance))
    for side in (1, -1):
        shape.add([Vector((axle["x"] + x, side * y, z)) for x, z in outline], [list(range(len(outline)))], "rubber",
                  inside=(axle["x"], 0, axle["radius"]))


# ---- cabin ---------------------------------------------------------------------------------
def _cabin_ring(car, share, inset=0.0, radius=None, z=None):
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


def _cabin(car, shape):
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
    shape.loft(rings, lambda ring, point: cabin["roof_slot"] if ring >= 2 else cabin["wall_slot"], caps=(False, True))
    _windows(car, shape, wall)


def _window(shape, corners, radius, inside, frame_slot):
    center = sum(corners, Vector()) / len(corners)
    shape.panel(corners, radius + 0.015, 0.010, frame_slot, lift=0.002, inside=inside, frame=0.05)
    shape.panel([c + (center - c).normalized() * 0.022 for c in corners], radius, 0.016, "glass", lift=0.002,
                inside=inside)


def _windows(car, shape, wall):
    cabin = car.cabin
    low, high = cabin["window"][0], wall - cabin["window"][1]
    inside = (sum(cabin["base"]) / 2, 0, (car.cabin_bottom() + cabin["roof_z"]) / 2)
    rear, front = cabin["base"]
    share_of = lambda x: (x - rear) / (front - rear)
    edges = [0.07] + [share_of(x) for x in sorted(cabin["pillars"])] + [0.93]
    gap = 0.05 / (front - rear)
    for index, (start, end) in enumerate(zip(edges, edges[1:])):
        if index in cabin["closed_windows"]:
            continue
        start, end = start + (gap if index else 0), end - (gap if index < len(edges) - 2 else 0)
        for side in (1, -1):
            corners = [(start, low), (end, low), (end, high), (start, high)]
            _window(shape, [car.cabin_side(side, *corner) for corner in corners], 0.05, inside, cabin["frame_slot"])
    corners = [(-0.9, low - 0.03), (0.9, low - 0.03), (0.9, high), (-0.9, high)]
    _window(shape, [car.cabin_end(True, *corner) for corner in corners], 0.07, inside, cabin["frame_slot"])
    if cabin["rear_window"]:
        corners = [(0.86, low + 0.05), (-0.86, low + 0.05), (-0.86, high), (0.86, high)]
        _window(shape, [car.cabin_end(False, *corner) for corner in corners], 0.07, inside, cabin["frame_slot"])
    for across in (-0.5, 0.15):
        lift = Vector((0.03, 0, 0.025))
        shape.tube([car.cabin_end(True, across, low - 0.02) + lift,
                    car.cabin_end(True, across + 0.5, low + 0.16) + lift], 0.008, "rubber", sides=3)


# ---- details on the flank ------------------------------------------------------------------
def flank_strip(car, shape, path, width, slot, lift=0.003, side=1):
    """A ribbon of (x, z) points that follows the curved flank."""
    rings = []
    for i, (x, z) in enumerate(path):
        before, after = path[max(i - 1, 0)], path[min(i + 1, len(path) - 1)]
        dx, dz = after[0] - before[0], after[1] - before[1]
        length = math.hypot(dx, dz)
        nx, nz = -dz / length * width / 2, dx / length * width / 2
        rings.append([Vector((x + k * nx, side * (car.flank(x + k * nx, z + k * nz) + lift), z + k * nz))
                      for k in (-1, 1)])
    shape.loft(rings, slot, closed=False, inside=(path[0][0], 0, path[0][1]))


def _line(start, end, steps):
    return [(start[0] + (end[0] - start[0]) * k / steps, start[1] + (end[1] - start[1]) * k / steps)
            for k in range(steps + 1)]


def _door(car, shape, rear, front, handle_at="rear"):
    low = car.clearance + 0.12
    high = min(car.top(rear), car.top(front)) - car.shoulder
    handle_x = rear + 0.14 if handle_at == "rear" else front - 0.14
    for side in (1, -1):
        outline = (_line((front, high), (front, low + 0.05), 4) + [(front - 0.05, low)]
                   + _line((front - 0.08, low), (rear + 0.08, low), 4) + [(rear, low + 0.05)]
                   + _line((rear, low + 0.08), (rear, high), 4))
        flank_strip(car, shape, outline, 0.012, "rubber", side=side)
        z = high - 0.06
        shape.box((handle_x, side * (car.flank(handle_x, z) + 0.012), z), (0.15, 0.03, 0.03), "chrome")


# ---- lamps and grille ----------------------------------------------------------------------
def _front_lamps(car, shape):
    lamp = car.spec["front_lamp"]
    if not lamp:
        return
    size, z = lamp["size"], lamp["z"]
    x = lamp.get("x", car.nose)
    for side in (1, -1):
        y = side * lamp["y"]
        if lamp["style"] == "round":
            shape.turned([(size, -0.06), (size, 0.02), (size * 0.9, 0.04), (size * 0.82, 0.03)], (x, y, z), (1, 0, 0),
                         "chrome", segments=16)
            shape.turned([(size * 0.83, 0.0), (size * 0.83, 0.03), (size * 0.6, 0.05), (1e-4, 0.062)], (x, y, z),
                         (1, 0, 0), "lamp_head", segments=16)
        elif lamp["style"] == "square":
            shape.box((x, y, z), (0.07, size * 2.3, size * 1.7), "chrome", bevel=0.015)
            shape.box((x + 0.02, y, z), (0.07, size * 2.0, size * 1.4), "lamp_head", bevel=0.02)
        elif lamp["style"] == "quad":
            shape.box((x - 0.005, y, z), (0.05, size * 4.3, size * 2.3), "plastic", bevel=0.015)
            for apart in (-1, 1):
                shape.turned([(size, 0.0), (size, 0.03), (size * 0.7, 0.045), (1e-4, 0.05)],
                             (x, y + apart * size * 1.05, z), (1, 0, 0),
                             "lamp_head", segments=12, caps=(False, False), inside=(x - 1, y, z))
        elif lamp["style"] == "flush":
            # Lies on the bonnet: long, narrow, pointing to the nose.
            inner, outer, back = y - side * size, y + side * size, x - lamp["length"]
            corners = [(x, inner), (x - lamp["length"] * 0.45, outer), (back, outer),
                       (x - lamp["length"] * 0.6, inner)]
            corners = [Vector((cx, cy, car.deck(cx, cy))) for cx, cy in corners]
            shape.panel(corners, 0.03, 0.012, "rubber", lift=0.010, inside=(0, 0, 0), frame=0.06)
            middle = sum(corners, Vector()) / 4
            shape.panel([c.lerp(middle, 0.22) for c in corners], 0.02, 0.018, "lamp_head", lift=0.010,
                        inside=(0, 0, 0))
        if lamp.get("indicator", True):
            shape.box((x + 0.005, side * (lamp["y"] + size * lamp.get("aside", 1.35)), z),
                      (0.05, size * 0.5, size * 0.9),
                      "lamp_indicator", bevel=0.01)


def _rear_lamps(car, shape):
    """Brake, reversing and indicator lamps have their own slots, so that the game can light them."""
    lamp = car.spec["rear_lamp"]
    if not lamp:
        return
    x, z = lamp.get("x", car.tail), lamp["z"]
    width, height = lamp["size"]
    for side in (1, -1):
        y = side * lamp["y"]
        if lamp["style"] == "tall":
            pieces = (("lamp_indicator", 0.38, 0.20), ("lamp_brake", 0.10, 0.32), ("lamp_tail", -0.18, 0.22),
                      ("lamp_reverse", -0.38, 0.16))
            shape.box((x, y, z), (0.05, width + 0.03, height + 0.03), "rubber", bevel=0.012)
            for slot, offset, share in pieces:
                shape.box((x - 0.012, y, z + offset * height), (0.05, width, height * share), slot, bevel=0.008)
        elif lamp["style"] == "wide":
            pieces = (("lamp_indicator", 0.38, 0.20), ("lamp_brake", 0.10, 0.32), ("lamp_tail", -0.18, 0.22),
                      ("lamp_reverse", -0.38, 0.16))
            shape.box((x, y, z), (0.05, width + 0.03, height + 0.03), "rubber", bevel=0.012)
            for slot, offset, share in pieces:
                shape.box((x - 0.012, y + side * offset * width, z), (0.05, width * share, height), slot, bevel=0.008)
        elif lamp["style"] == "round":
            for slot, offset, share in (("lamp_brake", 0.55, 1.0), ("lamp_tail", -0.55, 0.8)):
                shape.turned([(width * share, -0.02), (width * share, 0.02), (width * share * 0.7, 0.035),
                              (1e-4, 0.04)],
                             (x, y, z + offset * height), (-1, 0, 0), slot, segments=12)
            shape.box((x - 0.01, y - side * width * 1.7, z), (0.04, width, width), "lamp_reverse", bevel=0.008)
            shape.box((x - 0.01, y, z - height * 1.3), (0.04, width * 1.4, width * 0.7), "lamp_indicator",
                      bevel=0.008)


def _grille(car, shape):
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


# ---- wheels outside the body ---------------------------------------------------------------
def _suspension(car, shape, axle):
    """Arms and spring between the body and a wheel that stands free."""
    hub = Vector((axle["x"], axle["track"] - axle["width"] * 0.3, axle["radius"]))
    for side in (1, -1):
        end = Vector((hub.x, hub.y * side, hub.z))
        for height, reach in ((0.09, 0.28), (-0.09, 0.30)):
            for along in (reach, -reach):
                x = hub.x + along
                z = max(car.bottom(x) + 0.05, min(car.top(x) - 0.05, hub.z + height * 1.4))
                inner = Vector((x, side * (car.flank(x, z) - 0.06), z))
                shape.tube([inner, end + Vector((0, 0, height))], 0.020 * axle["radius"] / 0.35, "metal", sides=4)
        spring_z = min(car.top(hub.x) - 0.02, hub.z + 0.32)
        spring_top = Vector((hub.x, side * (car.flank(hub.x, hub.z) - 0.02), spring_z))
        shape.tube([end + Vector((0, -0.06 * side, -0.04)), spring_top], 0.045 * axle["radius"] / 0.40, "decal",
                   sides=6)


# ---- features: what only some cars have ----------------------------------------------------
def _cargo_box(car, shape, rear, front, low, high, half_width):
    size = (front - rear, 2 * half_width, high - low)
    center = ((front + rear) / 2, 0, (high + low) / 2)
    shape.rounded_box(center, size, 0.05, "paint_second")
    for side in (1, -1):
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
                 axis, "rubber", segments=18, caps=(True, True))
    shape.turned([(radius * 0.58, 0.17), (radius * 0.5, 0.19), (1e-4, 0.20)], (x, y, z), axis, "paint_second",
                 segments=14)


def _snorkel(car, shape, x, top):
    y = -(car.cabin["half_width"][0] + 0.03)
    low = car.belt(x) - 0.15
    shape.tube([(x + 0.25, -car.flank(x, low) - 0.02, low), (x + 0.06, -car.flank(x, low) - 0.03, low + 0.12),
                (x - 0.05, y - 0.02, top - 0.10), (x - 0.06, y - 0.02, top)], 0.042, "plastic", sides=7)
    shape.box((x - 0.03, y - 0.02, top + 0.05), (0.16, 0.11, 0.13), "plastic", bevel=0.03)


def _roll_cage(car, shape, rear, front, low, high, half_width, radius=0.035):
    """Main hoop, a lower front hoop and bars between them."""
    for side in (1, -1):
        shape.tube([(rear - 0.55, side * half_width * 0.9, low + 0.08),
                    (rear, side * half_width * 0.86, high - 0.06)], radius, "chrome")
        shape.tube([(rear, side * half_width * 0.84, high - 0.02),
                    (front - 0.18, side * half_width * 0.80, high - 0.06),
                    (front + 0.16, side * half_width * 0.92, low)], radius, "chrome")
    shape.tube([(rear, half_width, low - 0.05), (rear, half_width * 0.97, high - 0.14),
                (rear, half_width * 0.82, high),
                (rear, -half_width * 0.82, high), (rear, -half_width * 0.97,
                                                   high - 0.14), (rear, -half_width, low - 0.05)], radius, "chrome")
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
    for side in (1, -1):
        shape.rounded_box((x, side * 0.31 * size, z - 0.02), (0.30 * size, 0.20 * size, 0.18 * size), 0.03, "chrome")
        shape.turned([(0.05, 0), (0.05, 0.10), (0.075, 0.16), (0.06, 0.16)],
                     (x + 0.05, side * 0.12 * size, z + 0.15 * size), (0, 0, 1), "chrome", segments=10)


def race_number(car, shape, x, z, words, radius=0.165):
    """A race number in a round field on both doors."""
    for side in (1, -1):
        rings = []
        for r, lift in ((radius, 0.004), (radius * 0.5, 0.006), (0.001, 0.006)):
            rings.append([Vector((x + r * math.cos(2 * math.pi * i / 20),
                                  side * (car.flank(x, z + r * math.sin(2 * math.pi * i / 20)) + lift),
                                  z + r * math.sin(2 * math.pi * i / 20))) for i in range(20)])
        shape.loft(rings, "decal", inside=(x, 0, z))
        place = (Matrix.Translation((x, side * (car.flank(x, z) + 0.012), z - 0.005))
                 @ Matrix.Rotation(math.pi if side > 0 else 0, 4, "Z") @ Matrix.Rotation(math.pi / 2, 4, "X"))
        shape.text(words, radius * 1.6, place, "rubber")


def _side_stripe(car, shape, z, width, rear, front, slot="decal"):
    """A stripe along both flanks; it stops at the wheel arches."""
    stops = [(axle["x"] - axle["radius"] - 0.17, axle["x"] + axle["radius"] + 0.17) for axle in car.arches
             if z < 2 * axle["radius"] + ARCH_GAP + 0.10]
    ends = sorted([rear, front] + [x for stop in stops for x in stop if rear < x < front])
    for start, end in zip(ends, ends[1:]):
        middle = (start + end) / 2
        if end - start < 0.1 or any(a < middle < b for a, b in stops):
            continue
        for side in (1, -1):
            flank_strip(car, shape, _line((start, z), (end, z), max(3, int((end - start) / 0.25))), width, slot,
                        side=side)


def _top_stripes(car, shape, half_gap, width, sections):
    """Two racing stripes over bonnet and boot: sections of (rear x, front x)."""
    for rear, front in sections:
        steps = max(3, int((front - rear) / 0.15))
        for side in (1, -1):
            rings = []
            for k in range(steps + 1):
                x = rear + (front - rear) * k / steps
                rings.append([Vector((x, side * y, car.deck(x, y) + 0.022)) for y in (half_gap, half_gap + width)])
            shape.loft(rings, "decal", closed=False, inside=((rear + front) / 2, 0, 0))


def _roof_stripes(car, shape, half_gap, width):
    rear, front = car.cabin["roof"]
    for side in (1, -1):
        shape.box(((rear + front) / 2, side * (half_gap + width / 2), car.cabin["roof_z"] + 0.012),
                  (front - rear - 0.14, width, 0.026), "decal", bevel=0.004)


def _shark_mouth(car, shape, rear, front, z, height):
    """Teeth on both sides of the nose."""
    count = 6
    for side in (1, -1):
        flank_strip(car, shape, _line((rear, z), (front, z + height * 0.3), 6), height, "rubber", lift=0.006,
                    side=side)
        for row in (-1, 1):
            for k in range(count):
                start, end = rear + (front - rear) * k / count, rear + (front - rear) * (k + 1) / count
                middle = z + height * 0.3 * (k + 0.5) / count
                tooth = [(start, middle + row * height * 0.5), (end, middle + row * height * 0.5),
                         ((start + end) / 2, middle + row * height * 0.04)]
                shape.add([Vector((tx, side * (car.flank(tx, tz) + 0.012), tz)) for tx, tz in tooth], [[0, 1, 2]],
                          "decal", inside=(start, 0, z))


def _air_intake(car, shape, x, z, half_width, height, length, drop=0.0, slot="paint"):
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
    shape.loft(rings, slot, caps=(True, True))
    mouth = [p + (Vector((x, 0, z + height * 0.42)) - p) * 0.22 + Vector((0.004, 0, 0)) for p in rings[0][:9]]
    shape.add(mouth, [list(range(9))], "rubber", inside=(x - 1, 0, z))


def _ladder(car, shape, x, low, high, y):
    for side in (-0.12, 0.12):
        shape.tube([(x, y + side, low), (x, y + side, high)], 0.014, "chrome", sides=5)
    for k in range(5):
        z = low + (high - low) * (k + 0.5) / 5
        shape.tube([(x, y - 0.12, z), (x, y + 0.12, z)], 0.011, "chrome", sides=4)


def _frame(car, shape, rear, front, z, half_width):
    """Two long beams below the body, with cross pieces."""
    for side in (1, -1):
        shape.box(((rear + front) / 2, side * half_width, z), (front - rear, 0.10, 0.16), "metal", bevel=0.015)
    for axle in car.axles:
        shape.tube([(axle["x"], -axle["track"] + 0.05, axle["radius"]),
                    (axle["x"], axle["track"] - 0.05, axle["radius"])], 0.055, "metal", sides=5)
        shape.box((axle["x"], 0.0, axle["radius"]), (0.26, 0.26, 0.26), "metal", bevel=0)


FEATURES = {
    "cargo_box": _cargo_box, "spare_wheel": _spare_wheel, "snorkel": _snorkel, "roll_cage": _roll_cage,
    "wind_screen": _wind_screen, "seats": _seats, "open_engine": _open_engine, "number": race_number,
    "side_stripe": _side_stripe, "top_stripes": _top_stripes, "roof_stripes": _roof_stripes,
    "air_intake": _air_intake, "shark_mouth": _shark_mouth, "ladder": _ladder, "frame": _frame,
}
