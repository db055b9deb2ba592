using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The objects that move in the transition to the second layer of a map, with their start and end values.</summary>
public partial class MapSecondLayerAnimationLogic
{
    public SceneObject? bigPlanet { get; protected set; }

    public Vector3 bigPlanetBeginPos { get; protected set; }

    public Vector3 bigPlanetEndPos { get; protected set; }

    public float bigPlanetBeginScale { get; protected set; }

    public float bigPlanetEndScale { get; protected set; } = 1f;

    public SceneObject? parentGo { get; protected set; }

    public Vector2 parentBeginPos { get; protected set; }

    public Vector2 parentEndPos { get; protected set; }

    /// <summary>
    /// Not used in C#, like parentEndRatation; scripts set both. The parent is rotated only by the device's tilt.
    /// </summary>
    public Vector3 parentBeginRatation { get; protected set; }

    public Vector3 parentEndRatation { get; protected set; }

    public SceneObject? cameraGo { get; protected set; }

    /// <summary>Rotation of the camera in degrees at the start of the transition.</summary>
    public Vector3 cameraRotationBegin { get; protected set; }

    public Vector3 cameraRotationEnd { get; protected set; }

    public float cameraBeginZ { get; protected set; }

    public float cameraEndZ { get; protected set; }
}
