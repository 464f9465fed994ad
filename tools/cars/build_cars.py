"""Builds .glb files, one per car, and a .json with the sizes the game's physics needs.

blender -b --python build_cars.py -- OUTPUT_FOLDER [CAR ...]
"""
import json
import os
import sys
import time

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import bpy
from mathutils.bvhtree import BVHTree

from car_shape import CarShape
from car_table import CARS
from modelling import bake
from modelling.save_glb import save_glb
from modelling.scene import add_marker, add_object, reset_scene
from modelling.shape import turn
from parts import build_part
from parts.luggage import load_area
from parts.wheels import build_brake, build_rim, build_tyre
from shell import build_shell

FULL_LOCK = 40      # degrees that a front wheel can be steered


def wheel_names(axles):
    """fl fr (ml mr) rl rr, front to back."""
    rows = ["f", "r"] if len(axles) == 2 else ["f", "m", "r"]
    return [(row + side, axle, 1 if side == "l" else -1) for row, axle in zip(rows, axles) for side in "lr"]


def build_wheels(car):
    """A pivot in each hub with its tyre and its brake. Rims are hung on the pivot's rim_point by the game."""
    tyres, brakes = {}, {}
    for name, axle, side in wheel_names(car.axles):
        size = (axle["radius"], axle["width"])
        pivot = add_marker(f"wheel_{name}", (axle["x"], side * axle["track"], axle["radius"]))
        outwards = None if side > 0 else turn("Z", 180)
        for kind, build, made in (("tyre", build_tyre, tyres), ("brake", build_brake, brakes)):
            if size not in made:
                item = made[size] = add_object(build(axle), f"{kind}_{name}", smooth_angle=32)
            else:
                item = bpy.data.objects.new(f"{kind}_{name}", made[size].data)
                bpy.context.collection.objects.link(item)
            item.parent = pivot
            if outwards:
                item.rotation_euler = outwards.to_euler()
        # Rims are built for the front wheel; the point scales them to its own wheel.
        ratio = axle["radius"] / car.front["radius"]
        add_marker(f"wheel_{name}.rim_point", (0, 0, 0), outwards, pivot,
                   (ratio, axle["width"] / car.front["width"], ratio))
    return [*tyres.values(), *brakes.values()]


def build_parts(car):
    """Every style of every slot, as <slot>:<style>.

    Body parts lie in the car's own frame, so that rust runs on from body to part. Loose parts are hung on markers.
    """
    body_parts, loose_parts = [], []
    for slot, styles in car.spec["parts"].items():
        for style in styles:
            name = f"{slot}:{style}"
            if slot == "rim":
                loose_parts.append(add_object(build_rim(style, car.front), name, smooth_angle=32))
                continue
            part = build_part(car, slot, style)
            item = add_object(part, name)
            (loose_parts if slot in ("exhaust", "plate") else body_parts).append(item)
            for marker, (position, rotation) in part.markers.items():
                add_marker(f"{name}.{marker}", position, rotation, item)
    return body_parts, loose_parts


def add_car_markers(car, highest):
    """Places the game asks for by name."""
    middle = (car.front["x"] + car.rear["x"]) / 2
    add_marker("centre_of_mass", (middle + 0.05, 0, car.front["radius"] * 0.95))
    add_marker("look_at_point", (middle, 0, highest * 0.55))
    rear, front, _, floor = load_area(car) if (car.cabin or "roof_area" in car.spec) else (middle, middle, 0, highest)
    add_marker("roof_load_point", ((rear + front) / 2, 0, floor))
    if car.spec["driver"]:
        add_marker("driver_point", car.spec["driver"])
    for side, name in ((1, "left"), (-1, "right")):
        add_marker(f"earn_point_{name}_start", (middle, side * car.width * 0.6, highest + 0.15))
        add_marker(f"earn_point_{name}_end", (middle, side * car.width * 1.1, highest + 1.25))


def bake_everything(body, tyres, body_parts, loose_parts):
    bpy.context.view_layer.update()
    bake.drop_hidden_triangles(body, bake.ray_tree([body]))
    wheels = [item for item in bpy.data.objects if item.name.startswith("tyre_")]
    for item in body_parts:
        bake.drop_hidden_triangles(item, bake.ray_tree([item, body]))
        bake.bake_occlusion(item, bake.ray_tree([item, body] + wheels, with_ground=True), rays=32)
    bake.bake_occlusion(body, bake.ray_tree([body] + wheels, with_ground=True))
    for item in tyres + loose_parts:
        tree = bake.ray_tree([item])
        bake.drop_hidden_triangles(item, tree)
        bake.bake_occlusion(item, tree, rays=24, reach=0.35, darkest=0.2)


def check_full_lock(car):
    """No fender may touch the front tyre, however it is steered."""
    tyre = build_tyre(car.front)
    for style in car.spec["parts"]["fender"]:
        fender = build_part(car, "fender", style)
        hub, _ = fender.markers["wheel_point_front"]
        for degrees in range(-FULL_LOCK, FULL_LOCK + 1, 10):
            steered = [hub + turn("Z", degrees) @ point for point in tyre.points]
            if BVHTree.FromPolygons(steered, tyre.faces).overlap(BVHTree.FromPolygons(fender.points, fender.faces)):
                raise ValueError(f"fender {style} touches the tyre at {degrees} degrees of steering")


def triangle_count(item):
    return len(item.data.polygons)


def describe(car, body, highest):
    """Sizes for physics and triangle counts, in the game's axes: x to the right, z ahead."""
    wheels = [dict(name=wheel, x=-side * axle["track"], z=axle["x"], radius=axle["radius"], width=axle["width"])
              for wheel, axle, side in wheel_names(car.axles)]
    parts = {item.name: triangle_count(item) for item in bpy.data.objects
             if item.data and item.name.split(":")[0] in car.spec["parts"]}
    return dict(name=car.spec["name"], wheels=wheels,
                slots=car.spec["parts"],
                box=dict(rear=car.tail, front=car.nose, halfWidth=car.width, low=car.clearance,
                         high=round(highest, 3)),
                triangles=dict(body=triangle_count(body), tyre=triangle_count(bpy.data.objects["tyre_fl"]), parts=parts))


def build_car(name, folder):
    started = time.time()
    reset_scene()
    car = CarShape(CARS[name])
    check_full_lock(car)
    shell = build_shell(car)
    highest = max(point.z for point in shell.points)
    body = add_object(shell, "body")
    tyres = build_wheels(car)
    body_parts, loose_parts = build_parts(car)
    bpy.context.view_layer.update()
    add_car_markers(car, highest)
    bake_everything(body, tyres, body_parts, loose_parts)
    save_glb(os.path.join(folder, name + ".glb"))
    with open(os.path.join(folder, name + ".json"), "w") as file:
        json.dump(describe(car, body, highest), file, separators=(",", ":"), sort_keys=True)
    print(f"CAR {name}: body {triangle_count(body)} triangles, {time.time() - started:.1f} s")


if __name__ == "__main__":
    arguments = sys.argv[sys.argv.index("--") + 1:]
    os.makedirs(arguments[0], exist_ok=True)
    for car_name in arguments[1:] or CARS:
        build_car(car_name, arguments[0])
