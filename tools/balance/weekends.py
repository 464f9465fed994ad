"""The cars and the mountains of the weekend events. Edit here, then run balance.py.

Whoever starts a weekend has nothing, and three cars to climb three hills with. They have the numbers of cars of the main road.
"""
from collections import defaultdict
from dataclasses import replace

import economy
import sheets as road
from table import Table

LIKE = [2, 3, 4]            # cars of the main road

# Event -> (mountain of balance.txt, scenery, cars, whether the last one drives at night).
EVENTS = {
    "TokyoStreets": (1, "Default", ["EC_J001", "EC_J002", "EC_J003"], "TRUE"),
    "AmericanCountryside": (2, "Default", ["EC_A001", "EC_A002", "EC_A003"], "FALSE"),
    "GermanAutobahn": (2, "Forest", ["EC_J002", "EC_J003", "EC_A003"], "FALSE"),
    "DubaiDeserts": (1, "Desert", ["EC_A001", "EC_A002", "EC_A003"], "TRUE"),
}

# The main road's sheets and those of the weekends. No pick-ups lie there.
SHEETS = {
    "LevelData": "WeekendEventLevelData", "LevelSettings": "WeekendEventLevelSettings", "TuningCostData": "EventTuningCostData",
    "HillRoadSets": "WeekendHillRoadSets", "DifficultyNodes": "WeekendDifficultyNodes", "MountainMilestones": "WeekendEventMountainMilestones",
}


def build(sheets, table, plans):
    keys = economy.keys_at_start(table.cars[LIKE[0] - 1])
    income = plans[LIKE[0] - 1].income * economy.key_multiplier(table.rules, keys)
    rules = {name: rule for name, rule in table.rules.items() if name != "first car's parts"} | {"first income": income}
    hills_before = 0
    for number, (event, (mountain, scenery, bodies, is_last_by_night)) in enumerate(EVENTS.items(), 1):
        cars = [
            table.cars[like - 1] | dict(level=level, car=body, scenery=scenery, night=is_last_by_night if level == len(LIKE) else "FALSE")
            for level, (like, body) in enumerate(zip(LIKE, bodies), 1)]
        hills = [replace(hill, mountain=1) for hill in table.weekend_hills if hill.mountain == mountain]
        weekend = Table(rules, cars, hills)
        rows = defaultdict(list)
        weekend_plans = economy.plan_all(weekend, lambda car: road.finds_of(weekend, car, has_pick_ups=False))
        for plan in weekend_plans:
            road.add_car(rows, rules, plan)
        for hill in hills:
            road.add_hill(rows, weekend, hill, weekend_plans[hill.level - 1])

        for row in rows["HillRoadSets"]:
            row["Mountain"] = number
        for row in rows["DifficultyNodes"]:
            row["Mountain"] += hills_before
        for name, weekend_name in SHEETS.items():
            # The curves are found by the count of all hills.
            sheets[weekend_name] += rows[name] if name == "DifficultyNodes" else [row | dict(EventTypes=event) for row in rows[name]]
        hills_before += len(hills)
    sheets["EventLevelUpgradeData"] = rows["LevelUpgradeData"]
