"""A picture of every item that a car can wear: content/icons/parts/SLOT_NAME.png. Some are shown on each body.

Paints, liveries and windows on the player's own car are drawn by the game.
"""

import numpy as np
from PIL import Image, ImageFilter

from pictures.model import PRINTS, Model
from pictures.paints import PAINTS, read_look, read_sheet
from pictures.parts import FLAT_SPOILERS, OUTLINE, SIZE, draw_part
from pictures.render import INK
from pictures.save import CONTENT, save

PICTURES, ON_EACH_CAR = CONTENT / "icons/parts", CONTENT / "icons/finishes"
MODELS = CONTENT / "models/cars"
ANY_CAR = "PS_002"

# Parts that take the body's paint are shown in the colour of their tier.
TIER_PAINTS = dict(Common="mango", Rare="ocean", Epic="violet", Legendary="cherry")
WHAT_SHOWS_IT = dict(
    WheelPaint=dict(rim="five"), WindowPaint=dict(bodypaint="pearl"),
    WindowMaterial=dict(bodypaint="sky"), TireSponsor=dict(rim="steel"), Decal=dict(bodypaint="sky"), Camber=dict(rim="five"),
    Neon=dict(bodypaint="midnight"))


def list_items():
    """(slot, name, tier)."""
    return [(row["TuningType"], name, tier) for row in read_sheet("CustomizationTierData") for tier in TIER_PAINTS for name in row[tier].split()]


def draw_item(item):
    slot, name, _ = item
    # Other cars have it too: their plates say something else.
    parts = dict(hood="plain", plate="none")
    picture = _strip(name) if slot == "WindowSponsor" else _draw(item, Model(MODELS / _car_with(slot, name)), parts)
    save(picture, PICTURES / f"{slot}_{name}.png", colours=64)


def draw_finishes(car):
    """Its flat spoilers, and neon if its tuning opens that, on the first car that can wear them, as that one is found."""
    rows = [row for row in read_sheet("CarLooks") if row["CarType"] == car]
    model = Model(MODELS / car)
    flat_spoilers = set(FLAT_SPOILERS).intersection(model.slots.get("spoiler", ()))
    for item in list_items():
        picture = ON_EACH_CAR / f"{car}_{item[0]}_{item[1]}.png"
        owner = next((row for row in rows if f" {item[0]}=" in f" {row['Steps']}"), None)
        if owner and item[0] == "Neon":
            found = read_look(owner["Fresh"])
            save(_draw(item, model, found, found["bodypaint"]), picture, colours=32)
        elif item[0] == "Spoiler" and item[1] in flat_spoilers:
            save(_draw(item, model, read_look(rows[0]["Fresh"])), picture, colours=32)


def _draw(item, model, parts, own_paint=None):
    slot, name, tier = item
    shown = WHAT_SHOWS_IT.get(slot, {}) | (dict(bodypaint=own_paint) if own_paint else {})
    look = parts | dict(bodypaint=TIER_PAINTS[tier]) | shown | {slot.lower(): name}
    picture = draw_part(model, look, slot)
    return _lit_from_below(picture, PAINTS["neon", name]["Color"]) if slot == "Neon" else picture


def _car_with(slot, style):
    """The first car whose model has the part; any car for what fits all."""
    for row in read_sheet("CarLooks"):
        for name, styles in Model(MODELS / row["CarType"]).slots.items():
            if name.replace("_", "") == slot.lower() and style in styles:
                return row["CarType"]
    return ANY_CAR


def _strip(name):
    """Foil is flat: its print, with the outline that all icons have."""
    print_ = Image.open(PRINTS / "WindowSponsor" / f"{name}.png").convert("RGBA")
    print_ = print_.resize((SIZE[0] - 2 * OUTLINE, round((SIZE[0] - 2 * OUTLINE) * print_.height / print_.width * 1.3)), Image.Resampling.LANCZOS)
    glass = Image.new("RGBA", (print_.width, 2 * print_.height), (0x5b, 0x7f, 0x96, 255))
    glass.alpha_composite(print_)
    framed = Image.new("RGBA", (glass.width + 2 * OUTLINE, glass.height + 2 * OUTLINE), (*INK, 255))
    framed.paste(glass, (OUTLINE, OUTLINE))
    return framed


def _lit_from_below(car, colour):
    """The car on a pool of light."""
    picture = Image.new("RGBA", (SIZE[0], car.height + 26))
    light = Image.new("L", picture.size)
    across, down = np.meshgrid(np.linspace(-1.04, 1.04, light.width), np.linspace(-1, 1, 96))
    pool = (np.clip(1.25 - np.hypot(across, down) * 1.25, 0, 1)**0.6 * 255).astype("u1")
    light.paste(Image.fromarray(pool), (0, picture.height - 96))
    glow = Image.new("RGBA", picture.size, tuple(bytes.fromhex(colour)) + (255,))
    glow.putalpha(light.filter(ImageFilter.GaussianBlur(3)))
    picture.alpha_composite(glow)
    small = car.resize((round(car.width * 0.84), round(car.height * 0.84)), Image.Resampling.LANCZOS)
    picture.alpha_composite(small, ((picture.width - small.width) // 2, picture.height - small.height - 34))
    return picture
