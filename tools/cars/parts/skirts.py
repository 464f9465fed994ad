"""What runs along the sill between the wheels. The left one is built and mirrored."""
from parts.catalogue import style


def _sill_line(car):
    """Rear x, front x and y of the left sill."""
    rear, front = car.sill()
    middle = (rear + front) / 2
    return rear, front, car.flank(middle, car.clearance + 0.05)


@style("skirt", "sill")
def skirt_sill(car, part):
    rear, front, y = _sill_line(car)
    part.box(((rear + front) / 2, y + 0.005, car.clearance + 0.035), (front - rear, 0.10, 0.08), "plastic",
              bevel=0.02)
    part.mirror()


@style("skirt", "sport")
def skirt_sport(car, part):
    rear, front, y = _sill_line(car)
    z, length = car.clearance, front - rear + 0.12
    part.rounded_box(((rear + front) / 2, y + 0.03, z + 0.03), (length, 0.16, 0.17), 0.04, "paint")
    part.box(((rear + front) / 2, y + 0.075, z - 0.055), (length, 0.16, 0.025), "plastic", bevel=0.008)
    part.mirror()


@style("skirt", "steps")
def skirt_steps(car, part):
    rear, front, y = _sill_line(car)
    z = car.clearance - 0.06
    part.tube([(rear + 0.02, y - 0.06, z + 0.08), (rear + 0.10, y + 0.12, z), (front - 0.10, y + 0.12, z),
                (front - 0.02, y - 0.06, z + 0.08)], 0.042, "chrome")
    for share in (0.28, 0.72):
        part.box((rear + (front - rear) * share, y + 0.12, z + 0.035), (0.30, 0.10, 0.02), "rubber", bevel=0.005)
    part.mirror()


@style("skirt", "armour")
def skirt_armour(car, part):
    rear, front, y = _sill_line(car)
    z = car.clearance
    part.box(((rear + front) / 2, y + 0.06, z), (front - rear + 0.05, 0.22, 0.13), "metal", bevel=0.03)
    for share in (0.2, 0.5, 0.8):
        part.box((rear + (front - rear) * share, y + 0.13, z + 0.065), (0.20, 0.10, 0.02), "chrome", bevel=0.005)
    part.mirror()
