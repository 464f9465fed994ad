namespace Hairpin.Game;

/// <summary>What is sold for a car is closed from the line on: money spent there would never drive a metre.</summary>
public sealed class ClosedAtTheLine : Component
{
    CanvasGroup _group = null!;

    protected override void Created() => _group = SceneObject.Require<CanvasGroup>();

    protected override void Frame()
    {
        if (_group.Interactable == RoadEnd.IsReached) _group.SetVisible(!RoadEnd.IsReached);
    }
}
