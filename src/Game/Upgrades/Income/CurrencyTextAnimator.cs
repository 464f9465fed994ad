namespace Hairpin.Game;

/// <summary>Floats the amounts that the drive earns. Its labels are reused; a change of screen sweeps them all away.</summary>
[Order(110)]
public sealed class CurrencyTextAnimator : Component
{
    // A text is gone before the next one, half a second younger, has risen to it.
    const float MoveDuration = 0.5f;
    const float FadeDuration = 0.12f;

    // Between these distances from the camera a text fades away: in a close-up it would fill the screen.
    const float HiddenWithin = 5.5f;
    const float ClearBeyond = 7.5f;

    // A milestone's board celebrates right behind the texts, so they turn pale for that long; and while a perk's name rises through them.
    const float PaleSeconds = 0.8f;
    const float PaleAlpha = 0.15f;

    readonly List<Label> _rising = [];
    double _paleUntil;

    public required CurrencyTextPoolWorld Pool { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ShowCurrencyGain, ShowCurrencyGain);
        wires.On(ref EventManager.ShowMoneyRacePointsGain, ShowMoneyRacePointsGain);
        wires.On(ref EventManager.OnMilestoneReached, TurnPale);
        wires.On(ref EventManager.OnScreenChanged, Sweep);
        wires.On(ref EventManager.AdditiveSceneChanged, Sweep);
    }

    protected override void LateFrame()
    {
        for (var i = _rising.Count - 1; i >= 0; i--)
        {
            var (label, start, end, born, fadesAt) = _rising[i];
            var age = (float)(Time.Now - born);
            if (Time.Now >= fadesAt + FadeDuration)
            {
                Return(i);
                continue;
            }
            var position = Vector3.Lerp(start.Position, end.Position, Ease.OutCubic.At(age / MoveDuration));
            label.Transform.Position = position;

            // It shrinks away: half transparent, its dark edge would make mud of its colour on grass.
            var left = 1 - Maths.Clamp01((float)(Time.Now - fadesAt) / FadeDuration);
            var text = label.CurrencyText;
            text.Transform.LocalScale = new(Ease.OutBack.At(3 * age / MoveDuration) * left);
            text.Alpha = ClearnessAt(position) * (Time.Now < _paleUntil || !PassingWords.IsQuiet ? PaleAlpha : 1);
        }
    }

    static float ClearnessAt(Vector3 position) => Camera.Current is { } camera
        ? Maths.InverseLerp(HiddenWithin, ClearBeyond, Vector3.Distance(camera.Transform.Position, position))
        : 1;

    void TurnPale() => _paleUntil = Time.Now + PaleSeconds;

    void ShowCurrencyGain(string amount, Transform start, Transform end, bool boosted) =>
        Show(start, end).SetCurrencyText(amount, boosted);

    void ShowMoneyRacePointsGain(string points, Transform start, Transform end) =>
        Show(start, end).SetMoneyRacePointsText(points);

    UpgradeButtonCurrencyDisplayerWorld Show(Transform start, Transform end)
    {
        MakeWay(start);
        var label = Pool.Get();
        _rising.Add(new(label, start, end, Time.Now, Time.Now + MoveDuration));
        return label;
    }

    /// <summary>When ticks come faster than texts rise, the one ahead fades early.</summary>
    void MakeWay(Transform start)
    {
        for (var i = 0; i < _rising.Count; i++)
        {
            if (_rising[i].Start == start && _rising[i].FadesAt > Time.Now) _rising[i] = _rising[i] with { FadesAt = Time.Now };
        }
    }

    void Sweep<T>(T whatChanged)
    {
        for (var i = _rising.Count - 1; i >= 0; i--) Return(i);
    }

    void Return(int index)
    {
        Pool.Return(_rising[index].Display);
        _rising.RemoveAt(index);
    }

    readonly record struct Label(UpgradeButtonCurrencyDisplayerWorld Display, Transform Start, Transform End, double Born, double FadesAt);
}
