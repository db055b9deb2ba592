using System.Text;

namespace FleetEngine;

/// <summary>
/// Line breaking rules: after spaces and hyphens, and between Chinese characters, except next to certain punctuation.
/// </summary>
internal static class LineBreakRules
{
    private const string ForbiddenAtLineStart = "、。，．！？；：）】》」』〉〕’”…—～·％,.!?;:)]}%";
    private const string ForbiddenAtLineEnd = "（【《「『〈〔‘“([{";

    /// <summary>
    /// True for spaces and tabs. At the end of a line, they may exceed its width instead of wrapping.
    /// </summary>
    public static bool IsSpace(Rune character) => character.Value is ' ' or '\t' or 0x3000;

    /// <summary>True for characters without a quad in the mesh. A no-break space does have one.</summary>
    public static bool IsInvisible(Rune character) => character.Value is ' ' or '\t' or '\n' or 0x200B;

    public static bool IsBreakAllowed(Rune before, Rune after)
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
            && !Contains(ForbiddenAtLineEnd, before) && !Contains(ForbiddenAtLineStart, after);
    }

    /// <summary>
    /// True for Chinese and Japanese characters, full-width forms, emoji and the placeholder of "quad" tags.
    /// </summary>
    public static bool IsWide(Rune character) =>
        character.Value is >= 0x2E80 and <= 0xD7FF or >= 0xF900 and <= 0xFAFF or >= 0xFE30 and <= 0xFE4F
            or >= 0xFF00 and <= 0xFF60 or 0xFFFC or >= 0x1F000;

    private static bool Contains(string characters, Rune character) =>
        character.IsBmp && characters.Contains((char)character.Value);
}
