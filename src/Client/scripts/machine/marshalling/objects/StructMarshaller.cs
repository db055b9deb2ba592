using System.Reflection;

namespace FleetClient;

/// <summary>
/// Converts other structs, such as rays and hits, to tables of their public members. Tables from scripts must contain the
/// parameters of the struct's longest constructor.
/// </summary>
internal sealed class StructMarshaller<T> : ScriptMarshaller<T> where T : struct
{
    private static readonly (string Name, Type Type, Func<object, object?> Read)[] members =
    [
        .. typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(static member => member.GetIndexParameters().Length == 0 && !member.PropertyType.IsByRefLike)
            .Select(static member => (member.Name, member.PropertyType, (Func<object, object?>)member.GetValue)),
        .. typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Select(static member => (member.Name, member.FieldType, (Func<object, object?>)member.GetValue)),
    ];

    private static readonly ConstructorInfo? constructor =
        typeof(T).GetConstructors().MaxBy(static one => one.GetParameters().Length);

    /// <summary>Names and marshallers of the parameters of the struct's longest constructor.</summary>
    private static readonly (string Name, ScriptMarshaller Form)[] parts =
    [
        .. constructor?.GetParameters().Select(static part =>
            ($"{char.ToUpperInvariant(part.Name![0])}{part.Name[1..]}", ScriptMarshallers.Of(part.ParameterType))) ?? [],
    ];

    public override string Expects => $"table with {string.Join(", ", parts.Select(static part => part.Name))}";

    public override void Push(nint state, T value)
    {
        _ = Lua.CheckStack(state, 8);
        object boxed = value;
        Lua.NewTable(state, 0, members.Length);
        foreach (var (name, type, read) in members)
        {
            Lua.Push(state, name);
            ScriptMarshallers.Of(type).PushBoxed(state, read(boxed));
            Lua.RawSet(state, -3);
        }
    }

    public override bool TryRead(nint state, int index, out T value)
    {
        value = default;
        if (constructor is null || Lua.Type(state, index) != LuaType.Table)
        {
            return false;
        }

        var values = new object?[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            Lua.Push(state, parts[i].Name);
            Lua.RawGet(state, index);
            var worked = parts[i].Form.TryReadBoxed(state, Lua.GetTop(state), out values[i]);
            Lua.Pop(state);
            if (!worked)
            {
                return false;
            }
        }

        value = (T)constructor.Invoke(values);
        return true;
    }
}
