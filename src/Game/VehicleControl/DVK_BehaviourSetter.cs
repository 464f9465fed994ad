namespace Hairpin.Game;

/// <summary>Gives the car that it is on another preset than its template's.</summary>
[Order(DVK_CarControllerV4.ExecutionOrder + 1)]
public sealed class DVK_BehaviourSetter : DVK_Core
{
    public required DVK_BehaviorType BehaviorTypeDefault { get; init; }

    protected override void Created() => CarController.ApplyBehaviorType(BehaviorTypeDefault);
}
