namespace Hairpin.Engine.Tests;

public sealed class MultipleBindingTests
{
    interface IFirst;

    interface ISecond;

    [Theory, InlineData(Scope.Single, true), InlineData(Scope.Transient, false)]
    public void Contracts_share_an_instance_only_if_it_is_bound_as_single(Scope scope, bool isShared)
    {
        var container = new Container();
        container.BindToMultipleInterfaces<Both>(scope, typeof(IFirst), typeof(ISecond));
        container.BindMultipleToInterface<IFirst>(typeof(OnlyFirst), typeof(Both));

        Assert.Equal(isShared, ReferenceEquals(container.Resolve<IFirst>(), container.Resolve<ISecond>()));
        Assert.Equal([typeof(OnlyFirst), typeof(Both)], container.Resolve<IReadOnlyList<IFirst>>().Select(each => each.GetType()));
    }

    sealed class Both : IFirst, ISecond;

    sealed class OnlyFirst : IFirst;
}
