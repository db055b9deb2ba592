namespace FleetClient;

// What lies behind the panel's content.
public sealed partial class PanelContainer
{
    private Action? m_maskClickCB;

    /// <summary>Says what a click beside the panel does.</summary>
    public void SetMaskClickCallback(Action? cb) => m_maskClickCB = cb;

    public void MaskClickCallback() => m_maskClickCB?.Invoke();
}
