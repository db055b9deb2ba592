namespace FleetClient;

/// <summary>Profiler markers. Have no effect in this build, because it contains no profiler.</summary>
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
