using System.Text;

namespace FleetEngine;

/// <summary>
/// Where a line may end: behind spaces and hyphens, and between Chinese characters, with regard to punctuation.
/// </summary>
internal static class LineBreaks
{
    private const string NeverFirst = "、。，．！？；：）】》」』〉〕’”…—～·％,.!?;:)]}%";
    private const string NeverLast = "（【《「『〈〔‘“([{";

    /// <summary>Spaces at the end of a line hang over instead of starting a new one.</summary>
    public static bool IsSpace(Rune character) => character.Value is ' ' or '\t' or 0x3000;

    /// <summary>Takes part in no mesh, unlike the no-break space, which counts as a letter without a picture.</summary>
    public static bool IsInvisible(Rune character) => character.Value is ' ' or '\t' or '\n' or 0x200B;

    public static bool IsAllowed(Rune before, Rune after)
    {
        if (IsSpace(after))
        {
            return false;
        }

        if (IsSpace(before))
        {
            return true;
        }

        if (before.Value is '-' or 0x200B)
        {
            return Rune.IsLetter(after);
        }

        return (IsWide(before) || IsWide(after))
            && before.Value != 0xA0 && after.Value != 0xA0
            && !Holds(NeverLast, before) && !Holds(NeverFirst, after);
    }

    /// <summary>Chinese characters, kana, full-width forms, and the quads among a text.</summary>
    public static bool IsWide(Rune character) =>
        character.Value is >= 0x2E80 and <= 0xD7FF or >= 0xF900 and <= 0xFAFF or >= 0xFE30 and <= 0xFE4F
            or >= 0xFF00 and <= 0xFF60 or 0xFFFC or >= 0x1F000;

    private static bool Holds(string characters, Rune character) =>
        character.IsBmp && characters.Contains((char)character.Value);
}
