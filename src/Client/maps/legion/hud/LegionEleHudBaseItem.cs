using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Label on a big map. Its size doesn't depend on the camera distance. As there may be thousands, labels outside the screen
/// are disabled and not moved.
/// </summary>
public abstract class LegionEleHudBaseItem(SceneObject go) : UIFollow3DItemBase(go)
{
    /// <summary>Distance from the screen border, in HUD units, at which labels are already enabled.</summary>
    private static readonly Vector2 screenMargin = new(200f, 120f);

    /// <summary>Distance from the top of the screen, in HUD units, at which the label is hidden.</summary>
    protected virtual float Top => -screenMargin.Y;

    public override void Update()
    {
        if (!m_visible || !EngineObject.Exists(m_rootGo))
        {
            return;
        }

        var position = ProjectToHud() + screenMargin;
        var (width, height) = (DScreenManager.Instance.RealWidth, DScreenManager.Instance.RealHeight);
        var isVisible = new Rect(0f, 0f, width + screenMargin.X * 2f, height + screenMargin.Y - Top).Contains(position);
        if (isVisible)
        {
            m_rootRectTran.AnchoredPosition = m_position;
        }

        m_rootGo.Active = isVisible;
    }

    /// <summary>Disables the label. Call when it is far outside the screen.</summary>
    public void DisableLabel()
    {
        if (m_visible && EngineObject.Exists(m_rootGo))
        {
            m_rootGo.Active = false;
        }
    }

    /// <summary>Updates the label. Call when the data shown on it has changed.</summary>
    public virtual void UpdateData()
    {
    }
}
