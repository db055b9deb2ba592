/*
 * Collects log messages in a queue and moves them into the label once per frame. OnLogged only
 * enqueues, so a message may come from another thread while FrameUpdate alone touches the list and
 * the label.
 */
using System.Collections.Concurrent;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Latest log messages, newest first.</summary>
internal sealed class LogPanel : Component, IFrameUpdate
{
    private const int MaxLines = 30;

    private readonly ConcurrentQueue<string> newLines = new();
    private readonly List<string> shownLines = [];
    private Label label = null!;

    public void FrameUpdate()
    {
        if (newLines.IsEmpty)
        {
            return;
        }

        while (newLines.TryDequeue(out var line))
        {
            shownLines.Insert(0, line.Trim());
        }

        // With 33 lines this removes 3 from index 30; with 12 it removes none at index 12, which
        // is a valid call.
        shownLines.RemoveRange(Math.Min(MaxLines, shownLines.Count), Math.Max(0, shownLines.Count - MaxLines));
        label.Text = string.Join("\n", shownLines);
    }

    protected override void OnCreated()
    {
        var window = new SceneObject("Window", Transform).AddComponent<RectMask>();
        UiRect.Of(window).Fill(40f, 30f, 40f, 30f);
        label = UiKit.Text(window, "", UiTheme.SmallSize, TextAnchor.UpperLeft);
        label.UiRect.Fill();
        EngineLog.MessageWritten += OnLogged;
    }

    /// <summary>
    /// The event would otherwise keep the destroyed panel alive and go on filling its queue.
    /// </summary>
    protected override void OnDestroyed() => EngineLog.MessageWritten -= OnLogged;

    private void OnLogged(LogLevel level, string line) => newLines.Enqueue(line);
}
