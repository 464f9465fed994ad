"""What covers the wheels: lips on the arches, or covers over wheels that stand free."""
import math

from mathutils import Vector

from car_shape import ARCH_GAP
from modelling.shape import CLOSED
from parts.catalogue import style


def _arch_lip(car, part, axle, out, width, material, bolts=0):
    """A rim round a wheel arch that stands `out` from the flank and is `width` broad."""
    radius, hub_z = axle["radius"] + ARCH_GAP, axle["radius"]
    rings = []
    steps = 11 if len(car.arches) < 3 else 9
    for k in range(steps + 1):
        angle = math.radians(-14 + 208 * k / steps)

        def at(r, lift):
            x, z = axle["x"] + r * math.cos(angle), hub_z + r * math.sin(angle)
            return Vector((x, car.flank(x, max(z, car.clearance)) + lift, z))
        rings.append([at(radius - 0.012, -0.08), at(radius - 0.004, out), at(radius + width * 0.75, out * 0.85),
                      at(radius + width, -0.02)])
    part.loft(rings, material, closed=False, inside=(axle["x"], 0, hub_z), caps=CLOSED)
    for k in range(bolts):
        angle = math.radians(20 + 140 * k / (bolts - 1))
        r = radius + width * 0.62
        x, z = axle["x"] + r * math.cos(angle), hub_z + r * math.sin(angle)
        part.box((x, car.flank(x, z) + out * 0.88, z), (0.022, 0.012, 0.022), "chrome", bevel=0.004)


def _mark_wheels(car, part, outward):
    """How far out the wheels stand when these fenders are fitted."""
    part.mark("wheel_point_front", (car.front["x"], car.front["track"] + outward, car.front["radius"]))
    part.mark("wheel_point_rear", (car.rear["x"], car.rear["track"] + outward, car.rear["radius"]))


@style("fender", "lip")
def fender_lip(car, part):
    for axle in car.arches:
        _arch_lip(car, part, axle, 0.030, 0.045, car.spec["fender_material"])
    part.mirror()
    _mark_wheels(car, part, 0.0)


@style("fender", "chunky")
def fender_chunky(car, part):
    for axle in car.arches:
        _arch_lip(car, part, axle, 0.050, 0.085, "plastic")
    part.mirror()
    _mark_wheels(car, part, 0.0)


@style("fender", "wide")
def fender_wide(car, part):
    for axle in car.arches:
        _arch_lip(car, part, axle, 0.105, 0.115, "paint" if car.spec["fender_material"] == "paint" else "plastic",
                  bolts=5 if len(car.arches) < 3 else 3)
    for axle in car.axles:
        if not axle["arch"]:
            _cycle_fender(car, part, axle, 10, 165, 0.07, 0.05, "paint", 0.07)
    part.mirror()
    _mark_wheels(car, part, 0.05)


def _cycle_fender(car, part, axle, start, end, gap, thickness, material, overlap):
    """A curved cover above a wheel that stands free."""
    inner, half = axle["radius"] + gap, axle["width"] / 2 + overlap
    rings = []
    steps = 9
    for k in range(steps + 1):
        angle = math.radians(start + (end - start) * k / steps)
        ring = []
        for r, y in ((inner, -half), (inner + thickness, -half * 0.92), (inner + thickness * 1.35, 0),
                     (inner + thickness, half * 0.92), (inner - 0.04, half), (inner, half * 0.94)):
            ring.append(Vector((axle["x"] + r * math.cos(angle), axle["track"] + y,
                                axle["radius"] + r * math.sin(angle))))
        rings.append(ring)
    part.loft(rings, material, caps=CLOSED)
    angle = math.radians((start + end) / 2)
    top = Vector((axle["x"] + inner * math.cos(angle), axle["track"] - half * 0.6,
                  axle["radius"] + inner * math.sin(angle) + 0.01))
    z = min(top.z, car.top(axle["x"]) - 0.06)
    part.tube([top, (axle["x"], car.flank(axle["x"], z) - 0.05, z)], 0.022, "metal", sides=4)


@style("fender", "cycle", straight=True)
def fender_cycle(car, part):
    for axle in car.axles:
        _cycle_fender(car, part, axle, 25, 150, 0.06, 0.03, "paint", 0.02)
    part.mirror()
    _mark_wheels(car, part, 0.0)


@style("fender", "pods", straight=True)
def fender_pods(car, part):
    for axle in car.axles:
        _cycle_fender(car, part, axle, -8, 172, 0.07, 0.06, "paint", 0.05)
    part.mirror()
    _mark_wheels(car, part, 0.04)


@style("fender", "ducts", straight=True)
def fender_ducts(car, part):
    """Small brake ducts behind the rear wheels' rims only, for wheels that stand free and are steered."""
    axle = car.rear
    part.box((axle["x"] + 0.10, axle["track"] - axle["width"] / 2 - 0.02, axle["radius"] + 0.05),
             (0.18, 0.03, 0.20), "plastic", bevel=0.01)
    part.mirror()
    _mark_wheels(car, part, 0.0)
