"""Number plates. Every car has its own words."""
import re
from pathlib import Path

# Ground, letters, frame.
PLATES = dict(white=("#f4f2e4", "#26252b", "#26252b"), black=("#26252b", "#ff9a1c", "#ff9a1c"), yellow=("#ffd21f", "#26252b", "#26252b"),
              blue=("#1d5fd0", "#f5f2ea", "#f5f2ea"), red=("#c41f2c", "#ffe9b0", "#ffe9b0"), neon=("#1a1240", "#37f0c8", "#ff3d9a"),
              gold=("#f0b62c", "#5a2a08", "#fff0b0"))


def WORDS():
    """Car -> the words of its plate, from the table of the cars."""
    table = (Path(__file__).resolve().parents[1] / "car_table.py").read_text()
    return {car: words for car, words in re.findall(r'"((?:PS_|EC_)\w+)": car\(.*?plate="([^"]+)"', table, re.S)}


def draw_plate(c, name, words):
    ground, ink, frame = PLATES[name]
    c.box(0, 0, 1, 1, frame)
    c.box(0.018, 0.07, 0.982, 0.93, ground)
    c.words(0.5, 0.52, 0.60, words, ink, widest=0.86)
