"""Door mirrors. The left one is built and mirrored."""
from modelling.shape import OPEN, TIP, turn
from parts.catalogue import style


def _mirror_place(car):
    if "mirror" in car.spec:
        return car.spec["mirror"]
    x = car.cabin["base"][1] - 0.16
    return x, car.cabin["half_width"][0] - 0.01, car.cabin_bottom() + 0.14


@style("mirror", "round")
def mirror_round(car, part):
    x, y, z = _mirror_place(car)
    part.tube([(x + 0.03, y - 0.04, z - 0.07), (x, y + 0.11, z)], 0.011, "chrome", sides=4)
    part.turned([(0.035, 0.03), (0.068, 0.0), (0.068, -0.015)], (x, y + 0.14, z + 0.01), (1, 0, 0), "chrome",
                 segments=10)
    part.turned([(0.058, 0.016), (TIP, 0.019)], (x, y + 0.14, z + 0.01), (-1, 0, 0), "glass", segments=10,
                 caps=OPEN, inside=(x + 1, y, z))
    part.mirror()


@style("mirror", "box")
def mirror_box(car, part):
    x, y, z = _mirror_place(car)
    part.rounded_box((x, y + 0.14, z), (0.10, 0.18, 0.13), 0.035, "paint")
    part.box((x - 0.045, y + 0.14, z), (0.014, 0.145, 0.095), "glass", bevel=0.005)
    part.box((x, y + 0.03, z - 0.04), (0.05, 0.13, 0.035), "plastic", bevel=0.01)
    part.mirror()


@style("mirror", "sport")
def mirror_sport(car, part):
    x, y, z = _mirror_place(car)
    part.box((x + 0.01, y + 0.05, z - 0.01), (0.04, 0.20, 0.016), "plastic", bevel=0.005, rotation=turn("X", 18))
    part.rounded_box((x, y + 0.18, z + 0.03), (0.14, 0.19, 0.085), 0.035, "decal",
                      taper=lambda p: (p.x, p.y * (1 - 1.2 * max(0, p.x)), p.z * (1 - 3.0 * max(0, p.x))))
    part.box((x - 0.065, y + 0.18, z + 0.03), (0.014, 0.155, 0.06), "glass", bevel=0.005)
    part.mirror()


@style("mirror", "tall")
def mirror_tall(car, part):
    x, y, z = _mirror_place(car)
    for up in (-0.02, 0.24):
        part.tube([(x, y - 0.04, z + up), (x + 0.03, y + 0.17, z + up)], 0.012, "chrome", sides=4)
    part.rounded_box((x + 0.02, y + 0.18, z + 0.11), (0.07, 0.17, 0.32), 0.03, "plastic")
    part.box((x - 0.016, y + 0.18, z + 0.11), (0.014, 0.135, 0.27), "glass", bevel=0.005)
    part.mirror()
