"""Draws the interface's pictures out of the built models: the cars in CarLooks.csv, their tuning steps, and all items.

python3 draw_pictures.py [PS_001 ... | items]
"""
import math
import sys
from multiprocessing import Pool

from pictures.cover import draw_covered
from pictures.items import draw_finishes, draw_item, list_items
from pictures.model import Model
from pictures.paints import read_look, read_sheet, surfaces_of
from pictures.parts import draw_part
from pictures.render import Shot, render
from pictures.save import CONTENT, save

MODELS, CAR_PICTURES, STEP_PICTURES = CONTENT / "models/cars", CONTENT / "icons/cars", CONTENT / "icons/tuning"

FRONT, SIDE = Shot(52, 15, (720, 540), outline=7), Shot(90, 4, (300, 190), outline=5)
LEVELS = {(row["CarType"], row["CarVariantType"]): int(row["LevelID"]) for row in read_sheet("LevelData") + read_sheet("WeekendEventLevelData")}


def name_of(row):
    return f"{row['CarType']}_{row['CarVariantType']}"


def neglect_of(row):
    """How rusty the paint of a car is that has just been found, as CarSurfaces tells it."""
    return 1.3 * (.76 + .24 * math.exp((1 - LEVELS[row["CarType"], row["CarVariantType"]]) / 3))


def draw_car(row):
    """With all its tuning, from the front and from the side, and as it is found. The game draws the player's own cars itself."""
    model, fresh = Model(MODELS / row["CarType"]), read_look(row["Fresh"])
    tuned = fresh | read_look(row["Steps"])
    as_found = (neglect_of(row),) * 2
    for ending, look, shot, wear in (("front", tuned, FRONT, None), ("side", tuned, SIDE, None),
                                     ("fresh", fresh, FRONT, as_found)):
        pieces = model.dress(look)
        save(render(pieces, surfaces_of(look), shot, wear, model.prints), CAR_PICTURES / f"{name_of(row)}_{ending}.png", colours=160)


def draw_steps(row):
    """Each step's part as it will appear, in the paint that the car wears by then. What fits any car has the pictures of items.py."""
    for old in STEP_PICTURES.glob(f"{name_of(row)}_*.png"):
        old.unlink()
    model, look = Model(MODELS / row["CarType"]), read_look(row["Fresh"])
    own_parts = {name.replace("_", "") for name in model.slots} - {"plate", "flag"}
    for step in row["Steps"].split():
        slot = step.split("=")[0]
        look |= read_look(step)
        if slot == "BodyRust" or slot.lower() in own_parts:
            save(draw_part(model, look, slot), STEP_PICTURES / f"{name_of(row)}_{slot}_{look[slot.lower()]}.png", colours=64)


def main(wanted):
    rows = [row for row in read_sheet("CarLooks") if not wanted or row["CarType"] in wanted]
    with Pool(4) as pool:
        if not wanted or "items" in wanted:
            pool.map(draw_item, list_items(), chunksize=4)
            save(draw_covered(FRONT), CAR_PICTURES / "covered.png", colours=64)
            save(draw_covered(SIDE), CAR_PICTURES / "covered_side.png", colours=64)
        pool.map(draw_finishes, sorted({row["CarType"] for row in rows}))
        pool.map(draw_steps, rows)
        pool.map(draw_car, rows)


if __name__ == "__main__":
    main(sys.argv[1:])
