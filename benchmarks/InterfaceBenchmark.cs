namespace Hairpin.Benchmarks;

/// <summary>What the interface costs: the driving screen alone, and then the same window without it.</summary>
static class InterfaceBenchmark
{
    public static void Run(WindowSize size)
    {
        using var session = new Session(size, stage: "Driving");
        session.RunUntil(() => session.Game.Stage!.IsFinished);
        Scene.Find<Backdrop>()!.SceneObject.Active = false;
        session.Record(seconds: 1);
        Console.WriteLine("with the driving screen");
        FrameReport.Print(session.Record(seconds: 5));

        Scene.Find<IdleScreenController_B>()!.SceneObject.Active = false;
        Console.WriteLine("without");
        FrameReport.Print(session.Record(seconds: 5));
    }
}
