using FleetEngine;

namespace FleetClient;

/// <summary>Base class of the battle camera's states. A state keeps its data while another one is active.</summary>
internal abstract class BaseBattleCameraState(CameraParameters parameters)
{
    private Tween? shakeTween;

    public abstract BattleCameraStateTypeEnum BattleCameraStateType { get; }

    /// <summary>Heading of the camera: rotation around the vertical axis, in degrees.</summary>
    public virtual float RotationY { get; set; }

    /// <summary>Distance from the camera to the point it looks at.</summary>
    public virtual float CurZoom { get; set; }

    protected Transform Camera => parameters.Camera;

    protected Transform Root => parameters.Root;

    public virtual void OnDestroy() => shakeTween?.Kill();

    public virtual void OnEnter()
    {
    }

    public virtual void OnUpdate(float deltaTime)
    {
    }

    /// <summary>Updates the state every frame, after all objects have moved.</summary>
    public virtual void OnLateUpdate()
    {
    }

    public virtual void OnExit()
    {
    }

    /// <summary>Shakes the camera, unless it is zoomed out too far or already shaking.</summary>
    public void Shake()
    {
        if (parameters.Shake is { m_enable: true } shake && CurZoom <= shake.m_shakeMaxZoom
            && shakeTween is not { IsAlive: true })
        {
            shakeTween = Root.Shake(
                shake.m_duration, shake.m_strength, shake.m_vibrato, shake.m_randomness, shake.m_snapping,
                shake.m_fadeOut);
            shakeTween.OnComplete(() => Root.LocalPosition = default);
        }
    }
}
