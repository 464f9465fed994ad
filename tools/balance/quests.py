"""The quests of each car: what the player should do with it anyway, a little ahead of him."""
from economy import STATS

FIRST_CAR = 4
GOLD, BOLTS = 2, 20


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
            ("UpgradeTotal", first + round((plan.levels - first) * .7), "UpgradeCurrency", BOLTS),
        ]
        for number, (kind, target, reward, amount) in enumerate(quests, 1):
            sheets["QuestExcelData"].append(dict(
                GroupID=level, LevelID=level, QuestID=level * 10 + number, ProgressType=kind, TargetValue=target,
                RewardType=reward, RewardAmount=amount))
