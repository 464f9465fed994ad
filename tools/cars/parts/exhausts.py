"""Exhausts, built round the point that the rear bumper marks for them; x looks out of the car."""
from modelling.shape import OPEN, TIP
from parts.catalogue import style


def _pipe(part, length, radius, material, y=0.0, z=0.0, segments=10):
    """A tail pipe that is dark inside."""
    part.turned([(radius * 0.85, -0.25), (radius, length), (radius * 0.78, length + 0.004),
                  (radius * 0.74, length - 0.06)],
                 (0, y, z), (1, 0, 0), material, segments=segments, caps=OPEN)
    part.turned([(radius * 0.76, length - 0.05), (TIP, length - 0.05)], (0, y, z), (1, 0, 0), "rubber", segments=segments,
                 caps=OPEN, inside=(-5, y, z))


@style("exhaust", "thin", straight=True)
def exhaust_thin(car, part):
    _pipe(part, 0.14, 0.028, "metal")


@style("exhaust", "twin", straight=True)
def exhaust_twin(car, part):
    for y in (-0.055, 0.055):
        _pipe(part, 0.20, 0.045, "chrome", y)


@style("exhaust", "cannon", straight=True)
def exhaust_cannon(car, part):
    _pipe(part, 0.24, 0.080, "chrome")
    part.turned([(0.088, 0.14), (0.088, 0.17)], (0, 0, 0), (1, 0, 0), "paint", segments=10)


@style("exhaust", "stack", straight=True)
def exhaust_stack(car, part):
    """Goes up behind the car, with a flap-like bend at the top."""
    high = car.spec["stack_height"] - car.rear_bumper_z
    part.tube([(-0.20, 0, 0), (0.16, 0, 0), (0.22, 0, 0.07), (0.20, 0, high - 0.10), (0.25, 0, high),
                (0.36, 0, high + 0.03)], 0.036, "chrome", sides=7)
    part.tube([(0.215, 0, high * 0.28), (0.205, 0, high * 0.72)], 0.054, "metal", sides=7)


@style("exhaust", "organ", straight=True)
def exhaust_organ(car, part):
    """Five pipes, the longest in the middle."""
    for k in range(-2, 3):
        _pipe(part, 0.27 - 0.05 * abs(k), 0.034, "chrome", y=0.068 * k, z=0.03 - 0.012 * k * k, segments=5)


@style("exhaust", "horn", straight=True)
def exhaust_horn(car, part):
    """A golden horn that everybody hears."""
    part.turned([(0.040, -0.25), (0.042, 0.10), (0.058, 0.20), (0.125, 0.31), (0.118, 0.315), (0.050, 0.20)], (0, 0, 0), (1, 0, 0), "gold",
                segments=12, caps=OPEN)
    part.turned([(0.052, 0.19), (TIP, 0.19)], (0, 0, 0), (1, 0, 0), "rubber", segments=12, caps=OPEN, inside=(-5, 0, 0))
