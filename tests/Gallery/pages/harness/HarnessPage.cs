/*
 * Sets up a test bench for network code within the gallery. Open starts the local servers, points
 * MainLoader.Launch at them, and only then adds the components that use the network. Close
 * disposes the servers and puts the launch settings back, so that other pages do not inherit them.
 */
using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Manual network tests: the buttons of the test harnesses, a UDP connection, and a recorder of messages from the game
/// server. All servers run in this process.
/// </summary>
internal sealed class HarnessPage : UiPage
{
    private const float Edge = 40f;
    private const float HarnessWidth = 560f;

    /// <summary>
    /// Read when the page object is created, before Open can replace the value.
    /// </summary>
    private readonly LaunchSettings originalLaunch = MainLoader.Launch;
    private HarnessServers? servers;

    public override string Title => "Network: test harness";

    public override int Order => 48;

    public override void Close()
    {
        // The servers are null until Open has run, hence the null check.
        servers?.Dispose();
        MainLoader.Launch = originalLaunch;
        XmlSetting.Instance.m_isStartGuide = true;
    }

    protected override void Open(Canvas canvas)
    {
        servers = new HarnessServers();
        MainLoader.Launch = servers.Launch;

        // Tutorial and intro film need the whole game.
        XmlSetting.Instance.m_isStartGuide = false;
        canvas.Owner.AddComponent<NetworkOnlyClient>();
        UiKit.Text(canvas, "Test harness 测试台", UiTheme.TitleSize).UiRect
            .PlaceAt(new Vector2(0f, 1f), new Vector2(100f, -50f), new Vector2(560f, 70f));
        canvas.Owner.AddComponent<KcpTest>();
        canvas.Owner.AddComponent<LoginProxyTest>();

        var proxyButton = UiKit.Button(
            canvas, "Query login proxy 询问", () => canvas.StartRoutine(LoginProxyTest.LoginProxy()));
        UiRect.Of(proxyButton).PlaceAt(new Vector2(0f, 1f), new Vector2(100f, -640f), new Vector2(420f, UiTheme.ControlHeight));
        // The log spans the left 62% of the width, but starts 560 units in, to leave room for the
        // harness buttons.
        CreatePanel(canvas, 0f, 0.62f, HarnessWidth).AddComponent<LogPanel>();
        CreatePanel(canvas, 0.62f, 1f, 0f).AddComponent<UdpAndRecorderPanel>().Begin(servers);
    }

    private static SceneObject CreatePanel(Component canvas, float left, float right, float gap)
    {
        var panel = UiKit.Panel(canvas);
        // The anchors are fractions of the canvas width; the offsets then inset the panel in
        // canvas units.
        panel.UiRect.SetAnchors(new Vector2(left, 0f), new Vector2(right, 1f));
        (panel.UiRect.OffsetMin, panel.UiRect.OffsetMax) = (new Vector2(gap, Edge), new Vector2(-Edge, -Edge));
        return panel.Owner;
    }
}
