using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Replaces Lua's pattern functions, because those can't be stopped.</summary>
internal static unsafe class ScriptTexts
{
    /// <summary>Characters with a special meaning in patterns.</summary>
    private static readonly SearchValues<byte> patternCharacters = SearchValues.Create("^$*+?.([%-"u8);

    public static void AddTo(nint state)
    {
        ScriptFunctions.Add(state, "find", &Find);
        ScriptFunctions.Add(state, "match", &Match);
        ScriptFunctions.Add(state, "scan", &Scan);
        ScriptFunctions.Add(state, "isSound", &IsSound);
    }

    /// <summary>
    /// string.find(text, pattern, from, isPlain): returns start and end of the first match, and its captures.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Find(nint state) => ScriptTurn.Run(state, &DoFind);

    private static int DoFind(nint state)
    {
        var text = Read(state, 1, "The text");
        var pattern = Read(state, 2, "The pattern");
        var from = ReadPlace(state, 3, text.Length);
        if (from > text.Length)
        {
            return Fail(state);
        }

        if (Lua.ToBoolean(state, 4) != 0 || !pattern.ContainsAny(patternCharacters))
        {
            var place = text[from..].IndexOf(pattern);
            if (place < 0)
            {
                return Fail(state);
            }

            Lua.Push(state, (long)(from + place + 1));
            Lua.Push(state, (long)(from + place + pattern.Length));
            return 2;
        }

        var search = new ScriptPattern(text, pattern);
        if (!search.Find(from, last: -1, canAnchor: true))
        {
            return Fail(state);
        }

        Lua.Push(state, (long)(search.Start + 1));
        Lua.Push(state, (long)search.End);
        return 2 + Give(state, in search, search.Count);
    }

    /// <summary>
    /// string.match(text, pattern, from): returns the captures of the first match, or the whole match if there are none.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Match(nint state) => ScriptTurn.Run(state, &DoMatch);

    private static int DoMatch(nint state)
    {
        var text = Read(state, 1, "The text");
        var search = new ScriptPattern(text, Read(state, 2, "The pattern"));
        return ReadPlace(state, 3, text.Length) is var from && from <= text.Length && search.Find(from, last: -1, canAnchor: true)
            ? Give(state, in search, Math.Max(search.Count, 1))
            : Fail(state);
    }

    /// <summary>
    /// Finds the next match for gmatch and gsub. scan(text, pattern, from, last, canAnchor) skips matches that end where
    /// the last one did. Returns the start, the position after the end, and the captures.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Scan(nint state) => ScriptTurn.Run(state, &DoScan);

    private static int DoScan(nint state)
    {
        var text = Read(state, 1, "The text");
        var search = new ScriptPattern(text, Read(state, 2, "The pattern"));
        var from = ReadPlace(state, 3, text.Length);
        if (from > text.Length
            || !search.Find(from, (int)Lua.ToInteger(state, 4, null) - 1, canAnchor: Lua.ToBoolean(state, 5) != 0))
        {
            return Fail(state);
        }

        Lua.Push(state, (long)(search.Start + 1));
        Lua.Push(state, (long)(search.End + 1));
        return 2 + Give(state, in search, Math.Max(search.Count, 1));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int IsSound(nint state) => ScriptTurn.Run(state, &DoIsSound);

    private static int DoIsSound(nint state)
    {
        Lua.Push(state, ScriptPattern.IsSound(Lua.Bytes(state, 1)) ? 1 : 0);
        return 1;
    }

    private static int Give(nint state, in ScriptPattern search, int count)
    {
        _ = Lua.CheckStack(state, count);
        for (var i = 0; i < count; i++)
        {
            var found = search.Read(i, out var place);
            if (place > 0)
            {
                Lua.Push(state, (long)place);
            }
            else
            {
                Lua.Push(state, found);
            }
        }

        return count;
    }

    private static int Fail(nint state)
    {
        Lua.PushNil(state);
        return 1;
    }

    /// <summary>Reads a string argument. Numbers are converted.</summary>
    private static ReadOnlySpan<byte> Read(nint state, int index, string name)
    {
        if (Lua.Type(state, index) == LuaType.Number)
        {
            Lua.TurnIntoText(state, index);
        }

        return Lua.Type(state, index) == LuaType.Text
            ? Lua.Bytes(state, index)
            : throw ScriptMistake.Of(state, index, name, ScriptMarshaller<string>.Of);
    }

    /// <summary>
    /// Reads a position as scripts count it, from 1 or negative from the end, and converts it to an index from 0.
    /// </summary>
    private static int ReadPlace(nint state, int index, int length)
    {
        if (Lua.Type(state, index) <= LuaType.Nil)
        {
            return 0;
        }

        int worked;
        var place = Lua.ToInteger(state, index, &worked);
        return worked == 0 ? throw ScriptMistake.Of(state, index, "The position", ScriptMarshaller<long>.Of)
            : place > 0 ? (int)Math.Min(place - 1, int.MaxValue)
            : place == 0 || place < -length ? 0
            : (int)(length + place);
    }
}
