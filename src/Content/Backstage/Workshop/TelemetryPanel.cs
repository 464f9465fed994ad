/*
 * Lays out a table of a car's figures and hands its empty cells to the telemetry component, which
 * is to fill them. Cell makes every text; Wheel and Figure call it for a wheel's column and for a
 * name with its value.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The developer's table of a car's figures.</summary>
static class TelemetryPanel
{
    /// <summary>
    /// Rows 0 to 7 hold the wheels' figures and 8 to 14 the car's, so one row is still free.
    /// </summary>
    const int Lines = 16;

    static readonly string[] WheelFigures = ["Rpm", "Motor", "Brake", "Bump", "Angle", "Sideways", "Forward", "Ground"];

    public static SceneObject Build()
    {
        var table = Group("Figures", Box.Fill.Inset(28, 20));
        for (var line = 0; line < WheelFigures.Length; line++) Cell(line, 0, WheelFigures[line]);
        var panel = Group("Telemetry", Theme.Page.Strip(460, 540), Shape(Box.Fill, new Plate(Theme.RowCorner, Theme.Ink.WithAlpha(0.45f))), table);
        return Layer("Telemetry", Sorting.Screen, panel).With(new DVK_Telemetry
        {
            mainPanel = panel,
            WheelFL = Wheel(1), WheelFR = Wheel(2), WheelRL = Wheel(3), WheelRR = Wheel(4),
            speed = Figure(8, 0, "km/h"), engineRPM = Figure(8, 1, "Engine"), gear = Figure(9, 0, "Gear"), drivetrain = Figure(9, 1, "Driven"),
            throttle = Figure(10, 0, "Throttle"), brake = Figure(10, 1, "Brake"), steer = Figure(11, 0, "Steering"),
            handbrake = Figure(11, 1, "Handbrake"), clutch = Figure(12, 0, "Clutch"), controllable = Figure(12, 1, "Obeys"),
            ABS = Figure(13, 0, "ABS"), ESP = Figure(13, 1, "ESP"), TCS = Figure(14, 0, "TCS"), angularVelocity = Figure(14, 1, "Turning"),
        });

        // The cells go in by position, so the order of WheelFigures must match that of this
        // constructor, or names and values part.
        DVK_Telemetry.WheelFigures Wheel(int column)
        {
            Text At(int line) => Cell(line, column, "");
            return new(At(0), At(1), At(2), At(3), At(4), At(5), At(6), At(7));
        }

        // Half 1 puts its name at column 2.5 and its value from 3.5 to 5, the right edge.
        Text Figure(int line, int half, string name)
        {
            Cell(line, half * 2.5f, name);
            return Cell(line, half * 2.5f + 1, "", width: 1.5f);
        }

        Text Cell(int line, float column, string words, float width = 1)
        {
            var cell = Label(Box.Fill.Line(line, Lines, 0).Across(column / 5, (column + width) / 5), words, Theme.Tiny, Align.Left);
            table.Holding(cell);
            return cell;
        }
    }
}
