using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>One of the garage's cars: a tap shows it, or its cover if the player hasn't reached it.</summary>
public sealed class CarTierPart : Component
{
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject] ICarModificationProvider _cars = null!;

    LevelData? _levelData;

    public required CardView Card { get; init; }
    public int LevelID { get; private set; }
    public bool IsSelected { get; private set; }

    public static CarTierPart Template(Box box)
    {
        // The row moves the chosen card to its middle, and a second click would choose the one that has come there.
        var card = CarCard(box, FirstCar, "").Committing();
        return card.SceneObject.Add(new CarTierPart { Card = card });
    }

    /// <summary>A car that the player hasn't reached is a number to him.</summary>
    public static string NameOf(LevelData car, bool isUnlocked) =>
        isUnlocked ? car.CarName : $"{Localization.Translate("Generic/Car")} {car.LevelID}";

    public void Initialize(LevelData levelData)
    {
        _levelData = levelData;
        LevelID = _levelDatabase.GetLevelIDOfLevelData(levelData);
        IsSelected = levelData == _levelDatabase.GetCurrentLevelData();
        var isUnlocked = _levelDatabase.IsLevelUnlocked(LevelID);
        Card.State = IsSelected ? ControlState.Selected : isUnlocked ? ControlState.Normal : ControlState.Locked;
        Card.Label.Value = NameOf(levelData, isUnlocked);

        // Under its cover on show, it must not be seen here either.
        Card.IsShut = !isUnlocked;
        ShowCar();
    }

    protected override void Created() => Card.Clicked += Click;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnCustomizationApplied, OnCustomizationApplied);

    void OnCustomizationApplied(CustomizationItemBase item)
    {
        if (IsSelected) ShowCar();
    }

    void ShowCar() => Card.Icon!.Sprite = Card.IsShut ? CarPortraits.Covered : _cars.GetPictureOf(_levelData!);

    void Click()
    {
        if (_levelData is { } level && !IsSelected) EventManager.ChangeCarTo?.Invoke(level);
    }
}
