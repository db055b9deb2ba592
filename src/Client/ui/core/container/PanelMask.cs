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
    private const string PlainPath = "Assets/Res/Prefab/UI/Common/Mask.prefab";

    /// <summary>Delays in milliseconds: before the screenshot, and until it is certainly finished.</summary>
    private const int TimeToCapture = 1;
    private const int TimeToShow = 50;

    /// <summary>Panels with overlay messages, which are hidden in the screenshot.</summary>
    private static readonly PanelIdEnum[] notes = [PanelIdEnum.Notify, PanelIdEnum.RewardNotify];

    private readonly PanelContainer panel;
    private readonly vorpack.Asset? asset;
    private vorpack.Asset? picture;

    public PanelMask(PanelContainer panel)
    {
        this.panel = panel;
        var isBlurred = UIManagerBase.Instance.IsWillBeTopPanelId(panel.PanelId);
        asset = ResManager.Instance.LoadAsset(isBlurred ? BlurredPath : PlainPath, ResDefine.RT_GameObject);
        if (asset?.asset is not SceneObject template)
        {
            return;
        }

        Root = SceneObject.Instantiate(template, panel.RootTran);
        Root.Name = isBlurred ? "MaskBlur" : "Mask";
        Root.Transform.SetAsFirstSibling();
        Root.GetComponent<ButtonCus>()?.Clicked += panel.MaskClickCallback;
        if (!isBlurred)
        {
            ShowScenePicture(Root);
        }
        else if (Root.GetComponent<IBackdrop>() is { } backdrop)
        {
            CaptureScreen(backdrop).Coroutine();
        }
    }

    public SceneObject? Root { get; private set; }

    public void Destroy()
    {
        asset?.ReleaseIfLoaded();
        picture?.ReleaseIfLoaded();
        Root = null;
    }

    /// <summary>Uses the scripts' background image of the current scene, if there is one.</summary>
    private void ShowScenePicture(SceneObject mask)
    {
        var path = CSharpCallLuaPort.Instance.GetCurSceneMaskFullPath();
        if (string.IsNullOrEmpty(path) || mask.GetComponent<RawImageCus>() is not { } image)
        {
            return;
        }

        picture = ResManager.Instance.LoadAsset(path, typeof(Texture));
        if (picture?.asset is Texture texture)
        {
            (image.Picture, image.Color) = (texture, Color.White);
            image.UiRect.Fill();
        }
    }

    /// <summary>Takes a screenshot without the panel itself and without overlay messages.</summary>
    private async OrvTask CaptureScreen(IBackdrop backdrop)
    {
        ShowNotes(false);
        panel.SetDrawn(false);
        if (TimerComponent.Instance is { } clock)
        {
            await clock.WaitAsync(TimeToCapture);
            if (EngineObject.Exists(Root))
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
