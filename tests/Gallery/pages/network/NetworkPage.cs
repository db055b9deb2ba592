using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// A client with its game server. Log in, simulate network faults, and watch the client wait, retry and reconnect.
/// </summary>
internal sealed class NetworkPage : UiPage
{
    private const float Edge = 20f;
    private const float MenuHandleWidth = 70f;

    private GameServer? server;

    public override string Title => "Network";

    public override int Order => 47;

    public override void Close()
    {
        server?.Dispose();
        XmlSetting.Instance.m_isStartGuide = true;
    }

    protected override void Open(Canvas canvas)
    {
        server = new GameServer();

        // Tutorial and intro film need the whole game.
        XmlSetting.Instance.m_isStartGuide = false;
        MarkResentRequests();
        canvas.Owner.AddComponent<NetworkOnlyClient>();
        CreatePanel(canvas, 0f, 0.3f).AddComponent<ClientPanel>().Begin(new TestPlayer(server));
        CreatePanel(canvas, 0.3f, 0.72f).AddComponent<TrafficPanel>().Begin(server);
        CreatePanel(canvas, 0.72f, 1f).AddComponent<ServerPanel>().Begin(server);
    }

    /// <summary>Marks the requests of this page as ones that are resent without a reply.</summary>
    private static void MarkResentRequests() => new WeekNetCategory
    {
        list =
        {
            new WeekNet { protoId = ProtoIdDefine.LOGIN_LOGIN },
            new WeekNet { protoId = ProtoIdDefine.LOGIN_RECONNECT },
            new WeekNet { protoId = ProtoIdDefine.ROLE_RENAME },
        },
    }.EndInit();

    private static SceneObject CreatePanel(Component canvas, float left, float right)
    {
        var panel = UiKit.Panel(canvas);
        panel.UiRect.SetAnchors(new Vector2(left, 0f), new Vector2(right, 1f));
        var gap = left == 0f ? MenuHandleWidth : Edge;
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(gap, 2 * Edge), new Vector2(-Edge, -2 * Edge));
        return panel.Owner;
    }
}
