namespace FleetEngine;

/// <summary>
/// Calls one kind of frame callback on a component. Implemented by structs, so that the compiler can inline the call.
/// </summary>
internal interface ITickCallback<TSelf>
{
    /// <summary>Call for the slot of a removed component. Does nothing.</summary>
    static abstract TSelf Idle { get; }

    static abstract FrameCallbackKinds Kind { get; }

    static abstract TSelf FromComponent(Component component);

    /// <summary>Field in which the component stores its position in the list.</summary>
    static abstract ref int IndexOf(Component component);

    void Invoke();
}

/// <summary>
/// Sorted list of the components that have one kind of frame callback. Components added during a pass are first called in
/// the next one; removed ones are no longer called. Exceptions are logged and don't end the pass.
/// </summary>
internal sealed class TickList<TCall>
    where TCall : struct, ITickCallback<TCall>
{
    private const int NoIndex = 0;
    private const int PendingIndex = -1;

    private readonly List<Component> pendingComponents = [];

    // A removed component keeps its slot until the next pass, with a call that does nothing.
    private (Component Component, TCall Call)[] slots = new (Component, TCall)[64];
    private int count;
    private int removedCount;

    public void Add(Component component)
    {
        if ((component.Class.Callbacks & TCall.Kind) != 0 && TCall.IndexOf(component) == NoIndex)
        {
            TCall.IndexOf(component) = PendingIndex;
            pendingComponents.Add(component);
        }
    }

    public void Remove(Component component)
    {
        ref var index = ref TCall.IndexOf(component);
        if (index > 0)
        {
            slots[index - 1].Call = TCall.Idle;
            removedCount++;
            index = NoIndex;
        }
    }

    public void InvokeCallbacks()
    {
        UpdateSlots();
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

    private void UpdateSlots()
    {
        if (removedCount > 0)
        {
            RemoveEmptySlots();
        }

        if (pendingComponents.Count > 0)
        {
            MergePending();
        }
    }

    private void RemoveEmptySlots()
    {
        var keptCount = 0;
        for (var i = 0; i < count; i++)
        {
            if (TCall.IndexOf(slots[i].Component) == i + 1)
            {
                SetSlot(keptCount++, slots[i]);
            }
        }

        Array.Clear(slots, keptCount, count - keptCount);
        (count, removedCount) = (keptCount, 0);
    }

    /// <summary>
    /// Merges new components into the sorted slots, starting at the end, so that each slot moves only once.
    /// </summary>
    private void MergePending()
    {
        pendingComponents.RemoveAll(static component =>
        {
            var isRemoved = !component.IsTicking;
            if (isRemoved)
            {
                TCall.IndexOf(component) = NoIndex;
            }

            return isRemoved;
        });
        pendingComponents.Sort(ComponentOrder.Compare);

        var writeIndex = count + pendingComponents.Count;
        if (writeIndex > slots.Length)
        {
            Array.Resize(ref slots, Math.Max(slots.Length * 2, writeIndex));
        }

        var lastIndex = count - 1;
        count = writeIndex;
        for (var pendingIndex = pendingComponents.Count - 1; pendingIndex >= 0;)
        {
            if (lastIndex >= 0 && ComponentOrder.Compare(slots[lastIndex].Component, pendingComponents[pendingIndex]) > 0)
            {
                SetSlot(--writeIndex, slots[lastIndex--]);
            }
            else
            {
                var component = pendingComponents[pendingIndex--];
                SetSlot(--writeIndex, (component, TCall.FromComponent(component)));
            }
        }

        pendingComponents.Clear();
    }

    private void SetSlot(int index, (Component Component, TCall Call) slot)
    {
        slots[index] = slot;
        TCall.IndexOf(slot.Component) = index + 1;
    }
}
