#!/usr/bin/python3
"""Makes content/sounds from sound_table.py. The same table always gives the same bytes.

    make_sounds.py [NAME ...]      engines, interface sounds or "effects"; without a name, everything
"""
import os
import subprocess
import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

os.environ.setdefault("OMP_NUM_THREADS", "1")

import numpy as np

from dsp import RATE
from effects import all_effects
from engine_loops import drive_by, engine_pack
from interface import interface_sound
from sound_table import ENGINES, INTERFACE, LOOP_MARGIN

SOUNDS = Path(__file__).resolve().parents[2] / "content" / "sounds"


def write(path, x, loops):
    tags = []
    if loops:
        x = np.concatenate([x[-LOOP_MARGIN:], x, x[:LOOP_MARGIN]])
        tags = ["--comment", f"LOOP_MARGIN={LOOP_MARGIN}"]
    dither = np.random.default_rng(0).random((2, len(x))).sum(0) - 1          # quiet tails fade instead of crackling
    samples = np.clip(np.round(x * 32767 + dither * .5), -32768, 32767).astype("<i2")
    path.parent.mkdir(parents=True, exist_ok=True)
    subprocess.run(["oggenc", "--quiet", "--raw", "--raw-chan", "1", "--raw-rate", str(RATE), "--quality", "5", "--serial", "1",
                    *tags, "--output", path, "-"], input=samples.tobytes(), check=True)


def make(name):
    """Gives the number of files that it wrote."""
    if name in ENGINES:
        made = [("engines/" + name, clip, x, True) for clip, x in engine_pack(name).items()]
    elif name in INTERFACE:
        made = [("interface", name, interface_sound(name), False)]
    elif name == "effects":
        made = [*all_effects(), ("interface", "DriveBy", drive_by(), False)]
    else:
        raise SystemExit(f"There is no sound called {name} in sound_table.py.")
    for folder, clip, x, loops in made:
        write(SOUNDS / folder / f"{clip}.ogg", x, loops)
    return len(made)


if __name__ == "__main__":
    with ProcessPoolExecutor() as workers:
        print(sum(workers.map(make, sys.argv[1:] or ["effects", *ENGINES, *INTERFACE])), "sounds")
