using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>For whoever goes on holding although his car is out of breath: nothing happens until he lets go.</summary>
sealed class LetGoWords : CallingWords
{
    const double PatienceSeconds = 2;

    double _outOfBreathSince = double.PositiveInfinity;

    /// <summary>Until the finger leaves the road, no other advice helps.</summary>
    [field: ThreadStatic]
    public static bool Calls { get; private set; }

    protected override bool Holds => Calls;
    protected override float ShownSeconds => EverySeconds;

    [Docked(Dock.News)]
    public static SceneObject Build() =>
        Build("LetGo", Gain(OneLine, "Tutorial/LetGo", 56, Theme.Yellow).AfterIcon("hand", scale: 1.4f).InCapitals(), group =>
            new LetGoWords { Group = group });

    protected override void Listen(Wires wires) => wires.On(ref EventManager.StaminaRelease, () => _outOfBreathSince = Time.Now);

    protected override void Frame()
    {
        if (!Pointer.IsDown) _outOfBreathSince = double.PositiveInfinity;
        Calls = Time.Now - _outOfBreathSince > PatienceSeconds;
        base.Frame();
    }

    protected override void Disabled() => Calls = false;
}
