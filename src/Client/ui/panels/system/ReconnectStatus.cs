using FleetEngine;

namespace FleetClient;

/// <summary>Status text of a lost connection. Alternates between "connecting" and "can't connect".</summary>
internal sealed class ReconnectStatus(TextCus? label)
{
    private const string ConnectingText = "连接中";
    private const string ConnectFailedText = "无法连接服务器，请稍后尝试";
    private const double ConnectingSeconds = 5;
    private const double ConnectFailedSeconds = 1;

    private bool isConnecting;

    /// <summary>Real time in seconds at which the text changes next.</summary>
    private double nextChangeTime;

    /// <summary>Switches to the next text when it is due. Call every frame.</summary>
    public void Update()
    {
        if (Clock.RealNow > nextChangeTime)
        {
            isConnecting = !isConnecting;
            label?.Text = Sentences.Translate(isConnecting ? ConnectingText : ConnectFailedText);
            nextChangeTime = Clock.RealNow + (isConnecting ? ConnectingSeconds : ConnectFailedSeconds);
        }
    }
}
