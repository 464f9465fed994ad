#!/usr/bin/python3
"""Bakes the light on the floors of small scenes: content/lightmaps/NAME.json -> NAME.png.

  tools/lightmaps/bake.py [NAME ...]

Each texel gathers the sky through what the boxes leave free, and the lamp if nothing stands in its way. White leaves the floor as it is.
"""
import json
import pathlib
import sys

import numpy as np
from PIL import Image

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "content" / "lightmaps"
PIXELS, RAYS = 128, 256
SKY, LAMP = np.array([0.52, 0.58, 0.8]), np.array([1.0, 0.82, 0.5])


def hits(origins, ways, boxes):
    """Whether a ray of a given way meets any box before its end. Rays are as long as their ways."""
    met = np.zeros(len(origins), bool)
    with np.errstate(divide="ignore", invalid="ignore"):
        for box in boxes:
            centre, half = np.array(box["centre"]), np.array(box["size"]) / 2
            first, second = (centre - half - origins) / ways, (centre + half - origins) / ways
            enter, leave = np.minimum(first, second).max(1), np.maximum(first, second).min(1)
            met |= (enter < leave) & (leave > 0) & (enter < 1)
    return met


def bake(scene):
    width, depth = scene["floor"]
    across, along = np.meshgrid((np.arange(PIXELS) + 0.5) / PIXELS - 0.5, (np.arange(PIXELS) + 0.5) / PIXELS - 0.5)
    floor = np.stack([across * width, np.full_like(across, 0.001), along * depth], -1).reshape(-1, 3)

    # Evenly spread over the hemisphere, more of them near the zenith.
    turn, height = np.arange(RAYS) * 2.399963, np.sqrt((np.arange(RAYS) + 0.5) / RAYS)
    flat = np.sqrt(1 - height ** 2)
    free = sum(~hits(floor, np.tile(way * 50, (len(floor), 1)), scene["boxes"])
               for way in np.stack([flat * np.cos(turn), height, flat * np.sin(turn)], -1)) / RAYS

    to_lamp = np.array(scene["lamp"]) - floor
    far = np.linalg.norm(to_lamp, axis=1)
    lamp = ~hits(floor, to_lamp, scene["boxes"]) * (to_lamp[:, 1] / far) * 4.5 / far ** 2
    light = free[:, None] * SKY + lamp[:, None] * LAMP
    return (np.clip(light, 0, 1).reshape(PIXELS, PIXELS, 3) * 255).round().astype(np.uint8)


for file in [FOLDER / f"{name}.json" for name in sys.argv[1:]] or sorted(FOLDER.glob("*.json")):
    Image.fromarray(bake(json.loads(file.read_text()))).convert("RGBA").save(file.with_suffix(".png"), optimize=True)
    print(file.with_suffix(".png").relative_to(FOLDER.parents[1]))
