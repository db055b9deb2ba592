/*
 * Keeps components that wait for their start apart from those that already take part in the
 * passes. Join chooses between the two groups by WasStarted, and RunStarts moves components from
 * the first to the second once they are started and ticking. RunFrame, RunLate and RunPhysics each
 * do this before running their own list, whereas RunPicture only stores the camera and runs its
 * list. Each list is typed by a nested struct that knows which interface to call and which field
 * of the component holds its place.
 */
namespace FleetEngine;

/// <summary>Runs OnStarted and the frame callbacks of all components.</summary>
internal sealed class Ticks
{
    private readonly TickList<FrameCall> frame = new();
    private readonly TickList<LateCall> late = new();
    private readonly TickList<PhysicsCall> physics = new();
    private readonly TickList<PictureCall> picture = new();
    private List<Component> toStart = [];
    private List<Component> starting = [];

    /// <summary>The camera that is passed to the current callbacks.</summary>
    private static Camera finished = null!;

    public void Join(Component component)
    {
        // A component that was started before, and now joins again, must not go through toStart,
        // where Start would be called on it once more.
        if (component.WasStarted)
        {
            JoinPasses(component);
        }
        else
        {
            toStart.Add(component);
        }
    }

    public void Leave(Component component)
    {
        frame.Leave(component);
        late.Leave(component);
        physics.Leave(component);
        picture.Leave(component);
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

    /// <summary>Notifies components that a camera has finished drawing.</summary>
    public void RunPicture(Camera camera)
    {
        // PictureCall.Invoke has no parameter for the camera, so it's handed over in this static
        // field, which all instances of Ticks share. It keeps its value after the pass.
        finished = camera;
        picture.Run();
    }

    /// <summary>
    /// Calls OnStarted on new components. Repeats for components created meanwhile, so that all have started before frame
    /// callbacks run.
    /// </summary>
    private void RunStarts()
    {
        // Checked again after each batch, since a Start can queue more components. The loop ends
        // only when a whole batch adds none.
        while (toStart.Count > 0)
        {
            (toStart, starting) = (starting, toStart);
            // Sorted after the swap, so the order covers exactly the components of this batch,
            // whatever order they joined in.
            starting.Sort(ComponentOrder.Compare);
            foreach (var component in starting)
            {
                component.Start();
                // Read after Start rather than before, so a component that isn't ticking by then
                // is left out of the passes.
                if (component.IsTicking)
                {
                    JoinPasses(component);
                }
            }

            // The next swap makes this list the queue again, so it must hold nothing that was
            // already started.
            starting.Clear();
        }
    }

    private void JoinPasses(Component component)
    {
        // The component is passed to all four lists without a check of which interfaces it
        // implements.
        frame.Join(component);
        late.Join(component);
        physics.Join(component);
        picture.Join(component);
    }

    private readonly struct FrameCall(IFrameUpdate target) : ITickCall<FrameCall>
    {
        public static FrameCall Idle => new(Idler.Instance);

        public static FrameCallbackKinds Kind => FrameCallbackKinds.Frame;

        /// <summary>
        /// Throws InvalidCastException for a component without IFrameUpdate, so it may only be
        /// called for those that implement it.
        /// </summary>
        public static FrameCall To(Component component) => new((IFrameUpdate)component);

        public static ref int PlaceOf(Component component) => ref component.TickPlaces.Frame;

        public void Invoke() => target.FrameUpdate();
    }

    private readonly struct LateCall(ILateUpdate target) : ITickCall<LateCall>
    {
        public static LateCall Idle => new(Idler.Instance);

        public static FrameCallbackKinds Kind => FrameCallbackKinds.Late;

        public static LateCall To(Component component) => new((ILateUpdate)component);

        public static ref int PlaceOf(Component component) => ref component.TickPlaces.Late;

        public void Invoke() => target.LateUpdate();
    }

    private readonly struct PhysicsCall(IPhysicsUpdate target) : ITickCall<PhysicsCall>
    {
        public static PhysicsCall Idle => new(Idler.Instance);

        public static FrameCallbackKinds Kind => FrameCallbackKinds.Physics;

        public static PhysicsCall To(Component component) => new((IPhysicsUpdate)component);

        public static ref int PlaceOf(Component component) => ref component.TickPlaces.Physics;

        public void Invoke() => target.PhysicsUpdate();
    }

    private readonly struct PictureCall(ICameraRendered target) : ITickCall<PictureCall>
    {
        public static PictureCall Idle => new(Idler.Instance);

        public static FrameCallbackKinds Kind => FrameCallbackKinds.Picture;

        public static PictureCall To(Component component) => new((ICameraRendered)component);

        public static ref int PlaceOf(Component component) => ref component.TickPlaces.Picture;

        /// <summary>
        /// Reads the camera at the moment of the call, so the struct stores only its target and
        /// needn't be rebuilt for each camera.
        /// </summary>
        public void Invoke() => target.PictureDrawn(finished);
    }

    /// <summary>Call target for the slots of removed components.</summary>
    private sealed class Idler : IFrameUpdate, ILateUpdate, IPhysicsUpdate, ICameraRendered
    {
        /// <summary>
        /// Has no state, so one object can stand in for any number of slots in all four lists.
        /// </summary>
        public static readonly Idler Instance = new();

        public void FrameUpdate()
        {
        }

        public void LateUpdate()
        {
        }

        public void PhysicsUpdate()
        {
        }

        public void PictureDrawn(Camera camera)
        {
        }
    }
}
