using Orv;

namespace FleetClient;

/// <summary>A panel whose template is on its way, and who waits for it.</summary>
internal sealed class LoadUIInfo : IReference
{
    public UIManageData? uiManageData { get; set; }

    public vorpack.Asset? assetRequest { get; set; }

    public Action<PanelContainer>? cb { get; set; }

    public void Clear() => (uiManageData, assetRequest, cb) = (null, null, null);
}
