using FleetEngine;

namespace FleetClient;

/// <summary>Keeps the scripts' panel for developers open while it is on.</summary>
public sealed class GMLock : Component
{
    protected override void OnEnabled()
    {
        if (UIManagerCS.Instance.IsInit && !UIManagerCS.Instance.IsOpen(PanelIdEnum.GM))
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.GM, []);
        }
    }

    protected override void OnDisabled()
    {
        if (UIManagerCS.Instance.IsInit)
        {
            UIManagerCS.Instance.CloseLua((int)PanelIdEnum.GM);
        }
    }
}
