namespace Hairpin.Game;

/// <summary>The moving picture of a clip: a few shots of cars on their mountains, each with a caption.</summary>
public sealed class ClipScene : Component
{
    const float ShotSeconds = 3;

    int _shown = -1;

    public required IReadOnlyList<Shot> Shots { get; init; }

    public required Text Caption { get; init; }
    public required Backdrop Flash { get; init; }

    public float Seconds => Shots.Count * ShotSeconds;

    public void ShowAt(float seconds)
    {
        var index = Math.Min((int)(seconds / ShotSeconds), Shots.Count - 1);
        var time = seconds - index * ShotSeconds;
        if (index != _shown) Cut(index);
        Shots[index].ShowAt(time / ShotSeconds);
        Caption.Transform.LocalScale = new(Ease.OutBack.At((time - 0.2f) / 0.4f));
        Flash.Alpha = 1 - Maths.Clamp01(time / 0.25f);
    }

    protected override void Disabled() => SoundManager.StopUISound?.Invoke(SoundType.DriveBy);

    protected override void Destroyed()
    {
        foreach (var shot in Shots) shot.Set.Destroy();
    }

    void Cut(int index)
    {
        _shown = index;
        foreach (var shot in Shots) shot.Set.Active = false;
        var set = Shots[index].Set;
        set.Active = true;
        if (set.Scene is null) SceneObject.Scene!.Add(set);
        Shots[index].Name(Caption);
        SoundManager.PlaySound(SoundType.DriveBy);
    }

    /// <summary>A sleeping place with its camera, and what moves there from the shot's first moment, 0, to its last, 1.</summary>
    /// <param name="Name">Writes its caption.</param>
    public sealed record Shot(SceneObject Set, Action<float> ShowAt, Action<Text> Name);
}
