"""Rear bumpers. Each marks where the number plate and the exhausts go."""
from modelling.shape import SIDES, turn
from parts.catalogue import BACKWARD, BENDABLE, style
from parts.front_bumpers import let_hang

# Marker, and its place across the car as a share of the tail's half width.
ONE_EXHAUST = [("exhaust_point", -0.55)]                                        # on the driver's right
TWO_EXHAUSTS = [("exhaust_point_left", 0.58), ("exhaust_point_right", -0.58)]


def _mark_plate_and_exhausts(car, part, exhausts, plate_x, plate_z, drop=0.11):
    part.mark("plate_point", (plate_x, 0, plate_z), BACKWARD)
    z = car.rear_bumper_z - drop
    for name, y in exhausts:
        part.mark(name, (car.tail - 0.02, y * car.tail_width, z), BACKWARD)


@style("rear_bumper", "steel")
def rear_bumper_steel(car, part):
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    part.rounded_box((x - 0.045, 0, z), (0.08, width, 0.10), 0.03, "chrome", cuts=BENDABLE)
    for y in (-0.3, 0.3):
        part.box((x - 0.08, y * car.width / 0.8, z), (0.06, 0.05, 0.16), "rubber", bevel=0.015)
    _mark_plate_and_exhausts(car, part, ONE_EXHAUST, x - 0.092, z)


@style("rear_bumper", "bent")
def rear_bumper_bent(car, part):
    rear_bumper_steel(car, part)
    let_hang(part, car.tail_width)


@style("rear_bumper", "plastic")
def rear_bumper_plastic(car, part):
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    part.rounded_box((x - 0.02, 0, z), (0.20, width + 0.02, 0.19), 0.05, "plastic", cuts=BENDABLE)
    part.rounded_box((x - 0.10, 0, z + 0.035), (0.06, width * 0.96, 0.035), 0.012, "metal", cuts=BENDABLE)
    _mark_plate_and_exhausts(car, part, ONE_EXHAUST, x - 0.125, z - 0.03)


@style("rear_bumper", "sport")
def rear_bumper_sport(car, part):
    """A painted apron with a small diffuser."""
    x, z, width = car.tail, car.rear_bumper_z - 0.03, 2 * car.tail_width
    part.rounded_box((x - 0.03, 0, z), (0.24, width + 0.04, 0.28), 0.06, "paint", cuts=BENDABLE)
    part.box((x - 0.11, 0, z - 0.11), (0.10, width * 0.72, 0.10), "plastic", bevel=0.02)
    for k in range(-2, 3):
        part.box((x - 0.14, k * width * 0.09, z - 0.13), (0.12, 0.016, 0.10), "metal", bevel=0.004)
    _mark_plate_and_exhausts(car, part, TWO_EXHAUSTS, x - 0.155, z + 0.03, drop=0.13)


@style("rear_bumper", "step")
def rear_bumper_step(car, part):
    """A chrome step with a tow ball."""
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    part.rounded_box((x - 0.07, 0, z), (0.24, width + 0.02, 0.16), 0.035, "chrome", cuts=BENDABLE)
    part.box((x - 0.09, 0, z + 0.08), (0.19, width * 0.86, 0.02), "rubber", bevel=0.005)
    part.box((x - 0.20, 0, z - 0.10), (0.16, 0.09, 0.07), "metal")
    part.ball((x - 0.28, 0, z - 0.03), 0.035, "chrome", segments=8, rows=4)
    _mark_plate_and_exhausts(car, part, ONE_EXHAUST, x - 0.195, z + 0.01, drop=0.13)


@style("rear_bumper", "heavy")
def rear_bumper_heavy(car, part):
    """A steel block with towing hooks and a skid plate."""
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    part.rounded_box((x - 0.08, 0, z), (0.26, width + 0.02, 0.22), 0.04, "metal", cuts=BENDABLE)
    for side in SIDES:
        part.box((x - 0.23, side * width * 0.24, z), (0.08, 0.05, 0.10), "lamp_tail", bevel=0.02)
        part.box((x - 0.205, side * width * 0.40, z + 0.01), (0.03, 0.13, 0.08), "decal", bevel=0.006)
    part.box((x - 0.06, 0, z - 0.16), (0.30, width * 0.6, 0.03), "chrome", bevel=0.008, rotation=turn("Y", -30))
    _mark_plate_and_exhausts(car, part, TWO_EXHAUSTS, x - 0.215, z + 0.01, drop=0.14)


@style("rear_bumper", "race")
def rear_bumper_race(car, part):
    """A long finned diffuser and a rain lamp."""
    x, z, width = car.tail, car.rear_bumper_z, 2 * car.tail_width
    low = max(0.10, car.clearance - 0.02)
    part.rounded_box((x - 0.03, 0, z + 0.02), (0.22, width + 0.04, 0.20), 0.05, "paint", cuts=BENDABLE)
    part.box((x - 0.12, 0, (z + low) / 2 - 0.02), (0.42, width * 0.86, 0.025), "plastic", bevel=0.008,
              rotation=turn("Y", 20))
    for k in range(-3, 4):
        part.box((x - 0.17, k * width * 0.12, (z + low) / 2 - 0.04), (0.34, 0.016, 0.17),
                  "decal" if abs(k) == 3 else "plastic", bevel=0.005)
    part.box((x - 0.155, 0, z - 0.06), (0.03, 0.16, 0.06), "lamp_brake", bevel=0.01)
    _mark_plate_and_exhausts(car, part, TWO_EXHAUSTS, x - 0.145, z + 0.05, drop=0.02)


@style("rear_bumper", "diffuser", straight=True)
def rear_bumper_diffuser(car, part):
    """A formula car's tail: a rain lamp on its crash box, above a wide diffuser."""
    x, z, low = car.tail, car.rear_bumper_z, car.clearance
    part.rounded_box((x - 0.08, 0, z), (0.30, 0.24, 0.16), 0.04, "plastic")
    part.box((x - 0.23, 0, z), (0.03, 0.11, 0.12), "lamp_brake", bevel=0.01)
    part.box((x - 0.02, 0, low + 0.10), (0.62, 1.0, 0.025), "plastic", bevel=0.008, rotation=turn("Y", 20))
    for k in range(-2, 3):
        part.box((x - 0.10, k * 0.23, low + 0.08), (0.48, 0.018, 0.20), "decal" if abs(k) == 2 else "plastic",
                 bevel=0.005)
    part.mark("plate_point", (x - 0.20, 0, z + 0.12), BACKWARD)
    part.mark("exhaust_point", (x - 0.02, 0, z + 0.17), BACKWARD)
