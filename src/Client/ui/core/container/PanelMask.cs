using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// What lies between a panel and all behind it, and takes the clicks beside the panel: a blurred picture of the screen
/// for the panel on top, a plain one for others.
/// </summary>
internal sealed class PanelMask
{
    private const string m_maskBlurPath = "Assets/Res/Prefab/UI/Common/MaskBlur.prefab";
    private const string m_maskPath = "Assets/Res/Prefab/UI/Common/Mask.prefab";

    /// <summary>Milliseconds until the screen is taken, and until it is sure to have been.</summary>
    private const int TimeToCapture = 1;
    private const int TimeToShow = 50;

    /// <summary>Messages over all panels, which don't belong into the picture of what is behind.</summary>
    private static readonly PanelIdEnum[] notes = [PanelIdEnum.Notify, PanelIdEnum.RewardNotify];

    private readonly PanelContainer panel;
    private readonly vorpack.Asset? m_maskAR;
    private ButtonCus? button;

    public PanelMask(PanelContainer panel)
    {
        this.panel = panel;
        var isBlurred = UIManagerBase.Instance.IsWillBeTopPanelId(panel.PanelId);
        m_maskAR = ResManager.Instance.LoadAsset(isBlurred ? m_maskBlurPath : m_maskPath, ResDefine.RT_GameObject);
        if (m_maskAR?.asset is not SceneObject template)
        {
            return;
        }

        m_maskGo = SceneObject.Instantiate(template, panel.RootTran);
        m_maskGo.Name = isBlurred ? "MaskBlur" : "Mask";
        m_maskGo.Transform.SetAsFirstSibling();
        button = m_maskGo.GetComponent<ButtonCus>();
        if (button is not null)
        {
            button.Clicked += panel.MaskClickCallback;
        }

        if (m_maskGo.GetComponent<IBackdrop>() is { } backdrop)
        {
            CaptureScreen(backdrop).Coroutine();
        }
    }

    public SceneObject? m_maskGo { get; private set; }

    public void Destroy()
    {
        m_maskAR?.ReleaseIfLoaded();
        m_maskGo = null;
    }

    /// <summary>Takes the screen without the panel itself and without what lies over all panels.</summary>
    private async OrvTask CaptureScreen(IBackdrop backdrop)
    {
        ShowNotes(false);
        panel.SetDrawn(false);
        if (TimerComponent.Instance is { } clock)
        {
            await clock.WaitAsync(TimeToCapture);
            if (EngineObject.Exists(m_maskGo))
            {
                backdrop.Enabled = true;
                backdrop.Capture();
                await clock.WaitAsync(TimeToShow);
            }
        }

        ShowNotes(true);
        panel.SetDrawn(true);
    }

    private static void ShowNotes(bool isShown)
    {
        foreach (var id in notes)
        {
            UIManagerBase.Instance.GetPanelCtrl((int)id)?.SetActiveByFramework(isShown);
        }
    }
}
