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

    /// <summary>Fades to black. Raises <see cref="UIEvents.IsBlack"/> at the end.</summary>
    public static void SetSceneToBlack(float toBlackTime)
    {
        if (UIManagerCS.Instance.IsOpen(Id))
        {
            UIControlManager.Instance.GetUICtrl(Id)?.SetParm(toBlackTime);
            UIEvents.FadeToBlack.Raise();
        }
        else
        {
            UIManagerCS.Instance.Open(Id, isAsync: false, toBlackTime);
        }
    }

    /// <summary>Fades back from black. Raises <see cref="UIEvents.IsClear"/> at the end.</summary>
    public static void SetSceneToClear(float toClearTime)
    {
        if (UIControlManager.Instance.IsInit)
        {
            UIControlManager.Instance.GetUICtrl(Id)?.SetParm(toClearTime);
            UIEvents.FadeToClear.Raise();
        }
    }

    /// <summary>True from the start of the fade to black until the end of the fade back.</summary>
    public static bool IsFading() => Instance?.rawImage is { Enabled: true };

    protected override void OnInit() => ToBlack();

    protected override void AddListener(bool isAdd)
    {
        UIEvents.FadeToBlack.Listen(ToBlack, isAdd);
        UIEvents.FadeToClear.Listen(ToClear, isAdd);
    }

    protected override void OnDestroy()
    {
        UIControlManager.Instance.ClearCtrl(Id);
        Tweens.Kill(FadeDotweenId);
    }

    private void ToBlack() => Fade(1f, UIEvents.IsBlack.Raise);

    private void ToClear() => Fade(0f, () =>
    {
        rawImage?.Enabled = false;
        UIEvents.IsClear.Raise();
        CSharpCallLuaPort.Instance.TriggerEvent(EventIdDefine.FadeInAndOut_CleaFinish);
    });

    /// <summary>Replaces a running fade, whose end event is then not raised.</summary>
    private void Fade(float alpha, Action finished)
    {
        Tweens.Kill(FadeDotweenId);
        rawImage?.Enabled = true;
        rawImage?.IsRaycastTarget = alpha > 0f || rawImage.Color.A > 0f; // a clear screen must not take clicks
        if (rawImage is null || ctrl is not { } settings || settings.GetParm() <= 0f)
        {
            Show(alpha);
            finished();
            return;
        }

        Tweens.To(() => rawImage.Color.A, Show, alpha, settings.GetParm())
            .SetId(FadeDotweenId).SetClock(TweenClock.Real).SetOwner(rawImage).OnComplete(finished);
    }

    private void Show(float alpha) => rawImage?.Color = Color.Black with { A = alpha };
}
