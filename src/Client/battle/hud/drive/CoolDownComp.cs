using FleetEngine;

namespace FleetClient;

/// <summary>Remaining cooldown of a device in seconds. Hidden when the device is ready.</summary>
public sealed class CoolDownComp(Transform? rootTran, SPBaseDevice device)
{
    private readonly TextCus? secondsText = rootTran?.Find("TextCoolDown")?.GetComponent<TextCus>();
    private int shownSeconds = -1;

    public void Update()
    {
        var isReady = device.IsCDFinish();
        rootTran?.Owner.Active = !isReady;
        if (!isReady && device.GetRemainTime() is var seconds && seconds != shownSeconds)
        {
            shownSeconds = seconds;
            secondsText?.Write($"{seconds}");
        }
    }
}
