namespace Orv;

/// <summary>
/// Cooldowns by owner and name, in milliseconds that are rounded up to logic frames. Whoever makes the component calls
/// <see cref="FixedUpdate"/> once a logic step. A cooldown that nobody added is logged, and nothing changes.
/// </summary>
public sealed class CDComponent : Entity, IAwake, IDestroy
{
    /// <summary>Those looked at in this step, as callbacks may add and remove some.</summary>
    private readonly List<(long Id, CDInfo Info)> current = [];

    /// <summary>The last one made, or none outside its life.</summary>
    public static CDComponent? Instance { get; internal set; }

    public Dictionary<long, Dictionary<string, CDInfo>> CDInfos { get; } = [];

    private static uint CurrentFrame => Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame;

    /// <summary>Adds a cooldown that is ready; none when the owner has one of this name.</summary>
    public CDInfo? AddCDData(long id, string name, long cdLength, Action<CDInfo>? cdChangedCallBack = null)
    {
        if (IsTaken(id, name))
        {
            return null;
        }

        var info = ReferencePool.Acquire<CDInfo>();
        info.Init(name, CurrentFrame, cdLength, cdChangedCallBack);
        return AddCDData(id, info);
    }

    /// <summary>Adds a cooldown as it is; none when the owner has one of this name.</summary>
    public CDInfo? AddCDData(long id, CDInfo info)
    {
        if (IsTaken(id, info.Name))
        {
            return null;
        }

        if (!CDInfos.TryGetValue(id, out var infos))
        {
            CDInfos.Add(id, infos = []);
        }

        infos.Add(info.Name, info);
        return info;
    }

    public CDInfo? GetCDData(long id, string name) => CDInfos.GetValueOrDefault(id)?.GetValueOrDefault(name);

    /// <summary>Starts a cooldown.</summary>
    /// <param name="id">The owner.</param>
    /// <param name="name">Which of the owner's.</param>
    /// <param name="cdLength">How long it lasts this time; -1 for its usual length.</param>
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

    /// <summary>Starts a cooldown with a new usual length. One that is missing is added.</summary>
    public void SetCD(long id, string name, long cdLength, long remainCDLength)
    {
        var info = GetCDData(id, name) ?? AddCDData(id, name, cdLength)!;
        info.Interval = cdLength;
        Begin(info, remainCDLength);
        info.CDChangedCallBack?.Invoke(info);
    }

    /// <summary>Whether a cooldown is ready.</summary>
    public bool GetCDResult(long id, string name) => Find(id, name) is { Result: true };

    public void RemoveCDData(long id, string name) => CDInfos.GetValueOrDefault(id)?.Remove(name);

    /// <summary>Makes a cooldown ready at once, and tells nobody.</summary>
    public void ResetCD(long id, string name)
    {
        if (Find(id, name) is { } info)
        {
            (info.RemainCDLength, info.TargetTriggerCDFrame, info.Result) = (0, 0, true);
        }
    }

    /// <summary>One logic step.</summary>
    public void FixedUpdate(uint currentFrame)
    {
        current.Clear();
        foreach (var (id, infos) in CDInfos)
        {
            foreach (var info in infos.Values)
            {
                current.Add((id, info));
            }
        }

        foreach (var (id, info) in current)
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

    private static void Begin(CDInfo info, long length)
    {
        (info.Result, info.RemainCDLength) = (false, length);
        info.TargetTriggerCDFrame = CurrentFrame + TimeAndFrameConverter.MsToFrame(length);
    }

    private bool IsTaken(long id, string name)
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
        foreach (var info in self.CDInfos.Values.SelectMany(static infos => infos.Values))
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
