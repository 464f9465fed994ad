namespace Hairpin.Game;

/// <summary>Turns the finger on an upgrade card into purchases: one for a tap, and faster and faster ones for a hold.</summary>
public sealed class UpgradeButtonHandler : Component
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
    public required UpgradeButtonBase Card { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnTutorialTriggered, CancelAction);
        wires.On(ref Button.PointerDown, BeginHold);
        wires.On(ref Button.PointerUp, CancelAction);
        wires.On(ref Button.Clicked, OnClickAction);
    }

    protected override void Disabled()
    {
        CancelAction();
    }

    protected override void Frame()
    {
        if (!_isHeld) return;

        // Each repeat is timed from the one before, not from the frame that noticed it: a hold buys the same at any frame rate.
        _heldFor += Time.Delta;
        while (_heldFor >= _nextRepeat)
        {
            var isFirst = !_hasRepeated;
            _hasRepeated = true;
            _nextRepeat += Maths.Lerp(SlowestInterval, FastestInterval, (_nextRepeat - InitialDelay) / SpeedIncreaseTime);
            Card.Upgrade(firstTap: isFirst, free: false);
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
        if (!_hasRepeated) Card.Upgrade(firstTap: true, free: false);
    }
}
