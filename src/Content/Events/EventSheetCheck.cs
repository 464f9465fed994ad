namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets of the events beside the road.</summary>
static class EventSheetCheck
{
    [SheetCheck]
    static void CheckCalendar(CrestwayData data)
    {
        foreach (var row in data.WeeklyEvents)
        {
            if (row.EventType == EventTypes.None) throw Sheet.Fault(row, nameof(row.EventType), $"a day without an event has no line");
            if (!EventKinds.Knows(row.EventType))
                throw Sheet.Fault(row, nameof(row.EventType), $"no method marked [TimedEvent] makes {row.EventType}");
            Sheet.RequireWords(row, nameof(row.EventType), $"Event/{row.EventType}");
            if (row.EventCategory != (row.EventType.IsRegional() ? EventCategory.Weekend : EventCategory.InWeek))
                throw Sheet.Fault(row, nameof(row.EventCategory), $"only the four regions have a mountain of their own, and are of the category Weekend");
            if (row.DurationInDays is < 1 or > 6) throw Sheet.Fault(row, nameof(row.DurationInDays), $"an event lasts from 1 to 6 days");
        }
        foreach (var twins in data.WeeklyEvents.GroupBy(row => row.EventType).Where(rows => rows.Count() > 1))
            throw Sheet.Fault(twins.Last(), nameof(WeeklyEventSchedule.EventType), $"{twins.Key} has a line already");
    }

    [SheetCheck]
    static void CheckChallenge(CrestwayData data)
    {
        foreach (var row in data.ChallengeEvent)
        {
            QuestSheetCheck.RequireMoved(Askers.Challenge, row, nameof(row.ChallengeType), row.ChallengeType);
            Sheet.RequireWords(row, nameof(row.ChallengeType), $"ChallengeEvent/{row.ChallengeType}");
        }
        foreach (var row in data.ChallengeEventItems) Sheet.RequireAbove(0, row, nameof(row.Count), row.Count);
        if (data.ChallengeEventRewards is [.., var last] && data.ChallengeEventRewards.Sum(row => row.ListContainsByTier) != ChallengeEventSO.PoolSize)
            throw Sheet.Fault(last, nameof(last.ListContainsByTier), $"a challenge has {ChallengeEventSO.PoolSize} tasks in all");
    }

    [SheetCheck]
    static void CheckMerchant(CrestwayData data)
    {
        foreach (var (index, row) in data.ShopEventItems.Index())
        {
            if (row.Id != index) throw Sheet.Fault(row, nameof(row.Id), $"the offers are numbered from 0, in their order");
            Sheet.RequireAbove(0, row, nameof(row.Price), row.Price);
            Sheet.RequireAbove(0, row, nameof(row.RewardAmount), row.RewardAmount);
        }
    }

    [SheetCheck]
    static void CheckRanks(CrestwayData data)
    {
        foreach (var (index, row) in data.LeaderboardEventRewards.Index())
        {
            if (row.Rank != index + 1) throw Sheet.Fault(row, nameof(row.Rank), $"each rank has a row, from the first to the last that is paid");
        }
    }
}
