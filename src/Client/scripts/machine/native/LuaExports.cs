using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Functions of Lua's library as addresses, for handing them back to Lua.</summary>
internal static class LuaExports
{
    private static readonly nint library = NativeLibrary.Load("lua54", typeof(LuaExports).Assembly, null);

    public static nint Of(string name) => NativeLibrary.GetExport(library, name);
}
