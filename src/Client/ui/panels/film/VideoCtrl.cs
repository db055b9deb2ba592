using Orv;

namespace FleetClient;

/// <summary>Plays full-screen films and stores the parameters of the current one.</summary>
[Scripted]
public sealed class VideoCtrl : BaseCtrlSingleton<VideoCtrl>
{
    /// <summary>Group of the intro film in the table Subtitle.</summary>
    private const int OpeningSubtitles = 1;

    private string videoAssetName = "";
    private string videoTextDesc = "";
    private Action? onClosed;
    private bool isLoop;
    private int clickShowCloseNum;
    private bool isAutoClose = true;
    private bool isNewOpening;
    private int subtitleGroup;

    /// <summary>Plays the intro film, either for a new player or as a repeat from the title screen.</summary>
    public static void PlayOpening(bool isNewOpening) => PlayVideo(
        "Begin.mp4", onClosed: null, desc: "", isLoop: false, cilckNumShowClose: 1, isAutoClose: true, isNewOpening,
        OpeningSubtitles);

    /// <summary>Plays a film. If another one is running, it continues, and only the parameters for its end change.</summary>
    /// <param name="fileName">File name in the video folder.</param>
    /// <param name="onClosed">Called once when the film is closed.</param>
    /// <param name="desc">Only stored, for <see cref="GetTextDesc"/>.</param>
    /// <param name="isLoop">True to repeat the film until it is closed.</param>
    /// <param name="cilckNumShowClose">Only stored, for <see cref="ClickShowCloseNum()"/>.</param>
    /// <param name="isAutoClose">True to close the panel at the end of the film.</param>
    /// <param name="isNewOpening">True for the intro film of a new player, after which the game starts.</param>
    /// <param name="subtitleGroup">Subtitle group; 0 for none.</param>
    public static void PlayVideo(
        string fileName, Action? onClosed, string desc, bool isLoop, int cilckNumShowClose, bool isAutoClose,
        bool isNewOpening, int subtitleGroup)
    {
        GlobalDefine.VideoState = GetVideoState(fileName, isNewOpening) ?? GlobalDefine.VideoState;
        var ctrl = (VideoCtrl)UIControlManager.Instance.GetUICtrl(PanelIdEnum.VideoPanel)!;
        (ctrl.videoAssetName, ctrl.onClosed, ctrl.videoTextDesc) = (fileName, onClosed, desc);
        (ctrl.isLoop, ctrl.clickShowCloseNum, ctrl.isAutoClose) = (isLoop, cilckNumShowClose, isAutoClose);
        (ctrl.isNewOpening, ctrl.subtitleGroup) = (isNewOpening, subtitleGroup);
        if (!UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel))
        {
            UIManagerCS.Instance.Open(PanelIdEnum.VideoPanel, false, fileName);
        }
    }

    /// <summary>Closes the film and calls back.</summary>
    public static void CloseVideo()
    {
        if (Instance is { } ctrl)
        {
            var callback = ctrl.onClosed;
            (ctrl.onClosed, ctrl.isNewOpening) = (null, false);
            callback?.Invoke();
        }

        if (UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel))
        {
            UIManagerCS.Instance.Close(PanelIdEnum.VideoPanel);
        }
    }

    /// <summary>Removes the callback for the end of the film.</summary>
    public static void RemoveVideoCB() => Instance?.onClosed = null;

    public string GetAssetName() => videoAssetName;

    public string GetTextDesc() => videoTextDesc;

    public int GetSubtitleGroup() => subtitleGroup;

    public bool IsLoop() => isLoop;

    public int ClickShowCloseNum() => clickShowCloseNum;

    public bool IsAutoClose() => isAutoClose;

    public bool IsNewOpening() => isNewOpening;

    public override void Destroy()
    {
        onClosed = null;
        base.Destroy();
    }

    private static EVideoState? GetVideoState(string fileName, bool isNewOpening) =>
        fileName.Contains("begin", StringComparison.OrdinalIgnoreCase)
            ? isNewOpening ? EVideoState.BeginToBattle : EVideoState.BeginOnlyPlay
        : fileName.Contains("colony", StringComparison.OrdinalIgnoreCase) ? EVideoState.ColonyBuild
        : fileName.Contains("recharge", StringComparison.OrdinalIgnoreCase) ? EVideoState.Recharge
        : null;
}
