using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Turns its object towards another one, on every fourth frame.</summary>
public sealed class Face2Camera : Component, IFrameUpdate
{
    private Transform? targetTransform;
    private Vector3 worldUp = Maths.Up;

    public void SetLookTarget(Transform? target) => SetLookTarget(target, Maths.Up);

    public void SetLookTarget(Transform? target, Vector3 worldUp) =>
        (targetTransform, this.worldUp) = (target, worldUp);

    void IFrameUpdate.FrameUpdate()
    {
        if (FrameOptimizeManager.Instance.m_is4Frame)
        {
            TurnToCamera();
        }
    }

    /// <summary>Turns the object at once. Call when it appears.</summary>
    public void TurnToCamera()
    {
        if (Exists(targetTransform))
        {
            Transform.LookAt(targetTransform.Position, worldUp);
        }
    }
}
