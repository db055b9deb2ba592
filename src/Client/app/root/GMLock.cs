/*
 * Ties the GM panel to this component's enabled state through UIManagerCS's Lua calls, and does
 * nothing in either direction while that manager is not initialised.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Opens the scripts' developer panel while this component is enabled.</summary>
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
