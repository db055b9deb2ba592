namespace FleetEngine;

/// <summary>
/// Calls one kind of frame callback on a component. Implemented by structs, so that the compiler can inline the call.
/// </summary>
internal interface ITickCall<TSelf>
{
    /// <summary>Call for the slot of a removed component. Does nothing.</summary>
    static abstract TSelf Idle { get; }

    static abstract FrameCallbackKinds Kind { get; }

    static abstract TSelf To(Component component);

    /// <summary>Field in which the component stores its position in the list.</summary>
    static abstract ref int PlaceOf(Component component);

    void Invoke();
}

/// <summary>
/// Sorted list of the components that have one kind of frame callback. Components added during a pass are first called in
/// the next one; removed ones are no longer called. Exceptions are logged and don't end the pass.
/// </summary>
internal sealed class TickList<TCall>
    where TCall : struct, ITickCall<TCall>
{
    private const int Nowhere = 0;
    private const int Joining = -1;

    private readonly List<Component> joining = [];

    // A removed component keeps its slot until the next pass, with a call that does nothing.
    private (Component Component, TCall Call)[] slots = new (Component, TCall)[64];
    private int count;
    private int holes;

    public void Join(Component component)
    {
        if ((component.Class.Callbacks & TCall.Kind) != 0 && TCall.PlaceOf(component) == Nowhere)
        {
            TCall.PlaceOf(component) = Joining;
            joining.Add(component);
        }
    }

    public void Leave(Component component)
    {
        ref var place = ref TCall.PlaceOf(component);
        if (place > 0)
        {
            slots[place - 1].Call = TCall.Idle;
            holes++;
            place = Nowhere;
        }
    }

    public void Run()
    {
        Arrange();
        for (var i = 0; i < count; i++)
        {
            try
            {
                for (; i < count; i++)
                {
                    slots[i].Call.Invoke();
                }
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, slots[i].Component.ToString());
            }
        }
    }

    private void Arrange()
    {
        if (holes > 0)
        {
            CloseHoles();
        }

        if (joining.Count > 0)
        {
            Merge();
        }
    }

    private void CloseHoles()
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (TCall.PlaceOf(slots[i].Component) == i + 1)
            {
                Put(kept++, slots[i]);
            }
        }

        Array.Clear(slots, kept, count - kept);
        (count, holes) = (kept, 0);
    }

    /// <summary>
    /// Merges new components into the sorted slots, starting at the end, so that each slot moves only once.
    /// </summary>
    private void Merge()
    {
        joining.RemoveAll(static component =>
        {
            var left = !component.IsTicking;
            if (left)
            {
                TCall.PlaceOf(component) = Nowhere;
            }

            return left;
        });
        joining.Sort(ComponentOrder.Compare);

        var target = count + joining.Count;
        if (target > slots.Length)
        {
            Array.Resize(ref slots, Math.Max(slots.Length * 2, target));
        }

        var old = count - 1;
        count = target;
        for (var next = joining.Count - 1; next >= 0;)
        {
            if (old >= 0 && ComponentOrder.Compare(slots[old].Component, joining[next]) > 0)
            {
                Put(--target, slots[old--]);
            }
            else
            {
                var component = joining[next--];
                Put(--target, (component, TCall.To(component)));
            }
        }

        joining.Clear();
    }

    private void Put(int index, (Component Component, TCall Call) slot)
    {
        slots[index] = slot;
        TCall.PlaceOf(slot.Component) = index + 1;
    }
}
