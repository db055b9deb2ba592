using FleetEngine;

namespace FleetClient;

/// <summary>Button with a click sound, for use during startup.</summary>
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
