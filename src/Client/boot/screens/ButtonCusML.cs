using FleetEngine;

namespace FleetClient;

/// <summary>A button of the start, which clicks when it is pressed.</summary>
public class ButtonCusML : Button
{
    protected override void OnStarted()
    {
        base.OnStarted();
        Clicked += ClickCallBack;
    }

    protected override void OnDestroyed()
    {
        RemoveAllListeners();
        base.OnDestroyed();
    }

    private static void ClickCallBack() => AudioManagerML.Instance.PlayAudio();
}
