"""Roof racks. What they carry is in luggage.py."""
from modelling.shape import SIDES
from parts.catalogue import style

RACK_HEIGHT = 0.10


@style("roof_rack", "bars")
def roof_rack_bars(car, part):
    rear, front, width, z = car.roof()
    bars = 2 if front - rear < 1.0 else 3 if front - rear < 1.8 else 4
    for k in range(bars):
        x = rear + (front - rear) * (k + 0.5) / bars
        part.box((x, 0, z + RACK_HEIGHT - 0.02), (0.05, 2 * width, 0.03), "chrome", bevel=0.008)
        for side in SIDES:
            part.box((x, side * (width - 0.03), z + RACK_HEIGHT / 2 - 0.02), (0.06, 0.04, RACK_HEIGHT), "plastic",
                      bevel=0.01)


@style("roof_rack", "basket")
def roof_rack_basket(car, part):
    rear, front, width, z = car.roof()
    z += RACK_HEIGHT - 0.02
    corners = [(rear, width), (front, width), (front, -width), (rear, -width)]
    for up, radius in ((0.0, 0.018), (0.11, 0.018)):
        part.tube([(x, y, z + up) for x, y in corners], radius, "plastic", sides=5, closed=True)
    bars = max(3, round((front - rear) / 0.28))
    for k in range(bars + 1):
        x = rear + (front - rear) * k / bars
        part.box((x, 0, z), (0.035, 2 * width, 0.018), "plastic", bevel=0.005)
        for side in SIDES:
            part.box((x, side * width, z + 0.05), (0.022, 0.022, 0.12), "plastic", bevel=0.005)
    for share in (0.15, 0.85):
        for side in SIDES:
            part.box((rear + (front - rear) * share, side * (width - 0.02), z - 0.05), (0.06, 0.04, 0.10), "metal",
                      bevel=0.01)
