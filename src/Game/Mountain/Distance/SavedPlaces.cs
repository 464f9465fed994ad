using System.Globalization;

namespace Hairpin.Game;

/// <summary>
/// Places on a road are saved in metres from its foot, and with them where its hills ended. When a designer has changed the hills, each
/// place moves to the same share of its own.
/// </summary>
public sealed class SavedPlaces
{
    internal const string MarkKey = "HillsAreSaved";

    /// <summary>Where the hills of each mountain ended before saved games told it.</summary>
    static readonly string[] OldestHills =
    [
        "180 990 2170 3400 5080", "240 1810 3810 6230 9240", "240 3730 7740 11350 15220",
        "240 4110 8190 11880 15760", "240 4140 8090 11770 15710", "240 4030 8140 11830 15760",
    ];

    /// <summary>Told before this session saves anything, and by two keys: a game that has lost one must not be taken for an old one.</summary>
    readonly bool _isOld = Preferences.HasKey("MaxDistance") && !Preferences.HasKey(MarkKey);

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] PaidMarks _paidMarks = null!;
    [Inject] RoadQuestHelper _cargo = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;

    public static string KeyOf(string road) => $"Hills_{road}";

    /// <summary>For a road that is about to be driven. All that moves is stored with the frame, and so moves once.</summary>
    public void Follow(IReadOnlyList<RoadSetInfo> road)
    {
        if (EventManager.RaceModeLoaded || road.Count == 0) return;
        var key = KeyOf(_paidMarks.Road);
        var before = Parse(Preferences.HasKey(key) ? Preferences.GetString(key) : _isOld && !EventManager.WeekendEventLoaded ? OldestOfThis : "");
        RoadSetInfo[] ends = [.. road.GroupBy(piece => piece.SegmentIndex).Select(hill => hill.Last())];
        Preferences.SetString(key, string.Join(' ', ends.Select(end => end.CumulativeEnd.ToString(CultureInfo.InvariantCulture))));
        Preferences.SetInt(MarkKey, 1);
        if (before.Length != ends.Length || before.SequenceEqual(ends.Select(end => end.CumulativeEnd))) return;

        double Move(double place) => SavedPlaces.Move(place, before, ends);

        _hillDistance.Current.Value = (float)Move(_hillDistance.Current.Value);
        _hillDistance.Max.Value = (float)Move(_hillDistance.Max.Value);
        _paidMarks.Move(Move);
        if (!EventManager.WeekendEventLoaded) _cargo.Move(Move);
        SaveSystem.SaveCommonParameterAssets();
    }

    string OldestOfThis => OldestHills[MountainManager.GetLoopedMountainIndex(_currentMountain.Value, OldestHills.Length)];

    /// <summary>On a hill's last piece the metres to its end stay: whoever has arrived there has arrived.</summary>
    static double Move(double place, float[] before, RoadSetInfo[] ends)
    {
        var hill = 0;
        while (hill < ends.Length - 1 && place >= before[hill]) hill++;
        var (end, left) = (ends[hill], before[hill] - place);
        if (left <= end.PrefabRoadSet.Length) return end.CumulativeEnd - left;

        var (footBefore, foot) = hill == 0 ? (0, 0) : (before[hill - 1], ends[hill - 1].CumulativeEnd);
        return foot + (place - footBefore) * (end.CumulativeStart - foot) / (before[hill] - end.PrefabRoadSet.Length - footBefore);
    }

    /// <summary>None if the text is damaged. Then nothing moves, and only a change of the hills would have told.</summary>
    static float[] Parse(string text)
    {
        List<float> ends = [];
        foreach (var word in text.Split(' '))
        {
            if (!float.TryParse(word, CultureInfo.InvariantCulture, out var end) || !(end > ends.LastOrDefault())) return [];
            ends.Add(end);
        }
        return [.. ends];
    }
}
