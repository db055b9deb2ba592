namespace Orv;

/// <summary>
/// Cooldowns by owner and name, in milliseconds rounded up to logic frames. The owner of this component must call
/// <see cref="FixedUpdate"/> once per logic step. Calls for an unknown cooldown only log an error.
/// </summary>
public sealed class CDComponent : Entity, IAwake, IDestroy
{
    /// <summary>Copy of the cooldowns for iteration, because callbacks may add or remove some.</summary>
    private readonly List<(long Id, CDInfo Info)> cooldownSnapshot = [];

    /// <summary>The instance created last. Null before Awake and after Destroy.</summary>
    public static CDComponent? Instance { get; internal set; }

    public Dictionary<long, Dictionary<string, CDInfo>> CDInfos { get; } = [];

    private static uint CurrentFrame => Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame;

    /// <summary>Adds a cooldown that is ready. Null if the owner already has one with this name.</summary>
    public CDInfo? AddCDData(long id, string name, long cdLength, Action<CDInfo>? cdChangedCallBack = null)
    {
        if (IsDuplicate(id, name))
        {
            return null;
        }

        var info = ReferencePool.Acquire<CDInfo>();
        info.Init(name, CurrentFrame, cdLength, cdChangedCallBack);
        return AddCDData(id, info);
    }

    /// <summary>Adds an existing cooldown. Null if the owner already has one with this name.</summary>
    public CDInfo? AddCDData(long id, CDInfo info)
    {
        if (IsDuplicate(id, info.Name))
        {
            return null;
        }

        if (!CDInfos.TryGetValue(id, out var cooldowns))
        {
            CDInfos.Add(id, cooldowns = []);
        }

        cooldowns.Add(info.Name, info);
        return info;
    }

    public CDInfo? GetCDData(long id, string name) => CDInfos.GetValueOrDefault(id)?.GetValueOrDefault(name);

    /// <summary>Starts a cooldown.</summary>
    /// <param name="id">Id of the owner.</param>
    /// <param name="cdLength">Duration in milliseconds; -1 for the default duration.</param>
    public void TriggerCD(long id, string name, long cdLength = -1)
    {
        if (Find(id, name) is { } info)
        {
            Begin(info, cdLength == -1 ? info.Interval : cdLength);
        }
    }

    public void AddCD(long id, string name, long addedCDLength)
    {
        if (Find(id, name) is { } info)
        {
            info.RemainCDLength += addedCDLength;
            info.TargetTriggerCDFrame += TimeAndFrameConverter.MsToFrame(addedCDLength);
            info.CDChangedCallBack?.Invoke(info);
        }
    }

    public void ReduceCD(long id, string name, long reducedCDLength)
    {
        if (Find(id, name) is { } info)
        {
            info.RemainCDLength -= reducedCDLength;
            info.TargetTriggerCDFrame = (uint)Math.Max(
                0L, (long)info.TargetTriggerCDFrame - TimeAndFrameConverter.MsToFrame(reducedCDLength));
            info.CDChangedCallBack?.Invoke(info);
        }
    }

    /// <summary>Sets a new default duration and starts the cooldown, which is added if it doesn't exist.</summary>
    public void SetCD(long id, string name, long cdLength, long remainCDLength)
    {
        var info = GetCDData(id, name) ?? AddCDData(id, name, cdLength)!;
        info.Interval = cdLength;
        Begin(info, remainCDLength);
        info.CDChangedCallBack?.Invoke(info);
    }

    /// <summary>True if the cooldown has ended.</summary>
    public bool GetCDResult(long id, string name) => Find(id, name) is { Result: true };

    public void RemoveCDData(long id, string name) => CDInfos.GetValueOrDefault(id)?.Remove(name);

    /// <summary>Ends a cooldown at once, without calling its callback.</summary>
    public void ResetCD(long id, string name)
    {
        if (Find(id, name) is { } info)
        {
            (info.RemainCDLength, info.TargetTriggerCDFrame, info.Result) = (0, 0, true);
        }
    }

    /// <summary>Updates all cooldowns. Call once per logic step.</summary>
    public void FixedUpdate(uint currentFrame)
    {
        cooldownSnapshot.Clear();
        foreach (var (id, cooldowns) in CDInfos)
        {
            foreach (var info in cooldowns.Values)
            {
                cooldownSnapshot.Add((id, info));
            }
        }

        foreach (var (id, info) in cooldownSnapshot)
        {
            if (info.Result)
            {
                continue;
            }

            info.RemainCDLength -= GlobalDefine.FixedDeltaTimeInt;
            if (currentFrame >= info.TargetTriggerCDFrame && GetCDData(id, info.Name) == info)
            {
                info.Result = true;
                info.CDChangedCallBack?.Invoke(info);
            }
        }
    }

    private static void Begin(CDInfo info, long duration)
    {
        (info.Result, info.RemainCDLength) = (false, duration);
        info.TargetTriggerCDFrame = CurrentFrame + TimeAndFrameConverter.MsToFrame(duration);
    }

    private bool IsDuplicate(long id, string name)
    {
        if (GetCDData(id, name) is null)
        {
            return false;
        }

        Log.Error($"已注册id为：{id}，Name为：{name}的CD信息，请勿重复注册");
        return true;
    }

    private CDInfo? Find(long id, string name)
    {
        var info = GetCDData(id, name);
        if (info is null)
        {
            Log.Error($"尚未注册id为：{id}，Name为：{name}的CD信息");
        }

        return info;
    }
}

public sealed class CDComponentAwakeSystem : AwakeSystem<CDComponent>
{
    protected override void Awake(CDComponent self) => CDComponent.Instance = self;
}

public sealed class CDComponentDestroySystem : DestroySystem<CDComponent>
{
    protected override void Destroy(CDComponent self)
    {
        foreach (var info in self.CDInfos.Values.SelectMany(static cooldowns => cooldowns.Values))
        {
            ReferencePool.Release(info);
        }

        self.CDInfos.Clear();
        if (CDComponent.Instance == self)
        {
            CDComponent.Instance = null;
        }
    }
}
