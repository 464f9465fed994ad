#!/usr/bin/env python3
"""Puts the licence of every library that a published game holds beside it, into licences/.

    gather.py FOLDER

Most packages bring their texts. For the others a text lies here, under the beginning of the package's name; a new one is asked for.
"""
import json
import re
import shutil
import sys
from pathlib import Path

folder = Path(sys.argv[1])
packages = Path.home() / ".nuget/packages"
kept = {text.stem: text for text in Path(__file__).parent.glob("*.txt")}

missing = []
for library, about in json.loads((folder / "Hairpin.deps.json").read_text())["libraries"].items():
    name, version = library.removeprefix("runtimepack.").split("/")
    if about["type"] not in ("package", "runtimepack"):
        continue
    brought = [
        file for file in (packages / name.lower() / version).glob("*") if re.search("licen[cs]e|notice", file.name, re.IGNORECASE)]
    texts = brought or [text for beginning, text in kept.items() if name.startswith(beginning)]
    if not texts:
        missing.append(name)
    for text in texts:
        place = folder / "licences" / (name if brought else text.stem)
        place.mkdir(parents=True, exist_ok=True)
        shutil.copyfile(text, place / (text.name if brought else "LICENSE.txt"))

if missing:
    sys.exit(f"No licence text comes with {', '.join(missing)}: keep one in {Path(__file__).parent}.")
