namespace Hairpin.Game;

// The view that the game is played in: it slides along beside the car without turning, unless it is asked to swing round.
public sealed partial class DVK_Camera
{
    /// <summary>Metres that the eye sinks for a car that would stand upright; on a slope, by the sine of it.</summary>
    public const float SideSlopeDrop = 1.4f;

    /// <summary>Likewise for each degree by which the picture leans.</summary>
    const float LeanDrop = 0.05f;

    /// <summary>Further than this behind its furthest point, a reversing player is reminded of the button.</summary>
    const float ReverseHelperDistance = 8;
    const float GlideSeconds = 1;

    /// <summary>
    /// The picture widens from a crawl up to what the last car reaches: each car is seen to gather speed. It takes its time, or it would
    /// pump with every press. At a lookout the valley counts, not the speed.
    /// </summary>
    const float SideWidensFromKmh = 8, SideWidestAtKmh = 46, SideWidenRate = 1.2f;

    /// <summary>The eye comes closer as the picture widens, so that the car stays as large. This share of that way it also sinks.</summary>
    const float SinkingShare = 0.85f;

    /// <summary>The eye looks to where the road is in so many metres: up at a wall that waits, and over a crest.</summary>
    const float SightMetres = 15;
    const float UsualRise = 0.17f, SightShare = 0.22f, FurthestDown = -0.7f, FurthestUp = 0.2f, SightRate = 2;

    /// <summary>
    /// While the car pulls and stands, the picture closes in on it by so many degrees, moves it towards the middle by so many metres, and on a
    /// wall leans over further, by this share. It opens as the car breaks loose.
    /// </summary>
    const float StrainZoom = 6, StrainCentring = 0.6f, StrainLean = 1, StrainRate = 1, ReliefRate = 2;

    /// <summary>The picture goes down with the heaviest landing: in m/s at first, and how long it takes to come back.</summary>
    const float LandingSpeed = 6, LandingSeconds = 0.13f;

    /// <summary>The rise of the car's nose, as a sine, at which a slope begins to count as a wall, and at which it is one.</summary>
    const float GentleRise = 0.17f, WallRise = 0.31f;
    const float WallTurnRate = 1.5f;
    const float LookoutRate = 1.8f;

    /// <summary>Metres between two cars up to which both are shown, and from which on the camera cares for the player's alone.</summary>
    const float FurthestCompanion = 14, LostCompanion = 19;
    const float CompanionRate = 2.5f;

    /// <summary>A metre of height beyond this counts as so many metres of length, or a tall car's roof would reach the buttons.</summary>
    const float UsualHeight = 2.2f, RoomOfHeight = 2;

    /// <summary>Metres of road that the picture shows round its middle, without what a car needs there.</summary>
    const float ShownRoad = 5.5f, RoomOfCar = 4.2f;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    float _framing = 1;
    Vector3 _positionOffset;
    Vector3 _lookOffset;
    Vector3 _carVelocity;
    float _wallShare;
    float _lookoutShare;
    float _sight;
    float _pace;
    float _strain;
    float _sinking, _sinkingSpeed;
    Vector3 _companionGap;
    bool _isReverseHelperActive;

    /// <summary>From the car to the eye, in world axes.</summary>
    public Vector3 SidePositionOffset { get; init; } = new(-3, 2, -5);

    /// <summary>From the car to the point in the middle of the picture.</summary>
    public Vector3 SideLookOffset { get; init; }

    /// <summary>How far the eye moves on a wall: further to the side a slope shows as steep as it is.</summary>
    public Vector3 SideWallShift { get; init; }

    /// <summary>Degrees by which the picture leans back on a wall, so that one feels it.</summary>
    public float SideWallLean { get; init; }

    /// <summary>How far the eye moves at a <see cref="Lookout"/>.</summary>
    public Vector3 SideLookoutShift { get; init; }

    public float SideFollowSmoothing { get; init; } = 5;
    public float SideMinimumFOV { get; init; } = 50;

    /// <summary>What the side view widens to with speed: the road then streams past faster than the car is.</summary>
    public float SideMaximumFOV { get; init; } = 50;

    /// <summary>Metres by which a wide picture is aimed higher: the car is nearer to its foot, and more sky shows.</summary>
    public float WideLift { get; init; }

