namespace FleetClient;

/// <summary>Shortest remaining cooldown of several devices. Hidden while one of them is ready.</summary>
public sealed class OCCoolDownComp(UIReference? uiRef)
{
    /// <summary>Sprite that covers a button during its cooldown.</summary>
    public enum CDImgType { None = -1, Common = 0, LastOne = 1 }

    private readonly TextCus? textCoolDown = uiRef.Find<TextCus>("TextCoolDown");
    private readonly ImageCus? imgCoolDown = uiRef.Find<ImageCus>("CDImg");
    private List<TacticalDevice> devices = [];
    private TacticalDevice? shownDevice;
    private int shownSeconds;

    /// <param name="devices">The list is read every frame and never changed here, so it can be shared.</param>
    public void Init(List<TacticalDevice> devices) => this.devices = devices;

    /// <summary>Updates the displayed seconds, at most once per second.</summary>
    public void Update()
    {
        var nextDevice = devices.FindNextUsable();
        var remaining = nextDevice?.IsCDFinish() == false ? nextDevice.GetRemainTime() : 0;
        uiRef?.Owner.Active = remaining > 0;
        if (remaining > 0 && (nextDevice, remaining) != (shownDevice, shownSeconds))
        {
            (shownDevice, shownSeconds) = (nextDevice, remaining);
            textCoolDown?.Write($"{remaining}");
            imgCoolDown?.FillAmount = nextDevice!.GetRemainTimeFloat() / nextDevice.GetCurMaxCD();
        }
    }

    public void SetCoolDownImg(CDImgType type) => imgCoolDown?.SwapSpriteByIndex((int)type);
}
