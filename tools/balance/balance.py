#!/usr/bin/env python3
"""Makes the sheets of the main road and its races out of balance.txt.

balance.py              writes content/sheets
balance.py --calibrate  first corrects each car's slack by the times that tools/pace last measured
"""
import csv
import statistics
import sys

import economy
import sheets
import table as tables
import weekends

MEASURED = tables.ROOT / "artifacts/pace/cars.csv"


def calibrate(table):
    """Moves each car's slack so that its aim lies midway between the quickest and the slowest player."""
    if not MEASURED.exists():
        raise tables.TableError("Nothing has been measured yet: run tools/pace first.")
    with open(MEASURED) as file:
        drives = list(csv.DictReader(file))
    for car in table.cars:
        if times := [float(drive["seconds"]) for drive in drives if int(drive["level"]) == car["level"]]:
            car["slack"] = round(car["slack"] + statistics.mean((min(times), max(times))) - car["minutes"] * 60)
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
