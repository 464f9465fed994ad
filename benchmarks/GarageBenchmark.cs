/*
 * Drives for a while, then enters and leaves the garage again and again in one session. Press
 * times each way through the door, and FrameReport prints the frames of the drive, those inside
 * and the memory after some of the visits. Because the session lasts throughout, memory that
 * visits leave behind adds up and shows in the later lines.
 */
namespace Hairpin.Benchmarks;

/// <summary>What the garage costs: how long its door takes, the frames inside beside those of the drive, and what twenty visits leave.</summary>
static class GarageBenchmark
{
    const int Visits = 20;

    public static void Run(WindowSize size)
    {
        using var session = new Session(size);
        session.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        session.Record(3);
        Console.WriteLine("the drive");
        FrameReport.Print(session.Record(6));

        for (var visit = 1; visit <= Visits; visit++)
        {
            var opening = Press(session, "GarageTab", ScreenType.Garage);
            // The frames inside are recorded on the second visit, so what only a first visit has
            // to prepare is not among them.
            if (visit == 2)
            {
                Console.WriteLine("the garage");
                FrameReport.Print(session.Record(6));
            }
            for (var step = 0; step < 3; step++)
            {
                EventManager.ChangeToNextCar?.Invoke();
                session.Record(0.25);
            }
            var leaving = Press(session, "DriveOff", ScreenType.Idle);
            session.Record(0.5);
            if (visit is 1 or 2 or 3 or Visits)
            {
                // Collected first, so that the managed figure shows what is still held and not
                // what merely awaits collection.
                GC.Collect();
                Console.WriteLine($"visit {visit,2}             in after {opening:F2} s, out after {leaving:F2} s; {FrameReport.Memory()}");
            }
        }
    }

    static double Press(Session session, string button, ScreenType leadsTo)
    {
        var pressed = Time.Unscaled;
        session.Game.Finger.Down(button);
        session.Frame();
        session.Game.Finger.Up();
        // The right screen is not enough: the transition must be over too. The time returned runs
        // from before the press to the end of one more frame.
        session.RunUntil(() => EventManager.RecentMainScreen == leadsTo && !EventManager.Transitioning);
        session.Frame();
        return Time.Unscaled - pressed;
    }
}
