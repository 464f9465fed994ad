namespace Hairpin.Content;

/// <summary>
/// Marks a <c>static Task (Stage)</c> that shows one thing alone: with <c>--stage NAME</c>, and without a window as a test.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StageAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
