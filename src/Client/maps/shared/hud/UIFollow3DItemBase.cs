using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A widget that follows a world position and is scaled with the camera distance. Its anchors must be at the lower left of
/// the HUD. The owning panel calls <see cref="Update"/> every frame.
/// </summary>
public abstract class UIFollow3DItemBase(SceneObject go)
{
    protected UiRect m_rootRectTran = UiRect.Of(go);
    protected SceneObject m_rootGo = go;

    /// <summary>Last calculated position in HUD units.</summary>
    protected Vector2 m_position;
    protected Vector2 m_offset;
    protected bool m_visible;

    /// <summary>True while the widget is shown. False until <see cref="SetGoActive"/> is called.</summary>
    public bool Visible => m_visible;

    public virtual void Update()
    {
        if (m_visible && EngineObject.Exists(m_rootRectTran))
        {
            m_rootRectTran.AnchoredPosition = ProjectToHud();
            var zoom = DMathfUtil.GetCameraZoomRate();
            m_rootRectTran.Transform.LocalScale = new Vector3(zoom, zoom, 0f);
        }
    }

    /// <summary>Area that the widget covers, in HUD units.</summary>
    internal Rect Area
    {
        get
        {
            var (rect, scale) = (m_rootRectTran.Rect, m_rootRectTran.Transform.LocalScale.X);
            return new Rect(m_rootRectTran.AnchoredPosition + rect.Min * scale, rect.Size * scale);
        }
    }

    /// <summary>Called when the owner doesn't need the widget for now.</summary>
    public virtual void Recycle()
    {
    }

    public virtual void Destroy()
    {
    }

    public virtual void SetGoActive(bool isActive)
    {
        if (EngineObject.Exists(m_rootGo))
        {
            m_rootGo.Active = m_visible = isActive;
        }
    }

    /// <summary>Sets the distance from the projected position, in HUD units.</summary>
    public virtual void SetOffset(Vector2 offset) => m_offset = offset;

    /// <summary>World position to follow.</summary>
    public abstract Vector3 GetTargetVector3();

    protected Vector2 ProjectToHud() => m_position = DMathfUtil.WorldToScreenPointOffset(GetTargetVector3()) + m_offset;
}