    /// <summary>The share of the follow's lag that is made up for. What is left lets a fast car pull ahead in the picture.</summary>
    public float SideLagCompensation { get; init; }

    /// <summary>The offsets suit a car that reaches so far from its middle. For a longer or very tall one the camera steps back.</summary>
    public float FramedExtent { get; init; } = 2;

    /// <summary>When the car is further than this behind its furthest point, the side view waits for it.</summary>
    public float WaitDistance { get; init; } = 8;

    /// <summary>Another car that the picture makes room for while it is near.</summary>
    public Func<DVK_CarControllerV4?>? Companion { get; init; }

    /// <summary>In degrees, below 0 on a wall.</summary>
    float Lean => SideWallLean * _wallShare * (1 + StrainLean * _strain);

    Vector3 EyeOffset => _positionOffset + SideWallShift * _wallShare + SideLookoutShift * _lookoutShare;
    Quaternion SideRotation =>
        Rotation.Look(_lookOffset - EyeOffset + Vector3.UnitY * (_sight + (Canvas.IsWide ? WideLift : 0)))
            * Rotation.Euler(0, 0, Lean);

    /// <summary>0 on an ordinary slope and 1 on a wall, for a car that faces this way.</summary>
    public static float WallShareOf(Vector3 forward) => Maths.InverseLerp(GentleRise, WallRise, forward.Y);

    /// <summary>Swings the side view round the car to other offsets. They hold until the next reset or car switch.</summary>
    public void SwingTo(Vector3 positionOffset, Vector3 lookOffset, float seconds)
    {
        Tween.KillAll(Transform);
        Tween.To(() => _positionOffset, value => _positionOffset = value, positionOffset, seconds)
            .SetEase(Ease.InOutSine).SetTarget(Transform);
        Tween.To(() => _lookOffset, value => _lookOffset = value, lookOffset, seconds)
            .SetEase(Ease.InOutSine).SetTarget(Transform);
    }

    /// <summary>Starts at other offsets and swings into the side view.</summary>
    public void SwingFrom(Vector3 positionOffset, Vector3 lookOffset, float seconds)
    {
        _positionOffset = positionOffset;
        _lookOffset = lookOffset;
        ChangeCamera(CameraMode.SIDE);
        SwingTo(SidePositionOffset, SideLookOffset, seconds);
    }

    /// <summary>Glides over to the player's new car, which can't be driven until the camera is there.</summary>
    public void CarSwitchAnim()
    {
        if (Car is not { } car) return;
        Tween.KillAll(Transform);
        Mode = CameraMode.SIDE;
        _positionOffset = SidePositionOffset;
        _lookOffset = SideLookOffset;
        _carVelocity = Vector3.Zero;
        _isFrozen = true;
        InputBlock.Hold(this);
        Transform.TweenRotation(SideRotation, GlideSeconds);
        Transform.TweenPosition(SidePosition(car), GlideSeconds).OnKill(EndGlide);
    }

    void EndGlide()
    {
        _isFrozen = false;
        InputBlock.Release(this);
    }

