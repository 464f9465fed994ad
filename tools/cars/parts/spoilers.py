"""What stands on the tail: lips, wings, and a pick-up's hoops."""
from modelling.shape import SIDES, turn
from parts.catalogue import BENDABLE, style
from parts.lamps import square_lamp


def _spoiler_place(car):
    place = car.spec["spoiler"]
    return place["x"], place["z"], place["half_width"]


@style("spoiler", "lip")
def spoiler_lip(car, part):
    x, z, width = _spoiler_place(car)
    part.rounded_box((x, 0, z + 0.015), (0.15, 2 * width, 0.035), 0.012, "paint", cuts=BENDABLE,
                      rotation=turn("Y", 8))


@style("spoiler", "duck")
def spoiler_duck(car, part):
    x, z, width = _spoiler_place(car)
    part.rounded_box((x - 0.02, 0, z + 0.05), (0.30, 2 * width, 0.07), 0.025, "paint", cuts=BENDABLE,
                      rotation=turn("Y", 20))
    part.rounded_box((x - 0.145, 0, z + 0.105), (0.07, 2 * width - 0.04, 0.022), 0.008, "plastic", cuts=BENDABLE,
                      rotation=turn("Y", 20))


def _wing(part, x, z, half_width, height, chord, material, plate_height=0.0, posts=0.5, second=False):
    """A plane on two posts. `chord`: its depth; `posts`: their place as a share of the half width; `second`: a flap behind it."""
    part.rounded_box((x, 0, z + height), (chord, 2 * half_width, 0.035), 0.014, material, rotation=turn("Y", 10))
    if second:
        part.rounded_box((x - chord * 0.55, 0, z + height + 0.08), (chord * 0.55, 2 * half_width, 0.028), 0.012,
                          "paint_second", rotation=turn("Y", 28))
    for side in SIDES:
        part.box((x + 0.02, side * half_width * posts, z + height / 2 - 0.03), (chord * 0.5, 0.03, height + 0.01),
                  "plastic", bevel=0.008, rotation=turn("Y", -8))
        if plate_height:
            part.box((x - chord * 0.12, side * half_width, z + height + 0.02), (chord * 1.15, 0.026, plate_height),
                      "paint", bevel=0.010)


@style("spoiler", "wing", straight=True)
def spoiler_wing(car, part):
    x, z, width = _spoiler_place(car)
    _wing(part, x - 0.03, z, width, 0.22, 0.27, "paint_second")


@style("spoiler", "big_wing", straight=True)
def spoiler_big_wing(car, part):
    x, z, width = _spoiler_place(car)
    _wing(part, x - 0.10, z, width + 0.06, 0.36, 0.34, "plastic", plate_height=0.17, second=True)


@style("spoiler", "mountain_wing", straight=True)
def spoiler_mountain_wing(car, part):
    """Three planes as wide as the car: for those who race up mountains."""
    x, z, width = _spoiler_place(car)
    _wing(part, x - 0.16, z, width + 0.14, 0.52, 0.46, "paint_second", plate_height=0.34, posts=0.34, second=True)
    part.rounded_box((x - 0.02, 0, z + 0.30), (0.26, 2 * width + 0.22, 0.028), 0.012, "paint_second",
                      rotation=turn("Y", 6))


@style("spoiler", "roll_bar")
def spoiler_roll_bar(car, part):
    """A hoop behind the cab of a pick-up."""
    _hoops(car, part, 1)


@style("spoiler", "lamp_bar")
def spoiler_lamp_bar(car, part):
    """Two hoops with a row of lamps."""
    _hoops(car, part, 2)
    x, z, width = _spoiler_place(car)
    for y in (-0.6, -0.2, 0.2, 0.6):
        square_lamp(part, (x + 0.03, y * width, z + car.spec["spoiler"]["hoop"] + 0.09))


def _hoops(car, part, count):
    x, z, width = _spoiler_place(car)
    high = z + car.spec["spoiler"]["hoop"]
    for k in range(count):
        back = -0.22 * k
        part.tube([(x + back * 1.6, width, z), (x + back, width - 0.02, high - 0.10), (x + back, width - 0.10, high),
                    (x + back, 0.10 - width, high), (x + back, 0.02 - width, high - 0.10),
                    (x + back * 1.6, -width, z)], 0.036, "chrome")
    if count == 1:
        for side in SIDES:
            part.tube([(x, side * (width - 0.06), high - 0.06), (x - 0.55, side * (width - 0.02), z)], 0.028,
                       "chrome")
