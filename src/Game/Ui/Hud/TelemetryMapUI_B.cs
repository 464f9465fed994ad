namespace Hairpin.Game;

/// <summary>
/// The bar of the current hill, filled up to the best distance, with marks for what lies on the way and the car that waits at
/// its end. Once a hill is completed, it never falls back to it.
/// </summary>
public sealed class TelemetryMapUI_B : Component
{
    const string LowestSegPrefKey = "TelemetryMap_LowestSeg_";
    const string LowestSegGenPrefKey = "TelemetryMap_LowestSegGen_";
    const int NoMountain = -1;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] ICarModificationProvider _cars = null!;
    [Inject] ClimbedMountain _climbed = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;

    GenericParameter<float> _max = null!;
    float _hillStart;
    float _hillEnd;
    float _nextHillStart;
    int _lowestAllowedSegment;
    int _lastShownSegment;
    int _loadedMountain = NoMountain;
    int? _shownPercent;

    /// <summary>0 while there is no bar: the road may be another one when it is back.</summary>
    [field: ThreadStatic] public static int LastDisplayedHillNumber { get; private set; }

    /// <summary>The hill that the bar showed when the car came to its end.</summary>
    [field: ThreadStatic] public static int CapturedHillCompleteNumber { get; private set; }

    public required Image FillImage { get; init; }
    public required Text HillText { get; init; }
    public required Text HillPercentText { get; init; }
    public required Image OwnCar { get; init; }
    public required Image NextCar { get; init; }

    /// <summary>Stands in place of the next car where none comes any more.</summary>
    public required Image Trophy { get; init; }

    /// <summary>Holds the marks, and nothing else.</summary>
    public required SceneObject Marks { get; init; }

    public required Func<TelemetryRoadReward_B> TelemetryRoadRewardPrefab { get; init; }
    public required Func<TelemetryFeature_B> TelemetryFeaturePrefab { get; init; }

    static MountainSO? Mountain => EventManager.MountainManager?.MountainSO;

    static string Slot => EventManager.WeekendEventLoaded ? "WKND_" : "";

    static int WeekendGeneration => Preferences.GetInt(EventManager.WeekendEventGenerationPrefKey);

    /// <summary>Where the first hill of a mountain that isn't completed is saved.</summary>
    public static string LowestSegKey(int mountain) => FormattableString.Invariant($"{LowestSegPrefKey}{Slot}{mountain}");

    /// <summary>Where the weekend event is saved to which that hill belongs: the next event begins at the foot again.</summary>
    public static string LowestSegGenKey(int mountain) => FormattableString.Invariant($"{LowestSegGenPrefKey}{Slot}{mountain}");

    public static void CaptureHillCompleteNumber() => CapturedHillCompleteNumber = LastDisplayedHillNumber;

    /// <summary>Finds the hill to show and draws it anew.</summary>
    public void UpdateProgressMap()
    {
        // In the middle of a switch, mountain and distance don't belong together.
        if (Mountain is not { MountainSegments.Count: > 0 } mountain || EventManager.MountainSwitchActive) return;
        LoadLowestSegment();
        _lastShownSegment = SegmentToShow(mountain);

        // The intro and the segment after it are the first hill together.
        var first = _lastShownSegment <= 1 ? 0 : _lastShownSegment;
        _hillStart = mountain.StartOf(first);
        _hillEnd = mountain.FinishOf(_lastShownSegment);
        _nextHillStart = mountain.EndOf(_lastShownSegment);
        LastDisplayedHillNumber = _lastShownSegment;
        HillText.Value = $"{LastDisplayedHillNumber}";
        ShowOwnCar();
        ShowWhatWaits(isCar: EventManager.MountainManager?.FollowingLevel is not null);
        PlaceMarks(mountain, first);
        ShowProgress();
    }

    public void UpdateProgress()
    {
        if (_max.Value > _nextHillStart && _lastShownSegment < Mountain?.MountainSegments.Count - 1) UpdateProgressMap();
        else ShowProgress();
    }

    // Also while the screen is hidden.
    protected override void Created() => ListenAlways(new(isConnecting: true));

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnTuningApplied, ShowOwnCar);
        wires.On(ref Localization.LanguageChanged, WritePercent);
    }

    protected override void Enabled()
    {
        _max = _hillDistance.Max;
        _max.OnValueUpdated += UpdateProgress;
        UpdateProgressMap();
        TelemetryMapLifecycle.RegisterActive();
    }

    protected override void Disabled()
    {
        LastDisplayedHillNumber = 0;
        TelemetryMapLifecycle.RegisterInactive();
        _max.OnValueUpdated -= UpdateProgress;
    }

    protected override void Destroyed() => ListenAlways(new(isConnecting: false));

    void ListenAlways(Wires wires)
    {
        wires.On(ref EventManager.HillCompleted, OnHillCompleted);
        wires.On(ref EventManager.MountainSwitchEnded, OnMountainSwitchEnded);
    }

    static void ForgetLowestSegment(int mountain)
    {
        Preferences.DeleteKey(LowestSegKey(mountain));
        Preferences.DeleteKey(LowestSegGenKey(mountain));
    }

    /// <summary>The one that holds the best distance, but neither the intro nor one that is completed.</summary>
    int SegmentToShow(MountainSO mountain)
    {
        var last = mountain.MountainSegments.Count - 1;
        var segment = Math.Max(1, _lowestAllowedSegment);
        while (segment < last && mountain.EndOf(segment) <= _max.Value) segment++;
        return Math.Min(segment, last);
    }

    float ShareOf(float distance) => Maths.InverseLerp(_hillStart, _hillEnd, distance);

    void ShowOwnCar(TuningItem? applied = null) => OwnCar.Sprite = _cars.GetOwnSidePicture() ?? OwnCar.Sprite;

    void ShowWhatWaits(bool isCar)
    {
        NextCar.SceneObject.Active = isCar;
        Trophy.SceneObject.Active = !isCar;
    }

    void ShowProgress()
    {
        FillImage.FillAmount = ShareOf(_max.Value);
        var percent = (int)MathF.Round(FillImage.FillAmount * 100);
        if (percent == _shownPercent) return;
        _shownPercent = percent;
        WritePercent();
    }

    void WritePercent()
    {
        if (_shownPercent is { } percent) HillPercentText.Value = Localization.Percent(percent);
    }

    void PlaceMarks(MountainSO mountain, int firstSegment)
    {
        Marks.DestroyChildren();
        List<TelemetryMark_B> marks = [];
        for (var segment = firstSegment; segment <= _lastShownSegment; segment++)
        {
            foreach (var pickUp in mountain.PickUpsOf(segment))
            {
                var mark = TelemetryRoadRewardPrefab();
                mark.Initialize(Marks, pickUp.Kind, ShareOf(pickUp.Distance));
                marks.Add(mark);
            }
        }

        // The next car's window pushes the last marks back, one before the other, and a feature those beside it to either side.
        for (var i = marks.Count - 2; i >= 0; i--) marks[i].StayBefore(marks[i + 1]);
        foreach (var unlock in mountain.ProgressMapPointsData.UnlocksBetween(_hillStart, _hillEnd))
        {
            var feature = TelemetryFeaturePrefab();
            feature.Initialize(Marks, unlock.UnlockType, ShareOf(unlock.UnlockPoint));
            var place = marks.Count(mark => mark.Share < feature.Share);
            marks.Insert(place, feature);
            for (var i = place - 1; i >= 0; i--) marks[i].StayBefore(marks[i + 1]);
            for (var i = place + 1; i < marks.Count; i++) marks[i].StayBehind(marks[i - 1]);
        }
    }

    void LoadLowestSegment()
    {
        if (_loadedMountain == _currentMountain.Value) return;
        _loadedMountain = _currentMountain.Value;
        var isOfAnotherEvent = Preferences.GetInt(LowestSegGenKey(_loadedMountain), -1) != WeekendGeneration;
        if (_hillDistance.IsUsingWeekendSlot && isOfAnotherEvent) ForgetLowestSegment(_loadedMountain);
        _lowestAllowedSegment = Preferences.GetInt(LowestSegKey(_loadedMountain));
    }

    void OnHillCompleted(int levelID)
    {
        // The completed level says which hill it was: by now the distance may already lie on the next one.
        _lowestAllowedSegment = Math.Max(_lowestAllowedSegment, _climbed.HillOf(levelID) + 1);
        var mountain = _loadedMountain == NoMountain ? _currentMountain.Value : _loadedMountain;
        Preferences.SetInt(LowestSegKey(mountain), _lowestAllowedSegment);
        Preferences.SetInt(LowestSegGenKey(mountain), WeekendGeneration);
    }

    void OnMountainSwitchEnded()
    {
        // The signal also comes when the car was only put back on the road; then the completed hills stay.
        if (_loadedMountain != _currentMountain.Value) ForgetLowestSegment(_loadedMountain);
        _loadedMountain = NoMountain;
        ShowNewMountain().Forget();
    }

    async Task ShowNewMountain()
    {
        await Wait.EndOfFrame(Lifetime);
        UpdateProgressMap();
    }
}
