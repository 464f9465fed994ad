"""The races against a rival: their roads, and what each asks for and pays."""
from duel import FINISH, rival_stamina
from economy import nice
from table import CARS_PER_MOUNTAIN

# Where a car's races stand, as shares of its power purchases, from this car on. Who has won his first one wants the next within minutes.
PLACES = {2: [.25, .6], 3: [.2, .65], 5: [.4, .8], 9: [.3, .55, .8], 21: [.3, .55, .8, .92]}
RIVALS = [number for number in range(1, 15) if number != 10]        # there is no tenth rival

# The wall comes last: there the cars are slow, so gaps close, and who is out of breath on it is overtaken. Before it each drives as far as
# his breath lasts and rests, at other places than the other. No race is run where the last one was.
ROADS = [
    "Start 015 003 Base 017 023 Finish",
    "Start 014 017 003 Base 023 Finish",
    "Start Base 003 015 017 023 Finish",
    "Start 003 017 015 Base 023 Finish",
    "Start 014 Base 003 017 023 Finish",
    "Start 017 015 003 Base 023 Finish",
]
ROADS_PER_MOUNTAIN = 4
FIRST_LONG_MOUNTAIN = 3     # before it the cars soon tire, and the piece behind the start is left out
WALL = "023"
NEUTRAL = 10            # a node that leaves a race as hard as its row says
GIVEN = 4               # horsepower: so much easier is the ground, so that also the rival can start again when he has rested on the wall
EASY = 3                # the power to spare that makes a race easy

# Car and race -> of the levels of stamina that would make the rival an even one: a newcomer's hand is late, and he should win.
BREATH = {(2, 1): .7, (2, 2): .75, (3, 1): .8, (3, 2): .97}

# On the first mountain a car's second race takes its road, rival and prize from so much further on. So it shares them with none beside it.
SECOND_RACES = 6

# What a race pays beside money, in turn. Until the driver is met, a chest of car parts takes the place of his.
CHESTS = ["ChestRare", "DriverChestCommon", "DriverChestRare", "DriverChestLegendary"]
FIRST_CAR_WITH_DRIVER = 7


def build(sheets, table, plans, key_plans, ground_of):
    """A race asks for the power that its car has on the way."""
    rules = table.rules
    add_roads(sheets, [ground_of(plan.car) for plan in plans[::CARS_PER_MOUNTAIN]], table.race_faces)
    in_turn = 0
    for plan, key_plan in zip(plans, key_plans):
        level, purchases = plan.car["level"], len(plan.powers)
        shares = next((shares for first, shares in sorted(PLACES.items(), reverse=True) if level >= first), [])
        for number, share in enumerate(shares, 1):
            bought = round(share * purchases)
            spare = 0 if sheets["RaceFunnelDatas"] else EASY        # the first race of all is for learning
            difficulty = plan.powers[bought - 1] - (plan.car["power"] - plan.car["power step"]) - spare
            is_extra = level <= CARS_PER_MOUNTAIN and number == 2
            if is_extra:
                races = in_turn - 1 + SECOND_RACES
            else:
                races, in_turn = in_turn, in_turn + 1
            turn = races + level * (len(shares) // ROADS_PER_MOUNTAIN)      # who races on every road doesn't begin where the last car did
            chest = CHESTS[races % len(CHESTS)]
            if is_extra:
                chest = "ChestRare"         # it is the harder one
            elif chest.startswith("Driver") and level < FIRST_CAR_WITH_DRIVER:
                chest = "ChestCommon"
            mountain, place = (level - 1) // CARS_PER_MOUNTAIN, turn % ROADS_PER_MOUNTAIN
            lack = rules["rival's lack of power"]
            slopes = slopes_to_the_line(road_of(mountain, place), table.race_slopes)
            stamina = rival_stamina(slopes, plan.car, plan.staminas[bought - 1], GIVEN + spare, GIVEN - lack)
            sheets["RaceFunnelDatas"].append(dict(
                CarId=level, MountainId=mountain * ROADS_PER_MOUNTAIN + place,
                RaceFunnelId=number,
                RewardType1="Money", RewardAmount1=nice(plan.price_at(bought - 1) * rules["race in upgrades"]),
                RewardAmount1_KeyTuningB=nice(key_plan.price_at(bought - 1) * rules["race in upgrades"]),
                RewardType2=chest, RewardAmount2=1,
                RaceDifficulty=difficulty, OpponentPower=difficulty - lack,
                OpponentStamina=round(stamina * BREATH.get((level, number), 1)),
                RivalType=f"OPP_{RIVALS[races % len(RIVALS)]:03}"))


def add_roads(sheets, grounds, faces):
    for mountain, (path, vegetation) in enumerate(grounds):
        roads = []
        for place in range(ROADS_PER_MOUNTAIN):
            beside = roads[-1:] + (roads[:1] if place == ROADS_PER_MOUNTAIN - 1 else [])         # whose races come before and after
            roads.append([])
            for key in road_of(mountain, place):
                face = next_face(faces[key], [other for road in beside + roads[-1:] for other in road])
                roads[-1].append(face)
                sheets["RaceHillRoadSets"].append(dict(
                    Mountain=len(sheets["RaceDifficultyNodes"]) + 1, Segment=1, RoadSet="RRP_" + face, Role="Wall" if key == WALL else "Calm",
                    Path=path, Vegetation=vegetation))
            sheets["RaceDifficultyNodes"].append(dict(Mountain=len(sheets["RaceDifficultyNodes"]) + 1, WorldX=0, Difficulty=NEUTRAL - GIVEN))
        for others in faces.values():           # or the first race of every mountain would begin at the same place
            others.append(others.pop(0))


def road_of(mountain, place):
    pieces = ROADS[(mountain + place) % len(ROADS)].split()
    return pieces if mountain >= FIRST_LONG_MOUNTAIN else pieces[:1] + pieces[2:]


def slopes_to_the_line(road, slopes):
    """Degrees, one for each metre."""
    *before, last = (slopes[key] for key in road)
    return sum(before, []) + last[:round(FINISH)]


def next_face(faces, seen):
    """The one that was longest away, if it isn't among those just seen."""
    face = next((face for face in faces if face not in seen), faces[0])
    faces.remove(face)
    faces.append(face)
    return face
