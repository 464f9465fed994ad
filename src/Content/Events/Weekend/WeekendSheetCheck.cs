using static Hairpin.Game.ProgressType;

namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets of the weekends.</summary>
static class WeekendSheetCheck
{
    [SheetCheck]
    static void CheckChallenges(CrestwayData data)
    {
        CheckRegion(data, EventTypes.TokyoStreets, data.JapanEventData);
        CheckRegion(data, EventTypes.GermanAutobahn, data.GermanEventData);
        CheckRegion(data, EventTypes.DubaiDeserts, data.DubaiEventData);
        CheckRegion(data, EventTypes.AmericanCountryside, data.AmericanEventData);
    }

    /// <summary>What is saved of a car lies under its number and its body.</summary>
    [SheetCheck]
    static void CheckCars(CrestwayData data)
    {
        var taken = data.LevelData.Select(KeyOf).ToHashSet();
        if (data.WeekendEventLevelData.FirstOrDefault(car => taken.Contains(KeyOf(car))) is { } twin)
            throw Sheet.Fault(twin, nameof(twin.CarType), $"car {twin.LevelID} of the main road is one too, and would lose its upgrades");

        static (int, CarType, CarVariantType) KeyOf(LevelData car) => (car.LevelID, car.CarType, car.CarVariantType);
    }

    static void CheckRegion(CrestwayData data, EventTypes region, IReadOnlyList<WeekendEventData> challenges)
    {
        var cars = data.WeekendEventLevelData.Where(car => car.EventTypes == region).Select(car => car.LevelID).ToHashSet();
        foreach (var row in challenges)
        {
            QuestSheetCheck.RequireMoved(Askers.Weekend, row, nameof(row.ChallengeType), row.ChallengeType);
            Sheet.RequireAbove(0, row, nameof(row.ChallengeTargetValue), row.ChallengeTargetValue);
            Sheet.RequireAbove(0, row, nameof(row.RewardAmount), row.RewardAmount);
            if (row.ChallengeType is WatchAd or CardUnlocked)
            {
                const int none = WeekendEventData.GlobalEventProgressLevelId;
                if (row.LevelId != none)
                    throw Sheet.Fault(row, nameof(row.LevelId), $"{row.ChallengeType} belongs to no car: write {none}");
            }
            else if (!cars.Contains(row.LevelId))
            {
                throw Sheet.Fault(row, nameof(row.LevelId), $"the event {region} has no car {row.LevelId}");
            }
        }
    }
}
