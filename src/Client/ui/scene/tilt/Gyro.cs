using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Turns an object with the tilt of the device.</summary>
[Scripted]
public sealed class Gyro : Component, ILateUpdate
{
    /// <summary>Degrees for each unit of acceleration.</summary>
    [Authored]
    public float maxOffsetX = 10f;

    [Authored]
    public float maxOffsetY = 10f;

    [Authored]
    public float maxOffsetZ = 1f;

    /// <summary>The share of the way that is left which is gone in a second.</summary>
    [Authored]
    public float lerpFactor = 20f;

    /// <summary>Degrees, added to the tilt.</summary>
    [Authored]
    public Vector3 defultEuler;

    /// <summary>Takes the exact attitude in place of the acceleration, which is smoothed.</summary>
    [Authored]
    public bool isGyro;

    /// <summary>Kept for scripts, as the next one is.</summary>
    [Authored]
    public float posFactor;

    public Vector3 targetLocalPosition;

    /// <summary>Where the tilt leads, whether the target follows or not.</summary>
    public Quaternion targetLocalRotation = Quaternion.Identity;

    [Authored]
    private SceneObject? target;

    private Vector3 smoothed;

    public SceneObject? Target
    {
        get => target;
        set => target = value;
    }

    /// <summary>The last reading: degrees or acceleration.</summary>
    public Vector3 m_MobileOrientation { get; private set; }

    /// <summary>Whether the target follows.</summary>
    public bool isSet { get; private set; } = true;

    /// <summary>Takes another target, which stays as it is turned until the next frame.</summary>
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
        var pull = m_MobileOrientation = Input.Acceleration;
        var wanted = new Vector3(pull.Y * maxOffsetY, -pull.X * maxOffsetX, -pull.Z * maxOffsetZ);
        return smoothed = Vector3.Lerp(smoothed, wanted, Maths.Clamp01(Clock.Delta * lerpFactor));
    }
}
