/*
 * Carries prefixed, culture-invariant messages for errors such as a failed Checker.IsTrue or an
 * unknown CompareType.
 */
using System.Globalization;

namespace XPlay;

/// <summary>An error found by the skill editor.</summary>
public sealed class RuntimeException : Exception
{
    private const string Prefix = "[XPlay]";

    public RuntimeException()
        : base(Prefix)
    {
    }

    public RuntimeException(string format, params object?[] arguments)
        : base(FixedMessage(format, arguments))
    {
    }

    public RuntimeException(Exception innerException, string format, params object?[] arguments)
        : base(FixedMessage(format, arguments), innerException)
    {
    }

    /// <summary>
    /// The format is parsed even without arguments, so literal braces must be doubled: "{{" gives
    /// "{", while a lone "{" throws FormatException.
    /// </summary>
    public static string FixedMessage(string format, params object?[] arguments) =>
        Prefix + string.Format(CultureInfo.InvariantCulture, format, arguments);
}
