using FleetEngine;

namespace FleetClient;

/// <summary>
/// The client's objects that the scripts of one machine hold. An object stays as long as a script has it; one of the
/// engine only until it is destroyed, so that a forgotten callback keeps no closed panel. From then on it is nil to all
/// that it is passed to.
/// </summary>
internal sealed unsafe class ScriptObjects(ScriptMachine machine)
{
    private const int CheckedPerFrame = 32;

    /// <summary>What scripts hold, by object; the table does not keep it alive.</summary>
    private readonly int values = machine.NewWeakTable("v"u8);
    private readonly Dictionary<object, int> places = new(ReferenceEqualityComparer.Instance);
    private readonly Stack<int> free = new();
    private object?[] objects = new object?[256];
    private int used;
    private int next;

    public void Push(nint state, object thing)
    {
        if (IsDestroyed(thing))
        {
            Lua.PushNil(state);
            return;
        }

        Lua.RawGetAt(state, Lua.Registry, values);
        if (places.TryGetValue(thing, out var place))
        {
            if (Lua.RawGetAt(state, -1, place) == LuaType.Object)
            {
                Lua.Rotate(state, -2, 1);
                Lua.Pop(state);
                return;
            }

            Lua.Pop(state);
        }

        Add(state, thing);
    }

    /// <summary>The object; null when it has been destroyed.</summary>
    public object? Read(nint state, int index)
    {
        var thing = objects[*Lua.ToObject(state, index)];
        return IsDestroyed(thing) ? null : thing;
    }

    /// <summary>No script has the value any more.</summary>
    public void Drop(int place)
    {
        // The object may have been given away again meanwhile, at another place.
        if (objects[place] is { } thing && places.TryGetValue(thing, out var present) && present == place)
        {
            places.Remove(thing);
        }

        objects[place] = null;
        free.Push(place);
    }

    /// <summary>Looks at a few objects each frame and forgets the destroyed ones.</summary>
    public void Tidy()
    {
        for (var i = Math.Min(CheckedPerFrame, used); i > 0; i--)
        {
            next = next + 1 < used ? next + 1 : 0;
            if (objects[next] is EngineObject thing && IsDestroyed(thing))
            {
                places.Remove(thing);
                objects[next] = null;
            }
        }
    }

    private static bool IsDestroyed(object? thing) => thing is EngineObject engine && !EngineObject.Exists(engine);

    /// <summary>Makes the value, with the table of values on top of the stack, and leaves it in its place.</summary>
    private void Add(nint state, object thing)
    {
        if (!free.TryPop(out var place))
        {
            place = used++;
            if (place == objects.Length)
            {
                Array.Resize(ref objects, place * 2);
            }
        }

        objects[place] = thing;
        places[thing] = place;
        *Lua.NewObject(state, sizeof(long), 0) = place;
        machine.Classes.PushMetatable(state, thing.GetType());
        Lua.SetMetatable(state, -2);
        Lua.PushCopy(state, -1);
        Lua.RawSetAt(state, -3, place);
        Lua.Rotate(state, -2, 1);
        Lua.Pop(state);
    }
}
