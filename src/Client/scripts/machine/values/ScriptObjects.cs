using FleetEngine;

namespace FleetClient;

/// <summary>
/// C# objects referenced by the scripts of one virtual machine. Keeps objects alive while a script uses them, except
/// destroyed engine objects: these are released, so that a forgotten callback can't keep a closed panel in memory.
/// Scripts then pass nil instead.
/// </summary>
internal sealed unsafe class ScriptObjects(ScriptMachine machine)
{
    private const int ChecksPerFrame = 32;

    /// <summary>Registry reference of the Lua values by object index. Weak, so it doesn't keep them alive.</summary>
    private readonly int valuesReference = machine.CreateWeakTable("v"u8);
    private readonly Dictionary<object, int> indicesByObject = new(ReferenceEqualityComparer.Instance);
    private readonly Stack<int> freeIndices = new();
    private object?[] objects = new object?[256];
    private int usedCount;
    private int nextCheckedIndex;

    public void Push(nint state, object value)
    {
        if (IsDestroyed(value))
        {
            Lua.PushNil(state);
            return;
        }

        Lua.RawGetAt(state, Lua.Registry, valuesReference);
        if (indicesByObject.TryGetValue(value, out var index))
        {
            if (Lua.RawGetAt(state, -1, index) == LuaType.Object)
            {
                Lua.Rotate(state, -2, 1);
                Lua.Pop(state);
                return;
            }

            Lua.Pop(state);
        }

        Add(state, value);
    }

    /// <summary>Returns the object, or null if it has been destroyed.</summary>
    public object? Read(nint state, int index)
    {
        var value = objects[*Lua.ToObject(state, index)];
        return IsDestroyed(value) ? null : value;
    }

    /// <summary>Releases an object that no script uses any more.</summary>
    public void Release(int index)
    {
        // The object may have been passed to Lua again and have a new index.
        if (objects[index] is { } value && indicesByObject.TryGetValue(value, out var currentIndex) && currentIndex == index)
        {
            indicesByObject.Remove(value);
        }

        objects[index] = null;
        freeIndices.Push(index);
    }

    /// <summary>Checks a few objects per frame and releases destroyed ones.</summary>
    public void ReleaseDestroyed()
    {
        for (var i = Math.Min(ChecksPerFrame, usedCount); i > 0; i--)
        {
            nextCheckedIndex = nextCheckedIndex + 1 < usedCount ? nextCheckedIndex + 1 : 0;
            if (objects[nextCheckedIndex] is EngineObject engineObject && IsDestroyed(engineObject))
            {
                indicesByObject.Remove(engineObject);
                objects[nextCheckedIndex] = null;
            }
        }
    }

    private static bool IsDestroyed(object? value) => value is EngineObject engineObject && !EngineObject.Exists(engineObject);

    /// <summary>Creates the Lua value of an object. Replaces the table of values on top of the stack by it.</summary>
    private void Add(nint state, object value)
    {
        if (!freeIndices.TryPop(out var index))
        {
            index = usedCount++;
            if (index == objects.Length)
            {
                Array.Resize(ref objects, index * 2);
            }
        }

        objects[index] = value;
        indicesByObject[value] = index;
        *Lua.NewObject(state, sizeof(long), 0) = index;
        machine.Classes.PushMetatable(state, value.GetType());
        _ = Lua.SetMetatable(state, -2);
        Lua.PushCopy(state, -1);
        Lua.RawSetAt(state, -3, index);
        Lua.Rotate(state, -2, 1);
        Lua.Pop(state);
    }
}
