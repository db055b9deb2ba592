namespace FleetClient;

/// <summary>
/// Implementation of Lua's string patterns that counts its steps and can be stopped. Lua's own functions can't: a badly
/// written pattern could block the game forever.
/// </summary>
internal ref struct ScriptPattern(ReadOnlySpan<byte> text, ReadOnlySpan<byte> pattern)
{
    /// <summary>Maximum number of steps of a search: about half a second.</summary>
    private const int MostSteps = 100_000_000;

    private const int MostCaptures = 32;
    private const int Deepest = 200;

    /// <summary>Special values for the length of a capture: not closed yet, or a position capture.</summary>
    private const int Open = -1;
    private const int Place = -2;

    private readonly ReadOnlySpan<byte> text = text;
    private readonly ReadOnlySpan<byte> pattern = pattern;
    private Captures captures;
    private int captureCount;
    private int depth;
    private int steps;

    public int Start { get; private set; }

    public int End { get; private set; }

    public readonly int Count => captureCount;

    /// <summary>True if the pattern is valid and simple enough to never fail, whatever the text.</summary>
    public static bool IsSound(ReadOnlySpan<byte> pattern)
    {
        var search = new ScriptPattern(default, pattern);
        var open = 0;
        try
        {
            for (var item = 0; item < pattern.Length;)
            {
                var second = item + 1 < pattern.Length ? pattern[item + 1] : default;
                open += pattern[item] switch { (byte)'(' => 1, (byte)')' => -1, _ => 0 };
                if (open < 0 || (pattern[item] == '%' && (second is (byte)'b' or (byte)'f' || char.IsAsciiDigit((char)second))))
                {
                    return false;
                }

                item = search.EndOfClass(item);
            }
        }
        catch (ScriptException)
        {
            return false;
        }

        return open == 0 && pattern.Length < MostCaptures;
    }

    /// <summary>Finds the first match at or after a position. Ignores matches that end at <paramref name="last"/>.</summary>
    /// <param name="canAnchor">True if "^" anchors the match to the start position.</param>
    /// <exception cref="ScriptException">The pattern is invalid, or takes too long for this text.</exception>
    public bool Find(int from, int last, bool canAnchor)
    {
        var isAnchored = canAnchor && pattern is [(byte)'^', ..];
        for (Start = from; Start <= text.Length; Start++)
        {
            (captureCount, depth) = (0, 0);
            End = Match(Start, isAnchored ? 1 : 0);
            if (End >= 0 && End != last)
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
    public readonly ReadOnlySpan<byte> Read(int index, out int place)
    {
        place = 0;
        if (index >= captureCount)
        {
            return index == 0 ? text[Start..End] : throw new ScriptException($"invalid capture index %{index + 1}");
        }

        var (start, length) = captures[index];
        if (length == Place)
        {
            place = start + 1;
            return default;
        }

        return length == Open ? throw new ScriptException("unfinished capture") : text.Slice(start, length);
    }

    /// <summary>Matches the text at an index with the rest of the pattern, which begins at <paramref name="item"/>.</summary>
    /// <returns>End of the match; negative if there is none.</returns>
    private int Match(int at, int item)
    {
        if (++depth > Deepest)
        {
            throw new ScriptException("pattern too complex");
        }

        var end = MatchItems(at, item);
        depth--;
        return end;
    }

    private int MatchItems(int at, int item)
    {
        while (item < pattern.Length)
        {
            switch (pattern[item])
            {
                case (byte)'(':
                    return item + 1 < pattern.Length && pattern[item + 1] == ')'
                        ? Begin(at, item + 2, Place)
                        : Begin(at, item + 1, Open);
                case (byte)')':
                    return Finish(at, item + 1);
                case (byte)'$' when item + 1 == pattern.Length:
                    return at == text.Length ? at : -1;
                case (byte)'%' when item + 1 < pattern.Length && pattern[item + 1] == 'b':
                    at = Balance(at, item + 2);
                    item += 4;
                    break;
                case (byte)'%' when item + 1 < pattern.Length && pattern[item + 1] == 'f':
                    item += 2;
                    if (item >= pattern.Length || pattern[item] != '[')
                    {
                        throw new ScriptException("missing '[' after '%f' in pattern");
                    }

                    var behind = EndOfClass(item);
                    at = !IsInSet(at > 0 ? text[at - 1] : (byte)0, item, behind - 1)
                        && IsInSet(at < text.Length ? text[at] : (byte)0, item, behind - 1) ? at : -1;
                    item = behind;
                    break;
                case (byte)'%' when item + 1 < pattern.Length && char.IsAsciiDigit((char)pattern[item + 1]):
                    at = Repeat(at, pattern[item + 1]);
                    item += 2;
                    break;
                default:
                    var end = EndOfClass(item);
                    switch (end < pattern.Length ? pattern[end] : default)
                    {
                        case (byte)'?':
                            if (Fits(at, item, end) && Match(at + 1, end + 1) is >= 0 and var found)
                            {
                                return found;
                            }

                            item = end + 1;
                            continue;
                        case (byte)'+':
                            return Fits(at, item, end) ? MatchMost(at + 1, item, end) : -1;
                        case (byte)'*':
                            return MatchMost(at, item, end);
                        case (byte)'-':
                            return MatchLeast(at, item, end);
                    }

                    at = Fits(at, item, end) ? at + 1 : -1;
                    item = end;
                    break;
            }

            if (at < 0)
            {
                return -1;
            }
        }

        return at;
    }

    private int MatchMost(int at, int item, int end)
    {
        var count = 0;
        while (Fits(at + count, item, end))
        {
            count++;
        }

        for (; count >= 0; count--)
        {
            if (Match(at + count, end + 1) is >= 0 and var found)
            {
                return found;
            }
        }

        return -1;
    }

    private int MatchLeast(int at, int item, int end)
    {
        while (true)
        {
            if (Match(at, end + 1) is >= 0 and var found)
            {
                return found;
            }

            if (!Fits(at, item, end))
            {
                return -1;
            }

            at++;
        }
    }

    private int Begin(int at, int item, int length)
    {
        if (captureCount == MostCaptures)
        {
            throw new ScriptException("too many captures");
        }

        captures[captureCount++] = (at, length);
        var found = Match(at, item);
        captureCount -= found < 0 ? 1 : 0;
        return found;
    }

    private int Finish(int at, int item)
    {
        var last = captureCount - 1;
        while (last >= 0 && captures[last].Length != Open)
        {
            last--;
        }

        if (last < 0)
        {
            throw new ScriptException("invalid pattern capture");
        }

        captures[last] = (captures[last].Start, at - captures[last].Start);
        var found = Match(at, item);
        if (found < 0)
        {
            captures[last] = (captures[last].Start, Open);
        }

        return found;
    }

    /// <summary>"%b()": matches balanced text between two characters.</summary>
    private int Balance(int at, int item)
    {
        if (item + 1 >= pattern.Length)
        {
            throw new ScriptException("malformed pattern (missing arguments to '%b')");
        }

        if (at >= text.Length || text[at] != pattern[item])
        {
            return -1;
        }

        var open = 1;
        for (var i = at + 1; i < text.Length; i++)
        {
            Step();
            if (text[i] == pattern[item + 1])
            {
                if (--open == 0)
                {
                    return i + 1;
                }
            }
            else if (text[i] == pattern[item])
            {
                open++;
            }
        }

        return -1;
    }

    /// <summary>"%1": matches the same text as an earlier capture.</summary>
    private int Repeat(int at, byte digit)
    {
        var index = digit - '1';
        if (index < 0 || index >= captureCount || captures[index].Length == Open)
        {
            throw new ScriptException($"invalid capture index %{index + 1}");
        }

        var (start, length) = captures[index];
        steps += Math.Max(length, 0) / 16;
        Step();
        return length >= 0 && text[at..].StartsWith(text.Slice(start, length)) ? at + length : -1;
    }

    private readonly int EndOfClass(int item)
    {
        var first = pattern[item++];
        if (first == '%')
        {
            return item < pattern.Length ? item + 1 : throw new ScriptException("malformed pattern (ends with '%')");
        }

        if (first != '[')
        {
            return item;
        }

        item += item < pattern.Length && pattern[item] == '^' ? 1 : 0;
        do
        {
            // A ']' directly after the '[' belongs to the set.
            item += item < pattern.Length && pattern[item] == '%' ? 2 : 1;
            if (item >= pattern.Length)
            {
                throw new ScriptException("malformed pattern (missing ']')");
            }
        }
        while (pattern[item] != ']');
        return item + 1;
    }

    private bool Fits(int at, int item, int end)
    {
        Step();
        return at < text.Length && pattern[item] switch
        {
            (byte)'.' => true,
            (byte)'%' => IsOfClass(text[at], pattern[item + 1]),
            (byte)'[' => IsInSet(text[at], item, end - 1),
            var letter => letter == text[at],
        };
    }

    /// <summary>True if a character belongs to a set such as "[%a_]".</summary>
    /// <param name="item">Index of the '['.</param>
    /// <param name="last">Index of the closing ']'.</param>
    private readonly bool IsInSet(byte letter, int item, int last)
    {
        var isIn = true;
        if (pattern[item + 1] == '^')
        {
            (isIn, item) = (false, item + 1);
        }

        while (++item < last)
        {
            if (pattern[item] == '%')
            {
                if (IsOfClass(letter, pattern[++item]))
                {
                    return isIn;
                }
            }
            else if (pattern[item + 1] == '-' && item + 2 < last)
            {
                item += 2;
                if (pattern[item - 2] <= letter && letter <= pattern[item])
                {
                    return isIn;
                }
            }
            else if (pattern[item] == letter)
            {
                return isIn;
            }
        }

        return !isIn;
    }

    private static bool IsOfClass(byte letter, byte name)
    {
        var c = (char)letter;
        bool? isOf = (char)(name | 0x20) switch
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
        return !char.IsAsciiLetter((char)name) || isOf is null ? name == letter
            : isOf != char.IsAsciiLetterUpper((char)name);
    }

    private void Step()
    {
        if (++steps > MostSteps)
        {
            throw new ScriptException("the pattern takes too long for this text");
        }
    }

    [System.Runtime.CompilerServices.InlineArray(MostCaptures)]
    private struct Captures
    {
        private (int Start, int Length) first;
    }
}
