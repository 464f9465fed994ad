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
        Wear(State.GetAllEquippedItems());
    }

    /// <summary>Shows the car as it came, whatever it has earned since.</summary>
    public void ApplyDefaultCustomizations(LevelData levelData)
    {
        _levelData = levelData;
        Wear(State!.Catalogue.GetDefaultItems(levelData));
    }

    /// <summary>Equips an item that is owned or comes from tuning; any other is only tried on. For the current level's car.</summary>
    public void ApplyCustomization(CustomizationItemBase item, bool isTuning)
    {
        if (_levelData != _carModification.GetCurrentLevelData() || State is not { } state) return;
        if (!Handlers.TryGetValue(item.CustomizationType, out var handler)) return;

        var isOwned = isTuning || state.IsUnlocked(item);
        if (isOwned || _carModification.TestCustomization()) state.Equip(item);
        else state.Preview(item);
        if (isOwned) state.Save();

        Wear([item]);
        if (isTuning) handler.Reveal();
    }

    public void ApplyOpponentRandomCustomizations(LevelData levelData)
    {
        if (_carModification.GetSelectedCarCustomization(levelData.CarType) is { } catalogue)
            ApplyOpponentCustomizationsFromItems(levelData, catalogue.GetRandomItems());
    }

    /// <summary>Dresses a rival: nothing is owned, saved or announced, it never rusts, and one bad item doesn't stop the others.</summary>
    public void ApplyOpponentCustomizationsFromItems(LevelData levelData, IReadOnlyList<CustomizationItemBase> items)
    {
        if (items.Count == 0) return;

        _levelData = null;
        var stock = _carModification.GetSelectedCarCustomization(levelData.CarType)?.GetDefaultItems(levelData) ?? [];
        foreach (var item in items.UnionBy(stock, item => item.CustomizationType).Where(item => item is not BodyRustCustomizationItemBase))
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
        if (State?.ResetPreviewStatuses() == true) Wear(State.GetAllEquippedItems());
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

    void Wear(IEnumerable<CustomizationItemBase> items)
    {
        foreach (var item in items)
        {
            Show(item);
            EventManager.OnCustomizationApplied?.Invoke(item);
            EventManager.RefreshQuestCargo?.Invoke();
        }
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
