"""How much a car's quests ask for. All else about them is written in their sheet."""
from economy import STATS
from table import ROOT, TableError

SHEET = ROOT / "content/sheets/QuestExcelData.csv"

# The shares of a car after which its quests end, in the order of the sheet: so there always is one to work on. The last one asks for all the signs,
# which nobody can miss. Only the sixth car has none near its end, and the eighth needs them before it, where there is little else to do.
ENDS = .08, .32, .6, .8, 1
MOST_UPGRADES = .96     # of those that are planned: what the player wins on the way spares him the others


def targets_after(share, rules, plan, signs, metres):
    """Kind of quest -> what a player has done of it after a share of the car. Shift pay and four-wheel drive take as long as they take."""
    first = len(STATS)      # each stat starts at level 1
    return {
        "UpgradeTopSpeed": 1 + round(len(plan.powers) * share),
        "UpgradeTotal": first + round((plan.levels - first) * min(share, MOST_UPGRADES)),
        "Tuning": round(len(plan.parts) * share),
        "MilestoneComplete": round(signs * share),
        "GeneratorShift": rules["shift pay's levels"] - 1,
        "AwdDrive": 100 * round(metres / 3000),
    }


def update(table, plans, marks_of):
    """Writes the targets into the sheet, and leaves everything else there as it stands."""
    lines = [line.split(",") for line in SHEET.read_text().splitlines()]
    header = next(cells for cells in lines if not cells[0].startswith("#"))
    level, kind, target = (header.index(name) for name in ("LevelID", "ProgressType", "TargetValue"))
    for plan in plans:
        hills = table.hills_of(plan.car)
        signs, metres = sum(len(marks_of(table, hill)) for hill in hills), sum(hill.length for hill in hills)
        quests = [cells for cells in lines if len(cells) == len(header) and cells[level] == str(plan.car["level"])]
        if len(quests) > len(ENDS):
            raise TableError(f"Car {plan.car['level']} has {len(quests)} quests in {SHEET.name}, and room for {len(ENDS)}. "
                             "Let a new one take another's place.")
        for cells, share in zip(quests, ENDS):
            cells[target] = str(targets_after(share, table.rules, plan, signs, metres).get(cells[kind], cells[target]))
    SHEET.write_text("".join(",".join(cells) + "\n" for cells in lines))
