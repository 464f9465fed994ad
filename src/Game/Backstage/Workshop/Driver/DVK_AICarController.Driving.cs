/*
 * Works out pedals and steering for a car without a driver. In each physics step PhysicsStep calls
 * LookForObstacles, Navigate, CheckStuck and FeedCar, in that order: rays give rayInput, Navigate
 * joins it with the way to the goal, CheckStuck decides on reversing and FeedCar hands the result
 * to the car. The steps share the input properties and reversingNow, so the order matters: what
 * CheckStuck decides reaches FeedCar at once but Navigate only in the next step.
 */
namespace Hairpin.Game;

// From what the driver sees to pedals and steering.
public sealed partial class DVK_AICarController
{
    /// <summary>Above it the car slows for every turn.</summary>
    const float CorneringKmh = 30;

    /// <summary>
    /// A car that stands for <see cref="StuckSeconds"/> is stuck. It backs out until <see cref="BackedOutSeconds"/>, or until it is fast.
    /// </summary>
    const float StuckSeconds = 2, BackedOutSeconds = 4, BackedOutKmh = 25;

    const float StandstillKmh = 5;

    // What its rays see
    public bool useRaycasts { get; set; } = true;
    public float raycastLength { get; init; } = 3;

    /// <summary>Of the outermost rays, in degrees.</summary>
    public float raycastAngle { get; init; } = 30;

    /// <summary>
    /// Leaves out the layer on which DVK_AIBrakeZonesContainer puts its zones, which would
    /// otherwise count as obstacles.
    /// </summary>
    public int obstacleLayers { get; init; } = Physics.AllLayers & ~(1 << Layers.IgnoreRaycast);

    /// <summary>In the car's own space.</summary>
    public Vector3 rayOrigin { get; init; } = new(0, 0.1f, 2);

    public SceneObject? obstacle { get; private set; }
    public float rayInput { get; private set; }
    public bool raycasting { get; private set; }

    /// <summary>An obstacle is so near that the way must wait.</summary>
    public bool ignoreWaypointNow { get; private set; }

    // How fast it goes, in km/h. Unless limited, the maximum is the car's own.
    public bool limitSpeed { get; set; }
    public float maximumSpeed { get; set; } = 100;
    public bool smoothedSteer { get; init; } = true;

    /// <summary>Metres to keep from whom it follows.</summary>
    public int stopFollowDistance { get; init; } = 30;

    // How far it has come
    public int currentWaypointIndex { get; private set; }
    public int totalWaypointPassed { get; private set; }
    public int lap { get; private set; }
    public bool stopAfterLap { get; set; }
    public int stopLap { get; set; } = 10;

    public bool reversingNow { get; private set; }

    /// <summary>Seconds spent stuck.</summary>
    public float resetTime { get; private set; }

    public float steerInput { get; private set; }
    public float throttleInput { get; private set; }
    public float brakeInput { get; private set; }
    public float handbrakeInput { get; private set; }

    float Speed => CarController.speed;

    /// <summary>From 1 at nine tenths of the maximum to 0 at it.</summary>
    float Limiter => Maths.Clamp01(10 - 10 * Maths.Clamp01(Speed / maximumSpeed));

    /// <summary>
    /// Holds only until the next Navigate, which works out the inputs anew.
    /// </summary>
    public void Stop() => (steerInput, throttleInput, brakeInput, handbrakeInput) = (0, 0, 0, 1);

    void LookForObstacles()
    {
        (rayInput, raycasting) = (0, false);
        if (useRaycasts)
        {
            // With 30 degrees the rays go out at 0, 10, 30, -30 and -10.
            float inner = MathF.Floor(raycastAngle / 3), outer = MathF.Floor(raycastAngle);
            foreach (var angle in (ReadOnlySpan<float>)[0, inner, outer, -outer, -inner]) LookForObstacle(angle);
        }
        rayInput = Maths.Clamp(rayInput, -1, 1);
        // One side ray of 3 metres that hits at 1 metre gives 0.67, enough to drop the waypoint;
        // at 2 metres it gives 0.33 and both are steered by. Equal hits on both sides cancel out
        // and leave the waypoint in force.
        ignoreWaypointNow = raycasting && MathF.Abs(rayInput) > 0.5f;
    }

