using FleetEngine;

namespace FleetClient;

/// <summary>Remaining cooldown of a device in seconds. Hidden when the device is ready.</summary>
public sealed class CoolDownComp(Transform? rootTran, SPBaseDevice device)
{
    private readonly TextCus? textCus = rootTran?.Find("TextCoolDown")?.GetComponent<TextCus>();
    private int shown = -1;

    public void Update()
    {
        var isReady = device.IsCDFinish();
        rootTran?.Owner.Active = !isReady;
        if (!isReady && device.GetRemainTime() is var seconds && seconds != shown)
        {
            shown = seconds;
            textCus?.Write($"{seconds}");
        }
    }
}
