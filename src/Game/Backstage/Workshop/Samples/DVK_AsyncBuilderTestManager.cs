/*
 * Runs hand-started tests against a vehicle builder and leaves the outcome in the log and in
 * lastTestResult. Each button method hands its test to Run, which lets one through at a time by
 * isTestRunning and turns exceptions into a result. Started subscribes to the builder's events and
 * Destroyed takes the same handlers off again, so the builder does not hold on to a destroyed
 * component.
 */
using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>Tries the vehicle builder by hand: one build, one that is cancelled, three in a row, and one that is built again.</summary>
public sealed class DVK_AsyncBuilderTestManager : DVK_Core
{
    const float PauseSeconds = 2;

    /// <summary>
    /// Set only while BuildAndCancel runs, so that Destroyed can cancel its build; null at other
    /// times.
    /// </summary>
    CancellationTokenSource? _testCancellation;

    public DVK_AsyncVehicleBuilder? builder { get; init; }
    public bool testOnStart { get; init; }
    public CarType testCarType { get; set; } = CarType.L001;

    /// <summary>The cars that are built in a row. The first is also the one that is built again.</summary>
    public IReadOnlyList<CarType> sequence { get; init; } = [CarType.L001, CarType.L002, CarType.L003];

    /// <summary>At 0 the test of a cancelled build cancels nothing.</summary>
    public float cancelAfterSeconds { get; set; }

    public bool isTestRunning { get; private set; }

    /// <summary>In one line.</summary>
    public string lastTestResult { get; private set; } = "None";

    public void RunBasicTest() => Run("Running...", "Basic Build", BuildOnce).Forget();

    public void RunCancellationTest() => Run("Running (with cancellation)...", "Cancellation", BuildAndCancel).Forget();

    public void RunSequentialBuildsTest() => Run("Running sequential builds...", "Sequential Builds", BuildInSequence).Forget();

    public void RunRebuildTest() => Run("Running rebuild test...", "Rebuild", BuildAgain).Forget();

    protected override void Started()
    {
        if (builder is null)
        {
            Log.Error("[DVK_AsyncBuilderTestManager] Builder reference is null!");
            return;
        }

        // Subscribed before testOnStart is looked at, so that the events of the first build are
        // logged too.
        builder.OnBuildCompleted += OnBuildCompleted;
        builder.ProgressReporter.OnProgressChanged += OnProgressChanged;
        builder.ProgressReporter.OnStageChanged += OnStageChanged;
        if (testOnStart) RunBasicTest();
    }

    protected override void Destroyed()
    {
        // This reaches the cancellation test alone; the pauses in the sequence and rebuild tests
        // watch Lifetime instead.
        _testCancellation?.Cancel();
        if (builder is null) return;

        builder.OnBuildCompleted -= OnBuildCompleted;
        builder.ProgressReporter.OnProgressChanged -= OnProgressChanged;
        builder.ProgressReporter.OnStageChanged -= OnStageChanged;
    }

    static void OnBuildCompleted(DVK_BuildResult result) =>
        Log.Info($"[Test Event] Build completed: {(result.Success ? "Success" : "Failed")}");

    /// <summary>
    /// Progress comes as a fraction: 0.425 is logged as 42.5%.
    /// </summary>
    static void OnProgressChanged(float progress, string stage) =>
        Log.Info(Invariant($"[Test Event] Progress: {progress * 100:F1}% - {stage}"));

    static void OnStageChanged(string stage) => Log.Info($"[Test Event] Stage: {stage}");

    /// <summary>
    /// Everything up to the first await runs within the button's own call, so isTestRunning is
    /// already set when a second press comes, and that press is turned away.
    /// </summary>
    async Task Run(string result, string name, Func<DVK_AsyncVehicleBuilder, Task> test)
    {
        if (isTestRunning)
        {
            Log.Warning("[Test] Test already running!");
            return;
        }

        (isTestRunning, lastTestResult) = (true, result);
        Log.Info($"[Test] === Starting {name} Test ===");
        try
        {
            // A missing builder throws inside the try, so it shows up in lastTestResult like any
            // other failure and the flag is released.
            await test(builder ?? throw new InvalidOperationException("There is no builder."));
        }
        catch (OperationCanceledException) when (Lifetime.IsCancellationRequested)
        {
            // Somebody left the yard during a pause.
        }
        catch (Exception error)
        {
            // A cancellation that does not come from the end of Lifetime lands here too, because
            // the filter above lets it pass.
            Log.Error($"[Test] Exception: {error.Message}\n{error.StackTrace}");
            lastTestResult = "✗ Exception - " + error.Message;
        }
        finally
        {
            // Reset on every way out, or no later test could start. After an end by Lifetime,
            // lastTestResult still holds the running text.
            isTestRunning = false;
        }
    }

