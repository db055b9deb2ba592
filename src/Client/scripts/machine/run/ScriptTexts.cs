using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>The functions for patterns, in the place of Lua's own: those can't be stopped.</summary>
internal static unsafe class ScriptTexts
{
    public static void AddTo(nint state)
    {
        ScriptFunctions.Add(state, "find", &Find);
        ScriptFunctions.Add(state, "match", &Match);
        ScriptFunctions.Add(state, "scan", &Scan);
        ScriptFunctions.Add(state, "isSound", &IsSound);
    }

    /// <summary>string.find(text, pattern, from, isPlain): where the first match begins and ends, and its captures.</summary>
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

        if (Lua.ToBoolean(state, 4) != 0 || pattern.IndexOfAny("^$*+?.([%-"u8) < 0)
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

    /// <summary>string.match(text, pattern, from): the captures of the first match, or all of it.</summary>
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
    /// For searches that go on: scan(text, pattern, from, last, canAnchor) finds the next match that doesn't end where the
    /// last one did, and gives where it begins, the place behind it, and what it has found.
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
    private static int IsSound(nint state)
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

    /// <summary>A number counts as its text.</summary>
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

    /// <summary>A place as scripts count, from 1, or back from the end; counted from 0 here.</summary>
    private static int ReadPlace(nint state, int index, int length)
    {
        if (Lua.Type(state, index) <= LuaType.Nil)
        {
            return 0;
        }

        int worked;
        var place = Lua.ToInteger(state, index, &worked);
        return worked == 0 ? throw ScriptMistake.Of(state, index, "The place", ScriptMarshaller<long>.Of)
            : place > 0 ? (int)Math.Min(place - 1, int.MaxValue)
            : place == 0 || place < -length ? 0
            : (int)(length + place);
    }
}
