using System.Collections.Concurrent;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Latest log messages, newest first.</summary>
internal sealed class LogPanel : Component, IFrameUpdate
{
    private const int MostLines = 30;

    private readonly ConcurrentQueue<string> written = new();
    private readonly List<string> shown = [];
    private Label text = null!;

    public void FrameUpdate()
    {
        if (written.IsEmpty)
        {
            return;
        }

        while (written.TryDequeue(out var line))
        {
            shown.Insert(0, line.Trim());
        }

        shown.RemoveRange(Math.Min(MostLines, shown.Count), Math.Max(0, shown.Count - MostLines));
        text.Text = string.Join("\n", shown);
    }

    protected override void OnCreated()
    {
        var window = new SceneObject("Window", Transform).AddComponent<RectMask>();
        UiRect.Of(window).Fill(40f, 30f, 40f, 30f);
        text = UiKit.Text(window, "", UiTheme.SmallSize, TextAnchor.UpperLeft);
        text.UiRect.Fill();
        EngineLog.MessageWritten += Note;
    }

    protected override void OnDestroyed() => EngineLog.MessageWritten -= Note;

    private void Note(LogLevel level, string line) => written.Enqueue(line);
}