    async Task BuildOnce(DVK_AsyncVehicleBuilder builder)
    {
        var result = await builder.BuildAsync(testCarType);
        if (result.Success) Log.Info($"[Test] ✓ Build successful!\n{result}");
        else Log.Error($"[Test] ✗ Build failed!\n{result}");
        // A build of 1.234 s reads "Duration: 1.23s", with a point in every culture.
        lastTestResult = result.Success
            ? Invariant($"✓ Success - Duration: {result.BuildDuration:F2}s")
            : "✗ Failed - " + result.ErrorMessage;
    }

    async Task BuildAndCancel(DVK_AsyncVehicleBuilder builder)
    {
        using var cancellation = _testCancellation = new CancellationTokenSource();
        try
        {
            // Started but not yet awaited, so that the countdown runs beside the build. If the
            // build takes 1 s and cancelAfterSeconds is 2, the wait still lasts its 2 s, the
            // cancel comes too late and the result is "not cancelled".
            var build = builder.BuildAsync(testCarType, cancellation.Token);
            if (cancelAfterSeconds > 0)
            {
                Log.Info(Invariant($"[Test] Will cancel after {cancelAfterSeconds}s..."));
                // The wait watches the same token as the build, so a Cancel from Destroyed reaches
                // both.
                await Wait.Seconds(cancelAfterSeconds, cancellation.Token);
                Log.Info("[Test] Cancelling build...");
                cancellation.Cancel();
            }

            // A cancelled build may come back as a result without success or as an exception. The
            // first is reported here as "Cancelled", which covers an ordinary failure as well; the
            // second goes to the catch below.
            var isBuilt = (await build).Success;
            Log.Info(isBuilt ? "[Test] ✓ Build completed before cancellation" : "[Test] Build was cancelled or failed");
            lastTestResult = isBuilt ? "✓ Success (not cancelled)" : "Cancelled";
        }
        catch (OperationCanceledException)
        {
            // Caught here and not in Run, where the cancellation would count as an error.
            Log.Info("[Test] ✓ Build cancelled as expected");
            lastTestResult = "✓ Cancelled successfully";
        }
        finally
        {
            // Cleared before the using declaration disposes the source at the end of the method,
            // so Destroyed finds null and not a disposed source, on which Cancel would throw.
            _testCancellation = null;
        }
    }

    async Task BuildInSequence(DVK_AsyncVehicleBuilder builder)
    {
        foreach (var carType in sequence)
        {
            Log.Info($"[Test] Building {carType}...");
            // A failed car is logged and the row goes on with the next.
            var result = await builder.BuildAsync(carType);
            if (result.Success) Log.Info(Invariant($"[Test] ✓ {carType} built in {result.BuildDuration:F2}s"));
            else Log.Error($"[Test] ✗ {carType} failed: {result.ErrorMessage}");
            // The pause follows the last car too, so three cars bring 6 s of pauses.
            await Wait.Seconds(PauseSeconds, Lifetime);
        }
        Log.Info("[Test] === Sequential Builds Test Complete ===");
        // Says that the row ran to its end, not that each car was built: failures are only in the
        // log.
        lastTestResult = "✓ Sequential builds complete";
    }

    async Task BuildAgain(DVK_AsyncVehicleBuilder builder)
    {
        Log.Info("[Test] First build...");
        // Needs at least one entry in sequence; an empty list throws, and Run reports it.
        var first = await builder.BuildAsync(sequence[0]);
        if (!first.Success)
        {
            Log.Error("[Test] First build failed: " + first.ErrorMessage);
            lastTestResult = "✗ First build failed - " + first.ErrorMessage;
            return;
        }

        Log.Info("[Test] ✓ First build successful");
        await Wait.Seconds(PauseSeconds, Lifetime);
        Log.Info("[Test] Rebuilding...");
        // The rebuild names no car, so it is asked for only once the first build has succeeded.
        var second = await builder.RebuildAsync();
        if (second.Success) Log.Info("[Test] ✓ Rebuild successful");
        else Log.Error("[Test] ✗ Rebuild failed: " + second.ErrorMessage);
        lastTestResult = second.Success ? "✓ Rebuild successful" : "✗ Rebuild failed - " + second.ErrorMessage;
    }
}
