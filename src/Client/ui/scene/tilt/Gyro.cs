using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Rotates an object depending on the tilt of the device.</summary>
[Scripted]
public sealed class Gyro : Component, ILateUpdate
{
    /// <summary>Horizontal sensitivity: degrees of rotation per unit of acceleration.</summary>
    [Authored]
    public float maxOffsetX = 10f;

    [Authored]
    public float maxOffsetY = 10f;

    [Authored]
    public float maxOffsetZ = 1f;

    /// <summary>Smoothing speed: the fraction of the remaining rotation applied per second.</summary>
    [Authored]
    public float lerpFactor = 20f;

    /// <summary>Rotation in degrees that is added to the tilt.</summary>
    [Authored]
    public Vector3 defultEuler;

    /// <summary>True to use the gyroscope's exact orientation, false to use the smoothed acceleration.</summary>
    [Authored]
    public bool isGyro;

    /// <summary>Not used in C#, like targetLocalPosition. Both are kept as part of the script API.</summary>
    [Authored]
    public float posFactor;

    public Vector3 targetLocalPosition;

    /// <summary>Rotation for the current tilt. Also updated while <see cref="isSet"/> is false.</summary>
    public Quaternion targetLocalRotation = Quaternion.Identity;

    [Authored]
    private SceneObject? target;

    private Vector3 smoothedTilt;

    public SceneObject? Target
    {
        get => target;
        set => target = value;
    }

    /// <summary>Last sensor value: an orientation in degrees or an acceleration.</summary>
    public Vector3 m_MobileOrientation { get; private set; }

    /// <summary>True to apply the rotation to the target.</summary>
    public bool isSet { get; private set; } = true;

    /// <summary>Changes the target. It keeps its current rotation until the next frame.</summary>
    public void SetTarget(SceneObject target)
    {
        this.target = target;
        targetLocalRotation = target.Transform.LocalRotation;
    }

    public void EnableSet() => isSet = true;

    public void DisableSet() => isSet = false;

    void ILateUpdate.LateUpdate()
    {
        if (!Exists(target))
        {
            return;
        }

        targetLocalRotation = Maths.Euler(defultEuler + (isGyro ? ReadAttitude() : ReadAcceleration()));
        if (isSet)
        {
            target.Transform.LocalRotation = targetLocalRotation;
        }
    }

    private Vector3 ReadAttitude() => m_MobileOrientation = Maths.ToEuler(Input.Attitude);

    private Vector3 ReadAcceleration()
    {
        var acceleration = m_MobileOrientation = Input.Acceleration;
        var targetOffset = new Vector3(acceleration.Y * maxOffsetY, -acceleration.X * maxOffsetX, -acceleration.Z * maxOffsetZ);
        return smoothedTilt = Vector3.Lerp(smoothedTilt, targetOffset, Maths.Clamp01(Clock.Delta * lerpFactor));
    }
}
