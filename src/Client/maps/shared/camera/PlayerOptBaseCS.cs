using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Looks down at a point of the ground, which the player drags over the map, from a distance that the player zooms. Both
/// may go a little too far and then spring back.
/// </summary>
public abstract partial class PlayerOptBaseCS : BaseDungeonCameraState
{
    private const float m_zoomOutBackSpeed = 5f;
    private const float m_moveOutBackSpeed = 5f;

    // World units. Heirs write theirs before InitState.
    protected float m_zoomMin = 1000f;
    protected float m_zoomMax = 7000f;
    protected float m_zoomDefualt = 2100f;
    protected float m_zoomOutMinOffset = 100f;
    protected float m_zoomOutMaxOffset = 200f;

    /// <summary>How far a drag can leave the map.</summary>
    protected float m_moveOutDist = 400f;

    /// <summary>From nearer than 250 drags are no slower, which a map that is looked at from there can't use.</summary>
    protected float m_leastGain = 1f;
    protected Quaternion cameraQua = Maths.Euler(36f, 0f, 0f);

    private float m_curZoom = 360f;
    private bool m_isInit;
    private bool m_isMoving;
    private bool m_isZooming;

    /// <summary>How much of the map is shown, in steps that heirs keep.</summary>
    public int CurDivideStep { get; protected set; }

    /// <summary>From the nearest to the farthest that the camera settles at.</summary>
    public float ZoomRange => m_zoomMax - m_zoomMin;

    /// <summary>The point of the ground that the camera looks at.</summary>
    protected Vector3 m_focusPoint { get; private set; }

    /// <summary>The distance to the point that the camera looks at.</summary>
    protected float CurZoom
    {
        get => m_curZoom;
        set
        {
            if (value != m_curZoom)
            {
                m_curZoom = Math.Clamp(value, m_zoomMin - m_zoomOutMinOffset, m_zoomMax + m_zoomOutMaxOffset);
                OnCurZoomChange(value);
            }
        }
    }

    /// <summary>Whether the camera only ever comes to rest within the map.</summary>
    protected virtual bool IsKeptInside => true;

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        m_dungeonCameraStateType = DungeonCameraStateTypeEnum.PlayerOpt;
        base.InitState(rootTran, camera);
    }

    public override void SetCamera(Transform? rootTran, Camera? camera)
    {
        base.SetCamera(rootTran, camera);
        m_cameraTran?.LocalRotation = cameraQua;
        Place();
    }

    public override void EnterDCS()
    {
        if (!m_isInit)
        {
            CurZoom = m_zoomDefualt;
            Place();
            m_isInit = true;
        }
    }

    public override void UpdateDCS(float deltaTime)
    {
        if (!m_isZooming)
        {
            m_curZoom = float.Lerp(
                m_curZoom, Math.Clamp(m_curZoom, m_zoomMin, m_zoomMax), Maths.Clamp01(m_zoomOutBackSpeed * deltaTime));
        }
    }

    public override void LateUpdateDCS(float deltaTime)
    {
        if (IsMoving)
        {
            Glide(deltaTime);
        }
        else if (IsKeptInside && !m_isMoving)
        {
            m_focusPoint = Maths.Lerp(
                m_focusPoint, Within(m_focusPoint, MaxRadius()), m_moveOutBackSpeed * deltaTime);
        }

        Place();
    }

    public override void Destroy()
    {
        base.Destroy();
        m_isInit = false;
    }

    /// <summary>1 where the map opens, more from nearer.</summary>
    public float GetZoomRate() => m_zoomDefualt / m_curZoom;

    /// <summary>How large the disc is that the camera can look at.</summary>
    protected abstract float MaxRadius();

    /// <summary>Told what zoom was asked for, which may be beyond the limits. Springing back is not told.</summary>
    protected virtual void OnCurZoomChange(float value)
    {
    }

    private static Vector3 Within(Vector3 point, float radius) =>
        point.LengthSquared() > radius * radius ? Maths.Normalize(point) * radius : point;

    private void Place() => m_cameraTran?.LocalPosition = m_focusPoint - m_cameraTran.Forward * m_curZoom;
}
