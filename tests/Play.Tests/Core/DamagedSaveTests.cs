using System.Reflection;
using Hairpin.SaveDamage;

namespace Hairpin.Play.Tests;

public sealed class DamagedSaveTests
{
    [Theory, InlineData("{oops"), InlineData(""), InlineData("null"), InlineData("[null]"), InlineData("-1")]
    public void A_game_whose_saved_values_are_all_damaged_starts_and_earns(string text)
    {
        using var played = GameHost.Start();
        played.Finger.Down();
        played.Run(4);
        EventManager.AddSoftCurrency!(1e6);
        played.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].TryBuy();
        played.Get<TuningShop>().TryBuy(played.Get<TuningShop>().NextStep!);
        played.Finger.Up();
        played.Parameter<bool>("FreezeStamina").Value = true;
        OnTheRoad.ForcePower(10);
        EventManager.CompleteCurrentHill!();
        played.Run(3);
        played.Finger.Down();
        Assert.True(played.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.CarSwitchPopup));
        played.Finger.Up();
        EventManager.OnCarSwitchNeeded!();
        played.Run(3);
        Assert.Equal(2, played.Get<ILevelDatabaseProvider>().GetCurrentLevelID());
        foreach (var key in Preferences.Keys.ToList()) Preferences.SetString(key, text);
        played.Frame();

        using var game = played.Kill();
        game.Finger.Down();
        game.Run(3);

        Assert.All(game.Log.Errors, error => Assert.StartsWith("[Preferences]", error));
        Assert.True(EventManager.GetSoftCurrency() > 0);
    }

    /// <summary>In each record at once. All places of all records are tried by tools/long/SaveDamage, one after the other.</summary>
    [Theory]
    [InlineData(EventTypes.Challenge, "null")]
    [InlineData(EventTypes.Milestone, "-7")]
    [InlineData(EventTypes.BlackMarket, "1e300")]
    [InlineData(EventTypes.TokyoStreets, "\"Nothing\"")]
    public void A_value_within_a_record_that_makes_no_sense_loses_only_itself(EventTypes on, string nonsense)
    {
        // The first start converts what older games saved, and counts anew what comes of it: only the second finds nothing left to do.
        var values = Visit.To(Visit.To(Owner.During(on), on).Saved, on).Saved;
        var places = values.Select(value => (value.Key, All: RecordDamage.AllIn(value.Value))).Where(record => record.All.Count > 0)
            .ToDictionary(record => record.Key, record => record.All[nonsense.Length * 7 % record.All.Count]);
        var (sound, found) = (Visit.To(values, on), Visit.To(values.ToDictionary(
            value => value.Key, value => places.TryGetValue(value.Key, out var place) ? place.With(nonsense) : value.Value), on));

        var losses =
            from place in places
            where sound.Saved.ContainsKey(place.Key)
            from piece in place.Value.FindLoss(sound.Saved[place.Key], found.Saved.GetValueOrDefault(place.Key))
            select $"{place.Key}, damaged at {place.Value.Path}, has also lost {piece}";
        List<string> faults = [.. sound.Faults, .. found.Faults, .. losses];
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void A_record_of_each_kind_is_damaged()
    {
        var texts = string.Join('\n', Owner.Days.Keys.SelectMany(on => Owner.During(on).Values));
        var names =
            from type in typeof(EventManager).Assembly.GetTypes()
            where !type.IsAbstract && type.IsDefined(typeof(SavedRecordAttribute), inherit: false) && type != typeof(RoadQuestData)
            select type.GetCustomAttribute<SavedRecordAttribute>()!.Name ?? type.Name;

        Assert.All(names, name => Assert.Contains($"\"$type\":\"{name}\"", texts));
    }
}
