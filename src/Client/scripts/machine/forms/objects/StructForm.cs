/*
 * Carries a struct as a Lua table keyed by property name, going through ScriptForms.Of for each
 * property's own type, so nested structs recurse. Push writes every listed property, but TryRead
 * asks only for those with a setter, so computed ones travel to the script and are ignored on
 * return.
 */
using System.Reflection;

namespace FleetClient;

/// <summary>
/// Other value types, such as rays and hits: tables with their public members. Those that can be set must be there when
/// a script makes one.
/// </summary>
internal sealed class StructForm<T> : ScriptForm<T> where T : struct
{
    /// <summary>
    /// Indexers need arguments and ref-like values can't be boxed, so reflection couldn't carry
    /// either.
    /// </summary>
    private static readonly PropertyInfo[] members =
    [
        .. typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(static member => member.GetIndexParameters().Length == 0 && !member.PropertyType.IsByRefLike),
    ];

    public override string Expects => $"table with {string.Join(
        ", ", members.Where(static member => member.CanWrite).Select(static member => member.Name))}";

    public override void Push(nint state, T value)
    {
        _ = Lua.CheckStack(state, 8);
        object boxed = value;
        Lua.NewTable(state, 0, members.Length);
        foreach (var member in members)
        {
            Lua.Push(state, member.Name);
            ScriptForms.Of(member.PropertyType).PushBoxed(state, member.GetValue(boxed));
            Lua.RawSet(state, -3);
        }
    }

    public override bool TryRead(nint state, int index, out T value)
    {
        // SetValue must act on one box throughout; passing the struct itself would change a
        // temporary copy.
        object boxed = default(T);
        value = default;
        if (Lua.Type(state, index) != LuaType.Table)
        {
            return false;
        }

        foreach (var member in members.Where(static member => member.CanWrite))
        {
            // The pushed key shifts relative positions, so index must be absolute.
            Lua.Push(state, member.Name);
            Lua.RawGet(state, index);
            var worked = ScriptForms.Of(member.PropertyType).TryReadBoxed(state, Lua.GetTop(state), out var part);
            // Popped before the check, so that a failed read also leaves the stack balanced.
            Lua.Pop(state);
            if (!worked)
            {
                return false;
            }

            member.SetValue(boxed, part);
        }

        value = (T)boxed;
        return true;
    }
}
