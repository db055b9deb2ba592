namespace FleetClient.Tests;

/// <summary>Helper for test fixtures ("rigs") whose setup can fail.</summary>
internal static class Rig
{
    /// <summary>
    /// Runs a fixture's setup and disposes the fixture if it throws, because xunit doesn't. This also reports the errors in its
    /// log, which are often the cause.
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
