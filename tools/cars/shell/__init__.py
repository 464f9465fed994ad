"""The fixed part of a car: what no tuning changes."""
from modelling.shape import Shape
from shell.body import add_live_axle, add_lower_body, add_suspension, add_wheel_well
from shell.cabin import add_cabin
from shell.features import FEATURES
from shell.flank import add_door
from shell.lamps import add_front_lamps, add_grille, add_rear_lamps


def build_shell(car):
    shape = Shape()
    add_lower_body(car, shape)
    for axle in car.arches:
        add_wheel_well(car, shape, axle)
        if car.clearance > axle["radius"] and "frame" not in car.spec["features"]:
            add_live_axle(shape, axle)
    if car.cabin:
        add_cabin(car, shape)
    for doors in car.spec["doors"]:
        add_door(car, shape, *doors)
    add_front_lamps(car, shape)
    add_rear_lamps(car, shape)
    add_grille(car, shape)
    for axle in car.axles:
        if not axle["arch"]:
            add_suspension(car, shape, axle)
    for feature, settings in car.spec["features"].items():
        FEATURES[feature](car, shape, **settings)
    shape.bend(car.bow)
    return shape
