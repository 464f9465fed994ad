#!/usr/bin/python3
"""Paints the mountains of the progress map, the road's six and those of the weekends: content/icons/maps/NAME.jpg.

A mountain is a field of flat-shaded triangles seen from the front and a little from above, painted from back to front
together with what grows on it. Positions are canvas units (1080 x 1920, y down); the summit stands where the map's road
ends (MapPath.cs). The picture goes on around the canvas, for windows of other shapes (MountainPicture in the kit).
"""
import math
import random
from dataclasses import dataclass
from pathlib import Path

import numpy as np
from PIL import Image, ImageDraw

WIDTH, HEIGHT = 1080, 1920
LEFT, TOP, RIGHT, BOTTOM = -1380, -240, WIDTH + 1380, HEIGHT + 240
SAVED_SCALE, DRAWN_SCALE = 0.75, 2
SUMMIT_Y, HORIZON_Y, SUMMIT_DEPTH = 372, 1130, 1000
TILT = 0.62                                   # screen units that one unit of depth moves a thing up
PEAK = 1990 - SUMMIT_DEPTH * TILT - SUMMIT_Y  # the mountain's height
LIGHT = np.array([-0.62, 0.68, -0.39])
CLOUDS = ((150, 430, 1.0), (930, 300, 0.8), (980, 640, 1.1), (40, 760, 0.7), (-420, 220, 1.3), (-760, 560, 0.9), (-1130, 330, 1.1),
          (1480, 170, 1.0), (1720, 520, 1.4), (2170, 300, 0.9), (420, -110, 0.9))  # x, y, size
FOOTHILLS = ((-520, 1080, 430, 520), (-1130, 930, 330, 480), (1560, 1040, 360, 470), (2150, 1000, 520, 560))  # x, depth, height, radius
STARRY = ("city", "tokyo")
OUT = Path(__file__).resolve().parents[2] / "content" / "icons" / "maps"


@dataclass
class Look:
    name: str
    sky: tuple      # zenith, horizon
    ground: str
    rock: str
    cap: str
    cap_from: float  # share of the height
    tree_line: float
    plants: tuple   # (shape, colour), picked evenly
    density: float
    width: float = 1.0
    terraces: int = 0


LOOKS = [
    Look("forest", ("#3F9BEE", "#D5F1FF"), "#7FCB3F", "#C99A70", "#FFFFFF", 0.80, 0.40,
         (("fir", "#1F9A62"), ("fir", "#2FAF5E"), ("fir", "#17865F"), ("crown", "#8FD23F")), 0.62),
    Look("mud", ("#6F98B4", "#EFE6CC"), "#97973F", "#86603F", "#B79A72", 0.84, 0.52,
         (("crown", "#E8862E"), ("crown", "#F6BC3C"), ("crown", "#C8552C"), ("stone", "#6F5238")), 0.55, 1.12),
    Look("desert", ("#2FA9E0", "#FFEBBE"), "#F7C160", "#E07A42", "#F6A765", 0.86, 0.34,
         (("cactus", "#4FA84A"), ("cactus", "#6CB844"), ("stone", "#D9793F")), 0.22, 1.05, 7),
    Look("winter", ("#4D7FE0", "#E9F1FF"), "#F1F6FF", "#8C9CC6", "#FFFFFF", 0.62, 0.42,
         (("snowy_fir", "#2C7A80"), ("snowy_fir", "#3A8F8A")), 0.5, 0.94),
    Look("blossom", ("#6FA6F5", "#FFE0EC"), "#96D84F", "#9A8FC4", "#FFFFFF", 0.72, 0.46,
         (("crown", "#FF9FC4"), ("crown", "#FFC2D9"), ("crown", "#F77FB0"), ("fir", "#3FA868")), 0.6, 1.08),
    Look("city", ("#2A2A78", "#FFB183"), "#5E9A6A", "#7B72A8", "#E9DDFF", 0.86, 0.50,
         (("house", "#F2E4D4"), ("house", "#B9B4DC"), ("house", "#E89A84"), ("crown", "#2F7F62")), 0.5, 1.06),
    Look("tokyo", ("#241A6E", "#FF86B8"), "#4F9A8C", "#5C5FA6", "#F4F2FF", 0.66, 0.50,
         (("neon_house", "#5A5C94"), ("neon_house", "#8C86C4"), ("neon_house", "#4A4A80"), ("crown", "#F6B83C")), 0.55, 1.0),
    Look("america", ("#1F86E0", "#FFF0CC"), "#C6C74E", "#B4603F", "#F3D27A", 0.82, 0.62,
         (("crown", "#5E9E3F"), ("corn", "#E8B83C"), ("corn", "#D9A634"), ("barn", "#C8382E")), 0.5, 1.2, 4),
]