    void LookForObstacle(float angle)
    {
        var direction = Transform.TransformDirection(Rotation.AngleAxis(angle, Vector3.UnitY).Rotate(Vector3.UnitZ));
        if (!Physics.Raycast(Transform.TransformPoint(rayOrigin), direction, out var hit, raycastLength, obstacleLayers)) return;

        var seen = hit.Collider.SceneObject;
        var isPrey = navigationMode == NavigationMode.ChaseTarget && targetChase is { } prey && seen.IsWithin(prey.SceneObject);
        // The car's own parts are no obstacle, nor is whom it chases, or it would steer away from
        // its goal.
        if (isPrey || seen.IsWithin(SceneObject)) return;

        raycasting = true;
        // Straight ahead has no side to steer to, so this ray only reports that something is
        // there.
        if (angle == 0) return;

        // Steers away from the side of the hit, the harder the nearer it is: nothing at full
        // length, 1 at no distance.
        rayInput -= Maths.Sign(angle) * (1 - Maths.Clamp01(hit.Distance / raycastLength));
        obstacle = seen;
    }

    void Navigate()
    {
        var turn = Maths.Clamp(Transform.InverseTransformDirection(navigator.DesiredVelocity).X, -1, 1);
        // Anything beyond 0.4 becomes full lock, so 0.5 steers as hard as 1.
        if (MathF.Abs(turn) > 0.4f) turn = Maths.Sign(turn);

        if (navigationMode == NavigationMode.FollowWaypoints ? !DriveCourse() : !GoAfterTarget())
        {
            Stop();
            return;
        }

        if (!reversingNow && Speed > CorneringKmh)
        {
            // A full turn moves a third from throttle to brake. That is over the 0.25 below, so
            // the throttle closes altogether; a turn of 0.3 moves only 0.1 and merely eases it.
            throttleInput -= MathF.Abs(turn) / 3;
            brakeInput += MathF.Abs(turn) / 3;
        }
        if (navigationMode == NavigationMode.FollowTarget)
            (throttleInput, brakeInput) = (WithoutTrembling(throttleInput), WithoutTrembling(brakeInput));
        // Comes after the mode has set its pedals, because a brake zone overrules them. With the
        // default zone a car at 80 km/h brakes fully from within 100 metres until it is down to
        // 50.
        if (targetBrake is { } zone && Speed > zone.targetSpeed && DistanceSquaredTo(zone.Transform) < zone.distance * zone.distance)
            (throttleInput, brakeInput) = (0, 1);
        if (brakeInput > 0.25f) throttleInput = 0;

        // While the car backs out its direction is -1, which turns the wheels the other way, so
        // that the nose still swings towards the goal.
        steerInput = Maths.Clamp(rayInput + (ignoreWaypointNow ? 0 : turn), -1, 1) * CarController.direction;
        (throttleInput, brakeInput) = (Maths.Clamp01(throttleInput), Maths.Clamp01(brakeInput));
        // A full brake here means full power backwards, because FeedCar swaps the pedals.
        // Otherwise a nearly standing car that brakes is held by the handbrake instead.
        if (reversingNow) (throttleInput, brakeInput, handbrakeInput) = (0, 1, 0);
        else if (Speed < StandstillKmh && brakeInput >= 0.5f) (brakeInput, handbrakeInput) = (0, 1);
    }

    static float WithoutTrembling(float pedal) => pedal < 0.05f ? 0 : pedal;

