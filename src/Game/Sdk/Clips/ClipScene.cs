namespace Hairpin.Game;

/// <summary>The moving picture of a clip: in each shot a car races in before its mountain, holds the middle, and races off.</summary>
public sealed class ClipScene : Component
{
    const float ShotSeconds = 3;
    const float EnterSeconds = 0.7f;
    const float LeaveSeconds = 0.45f;
    const float OffStage = 2300;
    const float RoadSpeed = 1500;

    Shot[] _shots = [];
    int _heardShot = -1;

    /// <summary>For each mountain, the shots that it offers.</summary>
    public required Shot[][] Mountains { get; init; }

    /// <summary>The terms of the captions, one for each shot.</summary>
    public required string[] Captions { get; init; }

    public required Backdrop Sky { get; init; }
    public required Image Car { get; init; }
    public required Text Caption { get; init; }
    public required Backdrop Flash { get; init; }

    /// <summary>The road's markings, which repeat after <see cref="MarkingPeriod"/> units.</summary>
    public required RectTransform Markings { get; init; }

    public required float MarkingPeriod { get; init; }

    /// <summary>The car with its shadow and dust.</summary>
    public required RectTransform Racer { get; init; }

    public required Image[] Dust { get; init; }

    public float Seconds => Captions.Length * ShotSeconds;

    public void ShowAt(float seconds)
    {
        var index = Math.Min((int)(seconds / ShotSeconds), _shots.Length - 1);
        var time = seconds - index * ShotSeconds;
        if (index != _heardShot) SoundManager.PlaySound(SoundType.DriveBy);
        _heardShot = index;
        (Sky.Sprite, Car.Sprite) = _shots[index];
        if (Caption.Term != Captions[index]) Caption.Term = Captions[index];
        Caption.Transform.LocalScale = new(Ease.OutBack.At((time - 0.2f) / 0.4f));
        Flash.Alpha = 1 - Maths.Clamp01(time / 0.25f);

        var way = Ease.OutCubic.At(time / EnterSeconds) - 1 + Ease.InBack.At((time - ShotSeconds + LeaveSeconds) / LeaveSeconds);
        Racer.AnchoredPosition = new(way * OffStage + 24 * MathF.Sin(2.2f * seconds), 0);
        Car.RectTransform.AnchoredPosition = new(0, 5 * MathF.Sin(19 * seconds) + 3 * MathF.Sin(31 * seconds));
        Markings.AnchoredPosition = new(-Maths.Repeat(RoadSpeed * seconds, MarkingPeriod), 0);
        for (var i = 0; i < Dust.Length; i++)
        {
            var age = Maths.Repeat(1.8f * seconds + (float)i / Dust.Length, 1);
            Dust[i].RectTransform.AnchoredPosition = new(-420 * age, (30 + 45 * (i % 3)) * age);
            Dust[i].Transform.LocalScale = new(0.3f + age);
            Dust[i].Alpha = 0.8f * (1 - age);
        }
    }

    protected override void Created()
    {
        var first = Chance.Range(0, Mountains.Length);
        _shots = [.. Enumerable.Range(first, Captions.Length).Select(mountain => Mountains[mountain % Mountains.Length].GetRandom())];
    }

    protected override void Disabled() => SoundManager.StopUISound?.Invoke(SoundType.DriveBy);

    /// <summary>A mountain's picture and one of its cars.</summary>
    public sealed record Shot(Sprite Mountain, Sprite Car);
}
