"""How much a car's quests ask for, where that follows from its road. All else about them is written in their sheet."""
from economy import STATS
from table import ROOT

SHEET = ROOT / "content/sheets/QuestExcelData.csv"


def targets_of(plan, signs):
    """Kind of quest -> how much of it: a little ahead of what the player does anyway."""
    first = len(STATS)      # each stat starts at level 1
    return {
        "UpgradeTopSpeed": 1 + round(len(plan.powers) / 4),
        "MilestoneComplete": round(signs / 3),
        "UpgradeTotal": first + round((plan.levels - first) * .62),
    }


def update(table, plans, marks_of):
    """Writes the targets into the sheet, and leaves everything else there as it stands."""
    targets = {
        str(plan.car["level"]): targets_of(plan, sum(len(marks_of(table, hill)) for hill in table.hills_of(plan.car)))
        for plan in plans}
    lines = [line.split(",") for line in SHEET.read_text().splitlines()]
    header = next(cells for cells in lines if not cells[0].startswith("#"))
    level, kind, target = (header.index(name) for name in ("LevelID", "ProgressType", "TargetValue"))
    for cells in lines:
        if len(cells) == len(header) and cells[level] in targets:
            cells[target] = str(targets[cells[level]].get(cells[kind], cells[target]))
    SHEET.write_text("".join(",".join(cells) + "\n" for cells in lines))
