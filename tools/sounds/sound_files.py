"""Writes and reads the .ogg files of content/sounds. A group is a folder of it, such as "car" or "engines/heap_twin"."""
import subprocess
from pathlib import Path

import numpy as np

from dsp.signals import RATE
from sound_table import LOOP_MARGIN

SOUNDS = Path(__file__).resolve().parents[2] / "content" / "sounds"
LOOPING = ("engines", "surfaces", "ambience")


def is_loop(group):
    return group.split("/")[0] in LOOPING


def write(group, name, x):
    path = SOUNDS / group / f"{name}.ogg"
    tags = []
    if is_loop(group):
        x = np.concatenate([x[-LOOP_MARGIN:], x, x[:LOOP_MARGIN]])
        tags = ["--comment", f"LOOP_MARGIN={LOOP_MARGIN}"]
    dither = np.random.default_rng(0).random((2, len(x))).sum(0) - 1          # quiet tails fade instead of crackling
    pcm = np.clip(np.round(x * 32767 + dither * .5), -32768, 32767).astype("<i2")
    path.parent.mkdir(parents=True, exist_ok=True)
    subprocess.run(["oggenc", "--quiet", "--raw", "--raw-chan", "1", "--raw-rate", str(RATE), "--quality", "5", "--serial", "1",
                    *tags, "--output", path, "-"], input=pcm.tobytes(), check=True)


def read(group, name):
    path = SOUNDS / group / f"{name}.ogg"
    raw = subprocess.run(["oggdec", "--quiet", "--raw", "--output", "-", path], capture_output=True, check=True).stdout
    x = np.frombuffer(raw, "<i2") / 32768
    return close_loop(x) if is_loop(group) else x


def read_all():
    """Group -> name -> sound."""
    groups = {}
    for path in sorted(SOUNDS.rglob("*.ogg"), key=lambda path: (path.parent, path.name)):
        group = path.parent.relative_to(SOUNDS).as_posix()
        groups.setdefault(group, {})[path.stem] = read(group, path.stem)
    return groups


def close_loop(x, glide=512):
    """Cuts the margins off; the end glides into what was stored before the beginning, so the joint fits exactly."""
    loop = x[LOOP_MARGIN:-LOOP_MARGIN].copy()
    share = np.linspace(0, 1, glide)
    loop[-glide:] += share * (x[LOOP_MARGIN - glide:LOOP_MARGIN] - loop[-glide:])
    return loop
