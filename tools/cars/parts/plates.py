"""Number plates, built round their middle; x looks out of the car."""
import math

from mathutils import Matrix

from parts.catalogue import style


def _plate(car, part, material, words, ink):
    part.box((0, 0, 0), (0.016, 0.46, 0.115), material, bevel=0.005)
    looks_forward = Matrix.Rotation(math.pi / 2, 4, "Z") @ Matrix.Rotation(math.pi / 2, 4, "X")
    part.text(words, 0.105, Matrix.Translation((0.008, 0, -0.003)) @ looks_forward, ink, lift=0.002)


@style("plate", "white", straight=True)
def plate_white(car, part):
    _plate(car, part, "plate", car.spec["plate"], "rubber")


@style("plate", "black", straight=True)
def plate_black(car, part):
    _plate(car, part, "rubber", car.spec["plate"], "lamp_indicator")
