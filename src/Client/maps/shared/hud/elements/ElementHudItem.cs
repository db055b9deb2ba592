using FleetEngine;

namespace FleetClient;

/// <summary>
/// What stands above or below an element. Nobody could read it under the title of the map, so it isn't shown there.
/// </summary>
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
