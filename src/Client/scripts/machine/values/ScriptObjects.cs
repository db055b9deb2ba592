using FleetEngine;

namespace FleetClient;

/// <summary>
/// C# objects referenced by the scripts of one virtual machine. Keeps objects alive while a script uses them, except
/// destroyed engine objects: these are released, so that a forgotten callback can't keep a closed panel in memory.
/// Scripts then pass nil instead.
/// </summary>
internal sealed unsafe class ScriptObjects(ScriptMachine machine)
{
    private const int CheckedPerFrame = 32;

    /// <summary>Registry reference of the Lua values by object index. Weak, so it doesn't keep them alive.</summary>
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

    /// <summary>Returns the object, or null if it has been destroyed.</summary>
    public object? Read(nint state, int index)
    {
        var thing = objects[*Lua.ToObject(state, index)];
        return IsDestroyed(thing) ? null : thing;
    }

    /// <summary>Releases an object that no script uses any more.</summary>
    public void Drop(int place)
    {
        // The object may have been passed to Lua again and have a new index.
        if (objects[place] is { } thing && places.TryGetValue(thing, out var present) && present == place)
        {
            places.Remove(thing);
        }

        objects[place] = null;
        free.Push(place);
    }

    /// <summary>Checks a few objects per frame and releases destroyed ones.</summary>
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

    /// <summary>Creates the Lua value of an object. Replaces the table of values on top of the stack by it.</summary>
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
        _ = Lua.SetMetatable(state, -2);
        Lua.PushCopy(state, -1);
        Lua.RawSetAt(state, -3, place);
        Lua.Rotate(state, -2, 1);
        Lua.Pop(state);
    }
}
