namespace Hairpin.Game;

/// <summary>Asks whether the car takes a cargo.</summary>
public class RoadQuestOfferPopup : RoadQuestPopup
{
    [Inject] RoadQuestReward _reward = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    public required RoadQuestView View { get; init; }

    /// <summary>The words for the way to the drop, and the place from which it is measured.</summary>
    protected virtual (string Term, double From) Way => ("RoadQuest/DeliveryOver", Cargo.StartDistance);

    public override void Initialize()
    {
        ShowCargo();
        SoundManager.PlayUISound?.Invoke(SoundType.QuestEncountered);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref View.Yes.Clicked, OnAcceptButtonClicked);
        wires.On(ref View.No.Clicked, OnDeclineButtonClicked);
        wires.On(ref Localization.LanguageChanged, ShowWay);
    }

    protected void ShowCargo()
    {
        View.Face.Show(Cargo.EventType, Cargo.IsVip);
        View.Story.Term = $"RoadQuest/{Cargo.EventType}_Desc";
        ShowRewards(Cargo.EventRewards, Cargo.IsVip);
        ShowWay();
    }

    protected virtual void OnAcceptButtonClicked()
    {
        _reward.Track(Cargo.EventType, "questroadStart");
        Answer(true);
    }

    protected virtual void OnDeclineButtonClicked() => Answer(false);

    /// <summary>In capitals but for the unit.</summary>
    void ShowWay()
    {
        var left = RoadQuestDistance.MetresLeft(Cargo.EndDistance, Way.From);
        View.Distance.Value = string.Format(Localization.Translate(Way.Term).ToUpperLocalized(), Units.Way(left, _mph.Value));
    }

    static void Answer(bool isAccepted)
    {
        EventManager.OnMountainEventAccepted?.Invoke(isAccepted);
        Close();
    }
}

/// <summary>The same for a cargo that may cost something.</summary>
public class RoadQuestOfferPopup_B : RoadQuestOfferPopup
{
    public override void Initialize()
    {
        base.Initialize();
        View.Penalty.Show(Cargo.CurrentQuestData);
    }
}

/// <summary>Opens from the widget: what is on the roof, and how far it still has to go.</summary>
public sealed class RoadQuestContinuePopup_B : RoadQuestOfferPopup_B
{
    [Inject] IHillDistanceParameters _hillDistance = null!;

    protected override (string Term, double From) Way => ("RoadQuest/ToGo", _hillDistance.Current.Value);

    public override void Initialize()
    {
        ShowCargo();
        View.Penalty.Show(Cargo.CurrentQuestData);
    }

    protected override void OnAcceptButtonClicked() => Close();

    protected override void OnDeclineButtonClicked()
    {
        EventManager.HideScreen?.Invoke(GetInParents<UIScreen>()!, true);
        EventManager.ChangeScreen?.Invoke(ScreenType.RoadQuestAreYouSurePopup_B);
    }
}

/// <summary>Asks once more before a cargo is given up.</summary>
public sealed class RoadQuestAreYouSurePopup_B : RoadQuestPopup
{
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    public required Text ProgressText { get; init; }
    public required Button KeepGoingButton { get; init; }
    public required Button GiveUpButton { get; init; }

    public override void Initialize()
    {
        ShowRewards(Cargo.EventRewards, Cargo.IsVip);
        var done = Math.Max(_hillDistance.Current.Value - Cargo.StartDistance, 0);
        var way = RoadQuestDistance.MetresLeft(Cargo.EndDistance, Cargo.StartDistance);
        ProgressText.Value = $"{Units.Way(done, _mph.Value)} / {Units.Way(way, _mph.Value)}";
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref KeepGoingButton.Clicked, Close);
        wires.On(ref GiveUpButton.Clicked, GiveUp);
    }

    void GiveUp()
    {
        if (Cargo.ActiveQuestObject is { } quest && quest.Lives()) quest.GiveUp();
        else Cargo.Clear();
        EventManager.OnMountainEventAccepted?.Invoke(false);
        Close();
    }
}

/// <summary>How far a cargo has to go, as the player reads it.</summary>
static class RoadQuestDistance
{
    /// <summary>The drop counts as reached this far before its place.</summary>
    const double Reach = 7;

    /// <summary>In whole metres. It is never 0: a car that stands there still has its cargo, which leaves it a few metres on.</summary>
    public static double MetresLeft(double drop, double from) => Math.Max(Math.Ceiling(drop - from - Reach), 1);
}
