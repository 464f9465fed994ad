"""The cars and the mountains of the weekend events. Edit here, then run balance.py.

Whoever starts a weekend has nothing, and three cars to climb three hills with. They have the numbers of cars of the main road.
"""
import math
from collections import Counter, defaultdict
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


# Event -> its sheet of challenges, and the chest for the summit.
CHALLENGES = {
    "TokyoStreets": ("JapanEventData", "DriverMythicTokyo"),
    "AmericanCountryside": ("AmericanEventData", "DriverMythicAmerica"),
    "GermanAutobahn": ("GermanEventData", "DriverMythicGerman"),
    "DubaiDeserts": ("DubaiEventData", "DriverMythicDubai"),
}
PRIZES = [("Gold", 2), ("UpgradeCurrency", 10)]     # in turn
STAT = ["UpgradeAcceleration", "UpgradeStamina", "UpgradeTotal"]
SHARE = .6                  # of what the model player does with a car
PARTS = 3
HARDER = 1.2


def challenges_of(plans, signs):
    """Five for each car. The words are found by the place in the sheet, so all regions set the same ones."""
    for plan, signs_of_hill, stat in zip(plans, signs, STAT):
        power = len(plan.powers)
        others = plan.levels - 3 - power                # each stat starts at level 1
        bought = power + others if stat == "UpgradeTotal" else others / 2
        for kind, amount in [
            ("UpgradeTopSpeed", power * SHARE), (stat, bought * SHARE), ("MilestoneComplete", signs_of_hill * SHARE), ("Tuning", PARTS),
            ("CarCompleted", 1),
        ]:
            yield plan.car["level"], kind, round(amount)


def add_challenges(sheets, event, plans, signs):
    name, chest = CHALLENGES[event]
    rows = list(challenges_of(plans, signs))
    for number, (level, kind, target) in enumerate(rows, 1):
        reward, amount = (chest, 1) if number == len(rows) else PRIZES[(number - 1) % len(PRIZES)]
        sheets[name].append(dict(
            LevelId=level, ChallengeType=kind, ChallengeTargetValue=target,
            HardModeTargetValue=math.ceil(target * HARDER) if kind.startswith("Upgrade") else 0, RewardType=reward, RewardAmount=amount))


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

        # The intro's signs are passed by the first car.
        signs = Counter(max(row["Mountain"] - 1, 1) for row in rows["MountainMilestones"])
        add_challenges(sheets, event, weekend_plans, [signs[car["level"]] for car in cars])
    sheets["EventLevelUpgradeData"] = rows["LevelUpgradeData"]
    sheets["QuestEventUpgradeData"] = rows["QuestUpgradeData"]
