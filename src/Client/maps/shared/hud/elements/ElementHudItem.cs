using FleetEngine;

namespace FleetClient;

/// <summary>Label above or below an element. Hidden where it would be covered by the title bar of the map.</summary>
public abstract class ElementHudItem(SceneObject go) : UIFollow3DItemBase(go)
{
    public override void Update()
    {
        base.Update();
        if (Area.Max.Y > DScreenManager.Instance.RealHeight - HeadSpacing.TopBar)
        {
            m_rootRectTran.Transform.LocalScale = default;
        }
    }
}
