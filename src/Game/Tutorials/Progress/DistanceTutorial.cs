namespace Hairpin.Game;

/// <summary>A lesson whose moment depends on how far the car has ever come, on the road that it drives now.</summary>
public abstract class DistanceTutorial : BaseTutorial
{
    [Inject] IHillDistanceParameters _hillDistance = null!;

    GenericParameter<float>? _boundMax;

    protected override void Enabled()
    {
        base.Enabled();
        RewireMaxDistanceSubscription();
        HillDistanceModeSubscription.AddSlotChangeListener(RewireMaxDistanceSubscription);
    }

    protected override void Disabled()
    {
        base.Disabled();
        HillDistanceModeSubscription.RemoveSlotChangeListener(RewireMaxDistanceSubscription);
        UnwireMaxDistanceSubscription();
    }

    protected abstract void OnMaxDistanceChanged();

    void RewireMaxDistanceSubscription()
    {
        // The signal may just have taken its road away.
        if (!IsRunning) return;
        UnwireMaxDistanceSubscription();
        _boundMax = _hillDistance.Max;
        _boundMax.OnValueUpdated += OnMaxDistanceChanged;
    }

    void UnwireMaxDistanceSubscription() => _boundMax?.OnValueUpdated -= OnMaxDistanceChanged;
}
