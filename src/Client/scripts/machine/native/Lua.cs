using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>
/// P/Invoke declarations for the Lua library. None of these functions may raise a Lua error: it would jump over managed
/// stack frames and corrupt the process. So tables are accessed raw, and scripts run only through <see cref="PCall"/>.
/// Functions with SuppressGCTransition are short and never call back. Methods with UnmanagedCallersOnly must not call them
/// directly, but through a method that isn't inlined. Otherwise the compiler can add a check for garbage collections after
/// the return to native code, and the next callback then ends the process.
/// </summary>
internal static unsafe partial class Lua
{
    public const int Registry = -1_001_000;
    public const int Globals = 2;

    /// <summary>Stack index of the first upvalue of the running native function.</summary>
    public const int FirstUpvalue = Registry - 1;

    public const int Collect = 2, CountKilobytes = 3;
    public const int ReturnHook = 2, CountHook = 8;

    private const string Library = "lua54";

    /// <summary>
    /// Extra memory located directly before a Lua state. Coroutines get a copy of their main state's value.
    /// </summary>
    public static ref int GetMachineIndex(nint state) => ref *(int*)(state - sizeof(nint));

    [DllImport(Library, EntryPoint = "luaL_newstate")]
    public static extern nint NewState();

    [DllImport(Library, EntryPoint = "lua_close")]
    public static extern void Close(nint state);

    [DllImport(Library, EntryPoint = "lua_gc")]
    public static extern int Gc(nint state, int operation);

    [DllImport(Library, EntryPoint = "lua_pcallk")]
    private static extern int PCallK(
        nint state, int argumentCount, int resultCount, int errorHandlerIndex, nint context, nint continuation);

    /// <summary>
    /// Calls the function below its arguments on the stack. On failure, leaves the error there and returns false.
    /// </summary>
    /// <param name="errorHandlerIndex">Stack index of the error handler.</param>
    public static bool PCall(nint state, int argumentCount, int resultCount, int errorHandlerIndex)
    {
        var wasRunningScripts = ScriptTurn.IsRunningScripts;
        ScriptTurn.IsRunningScripts = true;
        var success = PCallK(state, argumentCount, resultCount, errorHandlerIndex, 0, 0) == 0;
        ScriptTurn.IsRunningScripts = wasRunningScripts;
        return success;
    }

    /// <summary>
    /// Compiles source text to a function, or leaves an error message on the stack. Rejects precompiled code.
    /// </summary>
    public static bool Load(nint state, ReadOnlySpan<byte> text, string chunkName)
    {
        fixed (byte* start = text, name = System.Text.Encoding.UTF8.GetBytes(chunkName + '\0'), mode = "t\0"u8)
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
    public static extern int GetStack(nint state, int level, LuaDebug* info);

    [DllImport(Library, EntryPoint = "lua_getinfo")]
    public static extern int GetInfo(nint state, byte* options, LuaDebug* info);

    [DllImport(Library, EntryPoint = "lua_getallocf")]
    public static extern nint GetAllocator(nint state, nint* context);

    /// <summary>
    /// Sets the function through which a Lua state allocates memory. Functions that may allocate therefore call back and can't
    /// use SuppressGCTransition.
    /// </summary>
    [DllImport(Library, EntryPoint = "lua_setallocf")]
    public static extern void SetAllocator(nint state, nint allocator, nint context);

    [DllImport(Library, EntryPoint = "lua_checkstack")]
    public static extern int CheckStack(nint state, int extraSlots);

    [DllImport(Library, EntryPoint = "lua_createtable")]
    public static extern void NewTable(nint state, int arrayCapacity, int memberCapacity);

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
