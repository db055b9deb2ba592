using System.Collections;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Gallery.Pages;

/// <summary>Updates a program from its old content to the server's version, in the same steps as the game's start.</summary>
internal sealed class UpdatePanel : Component, IFrameUpdate
{
    private const int Megabyte = 1024 * 1024;

    private readonly LocalWeb web = new();
    private DemoContent content = null!;
    private PicturePanel picture = null!;
    private DownloadFiles? download;
    private Label stage = null!;
    private Label numbers = null!;
    private PanelShape bar = null!;
    private Toggle paused = null!;

    /// <summary>Starts the program once its content is built.</summary>
    public void Begin(DemoContent content, PicturePanel picture)
    {
        (this.content, this.picture) = (content, picture);
        StartRoutine(Prepare());
    }

    public void FrameUpdate()
    {
        if (download is { isDone: false })
        {
            UiKit.SetProgress(bar, download.progress);
            numbers.Text = string.Join("　",
                Utility.FormatBytes(download.downloadedBytes), "/", Utility.FormatBytes(download.totalSize),
                $"　{Utility.FormatBytes(Download.TotalBandwidth)}/秒");
        }
    }

    protected override void OnCreated()
    {
        var column = UiKit.Column(this);
        column.UiRect.Fill(40f, 30f, 40f, 30f);
        stage = UiKit.Text(column, "Making two versions of a picture ...", UiTheme.TitleSize);
        stage.Wraps = false;
        bar = UiKit.Progress(column, 0f);
        numbers = UiKit.Text(column, " ");

        var row = UiKit.Row(column);
        UiKit.Button(row, "Update 更新", () => StartRoutine(UpdateContent()));
        UiKit.Button(row, "Kill 中断", Restart, UiTheme.Warning);
        UiKit.Button(row, "Reset 旧版", ForgetAll, UiTheme.Warning);

        row = UiKit.Row(column);
        paused = UiKit.Toggle(row, "Paused 暂停");
        paused.ValueChanged += static isOn => Download.IsDownloadPause = isOn;
        UiKit.Toggle(row, "Loaded 加载", isOn: true).ValueChanged += isOn => picture.IsShown = isOn;
        row = UiKit.Row(column);
        UiKit.Text(row, "Speed 速度");
        UiKit.Slider(row, 1f, 40f, 8f).ValueChanged += SetSpeed;
        SetSpeed(8f);
    }

    protected override void OnDestroyed() => web.Dispose();

    private void SetSpeed(float megabytes) =>
        web.Content.BytesPerSecond = (int)(megabytes * Megabyte / Download.MaxDownloads);

    private IEnumerator Prepare()
    {
        var making = Task.Run(content.Build);
        yield return Wait.Until(() => making.IsCompleted);
        web.Content.Folder = content.Server;
        Restart();
    }

    /// <summary>Simulates a killed and restarted program: only files on disk remain.</summary>
    private void Restart()
    {
        StopAllRoutines();
        picture.Forget();
        download = null;
        BundleLibrary.Start(content.Program);
        Downloader.DownloadURL = $"{web.Address}{LocalWeb.ContentPath}ResServer3/";
        Download.IsDownloadPause = paused.IsOn;
        StartRoutine(ReadVersions());
    }

    private void ForgetAll()
    {
        Versions.ClearDownload();
        Restart();
    }

    private IEnumerator ReadVersions()
    {
        var versions = Versions.InitializeAsync(isHotUpdate: true);
        yield return versions;
        var size = Versions.GetDownloadSizeAsync();
        yield return size;
        stage.Text = versions.error.Length > 0 ? versions.error
            : size.changes.Count > 0 ? "New content is missing. 内容不完整"
            : "The program has started. 已启动";
        numbers.Text = size.changes.Count > 0 ? $"{Utility.FormatBytes(size.downloadSize)} to go" : " ";
        UiKit.SetProgress(bar, 1f - (float)size.downloadSize / Math.Max(size.totalSize, 1));
    }

    private IEnumerator UpdateContent()
    {
        stage.Text = "Asking the server ... 检查更新";
        var check = Versions.CheckUpdateAsync();
        yield return check;
        var manifests = check.DownloadAsync();
        yield return manifests;
        var size = Versions.GetDownloadSizeAsync();
        yield return size;
        stage.Text = "Fetching the new content ... 正在更新";
        download = size.DownloadAsync();
        yield return download;
        stage.Text = (check.error + manifests.error + download.error) is { Length: > 0 } error
            ? error
            : "The new content is in use. 更新完成";
        numbers.Text = Utility.FormatBytes(download.downloadedBytes);
        UiKit.SetProgress(bar, download.progress);
    }
}
