namespace Hairpin.Game;

/// <summary>The one place where an item becomes visible on a car: worn, tried on, or lent to a rival.</summary>
public sealed class CustomizationController : Component
{
    [Inject] ICarModificationProvider _carModification = null!;

    LevelData? _levelData;

    /// <summary>The slots that this car has.</summary>
    public required IReadOnlyDictionary<CustomizationType, CustomizationHandlerBase> Handlers { get; init; }

    /// <summary>Raised for this car alone, after an item has been put on it.</summary>
    public Action<CustomizationItemBase>? Applied;

    /// <summary>What the car owns; none for a rival, or before the car is dressed.</summary>
    public CarCustomizationState? State => _levelData is null ? null : _carModification.GetCustomizationState(_levelData);

    /// <summary>Puts on the saved look of a level.</summary>
    public void Initialize(LevelData levelData)
    {
        _levelData = levelData;
        State!.ResetPreviewStatuses();
        ApplyCustomizations();
    }

    /// <summary>Shows the car as it came, whatever it has earned since.</summary>
    public void ApplyDefaultCustomizations(LevelData levelData)
    {
        _levelData = levelData;
        foreach (var item in State!.Catalogue.GetDefaultItems(levelData)) ApplyCustomizationsOnStart(item);
    }

    /// <summary>Puts on all that the car wears or is trying on.</summary>
    public void ApplyCustomizations()
    {
        foreach (var item in State!.GetAllEquippedItems()) ApplyCustomizationsOnStart(item);
    }

    /// <summary>Shows an item on the car and announces it. Who owns it stays as it is, and nothing is saved.</summary>
    public void ApplyCustomizationsOnStart(CustomizationItemBase item)
    {
        if (!CanWear(item)) return;

        CustomizationLogger.Log($"Applying customization: {item.CustomizationType}");
        Show(item);
        EventManager.OnCustomizationApplied?.Invoke(item);
        EventManager.RefreshQuestCargo?.Invoke();
    }

    /// <summary>Equips an item that is owned or comes from tuning; any other is only tried on. For the current level's car.</summary>
    public void ApplyCustomization(CustomizationItemBase item, bool isTuning)
    {
        if (_levelData?.IsSameCar(_carModification.GetCurrentLevelData()) != true || State is not { } state || !CanWear(item)) return;

        var isOwned = isTuning || state.IsUnlocked(item);
        if (isOwned || _carModification.TestCustomization())
        {
            CustomizationLogger.Log($"Unequipped item: {state.GetWornItem(item.CustomizationType)?.ID}");
            state.Equip(item);
        }
        else state.Preview(item);
        if (isOwned) state.Save();

        ApplyCustomizationsOnStart(item);
        if (isTuning) Handlers[item.CustomizationType].Reveal();

        // Paint that was bought before the rust went shows only now.
        if (item is BodyRustCustomizationItemBase { IsRusted: false } && state.GetEquippedItem(CustomizationType.BodyPaint) is { } paint)
            EventManager.ApplyCustomization?.Invoke(paint, false);
    }

    /// <summary>Puts on something of every slot at random, as if the level's car had chosen it. It lasts until the saved look is read again.</summary>
    public void ApplyRandomCustomizations(LevelData levelData)
    {
        _levelData = levelData;
        foreach (var item in State!.Catalogue.GetRandomItems())
        {
            State.Equip(item);
            ApplyCustomizationsOnStart(item);
        }
    }

    public void ApplyOpponentRandomCustomizations(LevelData levelData)
    {
        if (_carModification.GetSelectedCarCustomization(levelData.CarType) is { } catalogue)
            ApplyOpponentCustomizationsFromItems(levelData, catalogue.GetRandomItems());
        else CustomizationLogger.LogWarning($"No CarCustomizationSO for opponent CarType={levelData.CarType}");
    }

    /// <summary>Dresses a rival: nothing is owned, saved or announced, it never rusts, and one bad item doesn't stop the others.</summary>
    public void ApplyOpponentCustomizationsFromItems(LevelData levelData, IReadOnlyList<CustomizationItemBase> items)
    {
        if (items.Count == 0) return;

        _levelData = null;
        foreach (var item in items.Where(item => !Handlers.ContainsKey(item.CustomizationType)))
            CustomizationLogger.LogWarning($"No handler for opponent customization type: {item.CustomizationType}");
        var catalogue = _carModification.GetSelectedCarCustomization(levelData.CarType);
        var stock = catalogue?.GetDefaultItems(levelData) ?? [];
        foreach (var item in items.UnionBy(stock, item => item.CustomizationType)
            .Where(item => catalogue?.GetCustomization(item.CustomizationType)?.ShowsNeglect != true))
        {
            try
            {
                Show(item);
            }
            catch (Exception error)
            {
                Log.Warning($"Opponent customization failed for {item.CustomizationType} (ID={item.ID}): {error.Message}");
            }
        }
    }

    /// <summary>Takes off what was only being tried on.</summary>
    public void ResetCustomizations()
    {
        if (State is not { } state) return;

        state.ResetPreviewStatuses();
        // Another copy of the car may have ended the previews already, so this one looks at what it shows itself.
        foreach (var item in state.GetAllEquippedItems())
        {
            if (Handlers.TryGetValue(item.CustomizationType, out var handler) && handler.Item != item) ApplyCustomizationsOnStart(item);
        }
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ApplyCustomization, ApplyCustomization);
        wires.On(ref EventManager.OnGarageTabButtonClicked, ResetByType);
        wires.On(ref EventManager.OnPanelChanged, ResetByPanel);
        wires.On(ref EventManager.OnArcadeCustomizationPanelClosed, ResetCustomizations);
        wires.On(ref EventManager.OnGarageClosed, ResetCustomizations);
        wires.On(ref EventManager.ResetPreviews, ResetCustomizations);
    }

    void ResetByType(CustomizationType type) => ResetCustomizations();

    void ResetByPanel(PanelType panel) => ResetCustomizations();

    bool CanWear(CustomizationItemBase item)
    {
        if (Handlers.ContainsKey(item.CustomizationType)) return true;

        CustomizationLogger.LogWarning($"No handler found for customization type: {item.CustomizationType}");
        return false;
    }

    void Show(CustomizationItemBase item)
    {
        if (!Handlers.TryGetValue(item.CustomizationType, out var handler)) return;

        handler.Apply(item);
        // Parts first, so that the exhausts which move to a new bumper are there when paint and rust follow.
        foreach (var other in Handlers.Values.Where(other => other != handler).OrderBy(other => other is not PartCustomizationHandler))
            other.Follow(item);
        Applied?.Invoke(item);
    }
}
