namespace FleetEngine;

/// <summary>
/// Texts that hold their wording in several languages, for those who don't know which one is read, such as a server.
/// Every <see cref="Label"/> shows the chosen one alone.
/// </summary>
public static class Wordings
{
    private const char Begin = '\uFFF9';
    private const char Next = '\uFFFA';
    private const char End = '\uFFFB';

    /// <summary>The place of the language that is read, from 0. Main thread.</summary>
    public static int Chosen { get; set; }

    /// <summary>One text of a wording for each language, always in the same order. It can be a part of others.</summary>
    public static string Join(params IEnumerable<string> wordings) => $"{Begin}{string.Join(Next, wordings)}{End}";

    /// <summary>Whether there is anything to choose.</summary>
    public static bool AreIn(ReadOnlySpan<char> text) => text.Contains(Begin);

    /// <summary>The text with one wording in the place of each such group; the last one if it has too few.</summary>
    public static string Choose(string text)
    {
        while (text.IndexOf(Begin) is >= 0 and var begin && text.IndexOf(End, begin) is >= 0 and var end)
        {
            var wordings = text[(begin + 1)..end].Split(Next);
            text = text[..begin] + wordings[Math.Min(Chosen, wordings.Length - 1)] + text[(end + 1)..];
        }

        return text;
    }
}
