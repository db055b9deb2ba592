/*
 * Runs a content update against a local web server and shows its progress. Begin starts Prepare,
 * which builds the content and then calls Restart; that starts the bundle library anew and lets
 * ReadVersions report what is missing. The buttons start UpdateContent, or go through Restart
 * again. The download field links the update to FrameUpdate, which displays it while it is
 * running.
 */
using System.Collections;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Gallery.Pages;

/// <summary>Updates a program from its old content to the server's version, in the same steps as the game's start.</summary>
internal sealed class UpdatePanel : Component, IFrameUpdate
{
    private const int Megabyte = 1024 * 1024;

    /// <summary>
    /// Owned by this panel: created with it and disposed in OnDestroyed.
    /// </summary>
    private readonly LocalHttpServer web = new();
    private DemoContent content = null!;
    private ImageTilesPanel tilesPanel = null!;
    /// <summary>
    /// Null until UpdateContent has reached its last download, and again after a restart.
    /// </summary>
    private DownloadFiles? download;
    private Label statusLabel = null!;
    private Label progressLabel = null!;
    private PanelShape bar = null!;
    private Toggle pauseToggle = null!;

    /// <summary>Starts the program once its content is built.</summary>
    public void Begin(DemoContent content, ImageTilesPanel tilesPanel)
    {
        (this.content, this.tilesPanel) = (content, tilesPanel);
        StartRoutine(Prepare());
    }

    public void FrameUpdate()
    {
        // The pattern is false for null as well as for a finished download, so the final texts
        // that the routines set aren't overwritten.
        if (download is { isDone: false })
        {
            UiKit.SetProgress(bar, download.progress);
            progressLabel.Text = string.Join("　",
                Utility.FormatBytes(download.downloadedBytes), "/", Utility.FormatBytes(download.totalSize),
                $"　{Utility.FormatBytes(Download.TotalBandwidth)}/秒");
        }
    }

    protected override void OnCreated()
    {
        var column = UiKit.Column(this);
        column.UiRect.Fill(40f, 30f, 40f, 30f);
        statusLabel = UiKit.Text(column, "Making two versions of a picture ...", UiTheme.TitleSize);
        statusLabel.Wraps = false;
        bar = UiKit.Progress(column, 0f);
        progressLabel = UiKit.Text(column, " ");

        var row = UiKit.Row(column);
        UiKit.Button(row, "Update 更新", () => StartRoutine(UpdateContent()));
        UiKit.Button(row, "Kill 中断", Restart, UiTheme.Warning);
        UiKit.Button(row, "Reset 旧版", ClearDownloads, UiTheme.Warning);

        row = UiKit.Row(column);
        pauseToggle = UiKit.Toggle(row, "Paused 暂停");
        pauseToggle.ValueChanged += static isOn => Download.IsDownloadPause = isOn;
        // The lambda reads the field when the toggle changes, because Begin sets tilesPanel only
        // after this method has run.
        UiKit.Toggle(row, "Loaded 加载", isOn: true).ValueChanged += isOn => tilesPanel.IsShown = isOn;
        row = UiKit.Row(column);
        UiKit.Text(row, "Speed 速度");
        UiKit.Slider(row, 1f, 40f, 8f).ValueChanged += SetSpeed;
        // Applies the slider's start value, because the handler otherwise runs only on a change.
        SetSpeed(8f);
    }

    protected override void OnDestroyed() => web.Dispose();

    /// <summary>
    /// Splits the chosen total among the parallel downloads. With 8 megabytes and 4 downloads, each
    /// gets 8 * 1048576 / 4 = 2097152 bytes per second.
    /// </summary>
    private void SetSpeed(float megabytes) =>
        web.Content.BytesPerSecond = (int)(megabytes * Megabyte / Download.MaxDownloads);

    private IEnumerator Prepare()
    {
        // Builds on a worker thread while the routine polls the task, so frames go on. The
        // server's folder and the first restart depend on the built files and must come after it.
        var buildTask = Task.Run(content.Build);
        yield return Wait.Until(() => buildTask.IsCompleted);
        web.Content.Folder = content.Server;
        Restart();
    }

    /// <summary>Simulates a killed and restarted program: only files on disk remain.</summary>
    private void Restart()
    {
        // Stops a running update first, so that it can't go on with requests of the library that
        // is about to be restarted.
        StopAllRoutines();
        tilesPanel.ClearReferences();
        // Keeps FrameUpdate from showing the progress of the abandoned download.
        download = null;
        BundleLibrary.Start(content.ProgramFolders);
        Downloader.DownloadURL = $"{web.Address}{LocalHttpServer.ContentPath}ResServer3/";
        // Takes the pause state from the toggle, so that the two agree after the restart.
        Download.IsDownloadPause = pauseToggle.IsOn;
        StartRoutine(ReadVersions());
    }

    private void ClearDownloads()
    {
        // Must come before the restart, whose ReadVersions then measures what is missing without
        // these files.
        Versions.ClearDownload();
        Restart();
    }

    private IEnumerator ReadVersions()
    {
        var versions = Versions.InitializeAsync(isHotUpdate: true);
        yield return versions;
        var sizeRequest = Versions.GetDownloadSizeAsync();
        yield return sizeRequest;
        // An error takes precedence over missing content, and only without either does the program
        // count as started.
        statusLabel.Text = versions.error.Length > 0 ? versions.error
            : sizeRequest.changes.Count > 0 ? "New content is missing. 内容不完整"
            : "The program has started. 已启动";
        progressLabel.Text = sizeRequest.changes.Count > 0 ? $"{Utility.FormatBytes(sizeRequest.downloadSize)} to go" : " ";
        // The share that is already there: with 3 of 12 megabytes missing, 1 - 0.25 = 0.75.
        // Math.Max avoids a division by zero, so a total of 0 gives a full bar.
        UiKit.SetProgress(bar, 1f - (float)sizeRequest.downloadSize / Math.Max(sizeRequest.totalSize, 1));
    }

    private IEnumerator UpdateContent()
    {
        statusLabel.Text = "Asking the server ... 检查更新";
        var updateCheck = Versions.CheckUpdateAsync();
        yield return updateCheck;
        var manifestDownload = updateCheck.DownloadAsync();
        yield return manifestDownload;
        var sizeRequest = Versions.GetDownloadSizeAsync();
        yield return sizeRequest;
        statusLabel.Text = "Fetching the new content ... 正在更新";
        // From here on, FrameUpdate shows the progress, until the download is done.
        download = sizeRequest.DownloadAsync();
        yield return download;
        // The errors of all three steps are read only here, joined without a separator. A null
        // error counts as empty in the concatenation.
        statusLabel.Text = (updateCheck.error + manifestDownload.error + download.error) is { Length: > 0 } error
            ? error
            : "The new content is in use. 更新完成";
        progressLabel.Text = Utility.FormatBytes(download.downloadedBytes);
        UiKit.SetProgress(bar, download.progress);
    }
}
