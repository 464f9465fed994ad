namespace Hairpin.Content;

/// <summary>
/// Marks a <c>static IEnumerable&lt;DevRow&gt; ()</c> as rows of a page of the developer console. Its title is one short word; rows under
/// one title share a page.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DevPageAttribute(string title) : Attribute
{
    public string Title { get; } = title;
}
