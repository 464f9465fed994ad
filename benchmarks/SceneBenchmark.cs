namespace Hairpin.Benchmarks;

/// <summary>What drawing costs: two cars roll up the first mountain while its road streams in and out.</summary>
static class SceneBenchmark
{
    public static void Run(WindowSize size)
    {
        using var session = new Session(size, stage: "TwoCars");
        session.RunUntil(() => session.Game.Stage!.IsFinished);
        var frames = session.Record(seconds: 20);

        var triangles = MeshRenderer.All.Sum(renderer => renderer.Mesh?.TriangleCount ?? 0)
            + PropRenderer.All.SelectMany(renderer => renderer.Props).Sum(prop => prop.Mesh.TriangleCount);
        Console.WriteLine($"scene                {triangles} triangles");
        FrameReport.Print(frames);
    }
}
