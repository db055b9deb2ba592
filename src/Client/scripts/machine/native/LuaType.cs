namespace FleetClient;

/// <summary>Lua value types, with Lua's own numbers.</summary>
internal enum LuaType
{
    Missing = -1,
    Nil = 0,
    Boolean = 1,
    Pointer = 2,
    Number = 3,
    Text = 4,
    Table = 5,
    Function = 6,
    Object = 7,
    Thread = 8,
}
