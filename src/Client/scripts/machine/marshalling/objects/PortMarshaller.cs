/*
 * Wraps a Lua table in an object that implements the interface, using the factory from
 * ScriptOffers. Pushing a ScriptPort gives back its table, while other implementations are passed
 * as C# objects.
 */
namespace FleetClient;

/// <summary>Converts Lua tables to the script port interfaces that they implement.</summary>
internal sealed class PortMarshaller<T> : ReferenceMarshaller<T> where T : class
{
    /// <summary>
    /// Looked up once per interface. ScriptMarshallers chooses this class only after finding a
    /// factory, so the exception guards against direct use.
    /// </summary>
    private static readonly Func<ScriptTable, object> createPort = ScriptOffers.GetPortFactory(typeof(T))
        ?? throw new InvalidOperationException($"{typeof(T).Name} has no script port attribute.");

    public override string ExpectedType => "table";

    protected override void PushNotNull(nint state, T value)
    {
        if (value is ScriptPort port)
        {
            port.Table.Push(state);
        }
        else
        {
            ScriptMachine.FromState(state).Objects.Push(state, value);
        }
    }

    protected override bool TryReadNotNil(nint state, int index, LuaType type, out T? value)
    {
        value = type == LuaType.Table
            ? (T)createPort(ScriptMachine.FromState(state).References.ReadTable(state, index))
            : null;
        return type == LuaType.Table;
    }
}
