namespace Hairpin.Game;

/// <summary>Shows on the driving screen what is on the roof, and how far it has to go.</summary>
public class RoadQuestWidget : Component
{
    [Inject] RoadQuestMode _mode = null!;
    [Inject] RoadQuestHelper _main = null!;
    [Inject] RoadQuestWeekendHelper _weekend = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    (int Distance, bool InFeet, string Language) _shown;

    public required CanvasGroup CanvasGroup { get; init; }
    public required IReadOnlyDictionary<RoadQuestType, Sprite> QuestIcons { get; init; }
    public required Image QuestIcon { get; init; }
    public required Text QuestDistance { get; init; }

    /// <summary>What is there only while something is on the roof.</summary>
    public required SceneObject Lesson { get; init; }

    protected RoadQuestState Cargo => _mode.Cargo;

    protected override void Listen(Wires wires)
    {
        wires.On(ref _main.OnEventActiveStateChanged, OnRoadQuestStateChanged);
        wires.On(ref _weekend.OnEventActiveStateChanged, OnRoadQuestStateChanged);
    }

    protected override void Enabled() => OnRoadQuestStateChanged();

    protected override void Frame()
    {
        if (!Cargo.IsActive) return;
        var left = RoadQuestDistance.MetresLeft(Cargo.EndDistance, _hillDistance.Current.Value);
        var now = ((int)Math.Round(Units.Distance((float)left, _mph.Value)), _mph.Value, Localization.LanguageCode);
        if (now == _shown) return;
        _shown = now;
        QuestDistance.Value = Units.Way(left, _mph.Value);
    }

    protected virtual void OnRoadQuestStateChanged()
    {
        CanvasGroup.SetVisible(Cargo.IsActive);
        Lesson.Active = Cargo.IsActive;
        if (Cargo.IsActive && QuestIcons.TryGetValue(Cargo.EventType, out var icon)) QuestIcon.Sprite = icon;
    }
}

/// <summary>It also tells what the cargo costs, and leads to where it can be given up.</summary>
public sealed class RoadQuestWidget_B : RoadQuestWidget
{
    bool _wasActive;

    public required RoadQuestPenalty Penalty { get; init; }
    public required Button ContinueButton { get; init; }

    /// <summary>Marks a cargo that costs something until the player has looked at it.</summary>
    public required SceneObject NotifyIcon { get; init; }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref ContinueButton.Clicked, OpenCargo);
        wires.On(ref Localization.LanguageChanged, OnRoadQuestStateChanged);
    }

    protected override void OnRoadQuestStateChanged()
    {
        base.OnRoadQuestStateChanged();
        Penalty.Show(Cargo.CurrentQuestData);
        var isBurden = Cargo is { IsActive: true, CurrentQuestData: RoadQuestDataB };
        if (!isBurden || !_wasActive) NotifyIcon.Active = isBurden;
        _wasActive = isBurden;
    }

    void OpenCargo()
    {
        NotifyIcon.Active = false;
        EventManager.ChangeScreen?.Invoke(ScreenType.RoadQuestContinuePopup_B);
    }
}

/// <summary>Shows the widget of the variant that is played, and tells the game when that changes.</summary>
public sealed class RoadQuestWidgetSelector : Component
{
    [Inject] RoadQuestMode _mode = null!;
    [Inject] RoadQuestHelper _road = null!;

    bool _isB;

    public required SceneObject DefWidget { get; init; }
    public required SceneObject BWidget { get; init; }

    protected override void Created() => Select();

    protected override void Frame()
    {
        if (_mode.HasTradeoffs == _isB) return;
        Select();
        _road.OnAbVariantChanged?.Invoke();
    }

    void Select()
    {
        _isB = _mode.HasTradeoffs;
        DefWidget.Active = !_isB;
        BWidget.Active = _isB;
    }
}
