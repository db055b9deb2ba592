namespace FleetEngine.Tests;

/// <summary>A test that opens a window; skipped with a line that says so where there is no display.</summary>
internal sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
        {
            Skip = "There is no display; ./test brings a virtual one.";
        }
    }
}
