/*
 * Plays the film whose parameters VideoCtrl holds, drawing it through a render texture into an
 * image. VideoCtrl stores the parameters before it opens the panel, and OnInit reads them, mutes
 * the scene, starts the subtitles and plays the clip. The end of a film that doesn't loop and a
 * click on the skip button both lead to VideoFinish, which starts the game after a new player's
 * intro film and closes the panel if the film is set to close by itself. OnDestroy releases what
 * OnInit acquired.
 */
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>Full-screen film with subtitles. Tapping twice quickly shows a skip button for a moment.</summary>
[NativePanel(PanelIdEnum.VideoPanel, typeof(VideoCtrl))]
public sealed class VideoPanel : BasePanelSingleton<VideoPanel>
{
    private const string VideoPath = "Assets/Res/Video/";

    private readonly VideoPlayer? videoPlayer;
    private readonly RawImageCus? rawImage;
    private readonly TextCus? subtitle;
    private readonly TextCus? hint;
    private readonly ButtonCus? buttonClose;
    private readonly TweenAnimation? closeTween;
    private readonly VideoCtrl ctrl;
    private vorpack.Asset? clipAsset;
    private SceneSoundMute? sceneSound;
    private Subtitles? subtitles;

    /// <summary>Remaining taps until the skip button appears, and time since the last tap.</summary>
    private int remainingTaps;
    /// <summary>
    /// Counted from the first tap of a series, because a second tap within one second doesn't reset
    /// it.
    /// </summary>
    private float secondsSinceTap;
    /// <summary>
    /// Set once the transition to the game has begun, so that a skip click and the end of the film
    /// can't both start it.
    /// </summary>
    private bool hasEnded;

    public VideoPanel(PanelContainer container)
        : base(container)
    {
        ctrl = VideoCtrl.CreateInstance();
        rawImage = Find<RawImageCus>("VideoPlayer");
        videoPlayer = rawImage?.GetComponent<VideoPlayer>();
        subtitle = Find<TextCus>("Text");
        hint = Find<TextCus>("Hint");
        buttonClose = Find<ButtonCus>("ButtonClose");
        closeTween = Find<TextCus>("txtClose")?.GetComponent<TweenAnimation>();
        closeTween?.Completed += HideCloseButton;
        OnClick("Button", OnClickBtn);
        OnClick("ButtonClose", VideoFinish);
        // The subtitle table has to be requested before OnInit creates the subtitles, which look
        // up their rows in it.
        Game.Scene.GetComponent<ConfigComponent>()?.LoadConfig(typeof(Orv.Config.SubtitleCategory));
    }

    protected override void AddListener(bool isAdd) => CommonEvents.Paused.Listen(OnPaused, isAdd);

    protected override void OnInit()
    {
        sceneSound = new SceneSoundMute();
        subtitles = new Subtitles(subtitle, ctrl.GetSubtitleGroup());
        if (ctrl.GetAssetName().Length > 0)
        {
            clipAsset = ResManager.Instance.LoadAsset(VideoPath + ctrl.GetAssetName(), typeof(VideoClip));
        }

        if (videoPlayer is null || rawImage is null)
        {
            return;
        }

        videoPlayer.Started += VideoStart;
        videoPlayer.LoopPointReached += OnEnd;
        (videoPlayer.Volume, videoPlayer.IsLooping) = (PlayerPrefsUtil.GetBgmValue(), ctrl.IsLoop());
        // The texture has 70% of the screen's size in each direction: 1920 x 1080 gives 1344 x
        // 756. Multiplying before dividing keeps the integer division from yielding 0.
        videoPlayer.Target = new RenderTexture(
            App.ScreenWidth * 7 / 10, App.ScreenHeight * 7 / 10, hasDepth: true, samples: 4);
        rawImage.Picture = videoPlayer.Target;
        videoPlayer.Clip = clipAsset?.asset as VideoClip;
        videoPlayer.Play();
    }

    protected override void OnUpdate() => secondsSinceTap += Clock.Delta;

    protected override void OnDestroy()
    {
        closeTween?.Completed -= HideCloseButton;
        if (videoPlayer is not null)
        {
            videoPlayer.Started -= VideoStart;
            videoPlayer.LoopPointReached -= OnEnd;
            videoPlayer.Stop();
            // The panel created this texture itself, so it also destroys it, after the player has
            // stopped drawing into it.
            EngineObject.Destroy(videoPlayer.Target);
            (videoPlayer.Target, videoPlayer.Clip, rawImage!.Picture) = (null, null, null);
        }

        subtitles?.ReleaseTimer();
        clipAsset?.ReleaseIfLoaded();
        UIControlManager.Instance.ClearCtrl(PanelIdEnum.VideoPanel);
        // The transition to the game closes the login before this panel, so the scene stays muted
        // on that way. Sound returns only if the player is still at the login.
        if (UIManagerCS.Instance.IsOpen(PanelIdEnum.Login))
        {
            sceneSound?.Restore();
        }
    }

    /// <summary>Shows the image when the first frame of the film is available. Until then it is hidden.</summary>
    private void VideoStart(VideoPlayer player) => rawImage?.Enabled = true;

    private void OnEnd(VideoPlayer player)
    {
        // A looping film also reaches this point after each round, and must go on.
        if (!player.IsLooping)
        {
            VideoFinish();
        }
    }

    private void VideoFinish()
    {
        if (GlobalDefine.VideoState == EVideoState.BeginToBattle && !hasEnded)
        {
            hasEnded = true;
            IntroFilmTransition.Begin().Coroutine();
        }

        if (ctrl.IsAutoClose())
        {
            VideoCtrl.CloseVideo();
        }
    }

    private void OnPaused(bool isPaused)
    {
        if (!isPaused)
        {
            videoPlayer?.Play();
        }
    }

    private void OnClickBtn()
    {
        // The first tap after a pause of over a second sets the counter to 1 and lowers it to 0. A
        // second tap within that second lowers it to -1, which shows the button.
        if (secondsSinceTap > 1f)
        {
            (secondsSinceTap, remainingTaps) = (0f, 1);
        }

        UIEvents.VideoClicked.Raise();
        if (--remainingTaps < 0)
        {
            ShowCloseButton();
        }
    }

    /// <summary>Shows the skip button, in place of the hint, for as long as its text animation runs.</summary>
    private void ShowCloseButton()
    {
        hint?.Owner.Active = false;
        buttonClose?.Owner.Active = true;
        closeTween?.Restart();
    }

    private void HideCloseButton() => buttonClose?.Owner.Active = false;
}
