/*
 * Overrides the acceleration input each frame with the pointer's offset from the screen centre,
 * until the component is destroyed.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Simulates a phone's acceleration sensor with the mouse position.</summary>
public sealed class PointerTilt : Component, IFrameUpdate
{
    public void FrameUpdate()
    {
        var position = Input.PointerPosition / new Vector2(App.ScreenWidth, App.ScreenHeight) - new Vector2(0.5f);
        // A pointer at three quarters of the width gives X = 0.25.
        Input.AccelerationOverride = new Vector3(Vector2.Clamp(position, new Vector2(-0.5f), new Vector2(0.5f)), -1f);
    }

    protected override void OnDestroyed() => Input.AccelerationOverride = null;
}
