namespace Orv;

/// <summary>
/// A cooldown of <see cref="CDComponent"/>. <see cref="TargetTriggerCDFrame"/> alone decides when it ends.
/// </summary>
public sealed class CDInfo : IReference
{
    public string Name { get; set; } = "";

    /// <summary>Default duration in milliseconds.</summary>
    public long Interval { get; set; }

    /// <summary>Remaining milliseconds, for display only. Reduced by 33 per logic step and may become negative.</summary>
    public long RemainCDLength { get; set; }

    /// <summary>Logic frame in which the cooldown ends.</summary>
    public uint TargetTriggerCDFrame { get; set; }

    /// <summary>True if the cooldown has ended.</summary>
    public bool Result { get; set; }

    /// <summary>Called when the cooldown has ended or its duration was changed.</summary>
    public Action<CDInfo>? CDChangedCallBack { get; set; }

    public void Init(string name, uint currentFrame, long cdLength, Action<CDInfo>? cdChangedCallBack)
    {
        (Name, CDChangedCallBack, Result) = (name, cdChangedCallBack, true);
        Interval = RemainCDLength = cdLength;
        TargetTriggerCDFrame = currentFrame + TimeAndFrameConverter.MsToFrame(cdLength);
    }

    public void Clear()
    {
        (Name, CDChangedCallBack, Result) = ("", null, false);
        (Interval, RemainCDLength, TargetTriggerCDFrame) = (0, 0, 0);
    }
}
