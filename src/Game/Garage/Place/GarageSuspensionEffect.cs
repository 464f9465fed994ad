using static Hairpin.Game.CustomizationType;

namespace Hairpin.Game;

/// <summary>Lets a car's body nod on its springs when a part is fitted to one of its ends. Whoever places the car tells whose it is.</summary>
public sealed class GarageSuspensionEffect : Component
{
    const float PressSeconds = 0.05f, PressDepth = 0.025f;

    Tween? _movement;
    float _defY;

    public LevelData? LevelData { get; set; }
    public ICarModificationProvider? CarModification { get; set; }
    public IGameSettingsProvider? GameSettingsProvider { get; set; }

    /// <summary>Of each of the slow turns.</summary>
    public float DownTime { get; init; } = 0.2f;

    /// <summary>In degrees, down at the front.</summary>
    public float FirstXRot { get; init; } = 0.35f;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnCustomizationApplied, OnCustomizationApplied);

    protected override void Enabled() => _defY = Transform.LocalPosition.Y;

    protected override void Disabled() => _movement?.Kill(complete: true);

    void OnCustomizationApplied(CustomizationItemBase item)
    {
        if (LevelData?.IsSameCar(CarModification?.GetCurrentLevelData()) != true) return;
        switch (item.CustomizationType)
        {
            case FrontBumper or Hood or Skirt or AirIntake or Fender:
                SetSuspensionEffect(isFront: true);
                break;
            case Spoiler or RearBumper or Exhaust:
                SetSuspensionEffect(isFront: false);
                break;
        }
    }

    void SetSuspensionEffect(bool isFront)
    {
        _movement?.Kill(complete: true);
        var tilt = isFront ? FirstXRot : -FirstXRot;
        Tween Turn(float degrees, float seconds) =>
            Transform.TweenLocalRotation(Rotation.Euler(degrees, 0, 0), seconds).SetEase(Ease.Flash);
        Tween Lift(float y, float seconds) =>
            Transform.TweenLocalPosition(Transform.LocalPosition with { Y = y }, seconds).SetEase(Ease.Flash);

        _movement = new Sequence()
            .Append(Lift(_defY - PressDepth, PressSeconds))
            .Append(Turn(tilt, PressSeconds))
            .Append(Turn(-tilt, DownTime))
            .Join(Lift(_defY, DownTime))
            .Append(Turn(tilt, DownTime))
            .Append(Turn(0, DownTime))
            .SetTarget(this);
    }
}
