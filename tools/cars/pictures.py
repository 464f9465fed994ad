"""Draws the interface's pictures of the 24 cars and of their tuning steps out of the models, with numpy alone.

python3 pictures.py CONTENT_FOLDER
"""
import csv
import json
import os
import shutil
import struct
import subprocess
import sys
from multiprocessing import Pool

import numpy as np
from PIL import Image
from scipy import ndimage

CONTENT = sys.argv[1]
INK = (0x24, 0x1D, 0x45)
OVERSAMPLING = 3
ACCESSORIES = ("spoiler", "roofrack", "luggage", "podlight", "decal", "flag")

# Colour, mirror, gloss, glow of the material slots that no paint changes.
SURFACES = dict(
    chrome=("c9ced6", .62, .85, 0), rubber=("2e2d34", .02, .15, 0), plastic=("3e3e48", .03, .35, 0),
    lamp_head=("fff3c8", .06, 1, .55), lamp_tail=("b81a16", .05, 1, .15), lamp_brake=("d8201c", .05, 1, .25),
    lamp_reverse=("e8e8e4", .06, 1, .05), lamp_indicator=("ff9a1c", .05, 1, .3), plate=("f4f2e4", .03, .3, 0),
    cargo=("a8703c", .02, .2, 0), metal=("6a6c74", .2, .5, 0), decal=("e6e4dc", .05, .8, 0))

# Where the eye stands for the picture of a tuning step: degrees round the car (0 is ahead) and up.
VIEWS = dict(
    Rim=(65, 10), WheelPaint=(65, 10), Camber=(20, 8),
    Spoiler=(140, 24), FrontBumper=(32, 20), RearBumper=(148, 20), Hood=(50, 24),
    Mirror=(150, 15), Exhaust=(42, 22), Plate=(18, 14), Skirt=(55, 30), Fender=(60, 12), Luggage=(125, 24),
    Podlight=(28, 14), Roofrack=(55, 32), Flag=(90, 5), Decal=(66, 22), BodyPaint=(55, 18), BodyRust=(55, 18),
    WindowPaint=(55, 18))
RIGHT_SIDE_ONLY = ("Mirror", "Skirt", "Fender")


def read_sheet(name):
    with open(os.path.join(CONTENT, "sheets", name + ".csv")) as file:
        return list(csv.DictReader(file))


PAINTS = {(row["Type"].lower(), row["Key"]): row for row in read_sheet("CarPaints")}


def read_look(text):
    """"Rim=five+fan" -> {"rim": "fan"}: the last item of a step is the one worn."""
    return {slot.lower(): items.split("+")[-1] for slot, items in (pair.split("=") for pair in text.split())}


class Model:
    def __init__(self, name):
        path = os.path.join(CONTENT, "models", "cars", name)
        with open(path + ".glb", "rb") as file:
            data = file.read()
        with open(path + ".json") as file:
            self.slots = json.load(file)["slots"]
        length = struct.unpack_from("<I", data, 12)[0]
        self.scene, self.binary = json.loads(data[20:20 + length]), data[28 + length:]
        self.nodes = {node["name"]: node for node in self.scene["nodes"]}

    def array(self, number):
        accessor = self.scene["accessors"][number]
        width = dict(SCALAR=1, VEC3=3, VEC4=4)[accessor["type"]]
        kind = {5126: "<f4", 5121: "u1", 5123: "<u2"}[accessor["componentType"]]
        start = self.scene["bufferViews"][accessor["bufferView"]]["byteOffset"]
        return np.frombuffer(self.binary, kind, accessor["count"] * width, start).reshape(-1, width)

    def place(self, name):
        node = self.nodes[name]
        x, y, z, w = node.get("rotation", (0, 0, 0, 1))
        cross = np.array([[0, -z, y], [z, 0, -x], [-y, x, 0]])
        matrix = np.eye(4)
        matrix[:3, :3] = (np.eye(3) + 2 * w * cross + 2 * cross @ cross) * node.get("scale", (1, 1, 1))
        matrix[:3, 3] = node.get("translation", (0, 0, 0))
        return matrix

    def triangles(self, name, place=np.eye(4)):
        """(material, corners) for each material of a node; a corner is position, normal and openness to the sky."""
        for piece in self.scene["meshes"][self.nodes[name]["mesh"]]["primitives"]:
            points, normals, sky = (self.array(piece["attributes"][key]) for key in ("POSITION", "NORMAL", "COLOR_0"))
            corners = np.hstack([points @ place[:3, :3].T + place[:3, 3], normals @ place[:3, :3].T, sky[:, :1] / 255])
            yield self.scene["materials"][piece["material"]]["name"], corners[self.array(piece["indices"]).reshape(-1, 3)]

    def dress(self, look, only=None):
        worn = {slot: look.get(key, None if key in ACCESSORIES else styles[0])
                for slot, styles in self.slots.items() for key in [slot.replace("_", "")]}
        wheels = [name for name in self.nodes if name.startswith("wheel_") and "." not in name]
        parts = [f"{slot}:{style}" for slot, style in worn.items() if style and slot not in ("rim", "exhaust", "plate")]
        for name in only or ["body", "driver", *parts, *wheels]:
            if name in wheels:
                hub = self.place(name)
                point = self.place(f"fender:{worn['fender']}.wheel_point_{'front' if name[6] == 'f' else 'rear'}")
                hub[0, 3] = np.copysign(point[0, 3], hub[0, 3])
                tyre = name.replace("wheel", "tyre")
                yield from self.triangles(tyre, hub @ self.place(tyre))
                yield from self.triangles(f"rim:{worn['rim']}", hub @ self.place(name + ".rim_point"))
            elif name in self.nodes:
                yield from self.triangles(name)
                for point in (other for other in self.nodes if other.startswith(name + ".") and "wheel" not in other):
                    slot = point.split(".")[1].split("_")[0]
                    yield from self.triangles(f"{slot}:{worn[slot]}", self.place(point))


