namespace FleetClient.Tests;

/// <summary>For rigs that have much to start.</summary>
internal static class Rig
{
    /// <summary>
    /// Starts what a rig needs, and ends the rig when that fails: nobody else would close its engine, and all later tests
    /// need one of their own.
    /// </summary>
    public static void Start(IDisposable rig, Action start)
    {
        try
        {
            start();
        }
        catch
        {
            rig.Dispose();
            throw;
        }
    }
}
