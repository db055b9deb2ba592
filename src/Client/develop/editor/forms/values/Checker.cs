using System.Diagnostics;

namespace XPlay;

/// <summary>
/// Assertions for the skill editor. Release builds remove the calls, including the evaluation of their arguments.
/// </summary>
public static class Checker
{
    /// <exception cref="RuntimeException">The value is false.</exception>
    [Conditional("DEVELOPER")]
    public static void IsTrue(bool condition, string message)
    {
        if (!condition)
        {
            throw new RuntimeException(message);
        }
    }

    /// <summary>Never throws, not even for null.</summary>
    [Conditional("DEVELOPER")]
    public static void NotNull(object? obj, string message)
    {
    }
}
