/*
 * Starts components and then drives them through four passes: frame, late, physics and image
 * drawn. Add sends a component that was already started straight to the four tick lists and queues
 * any other. RunStarts later starts the queue in sorted order and moves the components that are
 * ticking into the lists. The frame, late and physics passes empty that queue before invoking
 * callbacks, but the image pass doesn't. The nested call structs adapt the generic TickList to
 * four different interfaces.
 */
namespace FleetEngine;

/// <summary>Runs OnStarted and the frame callbacks of all components.</summary>
internal sealed class TickScheduler
{
    private readonly TickList<FrameCall> frameCallbacks = new();
    private readonly TickList<LateCall> lateCallbacks = new();
    private readonly TickList<PhysicsCall> physicsCallbacks = new();
    private readonly TickList<ImageDrawnCall> imageCallbacks = new();
    private List<Component> pendingStarts = [];
    /// <summary>
    /// Trades places with pendingStarts for each batch, so both lists keep their capacity and no
    /// new list is allocated.
    /// </summary>
    private List<Component> startingComponents = [];

    /// <summary>The camera that is passed to the current callbacks.</summary>
    private static Camera finishedCamera = null!;

    public void Add(Component component)
    {
        if (component.WasStarted)
        {
            AddToLists(component);
        }
        else
        {
            pendingStarts.Add(component);
        }
    }

    public void Remove(Component component)
    {
        // Only the four lists are touched. A component still waiting in pendingStarts stays there,
        // and IsTicking decides after its Start whether it joins them.
        frameCallbacks.Remove(component);
        lateCallbacks.Remove(component);
        physicsCallbacks.Remove(component);
        imageCallbacks.Remove(component);
    }

    public void RunFrameUpdates()
    {
        RunStarts();
        frameCallbacks.InvokeCallbacks();
    }

    public void RunLateUpdates()
    {
        RunStarts();
        lateCallbacks.InvokeCallbacks();
    }

    public void RunPhysicsUpdates()
    {
        RunStarts();
        physicsCallbacks.InvokeCallbacks();
    }

    /// <summary>Notifies components that a camera has finished drawing.</summary>
    public void RunImageDrawn(Camera camera)
    {
        // Must be set before the callbacks run, because ImageDrawnCall.Invoke takes no argument
        // and reads the camera from this static field.
        finishedCamera = camera;
        imageCallbacks.InvokeCallbacks();
    }

    /// <summary>
    /// Calls OnStarted on new components. Repeats for components created meanwhile, so that all have started before frame
    /// callbacks run.
    /// </summary>
    private void RunStarts()
    {
        // If A and B are pending and A.Start adds C, the first round starts A and B, and the
        // second starts C. Each batch is sorted on its own, so C starts after B even if
        // ComponentOrder would put it first.
        while (pendingStarts.Count > 0)
        {
            (pendingStarts, startingComponents) = (startingComponents, pendingStarts);
            startingComponents.Sort(ComponentOrder.Compare);
            foreach (var component in startingComponents)
            {
                // Start may lead to Add, which then writes to pendingStarts and not to the list
                // enumerated here. Changing the enumerated list would make foreach throw.
                component.Start();
                if (component.IsTicking)
                {
                    AddToLists(component);
                }
            }

            // Must be emptied before the next swap turns it into pendingStarts, or the same
            // components would be started again.
            startingComponents.Clear();
        }
    }

    private void AddToLists(Component component)
    {
        frameCallbacks.Add(component);
        lateCallbacks.Add(component);
        physicsCallbacks.Add(component);
        imageCallbacks.Add(component);
    }

    private readonly struct FrameCall(IFrameUpdate target) : ITickCallback<FrameCall>
    {
        /// <summary>
        /// A default FrameCall would hold a null target and throw in Invoke, so an unused slot
        /// needs this harmless one.
        /// </summary>
        public static FrameCall Idle => new(NullTarget.Instance);

        public static FrameCallbackKinds Kind => FrameCallbackKinds.Frame;

        public static FrameCall FromComponent(Component component) => new((IFrameUpdate)component);

        /// <summary>
        /// Returned by reference, so the caller can both read the index and store a new one in the
        /// component.
        /// </summary>
        public static ref int IndexOf(Component component) => ref component.TickIndices.Frame;

        public void Invoke() => target.FrameUpdate();
    }

    private readonly struct LateCall(ILateUpdate target) : ITickCallback<LateCall>
    {
        public static LateCall Idle => new(NullTarget.Instance);

        public static FrameCallbackKinds Kind => FrameCallbackKinds.Late;

        public static LateCall FromComponent(Component component) => new((ILateUpdate)component);

        public static ref int IndexOf(Component component) => ref component.TickIndices.Late;

        public void Invoke() => target.LateUpdate();
    }

    private readonly struct PhysicsCall(IPhysicsUpdate target) : ITickCallback<PhysicsCall>
    {
        public static PhysicsCall Idle => new(NullTarget.Instance);

        public static FrameCallbackKinds Kind => FrameCallbackKinds.Physics;

        public static PhysicsCall FromComponent(Component component) => new((IPhysicsUpdate)component);

        public static ref int IndexOf(Component component) => ref component.TickIndices.Physics;

        public void Invoke() => target.PhysicsUpdate();
    }

    private readonly struct ImageDrawnCall(ICameraRendered target) : ITickCallback<ImageDrawnCall>
    {
        public static ImageDrawnCall Idle => new(NullTarget.Instance);

        public static FrameCallbackKinds Kind => FrameCallbackKinds.Picture;

        public static ImageDrawnCall FromComponent(Component component) => new((ICameraRendered)component);

        public static ref int IndexOf(Component component) => ref component.TickIndices.Picture;

        public void Invoke() => target.OnImageDrawn(finishedCamera);
    }

    /// <summary>Call target for the slots of removed components.</summary>
    private sealed class NullTarget : IFrameUpdate, ILateUpdate, IPhysicsUpdate, ICameraRendered
    {
        public static readonly NullTarget Instance = new();

        public void FrameUpdate()
        {
        }

        public void LateUpdate()
        {
        }

        public void PhysicsUpdate()
        {
        }

        public void OnImageDrawn(Camera camera)
        {
        }
    }
}
