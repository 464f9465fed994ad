/*
 * Puts the game's asynchronous vehicle builder on the mountain road, with buttons that start its
 * tests and a label that shows the outcome. The test manager holds the state that joins them:
 * buttons and stage start its runs, and the label and the checks read its lastTestResult. The
 * stage lets isTestRunning fall before it starts the next run.
 */
namespace Hairpin.Content;

/// <summary>The game's own road, on which its vehicle builder is tried by hand.</summary>
static class RoadTests
{
    public const string Name = "Real road";

    public static SceneObject Build()
    {
        var controls = DriveRig.Controls();
        var tests = new DVK_AsyncBuilderTestManager
        {
            builder = controls.GetInChildren<DVK_AsyncVehicleBuilder>(),
            testOnStart = true,
            testCarType = CarType.PS_001,
            sequence = [CarType.PS_002, CarType.PS_005, CarType.PS_008],
        };
        var result = Kit.Label(Box.Fill.Strip(200, 80, width: 1000), "", Theme.Number).AfterIcon("tick", scale: 1);
        // Kept aside because the Restyle below takes the icon away for a result without a tick,
        // and must be able to put it back.
        var tick = result.Icon;
        result.SceneObject.Add(new Restyle(() =>
        {
            result.Icon = tests.lastTestResult.StartsWith('✓') ? tick : null;
            // The icon already shows the mark, so "✓ Success" is written as "Success", while
            // "Cancelled" stays as it is.
            result.Value = tests.lastTestResult.TrimStart('✓', '✗', ' ');
        }));
        return new(Name)
        {
            Children =
            {
                new SceneObject("Road").With(new Opening()), MilestoneTemplates.Spawner(), MountainBindings.Mountain(),
                DriveRig.DrivingCamera(), controls, new SceneObject("Tests").With(tests),
                Kit.Layer("Result", Sorting.Screen, Kit.AtTop(result)),
                Yard.Panel("Build cars on the road",
                    ("Build", Theme.Green, tests.RunBasicTest),
                    ("Cancel", Theme.Red, () => CancelSoon(tests)),
                    ("Three", Theme.Blue, tests.RunSequentialBuildsTest),
                    ("Again", Theme.Purple, tests.RunRebuildTest)),
            },
        };
    }

    static void CancelSoon(DVK_AsyncBuilderTestManager tests)
    {
        // This delay stays on the manager after the run, which is why Builder sets it back to 0
        // before the run that nobody cancels.
        tests.cancelAfterSeconds = 0.01f;
        tests.RunCancellationTest();
    }

    /// <summary>Lets the mountain lay its road, with room for a car.</summary>
    [Order(-100)]
    sealed class Opening : Component
    {
        [Inject] IHillDistanceParameters _distance = null!;

        protected override void Started()
        {
            EventManager.LoadParameterAssets?.Invoke();
            _distance.Current.Value = 20;
        }
    }

    [Stage("VehicleBuilder")]
    static async Task Builder(Stage stage)
    {
        var tests = Yard.Show(stage, Build).GetInChildren<DVK_AsyncBuilderTestManager>()!;
        // Has nothing to start, because testOnStart has already begun a build.
        await Run("a build at the start", () => { }, "✓ Success - ");
        await Run("a build that is cancelled", () => CancelSoon(tests), "Cancelled");
        stage.Check(DVK_SceneManager.Instance.ActivePlayerVehicle is null, "it leaves no car");
        tests.cancelAfterSeconds = 0;
        await Run("nobody cancels", tests.RunCancellationTest, "✓ Success (not cancelled)");
        await Run("three in a row, and no second test beside them", RunTwo, "✓ Sequential");
        await Run("one again", tests.RunRebuildTest, "✓ Rebuild successful");

        void RunTwo()
        {
            // The second call comes while the sequence is still running. If it took over, the
            // result would not begin with "✓ Sequential".
            tests.RunSequentialBuildsTest();
            tests.RunBasicTest();
        }

        async Task Run(string step, Action test, string expected)
        {
            // The test must start before the wait: between runs isTestRunning is false, and the
            // wait would end at once with the result of the run before.
            test();
            await stage.Step(step, 0.1);
            stage.Check(await Wait.Until(() => !tests.isTestRunning, limitSeconds: 30), "it ends");
            stage.Check(tests.lastTestResult.StartsWith(expected, StringComparison.Ordinal), $"it says \"{expected}\", not \"{tests.lastTestResult}\"");
            await Wait.Seconds(1);
        }
    }
}
