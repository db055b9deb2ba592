namespace FleetClient.Tests;

/// <summary>Helper for test fixtures ("rigs") whose setup can fail.</summary>
internal static class Rig
{
    /// <summary>
    /// Runs a fixture's setup and disposes the fixture if it throws. Otherwise its engine would stay open, and all later tests
    /// would fail to start theirs.
    /// </summary>
    public static void RunSetUp(IDisposable fixture, Action setUp)
    {
        try
        {
            setUp();
        }
        catch
        {
            fixture.Dispose();
            throw;
        }
    }
}
