using FleetEngine;
using static FleetClient.LoadingDefine;

namespace FleetClient;

/// <summary>
/// Covers the way from one scene to another. What it shows never goes back, and at 100 % it closes itself.
/// </summary>
[NativePanel(PanelIdEnum.Loading, typeof(LoadingCtrl))]
public sealed partial class LoadingPanel : BasePanelSingleton<LoadingPanel>
{
    private const float stepSeconds = 0.25f;

    private readonly SliderCus? sliderProgress;
    private readonly TextCus? TxtValue;
    private ELoadingUpdate update;
    private ELoadingStyle style;
    private Tween? tweener;
    private int curValue;
    private int targetValue;

    public LoadingPanel(PanelContainer container)
        : base(container)
    {
        sliderProgress = Find<SliderCus>("sliderProgress");
        TxtValue = Find<TextCus>("TxtValue");
        bg = Find<RawImageCus>("bg");
        ContentRoot = Find<UiRect>("ContentRoot");
        txtTitle = Find<TextCus>("txtTitle");
        txtContent = Find<TextCus>("txtContent");
        TxtTips = Find<TextCus>("TxtTips");
        SetText(0);
    }

    /// <param name="progress">Per cent; less than was asked for before changes nothing.</param>
    /// <param name="immediatelyRefresh">Whether it is shown at once.</param>
    public void SetProgress(int progress, bool immediatelyRefresh)
    {
        if (targetValue >= progress)
        {
            return;
        }

        targetValue = progress;
        tweener?.Kill();
        if (immediatelyRefresh)
        {
            SetText(progress);
        }
        else
        {
            tweener = Tweens.FromTo(curValue, targetValue, stepSeconds, SetText).SetClock(TweenClock.Real);
        }
    }

    protected override void OnInit()
    {
        if (UIControlManager.Instance.GetUICtrl(PanelIdEnum.Loading) is LoadingCtrl ctrl
            && ctrl.GetLoadingArgs() is { } args)
        {
            (update, style) = (args.update, args.style);
            SetInfo(Pick(args.loadingIds));
        }
    }

    /// <summary>Another way begins before the one before has ended, whose last steps must not end this one.</summary>
    protected override void OnReOpen()
    {
        tweener?.Kill();
        targetValue = curValue;
        picture?.ReleaseIfLoaded();
        picture = null;
        OnInit();
    }

    protected override void AddListener(bool isAdd)
    {
        UIEvents.UpdateLoading.Listen(GoTo, isAdd);
        UIEvents.RefreshLoading.Listen(JumpTo, isAdd);
    }

    protected override void OnUpdate()
    {
        if (update == ELoadingUpdate.SceneLoading)
        {
            var progress = GameSceneManager.Instance.GetProgress();
            SetProgress((int)((IsHeldUp(progress) ? 0.99f : progress) * 100f), immediatelyRefresh: false);
        }
    }

    protected override void OnDestroy()
    {
        tweener?.Kill();
        picture?.ReleaseIfLoaded();
    }

    /// <summary>The scene is there, but the scripts have not set it up yet.</summary>
    private static bool IsHeldUp(float progress) =>
        progress >= 1f && CSharpCallLuaPort.Instance.IsInit && !CSharpCallLuaPort.Instance.IsCurScenePrepaired();

    private void GoTo(int progress) => SetProgress(progress, immediatelyRefresh: false);

    private void JumpTo(int progress) => SetProgress(progress, immediatelyRefresh: true);

    private void SetText(int value)
    {
        curValue = value;
        var shown = Math.Max(value, 1);
        sliderProgress?.Value = shown;
        TxtValue?.Text = $"{shown}%";
        if (shown >= 100)
        {
            ForceClose();
        }
    }
}