    void FollowFromTheSide(DVK_CarControllerV4 car)
    {
        _sinking = Maths.SmoothDamp(_sinking, 0, ref _sinkingSpeed, LandingSeconds, Time.Delta);
        ActualCamera.Transform.LocalPosition = new(0, _sinking, 0);
        var metresBehind = _hillDistance.Max.Value - _hillDistance.Current.Value;
        RemindOfReverse(metresBehind > ReverseHelperDistance && _isReverse.Value);
        if (metresBehind > WaitDistance && !_watchesWinner) return;

        ComposePicture(car);
        var share = Maths.Approach(SideFollowSmoothing, Time.Delta);
        _carVelocity = Vector3.Lerp(_carVelocity, car.Rigid.Velocity, share);
        var lag = _carVelocity with { Z = 0 } / SideFollowSmoothing;
        Transform.Position = Vector3.Lerp(Transform.Position, SidePosition(car) + lag * SideLagCompensation, share);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, SideRotation, share);
        TargetFieldOfView = Maths.Lerp(SideMinimumFOV, SideMaximumFOV, _pace) - StrainZoom * _strain;
    }

    void RemindOfReverse(bool isNeeded)
    {
        if (_isReverseHelperActive == isNeeded) return;
        _isReverseHelperActive = isNeeded;
        EventManager.ReverseHelperNeeded?.Invoke(isNeeded);
    }

    /// <summary>The wall, another car, the valley, the road ahead, the speed and the strain each have their say, and each takes its time.</summary>
    void ComposePicture(DVK_CarControllerV4 car)
    {
        _wallShare = Maths.Lerp(_wallShare, WallShareOf(car.Transform.Forward), Maths.Approach(WallTurnRate, Time.Delta));
        _companionGap = Maths.Lerp(_companionGap, GapToCompanion(car), Maths.Approach(CompanionRate, Time.Delta));
        _lookoutShare = Maths.Lerp(_lookoutShare, LookoutShareAt(car), Maths.Approach(LookoutRate, Time.Delta));
        _sight = Maths.Lerp(_sight, SightFrom(car), Maths.Approach(SightRate, Time.Delta));
        var pace = Maths.InverseLerp(SideWidensFromKmh, SideWidestAtKmh, car.speed) * (1 - _lookoutShare);
        _pace = Maths.Lerp(_pace, pace, Maths.Approach(SideWidenRate, Time.Delta));
        _strain = Maths.Lerp(_strain, car.Struggle, Maths.Approach(car.Struggle > _strain ? StrainRate : ReliefRate, Time.Delta));
    }

    float FramingOf(DVK_CarControllerV4 car)
    {
        var size = DVK_GetBounds.GetOwnBounds(car.Transform).Size;
        return MathF.Max(1, (size.Z + RoomOfHeight * MathF.Max(0, size.Y - UsualHeight)) / 2 / FramedExtent);
    }

    void FeelLanding(DVK_CarControllerV4 car)
    {
        var strength = Maths.InverseLerp(DVK_WheelCollider.LightBump, DVK_WheelCollider.HeavyBump, car.RearLeftWheelCollider.FeltBump);
        _sinkingSpeed = MathF.Min(_sinkingSpeed, -LandingSpeed * strength);
    }

    /// <summary>Metres by which the middle of the picture rises for the road ahead. Not where the picture is somebody else's.</summary>
    float SightFrom(DVK_CarControllerV4 car)
    {
        if (_lookOffset != SideLookOffset || RoadPoint.At(car.Transform.Position.X + SightMetres) is not { } ahead) return 0;
        var rise = ahead.Position.Y - car.Transform.Position.Y - UsualRise * SightMetres;
        return Maths.Clamp(rise * SightShare, FurthestDown, FurthestUp);
    }

    /// <summary>1 at a lookout. Not while the player has swung the view round: then he has chosen what it shows.</summary>
    float LookoutShareAt(DVK_CarControllerV4 car) =>
        _positionOffset == SidePositionOffset && Lookout.IsAt(car.Transform.Position.X) ? 1 : 0;

    // On a wall, and as the picture leans, the car's tail hangs low; the camera goes down with it, to keep it clear of the controls.
    Vector3 SidePosition(DVK_CarControllerV4 car)
    {
        var offset = EyeOffset + new Vector3(-StrainCentring * _strain, LeanDrop * Lean - SideSlopeDrop * car.Transform.Forward.Y, 0);
        var stepBack = MathF.Max(1, (_companionGap.Length() / 2 + RoomOfCar) / ShownRoad);
        var closer = MathF.Min(1, HalfWidthAt(SideMinimumFOV) / HalfWidthAt(ActualCamera.FieldOfView));
        var place = (offset * closer) with { Y = offset.Y * Maths.Lerp(1, closer, SinkingShare) };
        return car.Transform.Position + _companionGap / 2 + place * _framing * stepBack;
    }

    /// <summary>Of what a picture shows a metre away.</summary>
    static float HalfWidthAt(float degrees) => MathF.Tan(degrees / 2 * Maths.Deg2Rad);

    /// <summary>Along the road; nothing for one that is out of sight.</summary>
    Vector3 GapToCompanion(DVK_CarControllerV4 car)
    {
        if (_watchesWinner || Companion?.Invoke() is not { } other || !other.Lives()) return Vector3.Zero;
        var gap = other.Transform.Position - car.Transform.Position;

        // One that pulls away must not be cut by the picture's edge while the view still widens.
        var soon = gap + (other.Rigid.Velocity - car.Rigid.Velocity) / CompanionRate;
        return soon with { Z = 0 } * Maths.InverseLerp(LostCompanion, FurthestCompanion, MathF.Abs(soon.X));
    }
}