def surfaces_of(look):
    paint = PAINTS["bodypaint", look.get("bodypaint", "poppy")]
    return dict(SURFACES, paint=(paint["Color"], .075, .95, 0), paint_second=(paint["AdditiveColor"], .06, .9, 0),
                rim=(PAINTS["wheelpaint", look.get("wheelpaint", "silver")]["Color"], .25, .6, 0),
                glass=(PAINTS["windowpaint", look.get("windowpaint", "smoke")]["Color"], .12, 1, 0))


def unit(vectors):
    return vectors / np.maximum(np.linalg.norm(vectors, axis=-1, keepdims=True), 1e-9)


def smooth(low, high, value):
    t = np.clip((value - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


def rasterise(corners, view, width, height):
    """For each pixel the nearest triangle's blended corner values, and whether there is one."""
    seen = corners[:, :, :3] @ view.T
    low, high = seen.min((0, 1)), seen.max((0, 1))
    scale = min(width / (high[0] - low[0]), height / (high[1] - low[1]))
    xs, ys = (seen[..., 0] - low[0]) * scale, (high[1] - seen[..., 1]) * scale
    size = (int(ys.max()) + 1, int(xs.max()) + 1)
    depth, values = np.full(size, -np.inf), np.zeros((*size, corners.shape[2]))
    for (x0, x1, x2), (y0, y1, y2), z, corner in zip(xs, ys, seen[..., 2], corners):
        area = (x1 - x0) * (y2 - y0) - (x2 - x0) * (y1 - y0)
        if area > -1e-6:
            continue
        box = np.s_[int(min(y0, y1, y2)):int(max(y0, y1, y2)) + 1, int(min(x0, x1, x2)):int(max(x0, x1, x2)) + 1]
        y, x = np.mgrid[box] + 0.5
        b, c = ((x - x0) * (y2 - y0) - (x2 - x0) * (y - y0)) / area, ((x1 - x0) * (y - y0) - (x - x0) * (y1 - y0)) / area
        weights = np.stack([1 - b - c, b, c], -1)
        near = weights @ z
        wins = (weights.min(-1) >= -1e-6) & (near > depth[box])
        depth[box][wins], values[box][wins] = near[wins], weights[wins] @ corner
    return values, np.isfinite(depth)


def shade(values, view, wear):
    """The game's light on a car, with the sun over the viewer's shoulder. `wear`: how rusty its left and right end are."""
    normal, sky, colour = unit(values[..., 3:6]), values[..., 6:7] * .8 + .2, values[..., 7:10]**2
    mirror, gloss, glow = values[..., 10:11], values[..., 11:12], values[..., 12:13]
    if wear:
        grain = np.random.default_rng(1).normal(size=sky.shape[:2])
        noise = ndimage.gaussian_filter(grain, sky.shape[1] / 60) + 0.2 * ndimage.gaussian_filter(grain, sky.shape[1] / 200)
        rust = smooth(.25, .4, noise / noise.std() + np.linspace(*wear, noise.shape[1]))[..., None] * (abs(gloss - .92) < .04)
        colour, gloss = colour + (np.array([.27, .09, .03]) - colour) * rust, gloss * (1 - rust)
    eye, sun, sunlight = view[2], unit(view[2] * .6 - view[0] * .35 + (0, .75, 0)), np.array([1.45, 1.26, .98])
    around = np.array([.30, .25, .20]) + np.array([.10, .27, .58]) * (normal[..., 1:2] * .5 + .5)
    lit = colour * (around * sky + sunlight * np.maximum(normal @ sun, 0)[..., None] * smooth(.25, .6, sky))
    facing = np.maximum(normal @ eye, 0)[..., None]
    ray = 2 * facing * normal - eye
    heaven = np.array([1.05, 1.08, 1.1]) - np.array([.85, .66, .25]) * smooth(.05, .85, ray[..., 1:2])
    seen = np.array([.16, .24, .36]) + (heaven - (.16, .24, .36)) * smooth(-.15, .25, ray[..., 1:2])
    lit += (seen * sky - lit) * np.clip(mirror + (1 - mirror) * (1 - facing)**5 * gloss, 0, 1)
    lit += sunlight * gloss * np.maximum(ray @ sun, 0)[..., None]**(8 + 120 * gloss) + colour * glow
    return np.sqrt(np.clip(lit * (1 + lit * .2) / (1 + lit * .5), 0, 1))


def draw(path, pieces, look, around, up, box, outline, wear=None, palette=160):
    surfaces, corners = surfaces_of(look), []
    for material, triangles in pieces:
        colour, *shine = surfaces[material]
        surface = [value / 255 for value in bytes.fromhex(colour)] + shine
        corners.append(np.concatenate([triangles, np.broadcast_to(surface, (len(triangles), 3, 6))], -1))
    around, up = np.radians([around, up])
    eye = np.array([np.sin(around) * np.cos(up), np.sin(up), -np.cos(around) * np.cos(up)])
    right = unit(np.cross((0, 1, 0), eye))
    view = np.array([right, np.cross(eye, right), eye])
    edge = (outline + 1) * OVERSAMPLING
    values, covered = rasterise(np.concatenate(corners), view, *(side * OVERSAMPLING - 2 * edge for side in box))
    colours = np.pad(shade(values, view, wear) * 255, ((edge, edge), (edge, edge), (0, 0)))
    covered = np.pad(covered, edge)
    colours[~covered] = INK
    alpha = (ndimage.distance_transform_edt(~covered) <= outline * OVERSAMPLING) * 255
    os.makedirs(os.path.dirname(path), exist_ok=True)
    Image.fromarray(np.dstack([colours, alpha]).astype("u1")).reduce(OVERSAMPLING).save(path)
    subprocess.run(["pngquant", "--force", "--strip", "--nofs", "--output", path, str(palette), path], check=True)


def draw_car(row):
    """From the front and from the side: with all its tuning, and as it is found."""
    model, fresh = Model(row["CarType"]), read_look(row["Fresh"])
    look = fresh | read_look(row["Steps"])
    pieces = list(model.dress(look))
    path = os.path.join(CONTENT, "icons", "cars", f"{row['CarType']}_{row['CarVariantType']}")
    draw(path + "_front.png", pieces, look, 52, 15, (720, 540), 7)
    draw(path + "_side.png", pieces, look, 90, 4, (300, 190), 5)
    draw(path + "_fresh.png", model.dress(fresh), fresh, 52, 15, (720, 540), 7, wear=(-0.55, -0.55))
    draw(path + "_fresh_side.png", model.dress(fresh), fresh, 90, 4, (300, 190), 5, wear=(-0.55, -0.55))


def nodes_of(model, slot, style):
    """What a step's picture shows: its part, a wheel, or for None the whole car."""
    part = [f"{name}:{style}" for name in model.slots if name.replace("_", "") == slot.lower()]
    if slot in ("Rim", "WheelPaint", "Camber"):
        return ["wheel_fr"]
    if slot == "Fender":
        return part + ["wheel_fr"]
    return None if slot == "Decal" else part or None


def draw_steps(row):
    """Each step's part as it will appear, in the paint that the car wears by then."""
    model, look = Model(row["CarType"]), read_look(row["Fresh"])
    for step in row["Steps"].split():
        slot = step.split("=")[0]
        look |= read_look(step)
        style = look[slot.lower()]
        pieces = list(model.dress(look, nodes_of(model, slot, style)))
        if slot == "Luggage":
            pieces = [piece for piece in pieces if piece[0] != "plastic"]      # the feet, which a roof hides
        if slot in RIGHT_SIDE_ONLY:
            rear_end = 0 if slot == "Fender" else np.inf
            pieces = [(material, corners[(corners[:, 0, 0] > 0) & (corners[:, 0, 2] < rear_end)]) for material, corners in pieces]
        path = os.path.join(CONTENT, "icons", "tuning", f"{row['CarType']}_{row['CarVariantType']}_{slot}_{style}.png")
        draw(path, pieces, look, *VIEWS[slot], (260, 200), 6, wear=(2.2, -2.6) if slot == "BodyRust" else None, palette=64)


if __name__ == "__main__":
    shutil.rmtree(os.path.join(CONTENT, "icons", "tuning"), ignore_errors=True)
    with Pool(4) as pool:
        pool.map(draw_steps, read_sheet("CarLooks"))
        pool.map(draw_car, read_sheet("CarLooks"))
