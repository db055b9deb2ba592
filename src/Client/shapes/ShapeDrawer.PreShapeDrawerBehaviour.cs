using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    /// <summary>Drops what has been shown long enough, before anybody asks for more.</summary>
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
