/*
 * Fills two reels from the roll's data and writes a project caption. Both reels store their list
 * and then call the base's Initialize, which fills the slots through their overrides. The car reel
 * ends as soon as its strip stands, while the land reel puts off completion until the sky icon has
 * risen.
 */
namespace Hairpin.Game;

/// <summary>The reel of cars.</summary>
public sealed class CarSpecCarScreen : CarSpecReel
{
    IReadOnlyList<CarEntry> _cars = [];

    public void PopulateFromData(RollScreenDataSO data, CarType target)
    {
        _cars = data.cars;
        // A car that isn't in the list gives -1, which Initialize turns into the first entry.
        Initialize(_cars.Count, _cars.ToList().FindIndex(car => car.carType == target));
    }

    protected override void Fill(CarSpecStateTypeObject slot, int entry) => slot.Show(_cars[entry].sprite);
}

/// <summary>A caption that numbers the player's cars as projects.</summary>
public sealed class CarSpecProjectScreen : Component
{
    public required CanvasGroup CanvasGroup { get; init; }
    public required Text Caption { get; init; }
    public int projectId { get; init; }

    public void Initialize(int carId)
    {
        CanvasGroup.Alpha = 0;
        Caption.Value = (carId < 10 ? "PROJECT 00" : "PROJECT 0") + carId;
    }

    protected override void Started() => Initialize(projectId + 1);
}

/// <summary>The reel of lands. When it stands, the land's sky rises over it: a sun, rain or snow by day, a moon by night.</summary>
public sealed class CarSpecTypeScreen : CarSpecReel
{
    IReadOnlyList<EnvironmentEntry> _environments = [];
    int _target;

    /// <summary>The land is chosen; its sky is shown next.</summary>
    public event Action? LandChosen;

    public required Func<EnvironmentEntry, Sprite> DaySky { get; init; }

    public float DayNightRevealDelay { get; init; } = 0.2f;

    public void PopulateFromData(RollScreenDataSO data, RollScreenEnvironmentType target)
    {
        _environments = data.environments;
        // Clamped here too, since Land uses it as an index into the list.
        _target = Math.Max(_environments.ToList().FindIndex(land => land.environmentType == target), 0);
        Initialize(_environments.Count, _target);
    }

    public void CloseAllDayNightIcons()
    {
        foreach (var slot in Slots) slot.CloseDayNightIcon();
    }

    public override void Stop()
    {
        base.Stop();
        Tween.KillAll(this);
        // The icons' own tweens have other targets than this reel, so killing its sequence doesn't
        // end them; closing each icon does.
        CloseAllDayNightIcons();
    }

    protected override void Fill(CarSpecStateTypeObject slot, int entry)
    {
        slot.Show(_environments[entry].sprite);
        slot.SetEnvironmentName(_environments[entry].localizationKey);
    }

    protected override void ShowMystery(CarSpecStateTypeObject slot)
    {
        base.ShowMystery(slot);
        // The slot was filled like the others first, so it still bears a land's name.
        slot.SetEnvironmentName("");
    }

    protected override void Land()
    {
        LandChosen?.Invoke();
        var slot = TargetSlot;
        // Set before the icon rises; by night the slot raises its moon instead.
        slot.sunIcon?.Sprite = DaySky(_environments[_target]);
        new Sequence()
            .AppendInterval(DayNightRevealDelay)
            .AppendCallback(slot.AnimateDayNightIconIn)
            .AppendInterval(slot.IconRiseDuration)
            .AppendCallback(Complete)
            .SetTarget(this);
    }
}
