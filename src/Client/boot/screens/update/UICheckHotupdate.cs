/*
 * Displays update progress that arrives in two ways: SetMessage is given text and fraction, for
 * instance by a download's updated event, while m_progressInfo is read in every frame as long as
 * m_isNeedRefreshProgress is set. Both write the same labels and bar, so the later call wins.
 * OnStateChange sets the text and bar for a new state. FrameUpdate also checks the network, which
 * can pause a running download. OnCreated and OnDestroyed attach and detach the handler for
 * download errors.
 */
using System.Globalization;
using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>
/// Screen of the content update. Shows the progress, asks for permission to use mobile data and offers a retry after
/// errors.
/// </summary>
public sealed partial class UICheckHotupdate : Component, IFrameUpdate
{
    [Authored]
    private Label m_stateText = null!;

    [Authored]
    private SceneObject m_progressGo = null!;

    [Authored]
    private Image m_progressFg = null!;

    [Authored]
    private Label m_progressText = null!;

    [Authored]
    private Label m_appVersionText = null!;

    /// <summary>True to update the display from <see cref="m_progressInfo"/> every frame.</summary>
    [Authored]
    public bool m_isNeedRefreshProgress;

    public CheckProgressInfo m_progressInfo;

    /// <summary>
    /// {0} is the downloaded and {1} the total number of megabytes. OnCreated and the InHotUpdate
    /// state replace this value.
    /// </summary>
    private string stateTextFormat = "{0:0.00}兆/{1:0.00}兆";

    public void FrameUpdate()
    {
        CheckNetworkStatus();
        if (m_isNeedRefreshProgress)
        {
            RefreshProgress(isReset: false);
        }
    }

    /// <summary>Shows the current step of the update and its progress.</summary>
    /// <param name="message">Description of the current step.</param>
    /// <param name="progress">0 to 1.</param>
    public void SetMessage(string message, float progress)
    {
        m_stateText.Text = message;
        ShowProgress(progress);
    }

    public void SetVisible(bool isVisible)
    {
        m_progressFg.Owner.Active = isVisible;
        m_progressGo.Active = isVisible;
    }

    public void RefreshProgress(bool isReset)
    {
        if (isReset)
        {
            (m_progressText.Text, m_progressFg.FillAmount, m_stateText.Text) = ("", 0f, "");
            // Only the display is cleared; m_progressInfo keeps its values, which the next refresh
            // shows again.
            return;
        }

        const double BytesPerMegabyte = 1024 * 1024;
        ShowProgress(m_progressInfo.m_progress);
        // For example, 1,572,864 of 3,145,728 bytes give 1.5 and 3, which the format 0.00 shows as
        // 1.50 and 3.00.
        m_stateText.Text = string.Format(
            CultureInfo.InvariantCulture, stateTextFormat,
            m_progressInfo.m_downloadedBytes / BytesPerMegabyte, m_progressInfo.m_totalSize / BytesPerMegabyte);
    }

    /// <summary>Shows a new state of the content update.</summary>
    /// <param name="stateId">An <see cref="EHotupdateState"/> value.</param>
    public void OnStateChange(int stateId)
    {
        var state = (EHotupdateState)stateId;
        // An id without a case below hides the bar and leaves the text as it was.
        m_progressGo.Active = state == EHotupdateState.InHotUpdate;
        switch (state)
        {
            case EHotupdateState.CheckHotUpdate:
                m_stateText.Text = LocalTextConfig.GetText(LocalTextDefine.StateCheckingRes);
                break;
            case EHotupdateState.InHotUpdate:
                stateTextFormat = Sentences.Translate("资源下载中：{0:0.00}兆/{1:0.00}兆");
                RefreshProgress(isReset: true);
                break;
            case EHotupdateState.HotUpdateFinish:
                m_stateText.Text = Sentences.Translate("资源下载完成");
                break;
        }
    }

    public static string FormatBytes(long bytes) => Sentences.Translate(Utility.FormatBytes(bytes));

    protected override void OnCreated()
    {
        stateTextFormat = LocalTextConfig.GetText(LocalTextDefine.StateTextFormatDownloading);
        m_appVersionText.Text = string.Format(
            LocalTextConfig.GetText(LocalTextDefine.AppVersionText),
            XmlSetting.Instance.version, Versions.ManifestsVersion);
        m_stateText.Text = "";
        m_progressGo.Active = false;
        Download.downloadErrorAction += DownloadErrorTips;
    }

    /// <summary>
    /// Without this, Download would keep a reference to the destroyed screen and still call
    /// DownloadErrorTips on it.
    /// </summary>
    protected override void OnDestroyed() => Download.downloadErrorAction -= DownloadErrorTips;

    private void ShowProgress(float fraction)
    {
        // The cast cuts off decimals, so 0.999 shows 99%, not 100%.
        m_progressText.Text = $"{(int)(fraction * 100f)}%";
        m_progressFg.FillAmount = fraction;
    }
}