def rgb(text):
    return np.array([int(text[i:i + 2], 16) for i in (1, 3, 5)], float)


def mix(a, b, share):
    return a + (b - a) * min(max(share, 0), 1)


def shaded(colour, light):
    """Shade leans to blue and light to yellow, as on the road."""
    return mix(colour * np.array([0.56, 0.58, 0.80]), colour * np.array([1.08, 1.05, 0.98]), light)


class Canvas:
    def __init__(self, look):
        top, bottom = map(rgb, look.sky)
        rows = np.clip(np.arange(TOP * DRAWN_SCALE, BOTTOM * DRAWN_SCALE) / (HORIZON_Y * DRAWN_SCALE), 0, 1)[:, None, None] ** 1.5
        pixels = np.repeat((top + (bottom - top) * rows).astype(np.uint8), (RIGHT - LEFT) * DRAWN_SCALE, axis=1)
        self.image = Image.fromarray(pixels)
        self.draw = ImageDraw.Draw(self.image)

    def polygon(self, points, colour):
        pixels = [((x - LEFT) * DRAWN_SCALE, (y - TOP) * DRAWN_SCALE) for x, y in points]
        self.draw.polygon(pixels, fill=tuple(np.clip(colour, 0, 255).astype(int)))

    def box(self, left, top, right, bottom, colour):
        self.polygon([(left, top), (right, top), (right, bottom), (left, bottom)], colour)

    def disc(self, x, y, radius, colour, squash=1.0, sides=40):
        turns = [2 * math.pi * i / sides for i in range(sides)]
        self.polygon([(x + radius * math.cos(t), y + radius * squash * math.sin(t)) for t in turns], colour)


def paint_sky(canvas, look, dice):
    zenith, horizon = map(rgb, look.sky)
    if look.name in STARRY:
        for _ in range(400):
            canvas.disc(dice.uniform(LEFT, RIGHT), dice.uniform(TOP, 620), dice.uniform(1.2, 3), rgb("#FFF4D6"))
    cloud = mix(horizon, rgb("#FFFFFF"), 0.2 if look.name in STARRY else 0.85)
    for x, y, size in CLOUDS:
        x, y = x + dice.uniform(-50, 50), y + dice.uniform(-40, 40)
        for drop, colour in ((10, mix(cloud, zenith, 0.25)), (0, cloud)):
            for dx, dy, radius in ((-80, 8, 40), (-25, -18, 60), (42, -2, 50), (95, 14, 32)):
                canvas.disc(x + dx * size, y + (dy + drop) * size, radius * size, colour, 0.72)
    for base, haze in ((980, 0.72), (1110, 0.5)):
        colour = mix(mix(rgb(look.rock), zenith, 0.5), horizon, haze)
        for x in range(LEFT - 60, RIGHT + 200, 210):
            x, top = x + dice.uniform(-50, 50), base - dice.uniform(120, 270)
            canvas.polygon([(x - 420, base + 260), (x, top), (x + 420, base + 260)], colour)
            canvas.polygon([(x + dice.uniform(-40, 70), base + 260), (x, top), (x + 420, base + 260)], colour * 0.93)


def height_at(look, x, depth, waves):
    across, along = (x - WIDTH / 2) / (680 * look.width), (depth - SUMMIT_DEPTH) / 900
    radius, angle = math.hypot(across, along), math.atan2(along, across)
    ridges = sum(math.sin(angle * count + phase) * size for count, phase, size in waves)
    share = max(0.0, 1 - math.hypot(radius * (1 + ridges), 0.07) + 0.07) ** 1.12
    if look.terraces:
        step = share * look.terraces
        share = (math.floor(step) + min(1, (step % 1) * 2.2)) / look.terraces if share < 0.86 else share
    rolling = 26 * math.sin(x / 130 + waves[0][1]) * math.sin(depth / 110 + waves[1][1])
    foothills = sum(height * math.exp(-2 * (math.hypot(x - at_x, depth - at_depth) / reach) ** 1.6)
                    for at_x, at_depth, height, reach in FOOTHILLS)
    return PEAK * share + (rolling + foothills) * (1 - share)


