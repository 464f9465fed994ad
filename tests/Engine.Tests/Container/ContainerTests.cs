namespace Hairpin.Engine.Tests;

public class ContainerTests
{
    [Fact]
    public void Services_may_need_each_other_and_start_when_both_are_injected()
    {
        var container = new Container();
        container.BindAll<Hen>();
        var egg = container.BindAll(new Egg());
        container.Bind("Berta", id: "Name");

        container.Complete();

        Assert.Same(egg, container.Resolve<Hen>().Egg);
        Assert.Equal("Berta", egg.LaidBy);
    }

    [Fact]
    public void What_is_missing_is_named_with_who_asked_for_it()
    {
        var container = new Container();
        container.BindAll<Hen>();

        var error = Assert.Throws<ReadableException>(container.Complete);

        Assert.StartsWith("Hen asks for System.String named \"Name\"", error.Message);
    }

    sealed class Hen([Inject("Name")] string name)
    {
        [Inject] public Egg Egg = null!;

        public string Name => name;
    }

    sealed class Egg : IStartable
    {
        [Inject] Hen _hen = null!;

        public string? LaidBy { get; private set; }

        public void Start() => LaidBy = _hen.Name;
    }
}
