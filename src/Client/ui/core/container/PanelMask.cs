using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>
/// Background behind a panel that also receives clicks outside the panel. Shows a blurred screenshot for the topmost
/// panel, otherwise a plain colour.
/// </summary>
internal sealed class PanelMask
{
    private const string BlurredPath = "Assets/Res/Prefab/UI/Common/MaskBlur.prefab";
    private const string DefaultMaskPath = "Assets/Res/Prefab/UI/Common/Mask.prefab";

    /// <summary>Delays in milliseconds: before the screenshot, and until it is certainly finished.</summary>
    private const int CaptureDelayMs = 1;
    private const int CaptureDurationMs = 50;

    /// <summary>Panels with overlay messages, which are hidden in the screenshot.</summary>
    private static readonly PanelIdEnum[] overlayPanels = [PanelIdEnum.Notify, PanelIdEnum.RewardNotify];

    private readonly PanelContainer panel;
    private readonly vorpack.Asset? maskAsset;
    private vorpack.Asset? backgroundAsset;

    public PanelMask(PanelContainer panel)
    {
        this.panel = panel;
        var isBlurred = UIManagerBase.Instance.IsWillBeTopPanelId(panel.PanelId);
        maskAsset = ResManager.Instance.LoadAsset(isBlurred ? BlurredPath : DefaultMaskPath, ResDefine.RT_GameObject);
        if (maskAsset?.asset is not SceneObject prefab)
        {
            return;
        }

        Root = SceneObject.Instantiate(prefab, panel.RootTran);
        Root.Name = isBlurred ? "MaskBlur" : "Mask";
        Root.Transform.SetAsFirstSibling();
        Root.GetComponent<ButtonCus>()?.Clicked += panel.MaskClickCallback;
        if (!isBlurred)
        {
            ShowSceneBackground(Root);
        }
        else if (Root.GetComponent<IBackdrop>() is { } backdrop)
        {
            CaptureScreen(backdrop).Coroutine();
        }
    }

    public SceneObject? Root { get; private set; }

    public void Destroy()
    {
        maskAsset?.ReleaseIfLoaded();
        backgroundAsset?.ReleaseIfLoaded();
        Root = null;
    }

    /// <summary>Uses the scripts' background image of the current scene, if there is one.</summary>
    private void ShowSceneBackground(SceneObject mask)
    {
        var path = CSharpCallLuaPort.Instance.GetCurSceneMaskFullPath();
        if (string.IsNullOrEmpty(path) || mask.GetComponent<RawImageCus>() is not { } image)
        {
            return;
        }

        backgroundAsset = ResManager.Instance.LoadAsset(path, typeof(Texture));
        if (backgroundAsset?.asset is Texture texture)
        {
            (image.Picture, image.Color) = (texture, Color.White);
            image.UiRect.Fill();
        }
    }

    /// <summary>Takes a screenshot without the panel itself and without overlay messages.</summary>
    private async OrvTask CaptureScreen(IBackdrop backdrop)
    {
        ShowOverlayPanels(false);
        panel.SetRendered(false);
        if (TimerComponent.Instance is { } timer)
        {
            await timer.WaitAsync(CaptureDelayMs);
            if (EngineObject.Exists(Root))
            {
                backdrop.Enabled = true;
                backdrop.Capture();
                await timer.WaitAsync(CaptureDurationMs);
            }
        }

        ShowOverlayPanels(true);
        panel.SetRendered(true);
    }

    private static void ShowOverlayPanels(bool isShown)
    {
        foreach (var panelId in overlayPanels)
        {
            UIManagerBase.Instance.GetPanelCtrl((int)panelId)?.SetActiveByFramework(isShown);
        }
    }
}
