namespace FleetClient;

/// <summary>Names parts of a frame for a profiler. Calls stay in the code; this build has none.</summary>
public static class ProfilerHelper
{
    private static readonly List<string> profilers = [];

    public static void Begin(string name)
    {
    }

    public static void End(string name)
    {
    }

    public static void Dispose() => profilers.Clear();
}
