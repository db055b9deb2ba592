using FleetEngine;

namespace FleetClient;

/// <summary>The seconds until a device is ready again, out of sight once it is.</summary>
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
