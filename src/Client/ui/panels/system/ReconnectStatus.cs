using FleetEngine;

namespace FleetClient;

/// <summary>Status text of a lost connection. Alternates between "connecting" and "can't connect".</summary>
internal sealed class ReconnectStatus(TextCus? text)
{
    private const string text_01 = "连接中";
    private const string text_02 = "无法连接服务器，请稍后尝试";
    private const double changeIntervalTime_01 = 5;
    private const double changeIntervalTime_02 = 1;

    private bool flag;

    /// <summary>Real time in seconds at which the text changes next.</summary>
    private double changeTime;

    /// <summary>Switches to the next text when it is due. Call every frame.</summary>
    public void Update()
    {
        if (Clock.RealNow > changeTime)
        {
            flag = !flag;
            text?.Text = Sentences.Translate(flag ? text_01 : text_02);
            changeTime = Clock.RealNow + (flag ? changeIntervalTime_01 : changeIntervalTime_02);
        }
    }
}
