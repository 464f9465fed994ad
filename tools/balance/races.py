"""The races against a rival: their roads, and what each asks for and pays."""
from economy import nice
from table import CARS_PER_MOUNTAIN

# Where a car's races stand, as shares of its gates, from this car on.
GATES = {2: [.82], 3: [.6], 5: [.4, .8], 9: [.3, .55, .8], 21: [.3, .55, .8, .92]}
RIVALS = [number for number in range(1, 15) if number != 10]        # there is no tenth rival

# Between start and finish 400 metres, with one wall. No race is run where the last one was.
ROADS = [
    "Start 003 015 023 017 003 Finish",
    "Start 017 014 023 003 Base Finish",
    "Start 003 014 023 017 Base Finish",
    "Start Base 015 023 003 017 Finish",
    "Start 017 015 023 Base 003 Finish",
    "Start Base 014 023 017 003 Finish",
]
ROADS_PER_MOUNTAIN = 4
WALL = "023"
NEUTRAL = 10            # a node that leaves a race as hard as its row says
GIVEN = 3               # horsepower: so much easier is the ground, so that a car with just the power that its race asks for climbs the wall
EASY = 3                # the power to spare that makes a race easy

# What a race pays beside money, in turn. Until the driver is met, a chest of car parts takes the place of his.
CHESTS = ["ChestRare", "DriverChestCommon", "DriverChestRare", "DriverChestLegendary"]
FIRST_CAR_WITH_DRIVER = 7


def build(sheets, table, plans, key_plans, ground_of):
    """A race asks for the power that its car has at one of its gates."""
    rules = table.rules
    add_roads(sheets, [ground_of(plan.car) for plan in plans[::CARS_PER_MOUNTAIN]], table.race_faces)
    for plan, key_plan in zip(plans, key_plans):
        level, gates = plan.car["level"], len(plan.powers)
        shares = next((shares for first, shares in sorted(GATES.items(), reverse=True) if level >= first), [])
        for number, share in enumerate(shares, 1):
            gate = round(share * gates)
            difficulty = plan.powers[gate - 1] - (plan.car["power"] - plan.car["power step"])
            if level == min(GATES):
                difficulty -= EASY      # the first race of all is for learning
            races = len(sheets["RaceFunnelDatas"])
            turn = races + level * (len(shares) // ROADS_PER_MOUNTAIN)      # who races on every road doesn't begin where the last car did
            chest = CHESTS[races % len(CHESTS)]
            if chest.startswith("Driver") and level < FIRST_CAR_WITH_DRIVER:
                chest = "ChestCommon"
            sheets["RaceFunnelDatas"].append(dict(
                CarId=level, MountainId=(level - 1) // CARS_PER_MOUNTAIN * ROADS_PER_MOUNTAIN + turn % ROADS_PER_MOUNTAIN,
                RaceFunnelId=number,
                RewardType1="Money", RewardAmount1=nice(plan.price_at(gate - 1) * rules["race in upgrades"]),
                RewardAmount1_KeyTuningB=nice(key_plan.price_at(gate - 1) * rules["race in upgrades"]),
                RewardType2=chest, RewardAmount2=1,
                RaceDifficulty=difficulty, OpponentPower=difficulty - rules["rival's lack of power"][number - 1],
                OpponentStamina=round(gate * rules["rival's stamina levels a gate"]),
                RivalType=f"OPP_{RIVALS[races % len(RIVALS)]:03}"))


def add_roads(sheets, grounds, faces):
    for mountain, (path, vegetation) in enumerate(grounds):
        roads = []
        for place in range(ROADS_PER_MOUNTAIN):
            beside = roads[-1:] + (roads[:1] if place == ROADS_PER_MOUNTAIN - 1 else [])         # whose races come before and after
            roads.append([])
            for key in ROADS[(mountain + place) % len(ROADS)].split():
                face = next_face(faces[key], [other for road in beside + roads[-1:] for other in road])
                roads[-1].append(face)
                sheets["RaceHillRoadSets"].append(dict(
                    Mountain=len(sheets["RaceDifficultyNodes"]) + 1, Segment=1, RoadSet="RRP_" + face, Role="Wall" if key == WALL else "Calm",
                    Path=path, Vegetation=vegetation))
            sheets["RaceDifficultyNodes"].append(dict(Mountain=len(sheets["RaceDifficultyNodes"]) + 1, WorldX=0, Difficulty=NEUTRAL - GIVEN))
        for others in faces.values():           # or the first race of every mountain would begin at the same place
            others.append(others.pop(0))


def next_face(faces, seen):
    """The one that was longest away, if it isn't among those just seen."""
    face = next((face for face in faces if face not in seen), faces[0])
    faces.remove(face)
    faces.append(face)
    return face