def on_screen(point):
    return point[0], 1990 - point[2] * TILT - point[1]


def fir(canvas, x, y, size, colour, snow=None):
    canvas.box(x - 3 * size, y - 16 * size, x + 3 * size, y, rgb("#7A4E32"))
    for tier in range(3):
        foot, half, tall = y - (12 + 19 * tier) * size, (25 - 6 * tier) * size, 36 * size
        for side, light in ((-1, 0.95), (1, 0.3)):
            canvas.polygon([(x + side * half, foot), (x, foot - tall), (x + 2 * size, foot + 5 * size)], shaded(colour, light))
            if snow is not None:
                canvas.polygon([(x + side * half * 0.55, foot - tall * 0.45), (x, foot - tall), (x, foot - tall * 0.32)],
                               shaded(snow, light + 0.3))


def snowy_fir(canvas, x, y, size, colour):
    fir(canvas, x, y, size, colour, rgb("#FFFFFF"))


def crown(canvas, x, y, size, colour):
    canvas.box(x - 3.5 * size, y - 24 * size, x + 3.5 * size, y, rgb("#7A4E32"))
    canvas.disc(x, y - 40 * size, 28 * size, shaded(colour, 0.45), 0.86, 7)
    canvas.disc(x - 6 * size, y - 45 * size, 21 * size, shaded(colour, 1), 0.84, 6)


def stone(canvas, x, y, size, colour):
    canvas.polygon([(x - 22 * size, y), (x - 14 * size, y - 22 * size), (x + 4 * size, y - 27 * size), (x + 2 * size, y + 4 * size)],
                   shaded(colour, 1))
    canvas.polygon([(x + 2 * size, y + 4 * size), (x + 4 * size, y - 27 * size), (x + 18 * size, y - 16 * size), (x + 23 * size, y)],
                   shaded(colour, 0.3))


def cactus(canvas, x, y, size, colour):
    for dx, top, bottom, half in ((-17, 48, 24, 4.5), (17, 56, 32, 4.5), (0, 68, 0, 7)):
        tone = shaded(colour, 0.75 - dx / 40)
        canvas.box(x + min(dx, 0) * size, y - (bottom + 8) * size, x + max(dx, 0) * size, y - bottom * size, tone)
        canvas.box(x + (dx - half) * size, y - top * size, x + (dx + half) * size, y - bottom * size, tone)
        canvas.disc(x + dx * size, y - top * size, half * size, tone)


def house(canvas, x, y, size, colour):
    floors = 2 + int(x * 7 + y * 3) % (4 if y > 1400 else 2)
    top, left, corner, right = y - (8 + 17 * floors) * size, x - 25 * size, x + 13 * size, x + 28 * size
    canvas.box(left, top, corner, y, shaded(colour, 0.85))
    canvas.polygon([(corner, top), (right, top - 8 * size), (right, y - 8 * size), (corner, y)], shaded(colour, 0.1))
    canvas.polygon([(left, top), (left + 15 * size, top - 8 * size), (right, top - 8 * size), (corner, top)], rgb("#B8505A"))
    for floor in range(floors):
        for column in range(2):
            at_x, at_y = left + (6 + 16 * column) * size, top + (6 + 17 * floor) * size
            lit = int(x * 13 + floor * 5 + column * 3) % 4
            canvas.box(at_x, at_y, at_x + 10 * size, at_y + 10 * size, rgb("#FFE27A" if lit else "#4A4A86"))


def neon_house(canvas, x, y, size, colour):
    """Dark, with lit windows and an upright sign."""
    house(canvas, x, y, size, colour)
    canvas.box(x - 25 * size, y - 44 * size, x + 13 * size, y - 40 * size, rgb("#FF5FB0"))
    glow = ("#38E8F0", "#FF4F9C", "#FFD24A")[int(x + y) % 3]
    canvas.box(x + 13 * size, y - 52 * size, x + 22 * size, y - 12 * size, rgb("#241D45"))
    canvas.box(x + 15 * size, y - 50 * size, x + 20 * size, y - 14 * size, rgb(glow))


