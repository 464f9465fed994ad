namespace Hairpin.Game;

/// <summary>Turns the finger on a button into purchases: one for a tap, and faster and faster ones for a hold.</summary>
public abstract class HeldButtonHandler : Component
{
    const float InitialDelay = 0.5f;
    const float SlowestInterval = 0.5f;
    const float FastestInterval = 0.05f;
    const float SpeedIncreaseTime = 2;

    bool _isHeld;
    bool _hasRepeated;
    float _heldFor;
    float _nextRepeat;

    public required Button Button { get; init; }
    /// <summary>Buys one level; any other control may ask for it too.</summary>
    public void UpgradeAction() => Buy(isFirst: !_hasRepeated);

    protected abstract void Buy(bool isFirst);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnTutorialTriggered, CancelAction);
        wires.On(ref Button.PointerDown, BeginHold);
        wires.On(ref Button.PointerUp, CancelAction);
        wires.On(ref Button.Clicked, OnClickAction);
    }

    protected override void Disabled() => CancelAction();

    protected override void Frame()
    {
        if (!_isHeld) return;

        // Each repeat is timed from the one before, not from the frame that noticed it: a hold buys the same at any frame rate.
        _heldFor += Time.Delta;
        while (_heldFor >= _nextRepeat)
        {
            _nextRepeat += Maths.Lerp(SlowestInterval, FastestInterval, (_nextRepeat - InitialDelay) / SpeedIncreaseTime);
            UpgradeAction();
            _hasRepeated = true;
        }
    }

    void BeginHold()
    {
        _isHeld = true;
        _hasRepeated = false;
        _heldFor = 0;
        _nextRepeat = InitialDelay;
    }

    void CancelAction() => _isHeld = false;

    void CancelAction(TutorialDataSO tutorial) => CancelAction();

    void OnClickAction()
    {
        if (!_hasRepeated) UpgradeAction();
    }
}

/// <summary>The finger on an upgrade card.</summary>
public sealed class UpgradeButtonHandler : HeldButtonHandler
{
    public required UpgradeButtonBase Card { get; init; }

    protected override void Buy(bool isFirst) => Card.Upgrade(firstTap: isFirst, free: false);
}
