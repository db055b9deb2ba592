using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>
/// The functions of Lua's library that this client uses. None of them raises a Lua error, as that would jump over
/// frames of this program and leave it damaged: tables are read and written raw, and scripts run by
/// <see cref="PCall"/> alone. Those without a transition are short and never call back.
/// </summary>
internal static unsafe partial class Lua
{
    public const int Registry = -1_001_000;
    public const int Globals = 2;

    /// <summary>The index of what the running native function was made with.</summary>
    public const int FirstOwnValue = Registry - 1;

    public const int Collect = 2, CountKilobytes = 3;
    public const int ReturnHook = 2, CountHook = 8;

    private const string Library = "lua54";

    /// <summary>Memory that every coroutine shares with its machine lies directly before a state.</summary>
    public static ref int Extra(nint state) => ref *(int*)(state - sizeof(nint));

    [DllImport(Library, EntryPoint = "luaL_newstate")]
    public static extern nint NewState();

    [DllImport(Library, EntryPoint = "lua_close")]
    public static extern void Close(nint state);

    [DllImport(Library, EntryPoint = "lua_gc")]
    public static extern int Gc(nint state, int what);

    [DllImport(Library, EntryPoint = "lua_pcallk")]
    private static extern int PCallK(nint state, int arguments, int results, int handler, nint context, nint next);

    /// <summary>Calls what lies below its arguments; on failure the error lies there instead.</summary>
    /// <param name="handler">Where the function lies that errors pass first.</param>
    public static bool PCall(nint state, int arguments, int results, int handler)
    {
        var wasScripts = ScriptTurn.IsScripts;
        ScriptTurn.IsScripts = true;
        var worked = PCallK(state, arguments, results, handler, 0, 0) == 0;
        ScriptTurn.IsScripts = wasScripts;
        return worked;
    }

    /// <summary>Turns text, never compiled code, into a function, or into the message of what is wrong.</summary>
    public static bool Load(nint state, ReadOnlySpan<byte> text, string chunk)
    {
        fixed (byte* start = text, name = System.Text.Encoding.UTF8.GetBytes(chunk + '\0'), mode = "t\0"u8)
        {
            return LoadBuffer(state, start, text.Length, name, mode) == 0;
        }
    }

    [DllImport(Library, EntryPoint = "luaL_loadbufferx")]
    private static extern int LoadBuffer(nint state, byte* text, nint length, byte* name, byte* mode);

    [DllImport(Library, EntryPoint = "luaL_ref")]
    public static extern int Ref(nint state, int table);

    [DllImport(Library, EntryPoint = "luaL_unref")]
    public static extern void Unref(nint state, int table, int reference);

    [DllImport(Library, EntryPoint = "lua_sethook"), SuppressGCTransition]
    public static extern void SetHook(nint state, nint hook, int mask, int count);

    [DllImport(Library, EntryPoint = "lua_getstack")]
    public static extern int GetStack(nint state, int level, LuaDebug* into);

    [DllImport(Library, EntryPoint = "lua_getinfo")]
    public static extern int GetInfo(nint state, byte* what, LuaDebug* into);

    [DllImport(Library, EntryPoint = "lua_getallocf")]
    public static extern nint GetAllocator(nint state, nint* context);

    /// <summary>Whatever may need memory calls it, and so is no function without a transition.</summary>
    [DllImport(Library, EntryPoint = "lua_setallocf")]
    public static extern void SetAllocator(nint state, nint allocator, nint context);

    [DllImport(Library, EntryPoint = "lua_checkstack")]
    public static extern int CheckStack(nint state, int more);

    [DllImport(Library, EntryPoint = "lua_createtable")]
    public static extern void NewTable(nint state, int places, int names);

    [DllImport(Library, EntryPoint = "lua_newuserdatauv")]
    public static extern int* NewObject(nint state, nint size, int values);

    [DllImport(Library, EntryPoint = "lua_pushcclosure")]
    public static extern void PushFunction(nint state, nint function, int values);

    [DllImport(Library, EntryPoint = "lua_pushlstring")]
    public static extern byte* PushText(nint state, byte* text, nint length);

    [DllImport(Library, EntryPoint = "lua_rawset")]
    public static extern void RawSet(nint state, int table);

    [DllImport(Library, EntryPoint = "lua_rawseti")]
    public static extern void RawSetAt(nint state, int table, long index);

    [DllImport(Library, EntryPoint = "lua_next")]
    public static extern int Next(nint state, int table);

    [DllImport(Library, EntryPoint = "lua_setmetatable")]
    public static extern int SetMetatable(nint state, int index);

    [DllImport(Library, EntryPoint = "lua_getmetatable"), SuppressGCTransition]
    public static extern int GetMetatable(nint state, int index);
}