    /// <summary>Returns false where there is nothing to drive to.</summary>
    bool DriveCourse()
    {
        if (waypointsContainer is not { waypoints: var course })
        {
            Log.Error("Waypoints Container Couldn't Found!");
            return false;
        }
        if (course.Count == 0)
        {
            Log.Error("Waypoints Container Doesn't Have Any Waypoints!");
            return false;
        }
        // Laps count from 0 and rise when the last waypoint is passed, so a stopLap of 10 allows
        // ten full laps.
        if (stopAfterLap && lap >= stopLap) return false;

        // Stays the one just passed for the rest of this step, while the destination already moves
        // on to the next.
        var waypoint = course[currentWaypointIndex];
        var distance = Vector3.Distance(waypoint.Transform.Position, Transform.Position);
        if (distance < waypoint.radius) PassWaypoint(course.Count);
        navigator.Destination = course[currentWaypointIndex].Transform.Position;
        if (reversingNow) return true;

        // The braking distance grows with speed: a radius of 20 counts from 20 metres at 30 km/h
        // and from 80 metres at 120.
        var isNear = distance < course[currentWaypointIndex].radius * Speed / 30;
        // The pedals change over within 1 km/h of the target speed: half a unit below it gives
        // half throttle, one or more above it gives full brake.
        throttleInput = Limiter * (isNear ? Maths.Clamp01(waypoint.targetSpeed - Speed) : 1);
        brakeInput = isNear ? Maths.Clamp01(Speed - waypoint.targetSpeed) : 0;
        handbrakeInput = 0;
        return true;
    }

    void PassWaypoint(int count)
    {
        totalWaypointPassed++;
        currentWaypointIndex++;
        if (currentWaypointIndex < count) return;

        currentWaypointIndex = 0;
        lap++;
    }

    /// <summary>Returns false where there is nobody.</summary>
    bool GoAfterTarget()
    {
        if (targetChase is not { } target) return false;

        navigator.Destination = target.Position;
        // The destination is kept up to date while backing out, but the pedals are left to
        // Navigate.
        if (reversingNow) return true;

        (throttleInput, brakeInput, handbrakeInput) = (Limiter, 0, 0);
        if (navigationMode == NavigationMode.ChaseTarget) return true;

        // The faster it is, the earlier it slows down.
        var distance = MathF.Sqrt(DistanceSquaredTo(target));
        // With 30 metres to keep, the brake is 0 from there on outwards. At 27 metres nearness is
        // 0.9, which gives a brake of 0.5, and Navigate then closes the throttle; at 24 metres the
        // brake is full. A negative throttle is clamped there too.
        var nearness = Maths.Clamp01(distance / stopFollowDistance);
        if (distance < stopFollowDistance * (1 + 4 * Maths.Clamp01(Speed / 50)))
            (throttleInput, brakeInput) = ((-5 + 6 * nearness) * Limiter, 5 - 5 * nearness);
        return true;
    }

    void CheckStuck()
    {
        // Standing close behind whom it follows is as it should be, not a sign of being stuck.
        var waits = navigationMode == NavigationMode.FollowTarget && targetChase is { } target
            && DistanceSquaredTo(target) < stopFollowDistance * stopFollowDistance;
        if (waits || resetTime >= BackedOutSeconds || Speed >= BackedOutKmh)
        {
            (reversingNow, resetTime) = (false, 0);
            return;
        }

        var stands = Speed <= StandstillKmh && Vector3.Dot(CarController.Rigid.Velocity, Transform.Forward) <= 1;
        // Time also runs on while it backs out, so two seconds of standing are followed by up to
        // two of reversing. Slow driving only pauses the count; reaching BackedOutKmh clears it.
        if (stands || reversingNow) resetTime += Time.FixedDelta;
        reversingNow = resetTime >= StuckSeconds;
    }

    void FeedCar()
    {
        var car = CarController;
        // Stop pulls the handbrake, so a car with nowhere to go doesn't back out, however long it
        // stands.
        var backsOut = reversingNow && handbrakeInput == 0;
        car.direction = backsOut ? -1 : 1;
        var isIdle = car.changingGear || car.cutGas;
        // Backwards the pedals change places: the brake of 1 from Navigate becomes the throttle.
        var (throttle, brake) = backsOut ? (brakeInput, throttleInput) : (throttleInput, brakeInput);
        (car.throttleInput, car.brakeInput) = isIdle ? (0, 0) : (throttle, brake);
        // Closes a share of the gap in each step: with steps of 0.02 seconds, 0.4 of what remains.
        car.steerInput = smoothedSteer ? Maths.Lerp(car.steerInput, steerInput, 20 * Time.FixedDelta) : steerInput;
        car.handbrakeInput = handbrakeInput;
    }
}
