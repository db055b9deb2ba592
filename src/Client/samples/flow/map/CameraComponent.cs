/*
 * Moves the main camera with a unit in LateUpdate, after the frame's ordinary updates. Awake takes
 * the camera once, while Unit is assigned from outside; if either is missing or gone, nothing
 * moves.
 */
using System.Numerics;
using FleetEngine;

namespace Orv;

/// <summary>Keeps the main camera above a unit, at constant height.</summary>
public sealed class CameraComponent : Entity, IAwake, ILateUpdate
{
    private const float Behind = 1;

    internal Camera? mainCamera;

    public Unit? Unit { get; set; }

    public Camera? MainCamera => mainCamera;

    public void UpdatePosition()
    {
        if (Unit is { IsDisposed: false } unit && EngineObject.Exists(mainCamera))
        {
            var camera = mainCamera.Owner.Transform;
            // A unit at X 5, Z 10 puts the camera at X 5, Z 9, with Y kept.
            camera.Position = new Vector3(unit.position.X, camera.Position.Y, unit.position.Z - Behind);
        }
    }
}

public sealed class CameraComponentAwakeSystem : AwakeSystem<CameraComponent>
{
    protected override void Awake(CameraComponent self) => self.mainCamera = Camera.Main;
}

public sealed class CameraComponentLateUpdateSystem : LateUpdateSystem<CameraComponent>
{
    protected override void LateUpdate(CameraComponent self) => self.UpdatePosition();
}
