"""Draws what the game prints on cars: content/prints/SLOT/NAME.png. Which car may wear it stands in CarPrints.csv.

python3 draw_prints.py [SLOT ...]
"""
import subprocess
import sys
from pathlib import Path

from prints.canvas import Canvas
from prints.flags import FLAGS
from prints.plates import PLATES, WORDS, draw_plate
from prints.rust import save_rust
from prints.strips import STRIPS
from prints.tyres import TYRES
from prints.wraps import WRAPS

OUT = Path(__file__).resolve().parents[2] / "content/prints"

# A wrap's left edge lies at the nose and its upper edge on the middle of the roof; its lower edge reaches the ground.
SIZES = dict(Decal=(1024, 512), Flag=(256, 160), WindowSponsor=(512, 96), TireSponsor=(256, 256), Plate=(256, 64))


def save(canvas, slot, name):
    path = OUT / slot / f"{name}.png"
    path.parent.mkdir(parents=True, exist_ok=True)
    canvas.picture().save(path)
    subprocess.run(["pngquant", "--force", "--strip", "--nofs", "--output", path, "64", path], check=True)


def main(wanted):
    tables = dict(Decal=WRAPS, Flag=FLAGS, WindowSponsor=STRIPS, TireSponsor=TYRES)
    for slot, drawings in tables.items():
        for name, draw in drawings.items():
            if not wanted or slot in wanted:
                canvas = Canvas(*SIZES[slot])
                draw(canvas)
                save(canvas, slot, name)
    if not wanted or "Plate" in wanted:
        for car, words in WORDS().items():
            for name in PLATES:
                canvas = Canvas(*SIZES["Plate"])
                draw_plate(canvas, name, words)
                save(canvas, "Plate", f"{car}_{name}")
    if not wanted or "BodyRust" in wanted:
        (OUT / "BodyRust").mkdir(exist_ok=True)
        save_rust(OUT / "BodyRust")


if __name__ == "__main__":
    main(sys.argv[1:])
