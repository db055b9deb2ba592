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
    private const float stepSeconds = 0.25f;
    private const string usualTip = "加载中";

    private readonly SliderCus? sliderProgress;
    private readonly TextCus? TxtValue;

    private readonly RawImageCus? bg;
    private readonly UiRect? Night;
    private readonly UiRect? ContentRoot;
    private readonly TextCus? txtTitle;
    private readonly TextCus? txtContent;
    private readonly TextCus? TxtTips;
    private ELoadingUpdate update;
    private ELoadingStyle style;
    private Tween? tweener;
    private int curValue;
    private int targetValue;
    private vorpack.Asset? picture;

    public LoadingPanel(PanelContainer container)
        : base(container)
    {
        sliderProgress = Find<SliderCus>("sliderProgress");
        TxtValue = Find<TextCus>("TxtValue");
        bg = Find<RawImageCus>("bg");
        Night = Find<UiRect>("Night");
        ContentRoot = Find<UiRect>("ContentRoot");
        txtTitle = Find<TextCus>("txtTitle");
        txtContent = Find<TextCus>("txtContent");
        TxtTips = Find<TextCus>("TxtTips");
        SetText(0);
    }

    /// <summary>Raises the displayed progress.</summary>
    /// <param name="progress">Progress in percent. Ignored if lower than an earlier value.</param>
    /// <param name="immediatelyRefresh">True to show the value without an animation.</param>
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

    /// <summary>
    /// Resets the progress when another loading process starts before the previous one has ended. Otherwise the old animation
    /// would close the panel.
    /// </summary>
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

    /// <summary>True if the scene is loaded but the scripts haven't finished setting it up.</summary>
    private static bool IsHeldUp(float progress) =>
        progress >= 1f && CSharpCallLuaPort.Instance.IsInit && !CSharpCallLuaPort.Instance.IsCurScenePrepaired();

    private static int Pick(int[]? ids) => ids is { Length: > 0 } ? ids[Random.Shared.Next(ids.Length)] : 0;

    private static void Place(TextCus? text, int[]? location)
    {
        if (text is not null && location is [var x, var y, ..])
        {
            text.UiRect.AnchoredPosition3D = new Vector3(x, y, 0f);
        }
    }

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
            ClientMemory.Settle();
            ForceClose();
        }
    }

    private void SetInfo(int defineId)
    {
        var row = defineId < 1 ? null : LoadingCategory.Instance?.Get(defineId);
        txtTitle?.Text = row?.loadingTitle;
        txtContent?.Text = row?.loadingInfo;
        Place(txtTitle, row?.loadingTitleLocation);
        Place(txtContent, row?.loadingInfoLocation);
        TxtTips?.Text = LittleTipsCategory.Instance?.Get(Pick(row?.littleTipsId))?.littleTips ?? Sentences.Translate(usualTip);
        ContentRoot?.Transform.LocalScale = row is null ? Vector3.Zero : Vector3.One;
        SetTexture(row is null ? ResDefine.RN_Loading_Tex_024 : row.loadingPicRN);
    }

    private void SetTexture(string? name)
    {
        if (bg is null)
        {
            return;
        }

        Night?.Owner.Active = style != ELoadingStyle.Alpha;
        if (style == ELoadingStyle.Alpha)
        {
            bg.Color = Color.White with { A = 0f };
            return;
        }

        picture = ResManager.Instance.LoadAsset(
            ResHelper.GetResPath(ResPathTypeEnum.LoadingTex, name ?? ""), typeof(Texture));
        if (picture?.asset is Texture shown)
        {
            (bg.Picture, bg.Color) = (shown, Color.White);
        }
    }
}
