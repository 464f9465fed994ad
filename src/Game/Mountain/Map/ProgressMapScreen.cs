namespace Hairpin.Game;

/// <summary>The current mountain with its road, what stands along it, and the car driving up to where it has come.</summary>
public sealed class ProgressMapScreen : Component, IInitializable
{
    const float DriveSeconds = 2;
    const float PinClearance = 70;

    /// <summary>A car that stops on a mark has passed it, whatever the rounding.</summary>
    const float PassedTolerance = 0.0001f;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] ICarModificationProvider _cars = null!;
    [Inject] EndRewards _rewards = null!;
    [Inject] ClimbedMountain _climbed = null!;
    [Inject("Mph")] GenericParameter<bool> _isMph = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;

    readonly List<(float Along, ProgressMapPoint Point)> _points = [];
    (string Mountain, float Along) _lastShown = ("", 0);
    (MountainSO Mountain, MapGround Ground)? _map;

    /// <summary>The mountain on show.</summary>
    public MountainSO? MountainSO { get; private set; }

    /// <summary>The metres from its foot to its last finish.</summary>
    public float MountainLength => MountainSO?.FinishOf(MountainSO.MountainSegments.Count - 1) ?? 0;

    /// <summary>A window of another shape shows another map.</summary>
    public required Func<MapGround> Ground { get; init; }

    public required Text MountainHeaderText { get; init; }

    /// <summary>Clears the map, and shows a mountain's picture and its road, driven so far.</summary>
    public required Action<string, MapPath, float> DrawMountain { get; init; }

    /// <summary>Puts what stands for a mark on the map.</summary>
    public required Func<MapMark, Vector2, ProgressMapPoint> PlaceMark { get; init; }

    public required RectTransform CarPin { get; init; }
    public required Image CarImage { get; init; }
    public required Text DistanceText { get; init; }
    public required Image NextIcon { get; init; }
    public required Text NextText { get; init; }
    public required Image NextBar { get; init; }

    public void Initialize()
    {
        if (_climbed.MountainSO is { } mountain) Show(mountain);
    }

    public void Show(MountainSO mountain)
    {
        var (look, title) = MountainLooks.Shown(_currentMountain.Value);
        MountainSO = mountain;
        var length = MountainLength;
        var reached = _hillDistance.Max.Value;
        var marks = MapMark.Of(mountain);
        var signs = marks.FindAll(mark => mark.Kind != MapMarkKind.Reward);
        var ground = Ground();
        _map = (mountain, ground);
        var path = new MapPath(ground, signs.Select(sign => sign.Distance / length));

        // A new car starts a few metres before the end of the hill that the last one has climbed.
        var passed = _rewards.Hill > 1 ? MathF.Max(reached, mountain.StartOf(_rewards.Hill)) : reached;
        var carAlong = path.Along(passed / length);

        MountainHeaderText.Value = Localization.ToUpper(title);
        DrawMountain(look, path, carAlong);
        PlaceMarks(marks, path, length);
        ShowNextSign(signs, passed);
        CarImage.Sprite = _cars.GetOwnSidePicture() ?? CarImage.Sprite;
        DistanceText.Value = Units.Way(reached + DistanceReadout.NoseMetres, _isMph.Value);
        Drive(path, _lastShown.Mountain == title ? _lastShown.Along : 0, carAlong);
        _lastShown = (title, carAlong);
    }

    protected override void Frame()
    {
        if (_map is var (mountain, ground) && ground != Ground()) Show(mountain);
    }

    protected override void Disabled() => Tween.KillAll(this);

    /// <summary>The pick-ups first, so that the signs lie over them.</summary>
    void PlaceMarks(List<MapMark> marks, MapPath path, float mountainLength)
    {
        _points.Clear();
        foreach (var mark in marks.OrderBy(mark => mark.Kind != MapMarkKind.Reward))
        {
            var along = path.Along(mark.Distance / mountainLength);
            var point = PlaceMark(mark, path.PointAt(along));
            point.Initialize(mark, Units.Way(mark.Distance, _isMph.Value));
            _points.Add((along, point));
        }
    }

    void ShowNextSign(List<MapMark> signs, float passed)
    {
        var next = signs.Find(sign => sign.Distance > passed) ?? signs[^1];
        var from = signs.FindLast(sign => sign.Distance < next.Distance)?.Distance ?? 0;
        NextIcon.Sprite = next.Icon;
        NextText.SetTerm("Map/Next", next.Name, Units.Way(MathF.Max(0, next.Distance - passed - DistanceReadout.NoseMetres), _isMph.Value));
        NextBar.FillAmount = Maths.InverseLerp(from, next.Distance, passed);
    }

    void Drive(MapPath path, float from, float to)
    {
        Tween.KillAll(this);
        Tween.Value(from, to, DriveSeconds, UpdateCarPosition).SetEase(Ease.InOutSine).SetTarget(this);
        UpdateCarPosition(from);

        void UpdateCarPosition(float along)
        {
            CarPin.AnchoredPosition = path.PointInsideBendsAt(along, PinClearance) * new Vector2(1, -1);
            CarImage.Transform.LocalScale = new(path.RunsRightAt(along) ? 1 : -1, 1, 1);
            foreach (var (place, point) in _points)
            {
                if (along >= place - PassedTolerance) point.Hide();
                else point.Show();
            }
        }
    }
}
