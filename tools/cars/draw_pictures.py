"""Draws the interface's pictures of the cars in CarLooks.csv and of their tuning steps, out of the built models.

python3 draw_pictures.py [PS_001 ...]
"""
import csv
import subprocess
import sys
from multiprocessing import Pool
from pathlib import Path

import numpy as np

from pictures.model import Model
from pictures.render import Shot, Surface, render

CONTENT = Path(__file__).resolve().parents[2] / "content"
MODELS, CAR_PICTURES, STEP_PICTURES = CONTENT / "models/cars", CONTENT / "icons/cars", CONTENT / "icons/tuning"

FRONT, SIDE = Shot(52, 15, (720, 540), outline=7), Shot(90, 4, (300, 190), outline=5)
AS_FOUND, HALF_CLEANED = (-0.55, -0.55), (2.2, -2.6)        # wear, from the picture's left to its right

# The materials that no paint changes.
SURFACES = dict(
    chrome=Surface("c9ced6", .62, .85), rubber=Surface("2e2d34", .02, .15), plastic=Surface("3e3e48", .03, .35),
    lamp_head=Surface("fff3c8", .06, 1, .55), lamp_tail=Surface("b81a16", .05, 1, .15), lamp_brake=Surface("d8201c", .05, 1, .25),
    lamp_reverse=Surface("e8e8e4", .06, 1, .05), lamp_indicator=Surface("ff9a1c", .05, 1, .3), plate=Surface("f4f2e4", .03, .3),
    cargo=Surface("a8703c", .02, .2), metal=Surface("6a6c74", .2, .5), decal=Surface("e6e4dc", .05, .8))

# Where the eye stands for the picture of a tuning step: degrees round the car (0 is ahead) and up.
VIEWS = dict(
    Rim=(65, 10), WheelPaint=(65, 10), Camber=(20, 8),
    Spoiler=(140, 24), FrontBumper=(32, 20), RearBumper=(148, 20), Hood=(50, 24),
    Mirror=(150, 15), Exhaust=(42, 22), Plate=(18, 14), Skirt=(55, 30), Fender=(60, 12), Luggage=(125, 24),
    Podlight=(28, 14), Roofrack=(55, 32), Flag=(90, 5), Decal=(66, 22), BodyPaint=(55, 18), BodyRust=(55, 18),
    WindowPaint=(55, 18))
RIGHT_SIDE_ONLY = ("Mirror", "Skirt", "Fender")


def read_sheet(name):
    with open(CONTENT / "sheets" / f"{name}.csv") as file:
        return list(csv.DictReader(file))


PAINTS = {(row["Type"].lower(), row["Key"]): row for row in read_sheet("CarPaints")}


def read_look(text):
    """Turns "Rim=five+fan" into {"rim": "fan"}: the last item of a step is the one worn."""
    return {slot.lower(): items.split("+")[-1] for slot, items in (pair.split("=") for pair in text.split())}


def surfaces_of(look):
    paint = PAINTS["bodypaint", look.get("bodypaint", "poppy")]
    return dict(SURFACES,
                paint=Surface(paint["Color"], .075, .95, rusts=True),
                paint_second=Surface(paint["AdditiveColor"], .06, .9, rusts=True),
                rim=Surface(PAINTS["wheelpaint", look.get("wheelpaint", "silver")]["Color"], .25, .6),
                glass=Surface(PAINTS["windowpaint", look.get("windowpaint", "smoke")]["Color"], .12, 1))


def save(picture, path, colours):
    path.parent.mkdir(parents=True, exist_ok=True)
    picture.save(path)
    subprocess.run(["pngquant", "--force", "--strip", "--nofs", "--output", path, str(colours), path], check=True)


def name_of(row):
    return f"{row['CarType']}_{row['CarVariantType']}"


def draw_car(row):
    """From the front and from the side: with all its tuning, and as it is found."""
    model, fresh = Model(MODELS / row["CarType"]), read_look(row["Fresh"])
    tuned = fresh | read_look(row["Steps"])
    for ending, look, shot, wear in (("front", tuned, FRONT, None), ("side", tuned, SIDE, None),
                                     ("fresh", fresh, FRONT, AS_FOUND), ("fresh_side", fresh, SIDE, AS_FOUND)):
        save(render(model.dress(look), surfaces_of(look), shot, wear), CAR_PICTURES / f"{name_of(row)}_{ending}.png", colours=160)


def nodes_of(model, slot, style):
    """What a step's picture shows: its part, a wheel, or for None the whole car."""
    part = [f"{name}:{style}" for name in model.slots if name.replace("_", "") == slot.lower()]
    if slot in ("Rim", "WheelPaint", "Camber"):
        return ["wheel_fr"]
    if slot == "Fender":
        return part + ["wheel_fr"]
    return None if slot == "Decal" else part or None


def pieces_of_step(model, look, slot):
    pieces = list(model.dress(look, nodes_of(model, slot, look[slot.lower()])))
    if slot == "Luggage":
        return [(material, corners) for material, corners in pieces if material != "plastic"]      # the feet, which a roof hides
    if slot in RIGHT_SIDE_ONLY:
        rear_end = 0 if slot == "Fender" else np.inf
        return [(material, corners[(corners[:, 0, 0] > 0) & (corners[:, 0, 2] < rear_end)]) for material, corners in pieces]
    return pieces


def draw_steps(row):
    """Each step's part as it will appear, in the paint that the car wears by then."""
    for old in STEP_PICTURES.glob(f"{name_of(row)}_*.png"):
        old.unlink()
    model, look = Model(MODELS / row["CarType"]), read_look(row["Fresh"])
    for step in row["Steps"].split():
        slot = step.split("=")[0]
        look |= read_look(step)
        shot, wear = Shot(*VIEWS[slot], (260, 200), outline=6), HALF_CLEANED if slot == "BodyRust" else None
        picture = render(pieces_of_step(model, look, slot), surfaces_of(look), shot, wear)
        save(picture, STEP_PICTURES / f"{name_of(row)}_{slot}_{look[slot.lower()]}.png", colours=64)


def main(cars):
    rows = [row for row in read_sheet("CarLooks") if not cars or row["CarType"] in cars]
    with Pool(4) as pool:
        pool.map(draw_steps, rows)
        pool.map(draw_car, rows)


if __name__ == "__main__":
    main(sys.argv[1:])
