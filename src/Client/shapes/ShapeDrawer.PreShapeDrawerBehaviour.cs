using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    /// <summary>Removes expired shapes at the start of the frame, before new ones are added.</summary>
    [ExecutionOrder(ExecutionOrderAttribute.BeforeAll)]
    public sealed class PreShapeDrawerBehaviour : Component, IFrameUpdate
    {
        public ShapeDrawerBehaviour? debugDrawBehaviour;

        public void FrameUpdate()
        {
            if (Exists(debugDrawBehaviour))
            {
                debugDrawBehaviour.RemoveDeadJobs();
            }
        }
    }
}
