using FleetEngine;

namespace FleetClient;

/// <summary>Fades the screen to black and back, for battles and camera movements.</summary>
[NativePanel(PanelIdEnum.FadeInAndOutPanel, typeof(FadeInAndOutCtrl))]
public sealed class FadeInAndOutPanel : BasePanelSingleton<FadeInAndOutPanel>
{
    private const PanelIdEnum Id = PanelIdEnum.FadeInAndOutPanel;
    private const string FadeDotweenId = "fadePanel";

    private readonly RawImageCus? rawImage;
    private readonly FadeInAndOutCtrl? ctrl = UIControlManager.Instance.GetUICtrl(Id) as FadeInAndOutCtrl;

    public FadeInAndOutPanel(PanelContainer container)
        : base(container)
    {
        rawImage = Find<RawImageCus>("RawImage");
        Show(0f);
        rawImage?.Enabled = false;
    }

    /// <summary>Fades to black. Raises <see cref="UIEvents.FadedToBlack"/> at the end.</summary>
    public static void SetSceneToBlack(float fadeSeconds)
    {
        if (UIManagerCS.Instance.IsOpen(Id))
        {
            UIControlManager.Instance.GetUICtrl(Id)?.SetParm(fadeSeconds);
            UIEvents.FadeToBlack.Raise();
        }
        else
        {
            UIManagerCS.Instance.Open(Id, isAsync: false, fadeSeconds);
        }
    }

    /// <summary>Fades back from black. Raises <see cref="UIEvents.FadedToClear"/> at the end.</summary>
    public static void SetSceneToClear(float fadeSeconds)
    {
        if (UIControlManager.Instance.IsInit)
        {
            UIControlManager.Instance.GetUICtrl(Id)?.SetParm(fadeSeconds);
            UIEvents.FadeToClear.Raise();
        }
    }

    /// <summary>True from the start of the fade to black until the end of the fade back.</summary>
    public static bool IsFading() => Instance?.rawImage is { Enabled: true };

    protected override void OnInit() => FadeToBlack();

    protected override void AddListener(bool isAdd)
    {
        UIEvents.FadeToBlack.Listen(FadeToBlack, isAdd);
        UIEvents.FadeToClear.Listen(FadeToClear, isAdd);
    }

    protected override void OnDestroy()
    {
        UIControlManager.Instance.ClearCtrl(Id);
        Tweens.Kill(FadeDotweenId);
    }

    private void FadeToBlack() => FadeTo(1f, UIEvents.FadedToBlack.Raise);

    private void FadeToClear() => FadeTo(0f, () =>
    {
        rawImage?.Enabled = false;
        UIEvents.FadedToClear.Raise();
        CSharpCallLuaPort.Instance.TriggerEvent(EventIdDefine.FadeInAndOut_CleaFinish);
    });

    /// <summary>Replaces a running fade, whose end event is then not raised.</summary>
    private void FadeTo(float alpha, Action onFinished)
    {
        Tweens.Kill(FadeDotweenId);
        rawImage?.Enabled = true;
        rawImage?.IsRaycastTarget = alpha > 0f || rawImage.Color.A > 0f; // a clear screen must not take clicks
        if (rawImage is null || ctrl is not { } fadeCtrl || fadeCtrl.GetParm() <= 0f)
        {
            Show(alpha);
            onFinished();
            return;
        }

        Tweens.To(() => rawImage.Color.A, Show, alpha, fadeCtrl.GetParm())
            .SetId(FadeDotweenId).SetClock(TweenClock.Real).SetOwner(rawImage).OnComplete(onFinished);
    }

    private void Show(float alpha) => rawImage?.Color = Color.Black with { A = alpha };
}
