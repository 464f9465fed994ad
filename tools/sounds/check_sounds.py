#!/usr/bin/python3
"""Measures what can be measured about the sounds and draws what has to be looked at.

    check_sounds.py REPORT

The folder REPORT gets report.md, sounds.csv and pictures.
Ends with code 1 when a hard rule is broken (clipping, a click in a loop, a sound too loud or silent).
None of this says that a sound is pleasant. It says which ones cannot be.
"""
import csv
import os
import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

os.environ.setdefault("OMP_NUM_THREADS", "1")       # before numpy is loaded: there is a process for each core already

import numpy as np

from checks.charts import draw_engines, draw_matrix, draw_sheet
from checks.engine_measures import engine_facts, unevenness
from checks.likeness import closest_pairs, distances, fingerprint, strangest
from checks.measures import measure
from sound_files import is_loop, read_all
from sound_table import ENGINES


def table_row(*cells):
    return "| " + " | ".join(cells) + " |"


def table_head(*titles):
    return [table_row(*titles), "|" + "---|" * len(titles)]


def write_rows(path, rows):
    with open(path, "w", newline="") as file:
        table = csv.DictWriter(file, rows[0].keys())
        table.writeheader()
        table.writerows({key: round(value, 3) if isinstance(value, float) else value for key, value in row.items()} for row in rows)


def remarks_section(title, rows, column):
    remarks = [f"- {row['group']}/{row['name']}: {', '.join(row[column])}" for row in rows if row[column]]
    return ["", f"## {title}", *(remarks or ["none"])]


def groups_section(groups, rows):
    def span(own, column, digits):
        values = [row[column] for row in own]
        return f"{min(values):.{digits}f} to {max(values):.{digits}f}"

    lines = ["", "## Groups", *table_head("group", "loudness", "centre Hz", "roughness", "worst joint dB")]
    for group in groups:
        own = [row for row in rows if row["group"] == group]
        worst_joint = f"{max(row['seam'] for row in own):.1f}" if is_loop(group) else ""
        lines.append(table_row(group, span(own, "loudness", 1), span(own, "centre", 0), span(own, "roughness", 2), worst_joint))
    return lines


def engines_section(packs, report):
    """Also draws their pictures."""
    facts = [engine_facts(name, pack) for name, pack in packs.items()]
    lines = ["", "## Engines", "firing Hz = rpm / 60 x cylinders / 2. Other orders: the loudest line that is no multiple of firing.", "",
             *table_head("engine", "rpm", "firing Hz", "loudest order", "other orders dB", "tonal share", "sweep on / off, dB")]
    for fact, pack in zip(facts, packs.values()):
        lines.append(table_row(fact["name"], f"{fact['rpm']:.0f}", f"{fact['firing_hz']:.0f}", f"{fact['loudest']:.1f}",
                               f"{fact['half_orders']:.1f}", f"{fact['tonal']:.2f}",
                               f"{unevenness(pack, load=1.0):.1f} / {unevenness(pack, load=0.0):.1f}"))
    draw_engines(report / "engines.png", facts, packs)

    clips, names = ("idle", "low_med_on", "high_on"), list(packs)
    table = distances([np.concatenate([fingerprint(pack[clip], loop=True) for clip in clips]) for pack in packs.values()])
    draw_matrix(report / "engines_alike.png", "engines: colour at idle, middle and high", names, table)
    return lines + ["", "closest engines: " + closest_pairs(names, table, 4)]


def likeness_section(group, sounds, report):
    """Also draws the group's pictures."""
    names, table = list(sounds), distances([fingerprint(x, is_loop(group)) for x in sounds.values()])
    draw_sheet(report / f"{group}.png", group, list(sounds.items()))
    draw_matrix(report / f"{group}_alike.png", group, names, table)
    return ["", f"## {group}: likeness", "most alike: " + closest_pairs(names, table, 6),
            "furthest from the rest: " + strangest(names, table, 4)]


def main(report):
    report.mkdir(parents=True, exist_ok=True)
    groups = read_all()
    with ProcessPoolExecutor() as workers:
        jobs = [workers.submit(measure, group, name, x) for group, sounds in groups.items() for name, x in sounds.items()]
        rows = [job.result() for job in jobs]
    write_rows(report / "sounds.csv", rows)

    lines = ["# Sounds", "", f"{len(rows)} sounds, {sum(row['seconds'] for row in rows):.0f} s"]
    lines += remarks_section("Faults", rows, "faults") + remarks_section("Worth a look", rows, "hints")
    lines += groups_section(groups, rows)
    lines += engines_section({name: groups[f"engines/{name}"] for name in sorted(ENGINES)}, report)
    for group in ("interface", "surfaces", "car", "ambience"):
        lines += likeness_section(group, groups[group], report)
    text = "\n".join(lines)
    (report / "report.md").write_text(text + "\n")
    print(text)
    return 1 if any(row["faults"] for row in rows) else 0


if __name__ == "__main__":
    sys.exit(main(Path(sys.argv[1])) if len(sys.argv) == 2 else __doc__)
