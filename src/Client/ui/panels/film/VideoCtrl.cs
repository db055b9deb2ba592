using Orv;

namespace FleetClient;

/// <summary>Plays films over the whole screen, and remembers what goes with the present one.</summary>
[Scripted]
public sealed class VideoCtrl : BaseCtrlSingleton<VideoCtrl>
{
    /// <summary>The group of the table Subtitle that goes with the opening film.</summary>
    private const int OpeningSubtitles = 1;

    private string videoAssetName = "";
    private string videoTextDesc = "";
    private Action? cb;
    private bool isLoop;
    private int clickShowCloseNum;
    private bool isAutoClose = true;
    private bool isNewOpening;
    private int subtitleGroup;

    /// <summary>Plays the opening film, as the first thing that a new player sees or once more at the title.</summary>
    public static void PlayOpening(bool isNewOpening) => PlayVideo(
        "Begin.mp4", cb: null, desc: "", isLoop: false, cilckNumShowClose: 1, isAutoClose: true, isNewOpening,
        OpeningSubtitles);

    /// <summary>Begins a film. While another one runs, only what is to happen at its end changes.</summary>
    /// <param name="fileName">The file in the folder of films.</param>
    /// <param name="cb">Called once when the film is closed.</param>
    /// <param name="desc">Kept for those who ask.</param>
    /// <param name="isLoop">Whether it plays until somebody closes it.</param>
    /// <param name="cilckNumShowClose">Kept for those who ask.</param>
    /// <param name="isAutoClose">Whether its end closes the panel.</param>
    /// <param name="isNewOpening">It is the first thing that a new player sees; the game begins at its end.</param>
    /// <param name="subtitleGroup">The lines that go with it; 0 for none.</param>
    public static void PlayVideo(
        string fileName, Action? cb, string desc, bool isLoop, int cilckNumShowClose, bool isAutoClose,
        bool isNewOpening, int subtitleGroup)
    {
        GlobalDefine.VideoState = StateOf(fileName, isNewOpening) ?? GlobalDefine.VideoState;
        var ctrl = (VideoCtrl)UIControlManager.Instance.GetUICtrl(PanelIdEnum.VideoPanel)!;
        (ctrl.videoAssetName, ctrl.cb, ctrl.videoTextDesc) = (fileName, cb, desc);
        (ctrl.isLoop, ctrl.clickShowCloseNum, ctrl.isAutoClose) = (isLoop, cilckNumShowClose, isAutoClose);
        (ctrl.isNewOpening, ctrl.subtitleGroup) = (isNewOpening, subtitleGroup);
        if (!UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel))
        {
            UIManagerCS.Instance.Open(PanelIdEnum.VideoPanel, false, fileName);
        }
    }

    /// <summary>Closes the film and tells who waits for that.</summary>
    public static void CloseVideo()
    {
        if (Instance is { } ctrl)
        {
            var called = ctrl.cb;
            (ctrl.cb, ctrl.isNewOpening) = (null, false);
            called?.Invoke();
        }

        if (UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel))
        {
            UIManagerCS.Instance.Close(PanelIdEnum.VideoPanel);
        }
    }

    /// <summary>Has nobody told when the film is closed.</summary>
    public static void RemoveVideoCB() => Instance?.cb = null;

    public string GetAssetName() => videoAssetName;

    public string GetTextDesc() => videoTextDesc;

    public int GetSubtitleGroup() => subtitleGroup;

    public bool IsLoop() => isLoop;

    public int ClickShowCloseNum() => clickShowCloseNum;

    public bool IsAutoClose() => isAutoClose;

    public bool IsNewOpening() => isNewOpening;

    public override void Destroy()
    {
        cb = null;
        base.Destroy();
    }

    private static EVideoState? StateOf(string fileName, bool isNewOpening) =>
        fileName.Contains("begin", StringComparison.OrdinalIgnoreCase)
            ? isNewOpening ? EVideoState.BeginToBattle : EVideoState.BeginOnlyPlay
        : fileName.Contains("colony", StringComparison.OrdinalIgnoreCase) ? EVideoState.ColonyBuild
        : fileName.Contains("recharge", StringComparison.OrdinalIgnoreCase) ? EVideoState.Recharge
        : null;
}
