"""The colours of a look, from the sheets."""
import csv
from pathlib import Path

from pictures.render import Surface

SHEETS = Path(__file__).resolve().parents[3] / "content/sheets"

# The materials that no paint changes.
SURFACES = dict(
    chrome=Surface("c9ced6", .62, .85), rubber=Surface("2e2d34", .02, .15), plastic=Surface("3e3e48", .03, .35),
    lamp_head=Surface("fff3c8", .06, 1, .55), lamp_tail=Surface("b81a16", .05, 1, .15), lamp_brake=Surface("d8201c", .05, 1, .25),
    lamp_reverse=Surface("e8e8e4", .06, 1, .05), lamp_indicator=Surface("ff9a1c", .05, 1, .3), plate=Surface("f4f2e4", .03, .3),
    cargo=Surface("a8703c", .02, .2), metal=Surface("6a6c74", .2, .5), decal=Surface("e6e4dc", .05, .8),
    gold=Surface("ffb52a", .18, .9, .12), cloth=Surface("ff8a14", .02, .1))
GLASS = dict(frosted=Surface("9fb4c0", .03, .2), mirror=Surface("b8c8d4", .7, 1), aurora=Surface("6a4cff", .35, 1, .1))


def read_sheet(name):
    with open(SHEETS / f"{name}.csv") as file:
        return list(csv.DictReader(file))


PAINTS = {(row["Type"].lower(), row["Key"]): row for row in read_sheet("CarPaints")}


def read_look(text):
    """Turns "Rim=five+fan" into {"rim": "fan"}: the last item of a step is the one worn."""
    return {slot.lower(): items.split("+")[-1] for slot, items in (pair.split("=") for pair in text.split())}


def surfaces_of(look):
    def colour(slot, stock):
        return PAINTS[slot, look.get(slot, stock)]["Color"]

    paint = PAINTS["bodypaint", look.get("bodypaint", "poppy")]
    flake = max(0, float(paint["Metallic"] or 0.2) - 0.4)
    gloss = 0.3 if paint["CoatMask"] == "0" else 0.95
    glass = GLASS.get(look.get("windowmaterial")) or Surface(colour("windowpaint", "smoke"), .12, 1)
    if look.get("windowmaterial") == "body_mirror":
        glass = Surface(paint["Color"], .5, 1)
    return dict(SURFACES,
                paint=Surface(paint["Color"], .075 + .4 * flake, gloss, .15 * flake, rusts=True),
                paint_second=Surface(paint["AdditiveColor"], .06, .9, rusts=True),
                hood_paint=Surface(colour("hoodpaint", "black"), .075, .95, rusts=True),
                rim=Surface(colour("wheelpaint", "silver"), .25, .6),
                caliper=Surface(colour("caliperpaint", "iron"), .08, .8),
                glass=glass)
