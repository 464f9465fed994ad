#!/usr/bin/python3
"""Records scenes of the real game, and tells how loud each of their parts is.

    listen.py OUT [SCENE ...]      without a scene, all; "car13" is a minute's climb with the car of level 13
    listen.py --again OUT [...]    measures what is there already

OUT/SCENE gets mix.wav to listen to, a file for each group of sounds, and scene.png. Ends with code 1 when a scene breaks one of its
promises, which stand in checks/promises.py.
"""
import subprocess
import sys
from pathlib import Path

from checks.charts import draw_scene
from checks.promises import promises_of
from checks.scenes import Scene

GROUPS = ["mix", "engine", "rival", "car", "ambience", "interface"]


def report(scene):
    print(f"\n{scene.name}\n  {'LUFS':>34}" + "".join(f"{group:>10}" for group in GROUPS) + "  dB peak")
    for part in scene.parts:
        levels = "".join(f"{scene.loudness(part, group):10.1f}" for group in GROUPS)
        print(f"  {part.start:6.1f} {part.name[:27]:<27}{levels}{scene.peak(part):9.1f}")
    draw_scene(scene.folder / "scene.png", scene)
    verdicts = list(promises_of(scene))
    for holds, sentence in verdicts:
        print("  ok   " if holds else "  FAULT", sentence)
    return all(holds for holds, _ in verdicts)


def record(out, names):
    recorder = Path(__file__).parent / "Recorder"
    subprocess.run(["dotnet", "run", "--project", recorder, "--", out, *names], check=True)


def main(*arguments):
    is_there = arguments[0] == "--again"
    out, *names = arguments[is_there:]
    if not is_there:
        record(Path(out).resolve(), names)
    folders = [Path(out) / name for name in names] or sorted(path.parent for path in Path(out).glob("*/mix.wav"))
    return 0 if all([report(Scene(folder)) for folder in folders]) else 1


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]) if sys.argv[1:] else __doc__)
