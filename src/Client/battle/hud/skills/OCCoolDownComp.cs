namespace FleetClient;

/// <summary>Shows how long it takes until one of several devices can be used; nothing while one is ready.</summary>
public sealed class OCCoolDownComp(UIReference? uiRef)
{
    /// <summary>Which picture covers a button that cools down.</summary>
    public enum CDImgType { None = -1, Common = 0, LastOne = 1 }

    private readonly TextCus? textCoolDown = uiRef.Need<TextCus>("TextCoolDown");
    private readonly ImageCus? imgCoolDown = uiRef.Need<ImageCus>("CDImg");
    private List<TacticalDevice> devices = [];
    private TacticalDevice? shown;
    private int seconds;

    /// <param name="devices">Read on each frame, and never written.</param>
    public void Init(List<TacticalDevice> devices) => this.devices = devices;

    /// <summary>Moves once a second.</summary>
    public void Update()
    {
        var next = devices.FindNext();
        var left = next?.IsCDFinish() == false ? next.GetRemainTime() : 0;
        uiRef?.Owner.Active = left > 0;
        if (left > 0 && (next, left) != (shown, seconds))
        {
            (shown, seconds) = (next, left);
            textCoolDown?.Write($"{left}");
            imgCoolDown?.FillAmount = next!.GetRemainTimeFloat() / next.GetCurMaxCD();
        }
    }

    public void SetCoolDownImg(CDImgType type) => imgCoolDown?.SwapSpriteByIndex((int)type);
}
