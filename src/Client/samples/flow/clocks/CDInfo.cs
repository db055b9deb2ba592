namespace Orv;

/// <summary>One cooldown of an owner. Whether it is ready depends on the frame alone.</summary>
public sealed class CDInfo : IReference
{
    public string Name { get; set; } = "";

    /// <summary>The full cooldown in milliseconds.</summary>
    public long Interval { get; set; }

    /// <summary>Milliseconds left, for show: counted by 33 a step, and not stopped at 0.</summary>
    public long RemainCDLength { get; set; }

    /// <summary>The logic frame in which it ends.</summary>
    public uint TargetTriggerCDFrame { get; set; }

    /// <summary>Whether it is ready.</summary>
    public bool Result { get; set; }

    /// <summary>Told when it has become ready, or was made longer or shorter.</summary>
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
