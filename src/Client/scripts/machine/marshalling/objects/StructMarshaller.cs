/*
 * Converts structs by reflection, with different names for each direction. Push writes the public
 * properties and fields, while TryRead looks up the parameters of the longest constructor and
 * invokes it. Table entries that match no parameter are ignored. The reflection results are kept
 * in static fields, once per struct type.
 */
using System.Reflection;

namespace FleetClient;

/// <summary>
/// Converts other structs, such as rays and hits, to tables of their public members. Tables from scripts must contain the
/// parameters of the struct's longest constructor.
/// </summary>
internal sealed class StructMarshaller<T> : ScriptMarshaller<T> where T : struct
{
    /// <summary>
    /// Indexers need arguments and ref-like types such as spans can't be boxed, so properties of
    /// both kinds are left out.
    /// </summary>
    private static readonly (string Name, Type Type, Func<object, object?> Read)[] members =
    [
        .. typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(static member => member.GetIndexParameters().Length == 0 && !member.PropertyType.IsByRefLike)
            .Select(static member => (member.Name, member.PropertyType, (Func<object, object?>)member.GetValue)),
        .. typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Select(static member => (member.Name, member.FieldType, (Func<object, object?>)member.GetValue)),
    ];

    /// <summary>
    /// Must stay above constructorParameters, which reads it, because static fields are initialised
    /// in textual order. It is null for a struct that declares no public constructor, since
    /// reflection doesn't list the implicit one, and TryRead then returns false.
    /// </summary>
    private static readonly ConstructorInfo? constructor =
        typeof(T).GetConstructors().MaxBy(static candidate => candidate.GetParameters().Length);

    /// <summary>Names and marshallers of the parameters of the struct's longest constructor.</summary>
    private static readonly (string Name, ScriptMarshaller Form)[] constructorParameters =
    [
        .. constructor?.GetParameters().Select(static parameter =>
            ($"{char.ToUpperInvariant(parameter.Name![0])}{parameter.Name[1..]}",
                ScriptMarshallers.GetMarshaller(parameter.ParameterType))) ?? [],
    ];

    public override string ExpectedType =>
        $"table with {string.Join(", ", constructorParameters.Select(static parameter => parameter.Name))}";

    public override void Push(nint state, T value)
    {
        _ = Lua.CheckStack(state, 8);
        // Boxed once, because the getters take an object and would otherwise box the struct again
        // for each member.
        object boxed = value;
        Lua.NewTable(state, 0, members.Length);
        foreach (var (name, type, getValue) in members)
        {
            Lua.Push(state, name);
            ScriptMarshallers.GetMarshaller(type).PushBoxed(state, getValue(boxed));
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

        var values = new object?[constructorParameters.Length];
        for (var i = 0; i < constructorParameters.Length; i++)
        {
            // The name starts with a capital, so a parameter named origin is looked up as Origin.
            // RawGet replaces the name on the stack with the value, or with nil if the key is
            // missing.
            Lua.Push(state, constructorParameters[i].Name);
            Lua.RawGet(state, index);
            // Nil passes only if the parameter's marshaller accepts it, so a nullable parameter
            // may be omitted from the table.
            var success = constructorParameters[i].Form.TryReadBoxed(state, Lua.GetTop(state), out values[i]);
            Lua.Pop(state);
            if (!success)
            {
                return false;
            }
        }

        // The values are in parameter order, as Invoke requires.
        value = (T)constructor.Invoke(values);
        return true;
    }
}
