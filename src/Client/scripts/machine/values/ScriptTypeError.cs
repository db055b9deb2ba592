/*
 * Builds the exception for a failed conversion by describing the value that is still on the Lua
 * stack, so create it before popping that value.
 */
namespace FleetClient;

/// <summary>Creates the error message for a value of the wrong type.</summary>
internal static class ScriptTypeError
{
    public static ScriptException Create(nint state, int index, string name, ScriptMarshaller expected) =>
        new($"{name}: {expected.ExpectedType} expected, got {Describe(state, index)}");

    /// <summary>
    /// Quotes text, so the string "5" can be told from the number 5.
    /// </summary>
    private static string Describe(nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Missing or LuaType.Nil => "nil",
        LuaType.Number => ScriptMarshaller<object>.Default.TryRead(state, index, out var number) ? $"{number}" : "a number",
        LuaType.Text => $"\"{Lua.Text(state, index)}\"",
        LuaType.Object => ScriptMachine.FromState(state).Objects.Read(state, index)?.GetType().Name ?? "a destroyed object",
        var type => type.ToString().ToLowerInvariant(),
    };
}
