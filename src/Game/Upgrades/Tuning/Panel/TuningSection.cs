namespace Hairpin.Game;

/// <summary>One card of the tuning list: the part, what it gives, and the button that buys it.</summary>
public sealed class TuningSection : Component
{
    [Inject] TuningShop _shop = null!;
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ITuningCostHolderProvider _costs = null!;

    TuningItem? _step;
    TuningItem? _connectedStep;

    public required IStateful Card { get; init; }
    public required Text HeaderText { get; init; }
    public required Image TuningImage { get; init; }
    public required Text StatUpgradeInfoText { get; init; }
    public required Text CostText { get; init; }
    public required Button Button { get; init; }

    /// <summary>Names the step that should come first, until that is done.</summary>
    public required SceneObject ConnectedQuestInfoLabel { get; init; }

    public required Text ConnectedQuestInfoText { get; init; }

    /// <summary>A chest has brought something that can be put on with this step.</summary>
    public required SceneObject PrizeMark { get; init; }

    /// <summary>Shown while a lesson points at the card.</summary>
    public required SceneObject TutorialHighlightObject { get; init; }

    /// <summary>Colours the card for the stat that it raises; none stands for the income multiplier.</summary>
    public required Action<CarUpgradeCondition_A?> ShowKind { get; init; }

    public bool IsCompleted => _step is not null && _carModification.IsTuningCompleted(_step.ID);

    /// <summary>The car stands before a wall, and this is the cheapest way up.</summary>
    public bool IsCalledFor => _step is not null && _step == WallWatch.Part;

    LevelData Level => _carModification.GetCurrentLevelData()!;
    string Multiplier => $"+{_costs.GetTuningMultiplier(Level.LevelID, _step!.ID):0.##}";

    public void Initialize(TuningItem step, TuningItem? connectedStep, TuningCost cost)
    {
        _step = step;
        _connectedStep = connectedStep;
        Button.SceneObject.Name = $"Buy{step.Type}";
        HeaderText.SetTerm($"Tuning/{step.Type}");
        ShowPicture();
        ShowGain(cost);

        var price = _shop.PriceOf(step);
        CostText.Icon = Sprite.Named(KeyTuningState.IsActive ? "keys" : "money");
        CostText.Value = double.IsInfinity(price) ? "-" : CurrencyFormatter.FormatPrice(price);
        if (connectedStep is not null)
        {
            // Where it takes two lines, its name stays on one.
            var name = Localization.Translate($"Tuning/{connectedStep.Type}").Replace(' ', '\u00A0');
            ConnectedQuestInfoText.SetTerm("Tuning/UnlockFirst", $"[{name}]");
        }
        UpdateButtonActivity();
    }

    /// <summary>Developer: the step, for nothing.</summary>
    public void DebugCompleteTuning()
    {
        if (_step is not null && !IsCompleted) _shop.Grant(_step);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnSoftCurrencyChanged, UpdateButtonActivity);
        wires.On(ref EventManager.OnKeyCurrencyChanged, UpdateButtonActivity);
        wires.On(ref EventManager.HideTuningButtons, UpdateButtonActivity);
        wires.On(ref EventManager.TuningActionCompleted, UpdateButtonActivity);
        wires.On(ref EventManager.TuningActionCompleted, ShowPicture);
        wires.On(ref Button.Clicked, Buy);
        wires.On(ref Button.Refused, PointAtPrice);
    }

    void Buy()
    {
        if (_step is null || !_shop.TryBuy(_step)) return;

        if (KeyTuningState.ActiveVariant == KeyTuningVariant.B) MultiplierGainFlyController.Instance?.Play(Button.RectTransform, Multiplier);
        if (_connectedStep is not null && !_carModification.IsTuningCompleted(_connectedStep.ID))
            EventManager.ShowLockedButtonInfo?.Invoke("Tuning/UnderRust");
    }

    void PointAtPrice()
    {
        if (_step is not null && !_shop.CanBuy(_step)) CostText.Punch(0.18f);
    }

    /// <summary>Some parts are shown on the car, which changes with each of them. A closed list may still hold the last car's.</summary>
    void ShowPicture()
    {
        if (_step is not null && _carModification.GetTuningRewards(Level, _step) is [.., var part]) TuningImage.Sprite = Level.PictureOf(part);
    }

    void ShowGain(TuningCost cost)
    {
        if (KeyTuningState.ActiveVariant == KeyTuningVariant.B)
        {
            StatUpgradeInfoText.Value = $"{Multiplier} {Localization.Translate("Generic/Multiplier")}";
            StatUpgradeInfoText.Icon = null;
            ShowKind(null);
            return;
        }
        var stat = TuningGain.NameOf(cost.StatType);
        StatUpgradeInfoText.Value = $"+{cost.StatAmount} {Localization.Translate($"Generic/{stat}")}";
        StatUpgradeInfoText.Icon = TuningGain.IconOf(cost.StatType);
        ShowKind(cost.StatType);
    }

    void UpdateButtonActivity()
    {
        if (_step is null) return;

        var canBuy = _shop.CanBuy(_step);
        Button.Interactable = canBuy;
        if (IsCompleted) Card.State = ControlState.Claimed;
        else Card.State = canBuy ? ControlState.Normal : ControlState.TooExpensive;
        PrizeMark.Active = _carModification.GetWaitingItems(Level, _step.Type).Count > 0;
        ConnectedQuestInfoLabel.Active = _connectedStep is not null && !_carModification.IsTuningCompleted(_connectedStep.ID);
    }
}
