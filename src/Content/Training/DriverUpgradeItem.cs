using static Hairpin.Content.Kit;
using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

/// <summary>
/// One level of the training: a stone on the way, and beside it what the level gave. What is to come is a secret, but not when it comes.
/// </summary>
sealed class DriverUpgradeItem : ScrollItem<ScrollItemData>
{
    static readonly Plate Waiting = new(Theme.Round, Theme.Dark.Face, Theme.Edge);
    static readonly Plate Current = new(Theme.Round, Theme.Own.Face, Theme.Edge);
    static readonly Plate Done = new(Theme.Round, Theme.Green.Face, Theme.Edge);
    static readonly Plate Walked = new(0, Theme.Green.Top);
    static readonly Plate Ahead = new(0, Theme.Ink);

    [Inject] IDriverUpgradeMappingProvider _driverUpgradeMappingProvider = null!;

    DriverUpgrade? _upgrade;

    public required Image Way { get; init; }
    public required Image Stone { get; init; }
    public required Text LevelText { get; init; }
    public required RowView Row { get; init; }
    public required Image EffectIcon { get; init; }
    public required Text EffectText { get; init; }
    public required BarView Progress { get; init; }

    public static DriverUpgradeItem Template()
    {
        var way = Shape(Box.Fill.LeftPart(18).Move(75, 0), Ahead);
        var number = Label(Box.Fill.Inset(10, 0), "", Theme.Button);
        var stone = Shape(Box.Fill.Spot(0, 0.5f, 112, 112).Move(84, 0), Waiting, number);
        var icon = Icon(Box.Fill.LeftPart(112).Inset(8), "question");
        var effect = Label(Box.Fill.WithoutLeft(130).WithoutRight(16), "", Theme.Body.Sized(46), Align.Left);
        var progress = Bar(Box.Fill.WithoutLeft(130).Inset(0, 34), Theme.Green);
        var row = Row(Box.Fill.WithoutLeft(152).Inset(16, 10), icon, effect, progress);
        return Group("Level", Box.Fill, way, row, stone).Add(new DriverUpgradeItem
        {
            Way = way,
            Stone = stone,
            LevelText = number,
            Row = row,
            EffectIcon = icon,
            EffectText = effect,
            Progress = progress,
        });
    }

    /// <summary>The level that it shows now.</summary>
    public DriverUpgrade? GetDriverUpgrade() => _upgrade;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.DriverUpgradeProcessCompleted, OnUpgraded);

    protected override void InitItemData(ScrollItemData data)
    {
        _upgrade = EventManager.GetDriverUpgradeByLevel(data.Index + 1);
        LevelText.Value = $"{data.Index + 1}";
        Refresh();
    }

    /// <summary>The next level has its turn as soon as this one is done.</summary>
    void OnUpgraded(DriverUpgrade level) => Refresh();

    /// <summary>Such as "0.2% shorter rests".</summary>
    internal static void Tell(Text text, DriverUpgradeType type, float multiplier) =>
        text.SetTerm($"Training/{type}", Localization.Percent(100 * Math.Abs(multiplier - 1), "0.##"));

    void Refresh()
    {
        if (_upgrade is not { } level) return;

        // The last level is reached and not done.
        var isReached = level == EventManager.GetCurrentDriverUpgrade();
        var isGoal = isReached && level.levelId == DriverUpgradeManager.LastLevel;
        var isCurrent = isReached && !isGoal;
        (Way.Sprite, Stone.Sprite) = level.completed || isGoal ? (Walked, Done) : isCurrent ? (Ahead, Current) : (Ahead, Waiting);
        Row.State = level.completed ? Normal : isGoal ? Claimable : isCurrent ? Selected : Locked;
        EffectIcon.Sprite = level.completed
            ? _driverUpgradeMappingProvider.GetUpgradeIcon(level.type)
            : Sprite.Named(isGoal ? "flag_end" : isCurrent ? "question" : "lock");
        EffectText.SceneObject.Active = !isCurrent;
        if (level.completed) Tell(EffectText, level.type, level.multiplier);
        else if (isGoal) EffectText.SetTerm("Training/Complete");
        else EffectText.SetTerm("Training/OpensAfter", $"{level.levelId - 1}");
        Progress.SceneObject.Active = isCurrent;
        Progress.Fill.FillAmount = GameUtilities.Normalize(level.progressLevel, 0f, level.upgradesNeeded, 0, 1);
        Progress.Label.Value = $"{level.progressLevel}/{level.upgradesNeeded}";
    }
}

/// <summary>All that the training has done for one of the drive's values.</summary>
sealed class DriverUpgradeInfoItem : Component
{
    public required DriverUpgradeType UpgradeType { get; init; }
    public required Text UpgradeTypeText { get; init; }

    public static PopupView Panel()
    {
        var popup = Popup(Box.Fill.Middle(940, 840).Move(0, -20), "Training/Title", Theme.PopupPurple);
        popup.Room.Holding(
            Paragraph(Box.Fill.TopPart(190).Inset(20, 0), "Training/Info", Theme.Price),
            Tray(Box.Fill.WithoutTop(210), Line(0, DriverUpgradeType.StaminaReload), Line(1, DriverUpgradeType.TopSpeed)));
        return popup.Hidden();
    }

    protected override void Enabled() =>
        DriverUpgradeItem.Tell(UpgradeTypeText, UpgradeType, EventManager.GetDriverUpgradeMultiplier(UpgradeType));

    static RowView Line(int index, DriverUpgradeType type)
    {
        var icon = Icon(Box.Fill.LeftPart(112), TrainingBindings.IconOf(type));
        var text = Label(Box.Fill.WithoutLeft(130), "", Theme.Body.Sized(46), Align.Left);
        var row = Row(Box.Fill.Line(index, 2, 14), icon, text);
        row.SceneObject.Add(new DriverUpgradeInfoItem { UpgradeType = type, UpgradeTypeText = text });
        return row;
    }
}
