namespace Hairpin.Content;

/// <summary>Marks a <c>static IEnumerable&lt;RewardKind&gt; ()</c> that declares the kinds of reward which its feature grants.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RewardsAttribute : Attribute;
