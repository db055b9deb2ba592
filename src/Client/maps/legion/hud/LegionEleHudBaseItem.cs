using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A label over a big map, always of one size. There may be thousands: those off the screen are not drawn, and moved only in
/// thought.
/// </summary>
public abstract class LegionEleHudBaseItem(SceneObject go) : UIFollow3DItemBase(go)
{
    /// <summary>Labels begin to show this far before their point comes onto the screen.</summary>
    private static readonly Vector2 margin = new(200f, 120f);

    public override void Update()
    {
        if (!m_visible || !EngineObject.Exists(m_rootGo))
        {
            return;
        }

        var place = Project() + margin;
        var size = new Vector2(DScreenManager.Instance.RealWidth, DScreenManager.Instance.RealHeight) + margin * 2f;
        var isSeen = new Rect(default, size).Contains(place);
        if (isSeen)
        {
            m_rootRectTran.AnchoredPosition = m_position;
        }

        m_rootGo.Active = isSeen;
    }

    /// <summary>It is far off the screen.</summary>
    public void Rest()
    {
        if (m_visible && EngineObject.Exists(m_rootGo))
        {
            m_rootGo.Active = false;
        }
    }

    /// <summary>Takes what has changed.</summary>
    public virtual void UpdateData()
    {
    }
}
