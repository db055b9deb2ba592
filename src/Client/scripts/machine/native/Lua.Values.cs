/*
 * Reads and pushes single values on a Lua stack, addressed by index: positive from the bottom,
 * negative from the top. Imports marked SuppressGCTransition must not allocate Lua memory, because
 * the allocator is a managed callback. That is why pushing text ends in PushText and converting
 * numbers has its own import of lua_tolstring. Text and the char overload of Push convert between
 * Lua's UTF-8 bytes and C# strings, with a cheaper path for short ones.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace FleetClient;

// Functions for single values on the stack.
internal static unsafe partial class Lua
{
    /// <summary>
    /// Counts bytes in Text but UTF-16 chars in Push; exactly 256 is still short.
    /// </summary>
    private const int MaxShortLength = 256;

    /// <summary>Cache of short strings received from Lua, to avoid allocating the same string again.</summary>
    private static readonly string?[] recentStrings = new string?[byte.MaxValue + 1];

    [DllImport(Library, EntryPoint = "lua_gettop"), SuppressGCTransition]
    public static extern int GetTop(nint state);

    [DllImport(Library, EntryPoint = "lua_settop"), SuppressGCTransition]
    public static extern void SetTop(nint state, int top);

    /// <summary>
    /// A negative top counts from the end: popping 1 calls SetTop with -2, which makes the second
    /// value from the top the new top.
    /// </summary>
    public static void Pop(nint state, int count = 1) => SetTop(state, -count - 1);

    [DllImport(Library, EntryPoint = "lua_type"), SuppressGCTransition]
    public static extern LuaType Type(nint state, int index);

    [DllImport(Library, EntryPoint = "lua_isinteger"), SuppressGCTransition]
    public static extern int IsInteger(nint state, int index);

    [DllImport(Library, EntryPoint = "lua_toboolean"), SuppressGCTransition]
    public static extern int ToBoolean(nint state, int index);

    [DllImport(Library, EntryPoint = "lua_tointegerx"), SuppressGCTransition]
    public static extern long ToInteger(nint state, int index, int* isInteger);

    [DllImport(Library, EntryPoint = "lua_tonumberx"), SuppressGCTransition]
    public static extern double ToNumber(nint state, int index, int* isNumber);

    [DllImport(Library, EntryPoint = "lua_touserdata"), SuppressGCTransition]
    public static extern int* ToObject(nint state, int index);

    /// <summary>
    /// Only for values that are already strings. For a number, lua_tolstring would create a string
    /// in place and so call the managed allocator, which this import doesn't allow.
    /// </summary>
    [DllImport(Library, EntryPoint = "lua_tolstring"), SuppressGCTransition]
    private static extern byte* ToText(nint state, int index, nint* length);

    /// <summary>Returns the coroutine at a stack index, or 0 if the value there is something else.</summary>
    [DllImport(Library, EntryPoint = "lua_tothread"), SuppressGCTransition]
    public static extern nint ToThread(nint state, int index);

    /// <summary>Converts a number on the stack to a string.</summary>
    public static void ConvertToText(nint state, int index) => ToNewText(state, index, null);

    [DllImport(Library, EntryPoint = "lua_tolstring")]
    private static extern byte* ToNewText(nint state, int index, nint* length);

    [DllImport(Library, EntryPoint = "lua_rawlen"), SuppressGCTransition]
    public static extern long RawLength(nint state, int index);

    [DllImport(Library, EntryPoint = "lua_rawget"), SuppressGCTransition]
    public static extern LuaType RawGet(nint state, int table);

    [DllImport(Library, EntryPoint = "lua_rawgeti"), SuppressGCTransition]
    public static extern LuaType RawGetAt(nint state, int table, long index);

    [DllImport(Library, EntryPoint = "lua_pushvalue"), SuppressGCTransition]
    public static extern void PushCopy(nint state, int index);

    [DllImport(Library, EntryPoint = "lua_rotate"), SuppressGCTransition]
    public static extern void Rotate(nint state, int index, int offset);

    [DllImport(Library, EntryPoint = "lua_pushnil"), SuppressGCTransition]
    public static extern void PushNil(nint state);

    /// <summary>Pushes a pointer as light userdata, which scripts can't use.</summary>
    [DllImport(Library, EntryPoint = "lua_pushlightuserdata"), SuppressGCTransition]
    public static extern void PushPointer(nint state, void* address);

    /// <summary>
    /// Pushes a boolean, not a number: with an int argument, Push(state, 5) gives true in Lua. Pass
    /// a long to push an integer.
    /// </summary>
    [DllImport(Library, EntryPoint = "lua_pushboolean"), SuppressGCTransition]
    public static extern void Push(nint state, int value);

    [DllImport(Library, EntryPoint = "lua_pushinteger"), SuppressGCTransition]
    public static extern void Push(nint state, long value);

    [DllImport(Library, EntryPoint = "lua_pushnumber"), SuppressGCTransition]
    public static extern void Push(nint state, double value);

    /// <summary>Returns the bytes of a string. Valid while the string is on the stack. The value must be a string.</summary>
    public static ReadOnlySpan<byte> Bytes(nint state, int index)
    {
        nint length;
        var start = ToText(state, index, &length);
        return new ReadOnlySpan<byte>(start, (int)length);
    }

    public static string Text(nint state, int index)
    {
        nint length;
        var start = ToText(state, index, &length);
        var bytes = new ReadOnlySpan<byte>(start, (int)length);
        if (length > MaxShortLength)
        {
            return Encoding.UTF8.GetString(bytes);
        }

        // Lua stores equal short strings only once, so the address can be used as the cache index.
        ref var recentString = ref recentStrings[(byte)((nint)start >> 3)];
        // The slot is the low byte of the address divided by 8: 0x1238 gives 0x247, so slot 0x47.
        // Other strings share the slot and Lua can reuse an address, so the content is compared
        // before a hit counts. Text with non-ASCII characters never compares equal here and is
        // decoded again each time.
        return recentString is not null && Ascii.Equals(bytes, recentString) ? recentString : recentString =
            Encoding.UTF8.GetString(bytes);
    }

    public static void Push(nint state, ReadOnlySpan<byte> text)
    {
        // An empty span gives a null pointer, which Lua accepts with length 0. Lua copies the
        // bytes, so the pin can end after the call.
        fixed (byte* start = text)
        {
            PushText(state, start, text.Length);
        }
    }

    public static void Push(nint state, ReadOnlySpan<char> text)
    {
        if (text.Length <= MaxShortLength)
        {
            // One UTF-16 char needs at most 3 UTF-8 bytes, and a surrogate pair needs 4 for two
            // chars, so 768 bytes are enough for 256 chars.
            Span<byte> bytes = stackalloc byte[MaxShortLength * 3];
            Push(state, bytes[..Encoding.UTF8.GetBytes(text, bytes)]);
        }
        else
        {
            var bytes = new byte[Encoding.UTF8.GetByteCount(text)];
            Encoding.UTF8.GetBytes(text, bytes);
            Push(state, (ReadOnlySpan<byte>)bytes);
        }
    }
}
