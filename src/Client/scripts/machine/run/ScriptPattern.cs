/*
 * Matches byte text against a Lua pattern by recursive backtracking. Find tries one start position
 * after another, and Match with MatchItems walks the pattern from there. A quantifier or capture
 * calls Match for all that follows it, so that it can try another length or undo itself when the
 * rest fails. Positions are byte indexes, and a negative one means "no match" throughout, while
 * invalid patterns and exceeded limits throw ScriptException. Captures, Start and End describe a
 * match only after Find has returned true, and Read is meant for then.
 */
namespace FleetClient;

/// <summary>
/// Implementation of Lua's string patterns that counts its steps and can be stopped. Lua's own functions can't: a badly
/// written pattern could block the game forever.
/// </summary>
internal ref struct ScriptPattern(ReadOnlySpan<byte> text, ReadOnlySpan<byte> pattern)
{
    /// <summary>Maximum number of steps of a search: about half a second.</summary>
    private const int MaxSteps = 100_000_000;

    private const int MaxCaptures = 32;
    /// <summary>
    /// Maximum number of nested Match calls, which keeps the recursion from exhausting the native
    /// stack. Plain characters are matched in a loop and need no level, but each capture
    /// parenthesis and quantifier can add one: "(a*)" reaches 4.
    /// </summary>
    private const int MaxDepth = 200;

    /// <summary>Special values for the length of a capture: not closed yet, or a position capture.</summary>
    private const int OpenCapture = -1;
    /// <summary>
    /// Both values are negative, so they can't be confused with a real length, which may be 0.
    /// </summary>
    private const int PositionCapture = -2;

    private readonly ReadOnlySpan<byte> text = text;
    private readonly ReadOnlySpan<byte> pattern = pattern;
    private Captures captures;
    /// <summary>
    /// Number of captures started on the current path, including open ones. Slots from this index
    /// on hold leftovers and must not be read.
    /// </summary>
    private int captureCount;
    /// <summary>
    /// An exception skips the decrement in Match, so Find sets this back to 0 for each start
    /// position.
    /// </summary>
    private int depth;
    /// <summary>
    /// Counts over the whole life of the matcher. Find doesn't reset it, so all start positions and
    /// repeated searches with one matcher share a single allowance.
    /// </summary>
    private int steps;

    /// <summary>
    /// Also the loop variable of Find, so after a failed search it isn't the start of a match.
    /// </summary>
    public int Start { get; private set; }

    public int End { get; private set; }

    public readonly int Count => captureCount;

    /// <summary>True if the pattern is valid and simple enough to never fail, whatever the text.</summary>
    public static bool IsSafe(ReadOnlySpan<byte> pattern)
    {
        // The text can stay empty, because only FindClassEnd is called, which reads nothing but
        // the pattern.
        var matcher = new ScriptPattern(default, pattern);
        var openCaptures = 0;
        try
        {
            // Advances by whole classes, so parentheses in "[(]" or "%(" aren't counted as
            // captures. Quantifiers are passed over like plain characters.
            for (var patternIndex = 0; patternIndex < pattern.Length;)
            {
                var nextCharacter = patternIndex + 1 < pattern.Length ? pattern[patternIndex + 1] : default;
                openCaptures += pattern[patternIndex] switch { (byte)'(' => 1, (byte)')' => -1, _ => 0 };
                // A ")" without an open capture would throw during a match. "%b", "%f" and back
                // references can throw there too, for example for missing arguments or an
                // unfinished capture, so they are rejected without a closer look.
                if (openCaptures < 0
                    || (pattern[patternIndex] == '%'
                        && (nextCharacter is (byte)'b' or (byte)'f' || char.IsAsciiDigit((char)nextCharacter))))
                {
                    return false;
                }

                patternIndex = matcher.FindClassEnd(patternIndex);
            }
        }
        catch (ScriptException)
        {
            return false;
        }

        // Every nested Match begins further along in the pattern, and every capture needs its own
        // "(". With fewer than 32 bytes, neither MaxDepth nor MaxCaptures can be exceeded.
        return openCaptures == 0 && pattern.Length < MaxCaptures;
    }

    /// <summary>Finds the first match at or after a position. Ignores matches that end at <paramref
    /// name="lastMatchEnd"/>.</summary>
    /// <param name="canAnchor">True if "^" anchors the match to the start position.</param>
    /// <exception cref="ScriptException">The pattern is invalid, or takes too long for this text.</exception>
    public bool Find(int startIndex, int lastMatchEnd, bool canAnchor)
    {
        var isAnchored = canAnchor && pattern is [(byte)'^', ..];
        // Includes the position after the last byte, because a pattern such as "a*" or "$" can
        // match nothing there.
        for (Start = startIndex; Start <= text.Length; Start++)
        {
            (captureCount, depth) = (0, 0);
            // Index 1 skips the "^". Without anchoring, matching begins at the "^" itself, which
            // MatchItems then treats as an ordinary character.
            End = Match(Start, isAnchored ? 1 : 0);
            // For "a*" on "baac", a search from 3 after the match 1 to 3 finds an empty match that
            // ends at 3 again. It is passed over, and the next one is at 4. A negative
            // lastMatchEnd excludes nothing.
            if (End >= 0 && End != lastMatchEnd)
            {
                return true;
            }

            if (isAnchored)
            {
                break;
            }
        }

        return false;
    }

    /// <summary>
    /// Returns a capture: its bytes, or for a position capture its position, counted from 1. Without captures, index 0 is
    /// the whole match.
    /// </summary>
    public readonly ReadOnlySpan<byte> Read(int index, out int position)
    {
        position = 0;
        if (index >= captureCount)
        {
            return index == 0 ? text[Start..End] : throw new ScriptException($"invalid capture index %{index + 1}");
        }

        var (start, length) = captures[index];
        // Tells the two kinds of result apart: the position is at least 1 here and 0 for captured
        // bytes, even if those are empty.
        if (length == PositionCapture)
        {
            position = start + 1;
            return default;
        }

        return length == OpenCapture ? throw new ScriptException("unfinished capture") : text.Slice(start, length);
    }

    /// <summary>Matches the text at an index with the rest of the pattern, which begins at <paramref
    /// name="patternIndex"/>.</summary>
    /// <returns>End of the match; negative if there is none.</returns>
    private int Match(int textIndex, int patternIndex)
    {
        if (++depth > MaxDepth)
        {
            throw new ScriptException("pattern too complex");
        }

        var end = MatchItems(textIndex, patternIndex);
        depth--;
        return end;
    }

    /// <summary>
    /// Handles single items in a loop and returns directly from items that match the rest of the
    /// pattern themselves. Reaching the end of the pattern is success, wherever the text index is.
    /// </summary>
    private int MatchItems(int textIndex, int patternIndex)
    {
        while (patternIndex < pattern.Length)
        {
            switch (pattern[patternIndex])
            {
                case (byte)'(':
                    return patternIndex + 1 < pattern.Length && pattern[patternIndex + 1] == ')'
                        ? StartCapture(textIndex, patternIndex + 2, PositionCapture)
                        : StartCapture(textIndex, patternIndex + 1, OpenCapture);
                case (byte)')':
                    return EndCapture(textIndex, patternIndex + 1);
                // Only the last character of the pattern is an end anchor. Elsewhere, as in "a$b",
                // "$" goes to the default case and matches itself.
                case (byte)'$' when patternIndex + 1 == pattern.Length:
                    return textIndex == text.Length ? textIndex : -1;
                case (byte)'%' when patternIndex + 1 < pattern.Length && pattern[patternIndex + 1] == 'b':
                    textIndex = MatchBalanced(textIndex, patternIndex + 2);
                    // Skips "%b" and its two delimiters. A failed match is noticed only after the
                    // switch, so advancing first does no harm.
                    patternIndex += 4;
                    break;
                case (byte)'%' when patternIndex + 1 < pattern.Length && pattern[patternIndex + 1] == 'f':
                    patternIndex += 2;
                    if (patternIndex >= pattern.Length || pattern[patternIndex] != '[')
                    {
                        throw new ScriptException("missing '[' after '%f' in pattern");
                    }

                    var setEnd = FindClassEnd(patternIndex);
                    // Matches between two characters without consuming any: the one before must be
                    // outside the set and the next one inside. Both ends of the text count as byte
                    // 0. In "the cat", "%f[%a]" matches at 0 and at 4.
                    var isSetStart = !IsInSet(textIndex > 0 ? text[textIndex - 1] : (byte)0, patternIndex, setEnd - 1)
                        && IsInSet(textIndex < text.Length ? text[textIndex] : (byte)0, patternIndex, setEnd - 1);
                    textIndex = isSetStart ? textIndex : -1;
                    patternIndex = setEnd;
                    break;
                case (byte)'%' when patternIndex + 1 < pattern.Length && char.IsAsciiDigit((char)pattern[patternIndex + 1]):
                    textIndex = MatchBackReference(textIndex, pattern[patternIndex + 1]);
                    patternIndex += 2;
                    break;
                default:
                    var classEnd = FindClassEnd(patternIndex);
                    // The quantifier comes after the whole class, so its end must be known first.
                    // At the end of the pattern, the default 0 selects no case and the class
                    // matches exactly one character.
                    switch (classEnd < pattern.Length ? pattern[classEnd] : default)
                    {
                        case (byte)'?':
                            if (MatchesCharacter(textIndex, patternIndex, classEnd)
                                && Match(textIndex + 1, classEnd + 1) is >= 0 and var matchEnd)
                            {
                                return matchEnd;
                            }

                            // Either the character is absent or the rest failed after it. The item
                            // is now left out, and the loop goes on at the same text index.
                            patternIndex = classEnd + 1;
                            continue;
                        case (byte)'+':
                            return MatchesCharacter(textIndex, patternIndex, classEnd)
                                ? MatchGreedy(textIndex + 1, patternIndex, classEnd) : -1;
                        case (byte)'*':
                            return MatchGreedy(textIndex, patternIndex, classEnd);
                        case (byte)'-':
                            return MatchLazy(textIndex, patternIndex, classEnd);
                    }

                    textIndex = MatchesCharacter(textIndex, patternIndex, classEnd) ? textIndex + 1 : -1;
                    patternIndex = classEnd;
                    break;
            }

            if (textIndex < 0)
            {
                return -1;
            }
        }

        return textIndex;
    }

    /// <summary>
    /// Takes as many characters as possible, then gives them back one at a time until the rest
    /// matches. For "a*ab" on "aaab", count starts at 3, where the rest fails, and succeeds at 2. A
    /// count of 0 is tried too; for "+", the caller has already consumed the required character.
    /// </summary>
    private int MatchGreedy(int textIndex, int patternIndex, int classEnd)
    {
        var count = 0;
        while (MatchesCharacter(textIndex + count, patternIndex, classEnd))
        {
            count++;
        }

        for (; count >= 0; count--)
        {
            if (Match(textIndex + count, classEnd + 1) is >= 0 and var matchEnd)
            {
                return matchEnd;
            }
        }

        return -1;
    }

    /// <summary>
    /// Tries the rest first and takes another character only if that fails, so the shortest
    /// repetition wins. "&lt;.-&gt;" on "&lt;a&gt;&lt;b&gt;" ends at 3, after the first "&gt;".
    /// </summary>
    private int MatchLazy(int textIndex, int patternIndex, int classEnd)
    {
        while (true)
        {
            if (Match(textIndex, classEnd + 1) is >= 0 and var matchEnd)
            {
                return matchEnd;
            }

            if (!MatchesCharacter(textIndex, patternIndex, classEnd))
            {
                return -1;
            }

            textIndex++;
        }
    }

    private int StartCapture(int textIndex, int patternIndex, int length)
    {
        if (captureCount == MaxCaptures)
        {
            throw new ScriptException("too many captures");
        }

        captures[captureCount++] = (textIndex, length);
        var matchEnd = Match(textIndex, patternIndex);
        // Takes the capture back if the rest failed, so that another path can reuse its slot.
        captureCount -= matchEnd < 0 ? 1 : 0;
        return matchEnd;
    }

    private int EndCapture(int textIndex, int patternIndex)
    {
        // A ")" closes the latest capture that is still open. In "((a)b)", the second ")" skips
        // capture 1, which has a length by then, and closes capture 0.
        var captureIndex = captureCount - 1;
        while (captureIndex >= 0 && captures[captureIndex].Length != OpenCapture)
        {
            captureIndex--;
        }

        if (captureIndex < 0)
        {
            throw new ScriptException("invalid pattern capture");
        }

        captures[captureIndex] = (captures[captureIndex].Start, textIndex - captures[captureIndex].Start);
        var matchEnd = Match(textIndex, patternIndex);
        if (matchEnd < 0)
        {
            // Opens the capture again, because backtracking may close it elsewhere. For "(a*)a" on
            // "aa", it is first closed with length 2, then with length 1.
            captures[captureIndex] = (captures[captureIndex].Start, OpenCapture);
        }

        return matchEnd;
    }

    /// <summary>"%b()": matches balanced text between two characters.</summary>
    private int MatchBalanced(int textIndex, int patternIndex)
    {
        if (patternIndex + 1 >= pattern.Length)
        {
            throw new ScriptException("malformed pattern (missing arguments to '%b')");
        }

        if (textIndex >= text.Length || text[textIndex] != pattern[patternIndex])
        {
            return -1;
        }

        var openCount = 1;
        for (var i = textIndex + 1; i < text.Length; i++)
        {
            CountStep();
            // The closing character is compared first, so that equal delimiters work: with "%b''",
            // the second quote closes instead of opening another level. In "(a(b)c)d", "%b()"
            // counts 1, 2, 1, 0 and ends at 7.
            if (text[i] == pattern[patternIndex + 1])
            {
                if (--openCount == 0)
                {
                    return i + 1;
                }
            }
            else if (text[i] == pattern[patternIndex])
            {
                openCount++;
            }
        }

        return -1;
    }

    /// <summary>"%1": matches the same text as an earlier capture.</summary>
    private int MatchBackReference(int textIndex, byte digit)
    {
        // "%1" is index 0. "%0" gives -1 and is refused below.
        var index = digit - '1';
        if (index < 0 || index >= captureCount || captures[index].Length == OpenCapture)
        {
            throw new ScriptException($"invalid capture index %{index + 1}");
        }

        var (start, length) = captures[index];
        // Comparing a long capture costs more than one step: 48 bytes count as 3, plus 1 below. A
        // position capture has a negative length, adds nothing here and never matches.
        steps += Math.Max(length, 0) / 16;
        CountStep();
        return length >= 0 && text[textIndex..].StartsWith(text.Slice(start, length)) ? textIndex + length : -1;
    }

    /// <summary>
    /// Returns the index after one class, without its quantifier: 1 for "a", 2 for "%a" and 5 for
    /// "[%a_]" at index 0. It throws if the class is incomplete, so MatchesCharacter and IsInSet
    /// can read up to that end without checking bounds.
    /// </summary>
    private readonly int FindClassEnd(int patternIndex)
    {
        var first = pattern[patternIndex++];
        if (first == '%')
        {
            return patternIndex < pattern.Length ? patternIndex + 1
                : throw new ScriptException("malformed pattern (ends with '%')");
        }

        if (first != '[')
        {
            return patternIndex;
        }

        patternIndex += patternIndex < pattern.Length && pattern[patternIndex] == '^' ? 1 : 0;
        do
        {
            // A ']' directly after the '[' belongs to the set.
            patternIndex += patternIndex < pattern.Length && pattern[patternIndex] == '%' ? 2 : 1;
            if (patternIndex >= pattern.Length)
            {
                throw new ScriptException("malformed pattern (missing ']')");
            }
        }
        while (pattern[patternIndex] != ']');
        return patternIndex + 1;
    }

    private bool MatchesCharacter(int textIndex, int patternIndex, int classEnd)
    {
        // Counted before the comparison, so failed attempts cost a step too. The loops of
        // MatchGreedy and MatchLazy come through here on every turn.
        CountStep();
        return textIndex < text.Length && pattern[patternIndex] switch
        {
            (byte)'.' => true,
            (byte)'%' => MatchesClass(text[textIndex], pattern[patternIndex + 1]),
            (byte)'[' => IsInSet(text[textIndex], patternIndex, classEnd - 1),
            var character => character == text[textIndex],
        };
    }

    /// <summary>True if a character belongs to a set such as "[%a_]".</summary>
    /// <param name="patternIndex">Index of the '['.</param>
    /// <param name="setEnd">Index of the closing ']'.</param>
    private readonly bool IsInSet(byte character, int patternIndex, int setEnd)
    {
        var isMatch = true;
        // With "^", the results are swapped: finding the character returns false, and reaching the
        // end of the set returns true.
        if (pattern[patternIndex + 1] == '^')
        {
            (isMatch, patternIndex) = (false, patternIndex + 1);
        }

        while (++patternIndex < setEnd)
        {
            if (pattern[patternIndex] == '%')
            {
                if (MatchesClass(character, pattern[++patternIndex]))
                {
                    return isMatch;
                }
            }
            else if (pattern[patternIndex + 1] == '-' && patternIndex + 2 < setEnd)
            {
                // Moves to the upper bound of the range, so the lower one is 2 back. A "-"
                // directly before the "]" has no upper bound and is an ordinary member, as in
                // "[a-]".
                patternIndex += 2;
                if (pattern[patternIndex - 2] <= character && character <= pattern[patternIndex])
                {
                    return isMatch;
                }
            }
            else if (pattern[patternIndex] == character)
            {
                return isMatch;
            }
        }

        return !isMatch;
    }

    /// <summary>
    /// Tests one character against the letter or sign after a "%". Bytes from 0x80 up belong to no
    /// lowercase class, so "%W" matches each byte of a non-ASCII UTF-8 character.
    /// </summary>
    private static bool MatchesClass(byte character, byte className)
    {
        var c = (char)character;
        bool? isInClass = (char)(className | 0x20) switch
        {
            'a' => char.IsAsciiLetter(c),
            'c' => c is < ' ' or '\x7F',
            'd' => char.IsAsciiDigit(c),
            'g' => c is > ' ' and < '\x7F',
            'l' => char.IsAsciiLetterLower(c),
            'p' => c is > ' ' and < '\x7F' && !char.IsAsciiLetterOrDigit(c),
            's' => c is ' ' or >= '\t' and <= '\r',
            'u' => char.IsAsciiLetterUpper(c),
            'w' => char.IsAsciiLetterOrDigit(c),
            'x' => char.IsAsciiHexDigit(c),
            'z' => c == '\0',
            _ => null,
        };
        // Signs and letters without a class stand for themselves, so "%." matches only a dot. An
        // uppercase letter inverts its class: for "%D" and "7", both sides are true, so the result
        // is false.
        return !char.IsAsciiLetter((char)className) || isInClass is null ? className == character
            : isInClass != char.IsAsciiLetterUpper((char)className);
    }

    private void CountStep()
    {
        if (++steps > MaxSteps)
        {
            throw new ScriptException("the pattern takes too long for this text");
        }
    }

    /// <summary>
    /// Repeats the single field MaxCaptures times, so the captures are stored in the matcher
    /// itself. Copying a matcher therefore copies its captures and its step count.
    /// </summary>
    [System.Runtime.CompilerServices.InlineArray(MaxCaptures)]
    private struct Captures
    {
        private (int Start, int Length) first;
    }
}
