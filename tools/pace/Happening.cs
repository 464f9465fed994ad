namespace Hairpin.Pace;

public enum HappeningKind { FirstIncome, Purchase, Part, Milestone, Stand, Wall, Boost, Race, Cargo, Quest, Lesson, HillEnd }

/// <summary>A line of a car's diary.</summary>
/// <param name="Second">Since the car was new; for a stand or a wall, when it was over.</param>
/// <param name="Metre">From the foot of the mountain.</param>
/// <param name="What">What was bought, the road piece, or the offer that was taken.</param>
/// <param name="Lasted">The seconds of a stand, or from the foot of a wall to its top.</param>
/// <param name="PowerBought">How often power was bought in those seconds.</param>
public sealed record Happening(HappeningKind Kind, double Second, float Metre, string What = "", double Lasted = 0, int PowerBought = 0);
