using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A widget that stays over a point of the map, and grows as the camera comes nearer. Its anchors stand in the lower left
/// corner of the HUD. It belongs to a panel, which calls <see cref="Update"/> on every frame.
/// </summary>
public abstract class UIFollow3DItemBase(SceneObject go)
{
    protected UiRect m_rootRectTran = UiRect.Of(go);
    protected SceneObject m_rootGo = go;

    /// <summary>Where the point was seen last, in units of the HUD.</summary>
    protected Vector2 m_position;
    protected Vector2 m_offset;
    protected bool m_visible;

    /// <summary>False until it is switched on.</summary>
    public bool Visible => m_visible;

    public virtual void Update()
    {
        if (m_visible && EngineObject.Exists(m_rootRectTran))
        {
            m_rootRectTran.AnchoredPosition = Project();
            var zoom = DMathfUtil.GetCameraZoomRate();
            m_rootRectTran.Transform.LocalScale = new Vector3(zoom, zoom, 0f);
        }
    }

    /// <summary>The room that it takes on the HUD.</summary>
    internal Rect Area
    {
        get
        {
            var (rect, scale) = (m_rootRectTran.Rect, m_rootRectTran.Transform.LocalScale.X);
            return new Rect(m_rootRectTran.AnchoredPosition + rect.Min * scale, rect.Size * scale);
        }
    }

    /// <summary>Its owner has no use for it for now.</summary>
    public virtual void Recycle()
    {
    }

    public virtual void Destroy()
    {
    }

    public virtual void SetGoActive(bool active)
    {
        if (EngineObject.Exists(m_rootGo))
        {
            m_rootGo.Active = m_visible = active;
        }
    }

    /// <summary>How far beside the point it stands, in units of the HUD.</summary>
    public virtual void SetOffset(Vector2 offset) => m_offset = offset;

    /// <summary>The point of the world to stay over.</summary>
    public abstract Vector3 GetTargetVector3();

    protected Vector2 Project() => m_position = DMathfUtil.WorldToScreenPointOffset(GetTargetVector3()) + m_offset;
}
