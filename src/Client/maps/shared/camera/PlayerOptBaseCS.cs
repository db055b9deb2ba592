using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Camera that looks down at a focus point on the ground. The player drags the point and zooms the distance. Both can exceed
/// their limits a little and then move back.
/// </summary>
public abstract partial class PlayerOptBaseCS : BaseDungeonCameraState
{
    private const float m_zoomOutBackSpeed = 5f;
    private const float m_moveOutBackSpeed = 5f;

    // World units. Subclasses set their values before InitState.
    protected float m_zoomMin = 1000f;
    protected float m_zoomMax = 7000f;
    protected float m_zoomDefualt = 2100f;
    protected float m_zoomOutMinOffset = 100f;
    protected float m_zoomOutMaxOffset = 200f;

    /// <summary>Distance by which a drag can leave the map.</summary>
    protected float m_moveOutDist = 400f;

    /// <summary>
    /// Minimum factor of the drag speed, which otherwise shrinks with the camera distance. Maps with a very near camera set
    /// it to 0.
    /// </summary>
    protected float m_minDragFactor = 1f;
    protected Quaternion cameraQua = Maths.Euler(36f, 0f, 0f);

    private float m_curZoom = 360f;
    private bool m_isInit;
    private bool m_isMoving;
    private bool m_isZooming;

    /// <summary>Zoom step, maintained by subclasses: 1 is nearest, higher steps show more of the map.</summary>
    public int CurDivideStep { get; protected set; }

    /// <summary>
    /// Difference between the greatest and the smallest camera distance, without the part beyond the limits.
    /// </summary>
    public float ZoomRange => m_zoomMax - m_zoomMin;

    /// <summary>Point on the ground that the camera looks at.</summary>
    protected Vector3 m_focusPoint { get; private set; }

    /// <summary>Distance from the camera to the focus point.</summary>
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

    /// <summary>True to limit smooth movements to positions inside the map.</summary>
    protected virtual bool IsLimitedToMap => true;

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        m_dungeonCameraStateType = DungeonCameraStateTypeEnum.PlayerOpt;
        base.InitState(rootTran, camera);
    }

    public override void SetCamera(Transform? rootTran, Camera? camera)
    {
        base.SetCamera(rootTran, camera);
        m_cameraTran?.LocalRotation = cameraQua;
        UpdateCameraPosition();
    }

    public override void EnterDCS()
    {
        if (!m_isInit)
        {
            CurZoom = m_zoomDefualt;
            UpdateCameraPosition();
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
            MoveToTarget(deltaTime);
        }
        else if (IsLimitedToMap && !m_isMoving)
        {
            m_focusPoint = Maths.Lerp(
                m_focusPoint, ClampToRadius(m_focusPoint, MaxRadius()), m_moveOutBackSpeed * deltaTime);
        }

        UpdateCameraPosition();
    }

    public override void Destroy()
    {
        base.Destroy();
        m_isInit = false;
    }

    /// <summary>Magnification: 1 at the distance at which the map opens, higher when the camera is nearer.</summary>
    public float GetZoomRate() => m_zoomDefualt / m_curZoom;

    /// <summary>Radius of the circle around the map's centre that the focus point can't leave.</summary>
    protected abstract float MaxRadius();

    /// <summary>
    /// Called with the requested distance, which may be beyond the limits. Not called while the camera moves back.
    /// </summary>
    protected virtual void OnCurZoomChange(float value)
    {
    }

    private static Vector3 ClampToRadius(Vector3 point, float radius) =>
        point.LengthSquared() > radius * radius ? Maths.Normalize(point) * radius : point;

    private void UpdateCameraPosition() => m_cameraTran?.LocalPosition = m_focusPoint - m_cameraTran.Forward * m_curZoom;
}
