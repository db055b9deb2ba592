/*
 * Lists the latest frames that the server reports, with time, direction, protocol, number, message
 * and size or fate. The server's event only puts frames into a queue; FrameUpdate empties it, puts
 * the newest frames on top and rewrites the labels. The labels are created once in OnCreated and
 * reused. Begin has to be called before the panel is destroyed, since OnDestroyed unsubscribes
 * from the server.
 */
using System.Collections.Concurrent;
using System.Numerics;
using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>All frames that the server has sent or received, newest first.</summary>
internal sealed class TrafficPanel : Component, IFrameUpdate
{
    private const int RowCount = 22;
    private const float RowHeight = 40f;
    private const float Edge = 30f;

    /// <summary>
    /// Left edges of the columns as fractions of the panel's width. Each column ends where the next
    /// begins and the last one at 1, so column 4 spans 0.335 to 0.715. The count has to match the
    /// six texts of a row.
    /// </summary>
    private static readonly float[] columns = [0f, 0.11f, 0.18f, 0.25f, 0.335f, 0.715f];

    /// <summary>
    /// A concurrent queue lets the server raise its event on another thread while labels are
    /// touched only in FrameUpdate.
    /// </summary>
    private readonly ConcurrentQueue<ObservedFrame> newFrames = new();
    private readonly List<(ObservedFrame Frame, double Time)> shownFrames = [];
    private readonly List<Label[]> rows = [];
    private GameServer server = null!;

    public void Begin(GameServer server)
    {
        this.server = server;
        server.FrameObserved += newFrames.Enqueue;
    }

    public void FrameUpdate()
    {
        if (newFrames.IsEmpty)
        {
            return;
        }

        while (newFrames.TryDequeue(out var frame))
        {
            // The time is taken when the frame leaves the queue, not when the server saw it.
            shownFrames.Insert(0, (frame, Clock.UnscaledNow));
        }

        // Cuts the list to the number of rows, so that rows[i] below stays in range: 25 frames
        // remove 3 from index 22, and 10 frames remove none from index 10.
        shownFrames.RemoveRange(Math.Min(RowCount, shownFrames.Count), Math.Max(0, shownFrames.Count - RowCount));
        for (var i = 0; i < shownFrames.Count; i++)
        {
            FillRow(rows[i], shownFrames[i].Frame, shownFrames[i].Time);
        }
    }

    protected override void OnCreated()
    {
        AddRow(-Edge, UiTheme.SmallSize, "时间 s", "", "", "编号", "消息 Message", "字节");
        for (var i = 0; i < RowCount; i++)
        {
            // The offset of 1.4 rows leaves a gap below the header: the header covers -30 to -70,
            // and the first row starts at -86.
            rows.Add(AddRow(-Edge - (i + 1.4f) * RowHeight, UiTheme.SmallSize, "", "", "", "", "", ""));
        }
    }

    /// <summary>
    /// Delegates are equal when target and method are, so this new one removes the one that Begin
    /// added.
    /// </summary>
    protected override void OnDestroyed() => server.FrameObserved -= newFrames.Enqueue;

    private static void FillRow(Label[] row, ObservedFrame frame, double time)
    {
        var fateText = frame.Status switch
        {
            FrameStatus.Damaged => "损坏 damaged",
            FrameStatus.Lost => "丢失 lost",
            FrameStatus.Ignored => "忽略 ignored",
            _ => $"{frame.Length}",
        };
        string[] texts =
        [
            $"{time:0.00}", frame.IsFromClient ? "→" : "←", frame.IsKcp ? "KCP" : "TCP", $"{frame.MsgId}",
            MessageCatalogue.GetMessageName(frame.ProtoId) ?? $"{frame.ProtoId}", fateText,
        ];
        // A fault outranks the direction: a lost frame from the client gets the enemy colour, not
        // the accent.
        var color = frame.Status != FrameStatus.Passed ? UiTheme.Enemy
            : frame.IsFromClient ? UiTheme.Accent
            : UiTheme.Text;
        for (var i = 0; i < row.Length; i++)
        {
            (row[i].Text, row[i].Color) = (texts[i], color);
        }
    }

    private Label[] AddRow(float top, float size, params ReadOnlySpan<string> texts)
    {
        var row = new Label[texts.Length];
        for (var i = 0; i < row.Length; i++)
        {
            // The header keeps the secondary colour set here; data rows get theirs from FillRow.
            row[i] = UiKit.Text(this, texts[i], size);
            (row[i].Wraps, row[i].Color) = (false, UiTheme.SecondaryText);
            var rect = row[i].UiRect;
            // Both horizontal offsets below equal Edge, which moves each column 30 to the right
            // without changing its width.
            rect.SetAnchors(new Vector2(columns[i], 1f), new Vector2(i + 1 < row.Length ? columns[i + 1] : 1f, 1f));
            (rect.OffsetMin, rect.OffsetMax) = (new Vector2(Edge, top - RowHeight), new Vector2(Edge, top));
        }

        return row;
    }
}
