#!/usr/bin/python3
"""Makes content/sounds from sound_table.py. The same table always gives the same bytes.

    make_sounds.py [NAME ...]      engines or single sounds, as the table names them; without a name, everything
"""
import os
import sys
from concurrent.futures import ProcessPoolExecutor

os.environ.setdefault("OMP_NUM_THREADS", "1")       # before numpy is loaded: there is a process for each core already

from recipes.ambiences import ambience
from recipes.engines import drive_by, engine_pack, leave
from recipes.interface import interface_sound
from recipes.one_shots import one_shot
from recipes.surfaces import surface
from sound_files import write
from sound_table import AMBIENCES, ENGINES, INTERFACE, ONE_SHOTS, SURFACES

# Folder, its names in the table, and the function that computes one of them.
SINGLE_SOUNDS = (("surfaces", SURFACES, surface), ("car", ONE_SHOTS, one_shot), ("ambience", AMBIENCES, ambience),
                 ("interface", INTERFACE, interface_sound), ("interface", ["DriveBy"], lambda _: drive_by()),
                 ("car", [f"leave_{engine}" for engine in ENGINES], lambda name: leave(name.removeprefix("leave_"))))
MAKERS = {name: (group, compute) for group, names, compute in SINGLE_SOUNDS for name in names}


def make(name):
    """Gives the number of files that it wrote."""
    if name in ENGINES:
        group, sounds = f"engines/{name}", engine_pack(name)
    else:
        group, compute = MAKERS[name]
        sounds = {name: compute(name)}
    for clip, x in sounds.items():
        write(group, clip, x)
    return len(sounds)


def main(names):
    known = [*ENGINES, *MAKERS]
    if unknown := [name for name in names if name not in known]:
        sys.exit(f"There is no sound called {unknown[0]} in sound_table.py.")
    with ProcessPoolExecutor() as workers:
        print(sum(workers.map(make, names or known)), "sounds")


if __name__ == "__main__":
    main(sys.argv[1:])
