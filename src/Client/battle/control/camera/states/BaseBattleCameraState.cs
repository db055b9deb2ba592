using FleetEngine;

namespace FleetClient;

/// <summary>A way to move the battle's camera. It keeps what it knows while another one has the camera.</summary>
internal abstract class BaseBattleCameraState(CameraPlace place)
{
    private Tween? shaking;

    public abstract BattleCameraStateTypeEnum BattleCameraStateType { get; }

    /// <summary>Degrees.</summary>
    public virtual float RotationY { get; set; }

    /// <summary>How far the camera is from what it looks at.</summary>
    public virtual float CurZoom { get; set; }

    protected Transform Camera => place.Camera;

    protected Transform Root => place.Root;

    public virtual void OnDestroy() => shaking?.Kill();

    public virtual void OnEnter()
    {
    }

    public virtual void OnUpdate(float deltaTime)
    {
    }

    /// <summary>When all that moves has moved.</summary>
    public virtual void OnLateUpdate()
    {
    }

    public virtual void OnExit()
    {
    }

    /// <summary>Does nothing from far away, and while it shakes already.</summary>
    public void Shake()
    {
        if (place.Shake is { m_enable: true } shake && CurZoom <= shake.m_shakeMaxZoom && shaking is not { IsAlive: true })
        {
            shaking = Root.Shake(
                shake.m_duration, shake.m_strength, shake.m_vibrato, shake.m_randomness, shake.m_snapping,
                shake.m_fadeOut);
            shaking.OnComplete(() => Root.LocalPosition = default);
        }
    }
}
