using Orv;

namespace FleetClient;

/// <summary>Request to open a panel whose template is still loading, with the callbacks that wait for it.</summary>
internal sealed class LoadUIInfo : IReference
{
    public UIManageData? uiManageData { get; set; }

    public vorpack.Asset? assetRequest { get; set; }

    public Action<PanelContainer>? cb { get; set; }

    public void Clear() => (uiManageData, assetRequest, cb) = (null, null, null);
}
