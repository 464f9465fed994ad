namespace Hairpin.Game;

/// <summary>Lets the labels of shifts and overtaking rise, and sweeps them away with their screen.</summary>
public sealed class IncomeButtonCurrencyAnimator : Component
{
    const float MoveDuration = 1;
    const float FadeDuration = 0.5f;

    readonly List<IncomeButtonCurrencyDisplay> _rising = [];

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ShowIncomeCurrencyGain, Show);
        wires.On(ref EventManager.OnScreenChanged, Clear);
        wires.On(ref EventManager.AdditiveSceneChanged, Clear);
    }

    void Show(string amount, Transform start, Transform end, bool isBoosted, bool isOvertake)
    {
        var label = ProjectBuilder.GetObjectFromPool(IncomeButtonCurrencyDisplay.PoolKey, end.SceneObject).Require<IncomeButtonCurrencyDisplay>();
        label.SetCurrencyText(amount, isBoosted, isOvertake);
        label.CurrencyText.Alpha = 1;
        label.Transform.LocalScale = Vector3.Zero;
        label.RectTransform.CanvasPosition = start.SceneObject.RectTransform.CanvasPosition;
        _rising.Add(label);

        var way = label.RectTransform.TweenAnchoredPosition(label.RectTransform.AnchoredPosition with { Y = 0 }, MoveDuration);
        new Sequence()
            .Append(way.SetEase(Ease.OutCubic))
            .Join(label.Transform.TweenScale(1, MoveDuration / 6))
            .Append(label.CurrencyText.TweenAlpha(0, FadeDuration))
            .SetTarget(label)
            .OnComplete(() => Return(label));
    }

    void Clear<T>(T whatChanged)
    {
        foreach (var label in _rising.ToList()) Return(label);
    }

    void Return(IncomeButtonCurrencyDisplay label)
    {
        if (!_rising.Remove(label) || !label.Lives()) return;
        Tween.KillAll(label);
        ProjectBuilder.ReleaseObjectToPool(IncomeButtonCurrencyDisplay.PoolKey, label.SceneObject);
    }
}
