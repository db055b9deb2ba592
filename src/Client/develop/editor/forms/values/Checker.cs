using System.Diagnostics;

namespace XPlay;

/// <summary>Checks of the tools for skills. In the build to hand out neither they nor their arguments run.</summary>
public static class Checker
{
    /// <exception cref="RuntimeException">It is false.</exception>
    [Conditional("DEVELOPER")]
    public static void IsTrue(bool value, string msg)
    {
        if (!value)
        {
            throw new RuntimeException(msg);
        }
    }

    /// <summary>Kept for those who call it; does nothing.</summary>
    [Conditional("DEVELOPER")]
    public static void NotNull(object? obj, string msg)
    {
    }
}
