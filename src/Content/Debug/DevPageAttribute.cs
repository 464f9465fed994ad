namespace Hairpin.Content;

/// <summary>Marks a <c>static IEnumerable&lt;DevRow&gt; ()</c> as a page of the developer overlay. Its title is one short word.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DevPageAttribute(string title) : Attribute
{
    public string Title { get; } = title;
}
