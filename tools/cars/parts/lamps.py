"""Extra lamps: those on the roof, and the single ones that bumpers and hoops carry."""
from modelling.shape import OPEN, SIDES, TIP
from parts.catalogue import style


def round_lamp(part, center, radius, shell="chrome"):
    part.turned([(radius * 0.6, -0.07), (radius, 0.0), (radius, 0.04)], center, (1, 0, 0), shell, segments=10)
    part.turned([(radius * 0.9, 0.038), (TIP, 0.060)], center, (1, 0, 0), "lamp_head", segments=10,
                 caps=OPEN, inside=(center[0] - 1, center[1], center[2]))


def square_lamp(part, center):
    x, y, z = center
    part.box((x, y, z), (0.10, 0.19, 0.13), "plastic", bevel=0.025)
    part.box((x + 0.045, y, z), (0.03, 0.15, 0.095), "lamp_head", bevel=0.01)


@style("pod_light", "pair")
def pod_light_pair(car, part):
    _, front, width, z = car.roof()
    for side in SIDES:
        round_lamp(part, (front + 0.06, side * width * 0.45, z + 0.10), 0.085)
        part.box((front + 0.02, side * width * 0.45, z + 0.02), (0.05, 0.04, 0.08), "metal", bevel=0.01)


@style("pod_light", "row")
def pod_light_row(car, part):
    _, front, width, z = car.roof()
    part.tube([(front + 0.02, -width, z), (front + 0.04, -width + 0.05, z + 0.05),
                (front + 0.04, width - 0.05, z + 0.05), (front + 0.02, width, z)], 0.018, "plastic", sides=5)
    for y in (-0.72, -0.24, 0.24, 0.72):
        round_lamp(part, (front + 0.08, y * width, z + 0.13), min(0.085, width * 0.2))


@style("pod_light", "light_bar")
def pod_light_light_bar(car, part):
    _, front, width, z = car.roof()
    part.box((front + 0.05, 0, z + 0.09), (0.09, 2 * width, 0.09), "plastic", bevel=0.02)
    part.box((front + 0.09, 0, z + 0.09), (0.03, 2 * width - 0.05, 0.055), "lamp_head", bevel=0.01)
    for side in SIDES:
        part.box((front + 0.03, side * width * 0.8, z + 0.02), (0.06, 0.04, 0.09), "metal", bevel=0.01)


@style("pod_light", "crown")
def pod_light_crown(car, part):
    """Four golden lamps that rise like the sun."""
    _, front, width, z = car.roof()
    for y in (-0.78, -0.26, 0.26, 0.78):
        up = 0.12 + 0.15 * (1 - y * y)
        round_lamp(part, (front + 0.08, y * width, z + up), min(0.080, width * 0.19), shell="gold")
        part.box((front + 0.04, y * width, z + up / 2), (0.04, 0.03, up), "gold", bevel=0)