def corn(canvas, x, y, size, colour):
    """Two rows of a field."""
    for row in (1, 0):
        for column in range(5):
            at_x, at_y = x + (11 * column - 24 + 5 * row) * size, y - 11 * row * size
            canvas.polygon([(at_x - 5 * size, at_y), (at_x, at_y - 24 * size), (at_x + 5 * size, at_y)], shaded(colour, 0.5 + 0.1 * column))


def barn(canvas, x, y, size, colour):
    left, corner, right, eave, ridge = x - 26 * size, x + 8 * size, x + 34 * size, y - 28 * size, y - 50 * size
    canvas.polygon([(left, y), (left, eave), ((left + corner) / 2, ridge), (corner, eave), (corner, y)], shaded(colour, 0.9))
    canvas.polygon([(corner, y), (corner, eave), (right, eave - 6 * size), (right, y - 6 * size)], shaded(colour, 0.2))
    canvas.polygon([((left + corner) / 2, ridge), (corner, eave), (right, eave - 6 * size), ((left + corner) / 2 + 26 * size, ridge - 6 * size)],
                   rgb("#6C7686"))
    canvas.box(x - 16 * size, y - 18 * size, x - 2 * size, y, rgb("#FFF4E6"))


SHAPES = {shape.__name__: shape for shape in (fir, snowy_fir, crown, stone, cactus, house, neon_house, corn, barn)}


def facets(look, dice):
    """The ground's triangles, each as three points (x, height, depth)."""
    waves = [(count, dice.uniform(0, 6.28), size) for count, size in ((3, 0.06), (7, 0.08), (13, 0.05))]
    rows = []
    for row, depth in enumerate(range(-460, 1300, 50)):
        columns = range(LEFT - 120, RIGHT + 150, 60)
        spots = [(x + 30 * (row % 2) + dice.uniform(-17, 17), depth + dice.uniform(-14, 14)) for x in columns]
        rows.append([np.array([x, height_at(look, x, z, waves) + dice.uniform(-7, 7), z]) for x, z in spots])
    for near, far in zip(rows, rows[1:]):
        for i in range(len(near) - 1):
            yield near[i], far[i], near[i + 1]
            yield near[i + 1], far[i], far[i + 1]


def paint_mountain(canvas, look, dice):
    horizon = rgb(look.sky[1])
    strokes = []
    for corners in facets(look, dice):
        centre = sum(corners) / 3
        normal = np.cross(corners[1] - corners[0], corners[2] - corners[0])
        normal /= np.linalg.norm(normal)
        share = centre[1] / PEAK + dice.uniform(-0.05, 0.05) + 0.05 * math.sin(centre[0] / 47)
        green = share < look.tree_line and normal[1] > 0.42
        colour = rgb(look.cap if share > look.cap_from else look.ground if green else look.rock) * dice.uniform(0.975, 1.025)
        colour = mix(shaded(colour, 0.12 + 0.95 * normal @ LIGHT), horizon, (centre[2] - 700) / 2600)
        strokes.append((centre[2], canvas.polygon, ([on_screen(c) for c in corners], colour)))

        grove = 0.55 + 0.45 * math.sin(centre[0] / 95 + centre[2] / 140) * math.sin(centre[2] / 75)
        if green and dice.random() < look.density * grove * 0.7:
            shape, tint = dice.choice(look.plants)
            size = dice.uniform(0.85, 1.2) * (1.35 - centre[2] / 1500)
            x, y = on_screen(centre)
            strokes.append((centre[2] - 45, canvas.disc, (x + 12 * size, y, 25 * size, colour * np.array([0.78, 0.8, 0.88]), 0.3)))
            strokes.append((centre[2] - 46, SHAPES[shape], (canvas, x, y, size, mix(rgb(tint), horizon, (centre[2] - 500) / 2600))))
    for _, paint, arguments in sorted(strokes, key=lambda stroke: -stroke[0]):
        paint(*arguments)


def main():
    OUT.mkdir(parents=True, exist_ok=True)
    for look in LOOKS:
        dice = random.Random(look.name)
        canvas = Canvas(look)
        paint_sky(canvas, look, dice)
        paint_mountain(canvas, look, dice)
        size = (int((RIGHT - LEFT) * SAVED_SCALE), int((BOTTOM - TOP) * SAVED_SCALE))
        canvas.image.resize(size, Image.LANCZOS).save(OUT / f"{look.name}.jpg", quality=84, optimize=True)


if __name__ == "__main__":
    main()
