using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The player's ship. Its length is the local scale of the first child.</summary>
public sealed class ReprisalMapShip(SceneObject root)
{
    private readonly Vector3 halfSize = new(GetSize(root) * 0.5f, 0f, 0f);

    public Transform transform { get; } = root.Transform;

    /// <summary>Length of the ship in world units.</summary>
    internal float Size => halfSize.X * 2f;

    public void UpdatePosition(Vector3 position) => transform.LocalPosition = position;

    public void UpdateRotation(Quaternion rotation) => transform.LocalRotation = rotation;

    public Vector3 GetHalfSize() => halfSize;

    public void Destroy() => EngineObject.Destroy(root);

    private static float GetSize(SceneObject root) =>
        root.Transform.ChildCount > 0 ? root.Transform.GetChild(0).LocalScale.X : 0f;
}
