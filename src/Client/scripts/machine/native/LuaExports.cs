using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Addresses of Lua's native functions, for passing them to Lua as callbacks.</summary>
internal static class LuaExports
{
    private static readonly nint library = NativeLibrary.Load("lua54", typeof(LuaExports).Assembly, null);

    public static nint GetAddress(string name) => NativeLibrary.GetExport(library, name);
}
