namespace Hairpin.Game;

/// <summary>An experiment that this installation takes part in: the remote key that it varies, and the variant.</summary>
public sealed record Experiment(string Name, string Value)
{
    public override string ToString() => $"{Name}/{Value}";
}

/// <summary>The two experiments that can run at once.</summary>
public readonly record struct Experiments(Experiment? Primary, Experiment? Secondary)
{
    public bool HasPrimaryExperiment => Primary is not null;
    public bool HasSecondaryExperiment => Secondary is not null;
}
