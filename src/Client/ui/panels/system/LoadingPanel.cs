/*
 * Shows progress that arrives through the events UpdateLoading and RefreshLoading or, in
 * SceneLoading mode, from asking the scene manager on each update. All of it goes through
 * SetProgress, which drops values that don't exceed targetProgress and passes the rest to SetText,
 * directly or through a tween. SetText draws the value and closes the panel at 100, so reaching
 * 100 by any route ends the loading screen. OnInit reads the options from LoadingCtrl and chooses
 * picture and texts; OnReOpen runs it again for a panel that is still open.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;
using static FleetClient.LoadingDefine;

namespace FleetClient;

/// <summary>
/// Loading screen between scenes. The displayed progress never decreases; at 100 % the panel closes itself.
/// </summary>
[NativePanel(PanelIdEnum.Loading, typeof(LoadingCtrl))]
public sealed class LoadingPanel : BasePanelSingleton<LoadingPanel>
{
    private const float StepSeconds = 0.25f;
    private const string DefaultTip = "加载中";

    private readonly SliderCus? sliderProgress;
    private readonly TextCus? TxtValue;

    private readonly RawImageCus? background;
    private readonly UiRect? Night;
    private readonly UiRect? ContentRoot;
    private readonly TextCus? txtTitle;
    private readonly TextCus? txtContent;
    private readonly TextCus? TxtTips;
    private ELoadingUpdate updateMode;
    private ELoadingStyle style;
    private Tween? progressTween;
    /// <summary>
    /// Value drawn last, which trails targetProgress while a tween runs. The next tween starts from
    /// here, so the bar doesn't jump.
    /// </summary>
    private int shownProgress;
    private int targetProgress;
    private vorpack.Asset? backgroundAsset;

    public LoadingPanel(PanelContainer container)
        : base(container)
    {
        sliderProgress = Find<SliderCus>("sliderProgress");
        TxtValue = Find<TextCus>("TxtValue");
        background = Find<RawImageCus>("bg");
        Night = Find<UiRect>("Night");
        ContentRoot = Find<UiRect>("ContentRoot");
        txtTitle = Find<TextCus>("txtTitle");
        txtContent = Find<TextCus>("txtContent");
        TxtTips = Find<TextCus>("TxtTips");
        SetText(0);
    }

    /// <summary>Raises the displayed progress.</summary>
    /// <param name="progress">Progress in percent. Ignored if lower than an earlier value.</param>
    /// <param name="isImmediate">True to show the value without an animation.</param>
    public void SetProgress(int progress, bool isImmediate)
    {
        // Equal values are dropped too, so OnUpdate can report the same progress again and again
        // without restarting the tween.
        if (targetProgress >= progress)
        {
            return;
        }

        targetProgress = progress;
        progressTween?.Kill();
        if (isImmediate)
        {
            SetText(progress);
        }
        else
        {
            progressTween = Tweens.FromTo(shownProgress, targetProgress, StepSeconds, SetText).SetClock(TweenClock.Real);
        }
    }

    protected override void OnInit()
    {
        if (UIControlManager.Instance.GetUICtrl(PanelIdEnum.Loading) is LoadingCtrl ctrl
            && ctrl.GetLoadingArgs() is { } args)
        {
            (updateMode, style) = (args.update, args.style);
            // Needs the style from the line above, since SetTexture, called at the end of SetInfo,
            // decides by it whether to load a picture.
            SetInfo(PickRandomId(args.loadingIds));
        }
    }

    /// <summary>
    /// Resets the progress when another loading process starts before the previous one has ended. Otherwise the old animation
    /// would close the panel.
    /// </summary>
    protected override void OnReOpen()
    {
        progressTween?.Kill();
        // With 40 shown and an old target of 100, the target falls back to 40, so a 60 from the
        // new process is accepted instead of dropped, and the bar continues from 40.
        targetProgress = shownProgress;
        // Released before OnInit, which may put another asset into the field and so lose the
        // reference to this one.
        backgroundAsset?.ReleaseIfLoaded();
        backgroundAsset = null;
        OnInit();
    }

    protected override void AddListener(bool isAdd)
    {
        UIEvents.UpdateLoading.Listen(AnimateProgress, isAdd);
        UIEvents.RefreshLoading.Listen(SetProgressImmediately, isAdd);
    }

    protected override void OnUpdate()
    {
        if (updateMode == ELoadingUpdate.SceneLoading)
        {
            var progress = GameSceneManager.Instance.GetProgress();
            // A loaded scene counts as 99 while the scripts are still preparing it, because 100
            // would close the panel. The cast cuts off decimals: 0.678 gives 67.
            SetProgress((int)((IsWaitingForScripts(progress) ? 0.99f : progress) * 100f), isImmediate: false);
        }
    }

    protected override void OnDestroy()
    {
        // Keeps the tween from calling SetText, and with it ForceClose, on a panel that is already
        // being destroyed.
        progressTween?.Kill();
        backgroundAsset?.ReleaseIfLoaded();
    }

    /// <summary>True if the scene is loaded but the scripts haven't finished setting it up.</summary>
    private static bool IsWaitingForScripts(float progress) =>
        progress >= 1f && CSharpCallLuaPort.Instance.IsInit && !CSharpCallLuaPort.Instance.IsCurScenePrepaired();

    /// <summary>
    /// Gives 0 for a null or empty list; SetInfo treats ids below 1 as having no row.
    /// </summary>
    private static int PickRandomId(int[]? ids) => ids is { Length: > 0 } ? ids[Random.Shared.Next(ids.Length)] : 0;

    private static void SetLabelPosition(TextCus? label, int[]? location)
    {
        if (label is not null && location is [var x, var y, ..])
        {
            label.UiRect.AnchoredPosition3D = new Vector3(x, y, 0f);
        }
    }

    private void AnimateProgress(int progress) => SetProgress(progress, isImmediate: false);

    private void SetProgressImmediately(int progress) => SetProgress(progress, isImmediate: true);

    private void SetText(int progress)
    {
        shownProgress = progress;
        // Only the drawn value is raised to 1; shownProgress keeps the 0, so the first tween
        // starts there.
        var percent = Math.Max(progress, 1);
        sliderProgress?.Value = percent;
        TxtValue?.Text = $"{percent}%";
        if (percent >= 100)
        {
            ClientMemory.CompactAfterLoading();
            ForceClose();
        }
    }

    private void SetInfo(int defineId)
    {
        var row = defineId < 1 ? null : LoadingCategory.Instance?.Get(defineId);
        txtTitle?.Text = row?.loadingTitle;
        txtContent?.Text = row?.loadingInfo;
        SetLabelPosition(txtTitle, row?.loadingTitleLocation);
        SetLabelPosition(txtContent, row?.loadingInfoLocation);
        TxtTips?.Text =
            LittleTipsCategory.Instance?.Get(PickRandomId(row?.littleTipsId))?.littleTips ?? Sentences.Translate(DefaultTip);
        ContentRoot?.Transform.LocalScale = row is null ? Vector3.Zero : Vector3.One;
        SetTexture(row is null ? ResDefine.RN_Loading_Tex_024 : row.loadingPicRN);
    }

    private void SetTexture(string? name)
    {
        if (background is null)
        {
            return;
        }

        Night?.Owner.Active = style != ELoadingStyle.Alpha;
        if (style == ELoadingStyle.Alpha)
        {
            // The Alpha style loads no picture, so backgroundAsset stays null and there is nothing
            // to release later.
            background.Color = Color.White with { A = 0f };
            return;
        }

        backgroundAsset = ResManager.Instance.LoadAsset(
            ResHelper.GetResPath(ResPathTypeEnum.LoadingTex, name ?? ""), typeof(Texture));
        if (backgroundAsset?.asset is Texture texture)
        {
            (background.Picture, background.Color) = (texture, Color.White);
        }
    }
}
