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

    private static readonly float[] columns = [0f, 0.11f, 0.18f, 0.25f, 0.335f, 0.715f];

    private readonly ConcurrentQueue<ObservedFrame> seen = new();
    private readonly List<(ObservedFrame Frame, double Time)> shown = [];
    private readonly List<Label[]> rows = [];
    private GameServer server = null!;

    public void Begin(GameServer server)
    {
        this.server = server;
        server.FrameObserved += seen.Enqueue;
    }

    public void FrameUpdate()
    {
        if (seen.IsEmpty)
        {
            return;
        }

        while (seen.TryDequeue(out var frame))
        {
            shown.Insert(0, (frame, Clock.UnscaledNow));
        }

        shown.RemoveRange(Math.Min(RowCount, shown.Count), Math.Max(0, shown.Count - RowCount));
        for (var i = 0; i < shown.Count; i++)
        {
            Fill(rows[i], shown[i].Frame, shown[i].Time);
        }
    }

    protected override void OnCreated()
    {
        AddRow(-Edge, UiTheme.SmallSize, "时间 s", "", "", "编号", "消息 Message", "字节");
        for (var i = 0; i < RowCount; i++)
        {
            rows.Add(AddRow(-Edge - (i + 1.4f) * RowHeight, UiTheme.SmallSize, "", "", "", "", "", ""));
        }
    }

    protected override void OnDestroyed() => server.FrameObserved -= seen.Enqueue;

    private static void Fill(Label[] row, ObservedFrame frame, double time)
    {
        var fate = frame.Status switch
        {
            FrameStatus.Damaged => "损坏 damaged",
            FrameStatus.Lost => "丢失 lost",
            FrameStatus.Ignored => "忽略 ignored",
            _ => $"{frame.Length}",
        };
        string[] texts =
        [
            $"{time:0.00}", frame.IsFromClient ? "→" : "←", frame.IsKcp ? "KCP" : "TCP", $"{frame.MsgId}",
            MessageCatalogue.NameOf(frame.ProtoId) ?? $"{frame.ProtoId}", fate,
        ];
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
            row[i] = UiKit.Text(this, texts[i], size);
            (row[i].Wraps, row[i].Color) = (false, UiTheme.SecondaryText);
            var rect = row[i].UiRect;
            rect.SetAnchors(new Vector2(columns[i], 1f), new Vector2(i + 1 < row.Length ? columns[i + 1] : 1f, 1f));
            (rect.OffsetMin, rect.OffsetMax) = (new Vector2(Edge, top - RowHeight), new Vector2(Edge, top));
        }

        return row;
    }
}
