namespace FleetEngine;

/// <summary>How a pass calls its targets; a struct, so that the call is compiled into the loop.</summary>
internal interface ITickCall<in TTarget>
{
    static abstract FrameCallbackKinds Kind { get; }

    static abstract void Invoke(TTarget target);
}

/// <summary>
/// The components of one frame pass, by execution order, then age. Those that join during a pass are first called in
/// the next one; those that stop are skipped at once. A callback that throws is logged, and the pass goes on.
/// </summary>
internal sealed class TickList<TTarget, TCall>
    where TTarget : class
    where TCall : struct, ITickCall<TTarget>
{
    private readonly List<Component> joining = [];
    private (Component Component, TTarget Target)[] slots = new (Component, TTarget)[64];
    private int count;
    private bool hasStopped;

    public void Join(Component component)
    {
        if ((component.Class.Callbacks & TCall.Kind) != 0 && (component.ListedIn & TCall.Kind) == 0)
        {
            component.ListedIn |= TCall.Kind;
            joining.Add(component);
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
                    ref var slot = ref slots[i];
                    if (slot.Component.IsTicking)
                    {
                        TCall.Invoke(slot.Target);
                    }
                    else
                    {
                        hasStopped = true;
                    }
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
        if (hasStopped)
        {
            hasStopped = false;
            DropStopped();
        }

        if (joining.Count > 0)
        {
            AddJoining();
        }
    }

    private void DropStopped()
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (slots[i].Component.IsTicking)
            {
                if (kept != i)
                {
                    slots[kept] = slots[i];
                }

                kept++;
            }
            else
            {
                slots[i].Component.ListedIn &= ~TCall.Kind;
            }
        }

        Array.Clear(slots, kept, count - kept);
        count = kept;
    }

    private void AddJoining()
    {
        if (count + joining.Count > slots.Length)
        {
            Array.Resize(ref slots, Math.Max(slots.Length * 2, count + joining.Count));
        }

        var sorted = true;
        foreach (var component in joining)
        {
            slots[count] = (component, (TTarget)(object)component);
            sorted &= count == 0 || Compare(slots[count - 1], slots[count]) <= 0;
            count++;
        }

        joining.Clear();
        if (!sorted)
        {
            Array.Sort(slots, 0, count, Comparer<(Component, TTarget)>.Create(Compare));
        }
    }

    private static int Compare((Component Component, TTarget) a, (Component Component, TTarget) b) =>
        ComponentOrder.Compare(a.Component, b.Component);
}
