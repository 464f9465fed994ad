namespace Hairpin.Engine.Tests;

public sealed class CollectionVerbTests
{
    [Fact]
    public void Collections_keep_out_what_they_have_and_drop_what_is_destroyed()
    {
        using var loop = new TestLoop();
        var (kept, gone) = (new Part(), new Part());
        Scene.Persistent.AddAll([new SceneObject("Kept").With(kept), new SceneObject("Gone").With(gone)]);
        Dictionary<int, Part?> map = new() { [1] = gone, [2] = kept, [3] = null };
        List<Part> list = [kept];
        gone.SceneObject.Destroy();
        loop.Frame();

        map.RemoveMissingReferences();
        list.AddIfNew(kept);
        list.AddIfNew(gone);

        Assert.Equal([2], map.Keys);
        Assert.Equal([kept, gone], list);
    }

    sealed class Part : Component;
}
