using FleetEngine;

namespace FleetClient;

/// <summary>Where the player commands ships.</summary>
public sealed class SPOperationPanel(Transform? rootTran)
{
    private readonly SceneObject? rootGO = rootTran?.Owner;

    public void Update()
    {
    }

    public void ShowOrHide(bool isShow) => rootGO?.Active = isShow;

    public void Destroy()
    {
    }
}
