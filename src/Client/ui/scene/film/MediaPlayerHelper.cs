using FleetEngine;

namespace FleetClient;

/// <summary>Plays a video in a loop in an image and notifies the scripts at the end of each repetition.</summary>
[Scripted]
public sealed class MediaPlayerHelper : Component
{
    [Authored]
    public string VideoPath = "Assets/Res/Video/";

    /// <summary>Name passed to the scripts at the end of each repetition.</summary>
    [Authored]
    public string videoName = "";

    private VideoPlayer? videoPlayer;
    private RawImageCus? rawImage;
    private RenderTexture? renderTexture;

    public bool isInit { get; private set; }

    /// <summary>Starts or continues the video. Once a video is loaded, the file name is ignored.</summary>
    public void Play(string fileName)
    {
        if (videoPlayer is null)
        {
            return;
        }

        videoPlayer.Clip ??= Orv.VorpackLoader.LoadAsset<VideoClip>(VideoPath + fileName);
        videoPlayer.Play();
        isInit = true;
    }

    /// <summary>Continues the video. Despite the name, it doesn't return to the start.</summary>
    /// <param name="pause">Ignored; kept as part of the script API.</param>
    public void Rewind(bool pause) => videoPlayer?.Play();

    public void Pause()
    {
        videoPlayer?.Pause();
        renderTexture?.Discard();
    }

    public void Stop() => videoPlayer?.Stop();

    protected override void OnCreated()
    {
        videoPlayer = GetComponent<VideoPlayer>();
        rawImage = GetComponent<RawImageCus>();
        if (videoPlayer is null || rawImage is null)
        {
            EngineLog.Error($"{Transform.Path} has no VideoPlayer or no RawImageCus component.");
            return;
        }

        renderTexture = new RenderTexture(
            App.ScreenWidth * 7 / 10, App.ScreenHeight * 7 / 10, hasDepth: true, samples: 4);
        (videoPlayer.IsLooping, videoPlayer.Volume) = (true, PlayerPrefsUtil.GetBgmValue());
        videoPlayer.Target = renderTexture;
        rawImage.Picture = renderTexture;
        videoPlayer.Started += VideoStart;
        videoPlayer.LoopPointReached += VideoFinish;
    }

    protected override void OnDestroyed()
    {
        if (Exists(videoPlayer))
        {
            videoPlayer.Started -= VideoStart;
            videoPlayer.LoopPointReached -= VideoFinish;
            videoPlayer.Target = null;
        }

        if (Exists(rawImage))
        {
            rawImage.Picture = null;
        }

        Destroy(renderTexture);
        videoPlayer = null;
    }

    private void VideoStart(VideoPlayer player)
    {
        rawImage!.Enabled = true;
        CSharpCallLuaPort.Instance.TriggerEvent(EventIdDefine.IndustryVideoStartPlay, player.Clip!.Name);
    }

    private void VideoFinish(VideoPlayer player) =>
        LuaManager.Instance.CallLuaFun(nameof(CSharpCallLuaPort), "OnVideoPlayFinish", videoName);
}
