namespace FleetEngine;

/// <summary>The start callbacks that are due, and the three passes over components.</summary>
internal sealed class Ticks
{
    private readonly TickList<IFrameUpdate, FrameCall> frame = new();
    private readonly TickList<ILateUpdate, LateCall> late = new();
    private readonly TickList<IPhysicsUpdate, PhysicsCall> physics = new();
    private List<Component> toStart = [];
    private List<Component> starting = [];

    public void Join(Component component)
    {
        if (component.WasStarted)
        {
            JoinPasses(component);
        }
        else
        {
            toStart.Add(component);
        }
    }

    public void RunFrame()
    {
        RunStarts();
        frame.Run();
    }

    public void RunLate()
    {
        RunStarts();
        late.Run();
    }

    public void RunPhysics()
    {
        RunStarts();
        physics.Run();
    }

    /// <summary>A start may create more components; theirs follow before any pass begins.</summary>
    private void RunStarts()
    {
        while (toStart.Count > 0)
        {
            (toStart, starting) = (starting, toStart);
            starting.Sort(ComponentOrder.Compare);
            foreach (var component in starting)
            {
                component.Start();
                if (component.IsTicking)
                {
                    JoinPasses(component);
                }
            }

            starting.Clear();
        }
    }

    private void JoinPasses(Component component)
    {
        frame.Join(component);
        late.Join(component);
        physics.Join(component);
    }

    private readonly struct FrameCall : ITickCall<IFrameUpdate>
    {
        public static FrameCallbackKinds Kind => FrameCallbackKinds.Frame;

        public static void Invoke(IFrameUpdate target) => target.FrameUpdate();
    }

    private readonly struct LateCall : ITickCall<ILateUpdate>
    {
        public static FrameCallbackKinds Kind => FrameCallbackKinds.Late;

        public static void Invoke(ILateUpdate target) => target.LateUpdate();
    }

    private readonly struct PhysicsCall : ITickCall<IPhysicsUpdate>
    {
        public static FrameCallbackKinds Kind => FrameCallbackKinds.Physics;

        public static void Invoke(IPhysicsUpdate target) => target.PhysicsUpdate();
    }
}
