"""The quests of each car: what the player should do with it anyway, a little ahead of him."""
from economy import STATS

FIRST_CAR = 4
GOLD, BOLTS = 2, 20

XP = 10     # for each of the seven days' quests
ROAD_TASKS = [("AwdDrive", 200), ("ReachSpeed", 60), ("RoadsideComplete", 2)]
BIG_TASKS = [
    ("CardUpgrade", 2), ("DailyDriverChest", 1), ("CarCompleted", 1), ("DriverItemUpgrade", 2), ("EpicCarChest", 1), ("CardUpgrade", 2),
    ("DailyDriverChest", 1)]
PRIZES = {
    50: [("Gold", 10)],
    120: [("ChestEpic", 1)],
    190: [("DriverChestEpic", 1)],
    260: [("Gold", 30), ("UpgradeCurrency", 50)],
    330: [("DriverChestLegendary", 1)],
}


def build(sheets, table, plans, marks_of):
    """One group a car, which has the car's number. A quest's number is its group's and its place in it."""
    for plan in plans[FIRST_CAR - 1:]:
        level = plan.car["level"]
        signs = sum(len(marks_of(table, hill)) for hill in table.hills_of(plan.car))
        first = len(STATS)      # each stat starts at level 1
        has_shifts = level % 2 == 0 and "QuestUpgradeData" in sheets
        quests = [
            ("UpgradeTopSpeed", 1 + round(len(plan.powers) / 4), "Gold", GOLD),
            ("MilestoneComplete", round(signs / 3), "Gold", GOLD),
            ("GeneratorShift", 4, "Gold", GOLD) if has_shifts else ("AwdDrive", 100, "Gold", GOLD),
            ("Tuning", 4, "Gold", GOLD),
            ("UpgradeTotal", first + round((plan.levels - first) * .62), "UpgradeCurrency", BOLTS),
        ]
        for number, (kind, target, reward, amount) in enumerate(quests, 1):
            sheets["QuestExcelData"].append(dict(
                GroupID=level, LevelID=level, QuestID=level * 10 + number, ProgressType=kind, TargetValue=target,
                RewardType=reward, RewardAmount=amount))


def build_seven_days(sheets):
    """The list A is for a game without cargo."""
    for name, road_tasks in ("SevenDayQuestData", ROAD_TASKS), ("SevenDayQuestData_A", ROAD_TASKS[:2]):
        for day in range(1, 8):
            quests = [
                ("MilestoneComplete", 10 + 2 * day, "Gold", 3),
                ("Chest", 4 + day, "Gold", 3),
                ("SpendBolt", 40 + 10 * day, "UpgradeCurrency", 10),
                (*road_tasks[day % len(road_tasks)], "UpgradeCurrency", 10),
                (*BIG_TASKS[day - 1], "ChestRare" if day < 4 else "DriverChestRare" if day < 7 else "DriverChestEpic", 1),
            ]
            for number, (kind, target, reward, amount) in enumerate(quests, 1):
                sheets[name].append(dict(
                    DayID=day, QuestID=number, ProgressType=kind, TargetValue=target, RewardType=reward, RewardAmount=amount, XpAmount=XP))
    for number, (xp, rewards) in enumerate(PRIZES.items()):
        (kind, amount), (kind2, amount2) = [*rewards, ("None", 0)][:2]
        sheets["SevenDayPinPointData"].append(dict(
            PinPointPercent=xp, PinPointID=number, RewardType1=kind, RewardAmount1=amount, RewardType2=kind2, RewardAmount2=amount2))
