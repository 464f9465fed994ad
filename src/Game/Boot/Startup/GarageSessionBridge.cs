namespace Hairpin.Game;

/// <summary>
/// Opens and closes the assets' garage session round a visit to the garage. A session that was left open is closed before the next one
/// begins, so that nothing it loaded is forgotten.
/// </summary>
public static class GarageSessionBridge
{
    public static void BeginGarageSession()
    {
        EndGarageSession();
        ProjectBuilder.BeginGarageSession();
    }

    public static void EndGarageSession() => ProjectBuilder.EndGarageSession();
}
