using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Replaces Lua's pattern functions, because those can't be stopped.</summary>
internal static unsafe class ScriptPatternFunctions
{
    /// <summary>Characters with a special meaning in patterns.</summary>
    private static readonly SearchValues<byte> patternCharacters = SearchValues.Create("^$*+?.([%-"u8);

    public static void AddTo(nint state)
    {
        ScriptFunctions.Add(state, "find", &Find);
        ScriptFunctions.Add(state, "match", &Match);
        ScriptFunctions.Add(state, "scan", &Scan);
        ScriptFunctions.Add(state, "isSound", &IsSafe);
    }

    /// <summary>
    /// string.find(text, pattern, from, isPlain): returns start and end of the first match, and its captures.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Find(nint state) => ScriptTurn.Run(state, &FindCore);

    private static int FindCore(nint state)
    {
        var text = ReadText(state, 1, "The text");
        var pattern = ReadText(state, 2, "The pattern");
        var startIndex = ReadPosition(state, 3, text.Length);
        if (startIndex > text.Length)
        {
            return PushNoMatch(state);
        }

        if (Lua.ToBoolean(state, 4) != 0 || !pattern.ContainsAny(patternCharacters))
        {
            var index = text[startIndex..].IndexOf(pattern);
            if (index < 0)
            {
                return PushNoMatch(state);
            }

            Lua.Push(state, (long)(startIndex + index + 1));
            Lua.Push(state, (long)(startIndex + index + pattern.Length));
            return 2;
        }

        var search = new ScriptPattern(text, pattern);
        if (!search.Find(startIndex, lastMatchEnd: -1, canAnchor: true))
        {
            return PushNoMatch(state);
        }

        Lua.Push(state, (long)(search.Start + 1));
        Lua.Push(state, (long)search.End);
        return 2 + PushCaptures(state, in search, search.Count);
    }

    /// <summary>
    /// string.match(text, pattern, from): returns the captures of the first match, or the whole match if there are none.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Match(nint state) => ScriptTurn.Run(state, &MatchCore);

    private static int MatchCore(nint state)
    {
        var text = ReadText(state, 1, "The text");
        var search = new ScriptPattern(text, ReadText(state, 2, "The pattern"));
        return ReadPosition(state, 3, text.Length) is var startIndex && startIndex <= text.Length
            && search.Find(startIndex, lastMatchEnd: -1, canAnchor: true)
            ? PushCaptures(state, in search, Math.Max(search.Count, 1))
            : PushNoMatch(state);
    }

    /// <summary>
    /// Finds the next match for gmatch and gsub. scan(text, pattern, from, last, canAnchor) skips matches that end where
    /// the last one did. Returns the start, the position after the end, and the captures.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Scan(nint state) => ScriptTurn.Run(state, &ScanCore);

    private static int ScanCore(nint state)
    {
        var text = ReadText(state, 1, "The text");
        var search = new ScriptPattern(text, ReadText(state, 2, "The pattern"));
        var startIndex = ReadPosition(state, 3, text.Length);
        if (startIndex > text.Length
            || !search.Find(startIndex, (int)Lua.ToInteger(state, 4, null) - 1, canAnchor: Lua.ToBoolean(state, 5) != 0))
        {
            return PushNoMatch(state);
        }

        Lua.Push(state, (long)(search.Start + 1));
        Lua.Push(state, (long)(search.End + 1));
        return 2 + PushCaptures(state, in search, Math.Max(search.Count, 1));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int IsSafe(nint state) => ScriptTurn.Run(state, &IsSafeCore);

    private static int IsSafeCore(nint state)
    {
        Lua.Push(state, ScriptPattern.IsSafe(Lua.Bytes(state, 1)) ? 1 : 0);
        return 1;
    }

    private static int PushCaptures(nint state, in ScriptPattern search, int count)
    {
        _ = Lua.CheckStack(state, count);
        for (var i = 0; i < count; i++)
        {
            var capture = search.Read(i, out var position);
            if (position > 0)
            {
                Lua.Push(state, (long)position);
            }
            else
            {
                Lua.Push(state, capture);
            }
        }

        return count;
    }

    private static int PushNoMatch(nint state)
    {
        Lua.PushNil(state);
        return 1;
    }

    /// <summary>Reads a string argument. Numbers are converted.</summary>
    private static ReadOnlySpan<byte> ReadText(nint state, int index, string name)
    {
        if (Lua.Type(state, index) == LuaType.Number)
        {
            Lua.ConvertToText(state, index);
        }

        return Lua.Type(state, index) == LuaType.Text
            ? Lua.Bytes(state, index)
            : throw ScriptTypeError.Create(state, index, name, ScriptMarshaller<string>.Default);
    }

    /// <summary>
    /// Reads a position as scripts count it, from 1 or negative from the end, and converts it to an index from 0.
    /// </summary>
    private static int ReadPosition(nint state, int index, int length)
    {
        if (Lua.Type(state, index) <= LuaType.Nil)
        {
            return 0;
        }

        int isInteger;
        var position = Lua.ToInteger(state, index, &isInteger);
        return isInteger == 0 ? throw ScriptTypeError.Create(state, index, "The position", ScriptMarshaller<long>.Default)
            : position > 0 ? (int)Math.Min(position - 1, int.MaxValue)
            : position == 0 || position < -length ? 0
            : (int)(length + position);
    }
}
