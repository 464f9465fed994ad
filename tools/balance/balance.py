#!/usr/bin/env python3
"""Makes the sheets of the main road and its races out of balance.txt.

balance.py              writes content/sheets
balance.py --calibrate  first corrects each car's prices by the times that the ordinary player of tools/pace last took
"""
import csv
import math
import sys

import economy
import quests
import sheets
import table as tables
import weekends

MEASURED = tables.ROOT / "artifacts/pace"


def measured(folder):
    """Car -> seconds that the ordinary player took. It counts once: a second correction by the same times would overshoot."""
    if not (file := folder / "cars.csv").exists():
        return {}
    with file.open() as rows:
        times = {int(drive["level"]): float(drive["seconds"]) for drive in csv.DictReader(rows) if drive["player"] == "ordinary"}
    file.unlink()
    return times


def calibrate(table):
    """Brings the ordinary player nearer to each car's aim: half way, as his luck changes his times too."""
    by_money, by_keys = measured(MEASURED), measured(MEASURED / "keys-B")
    if not by_money and not by_keys:
        raise tables.TableError("Nothing has been measured yet: run tools/pace first.")
    seconds_with_keys = table.rules["seconds with keys"]
    for place, car in enumerate(table.cars):
        wanted = car["minutes"] * 60
        if seconds := by_money.get(car["level"]):
            car["slack"] = round(wanted - (wanted - car["slack"]) * math.sqrt(wanted / seconds))
        if seconds := by_keys.get(car["level"]):
            seconds_with_keys[place] = round(seconds_with_keys[place] * math.sqrt(wanted / seconds))
    tables.save_column("slack", [car["slack"] for car in table.cars])
    tables.save_rule("seconds with keys", seconds_with_keys)


def main():
    if sys.argv[1:] not in ([], ["--calibrate"]):
        sys.exit(__doc__)
    table = tables.read()
    if sys.argv[1:] == ["--calibrate"]:
        calibrate(table)
    plans = economy.plan_all(table, lambda car: sheets.finds_of(table, car))
    rows = sheets.build(table, plans)
    weekends.build(rows, table, plans)
    quests.update(table, plans, sheets.milestone_marks)
    sheets.write(rows)
    print("car  metres  power  longest wait  horsepower     last pay of a tick")
    for plan in plans:
        metres = sum(hill.length for hill in table.hills_of(plan.car))
        print(f"{plan.car['level']:3} {metres:7} {len(plan.powers):6} {plan.longest_wait:11.0f} s"
              f"  {plan.car['power']:4} to {plan.powers[-1]:4}   {plan.last_pay:.3g}")


if __name__ == "__main__":
    try:
        main()
    except tables.TableError as error:
        sys.exit(f"balance.txt: {error}")
