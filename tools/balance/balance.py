#!/usr/bin/env python3
"""Makes the sheets of the main road and its races out of balance.txt.

balance.py              writes content/sheets
balance.py --calibrate  first corrects each car's slack by the times that the ordinary player of tools/pace last took
"""
import csv
import math
import sys

import economy
import sheets
import table as tables
import weekends

MEASURED = tables.ROOT / "artifacts/pace/cars.csv"


def calibrate(table):
    """Moves each car's slack so that the ordinary player comes nearer to its aim: half way, as his luck changes his times too."""
    if not MEASURED.exists():
        raise tables.TableError("Nothing has been measured yet: run tools/pace first.")
    with open(MEASURED) as file:
        measured = {int(drive["level"]): float(drive["seconds"]) for drive in csv.DictReader(file) if drive["player"] == "ordinary"}
    for car in table.cars:
        wanted = car["minutes"] * 60
        if seconds := measured.get(car["level"]):
            car["slack"] = round(wanted - (wanted - car["slack"]) * math.sqrt(wanted / seconds))
    tables.save_column("slack", [car["slack"] for car in table.cars])
    MEASURED.unlink()       # a second correction by the same times would overshoot


def main():
    if sys.argv[1:] not in ([], ["--calibrate"]):
        sys.exit(__doc__)
    table = tables.read()
    if sys.argv[1:] == ["--calibrate"]:
        calibrate(table)
    plans = economy.plan_all(table, lambda car: sheets.finds_of(table, car))
    rows = sheets.build(table, plans)
    weekends.build(rows, table, plans)
    sheets.write(rows)
    print("car  metres  gates  longest wait  horsepower     last pay of a tick")
    for plan in plans:
        metres = sum(hill.length for hill in table.hills_of(plan.car))
        print(f"{plan.car['level']:3} {metres:7} {len(plan.powers):6} {plan.longest_wait:11.0f} s"
              f"  {plan.car['power']:4} to {plan.powers[-1]:4}   {plan.last_pay:.3g}")


if __name__ == "__main__":
    try:
        main()
    except tables.TableError as error:
        sys.exit(f"balance.txt: {error}")
