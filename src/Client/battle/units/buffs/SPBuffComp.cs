using PB;

namespace FleetClient;

/// <summary>
/// Buffs of a ship as last sent by the judge. The judge also calculates their effect on attributes. This class shows them
/// and blocks devices or hides the ship.
/// </summary>
public sealed class SPBuffComp(Spaceship ownerSP)
{
    /// <summary>End time of unlimited buffs.</summary>
    private const long NoEndTime = -1;

    private readonly Dictionary<int, BuffData> pendingBuffs = new(30);
    private readonly List<BaseBuffEffect> baseBuffEffects = [];

    /// <summary>Unknown buffs already logged, as the judge sends them repeatedly.</summary>
    private readonly HashSet<int> reportedBuffs = [];
    private bool isHidden;

    public bool IsDisableNormalDevice { get; private set; }

    public bool IsDisableAllDevice { get; private set; }

    public bool IsInvisibility { get; private set; }

    public bool IsRidicule { get; private set; }

    /// <summary>Buffs displayed on the HUD, debuffs first.</summary>
    public List<BaseBuffEffect> ShowBaseBuffEffects { get; } = [];

    public List<BaseBuffEffect> GetBaseBuffEffects() => baseBuffEffects;

    public List<int> GetBuffIds() => [.. baseBuffEffects.Select(GetBuffId)];

    public BaseBuffEffect? GetBaseBuffEffect(int id)
    {
        foreach (var effect in baseBuffEffects)
        {
            if (GetBuffId(effect) == id)
            {
                return effect;
            }
        }

        return null;
    }

    /// <summary>Updates the ship's buffs to match the judge's list.</summary>
    /// <param name="buffDatas">All current buffs of the ship.</param>
    public void RecoverBuffEffect(List<BuffData> buffDatas)
    {
        pendingBuffs.Clear();
        foreach (var buff in buffDatas)
        {
            if (!pendingBuffs.TryAdd(buff.id, buff))
            {
                JudgeLog.LogErrorOnce($"sp buff : already have data : buffId({buff.id})");
            }
        }

        for (var i = baseBuffEffects.Count - 1; i >= 0; i--)
        {
            // Remove known buffs, so that only new ones remain in the list.
            if (pendingBuffs.Remove(GetBuffId(baseBuffEffects[i]), out var buff))
            {
                baseBuffEffects[i].Refresh(buff);
            }
            else
            {
                Remove(i);
            }
        }

        foreach (var buff in buffDatas)
        {
            if (pendingBuffs.Remove(buff.id, out var newBuff))
            {
                Add(newBuff);
            }
        }

        if (isHidden)
        {
            baseBuffEffects.ForEach(static effect => effect.Hide());
        }

        RefreshShownEffects();
        RefreshState();
        BattleEvents.BuffsChanged.Raise(ownerSP.EntityId);
    }

    /// <summary>Shows or hides the visual effects of all current and future buffs together with the hull.</summary>
    public void ShowOrHide(bool isShow)
    {
        isHidden = !isShow;
        baseBuffEffects.ForEach(isShow ? static effect => effect.Show() : static effect => effect.Hide());
    }

    /// <summary>Removes buffs whose time is over, even without a message from the judge.</summary>
    public void Update()
    {
        var now = BattleTimeManager.Instance.CurrentTime;
        var isChanged = false;
        for (var i = baseBuffEffects.Count - 1; i >= 0; i--)
        {
            if (baseBuffEffects[i].GetBuffRData() is { m_endTime: not NoEndTime and var endTime } && now >= endTime)
            {
                Remove(i);
                isChanged = true;
            }
        }

        if (isChanged)
        {
            RefreshState();
            BattleEvents.BuffsChanged.Raise(ownerSP.EntityId);
        }
    }

    public void Reset()
    {
        Destroy();
        BattleEvents.BuffsChanged.Raise(ownerSP.EntityId);
    }

    public void Destroy()
    {
        baseBuffEffects.ForEach(BuffEffectFactory.Release);
        baseBuffEffects.Clear();
        ShowBaseBuffEffects.Clear();
        (IsDisableNormalDevice, IsDisableAllDevice, IsInvisibility, IsRidicule) = (false, false, false, false);
    }

    private static int GetBuffId(BaseBuffEffect effect) => effect.GetBuffRData()?.m_buffId ?? 0;

    private void Add(BuffData buff)
    {
        if (BuffEffectFactory.GetBuffEffect(ownerSP, buff) is { } effect)
        {
            baseBuffEffects.Add(effect);
        }
        else if (reportedBuffs.Add(buff.id))
        {
            JudgeLog.LogErrorOnce($"sp buff : can not find data : spEI({ownerSP.EntityId}) : buffId({buff.id})");
        }
    }

    private void Remove(int index)
    {
        var effect = baseBuffEffects[index];
        baseBuffEffects.RemoveAt(index);
        ShowBaseBuffEffects.Remove(effect);
        BuffEffectFactory.Release(effect);
    }

    private void RefreshShownEffects()
    {
        ShowBaseBuffEffects.Clear();
        foreach (var effect in baseBuffEffects)
        {
            if (effect.GetBuffRData()?.m_showIcon == 1)
            {
                ShowBaseBuffEffects.Add(effect);
            }
        }

        ShowBaseBuffEffects.Sort(static (first, second) =>
            (second.GetBuffSubType(), GetBuffId(second)).CompareTo((first.GetBuffSubType(), GetBuffId(first))));
    }

    private void RefreshState()
    {
        var wasInvisible = IsInvisibility;
        IsDisableNormalDevice = HasEffect(BuffEffectTypeEnum.DisableNormalDevice);
        IsDisableAllDevice = HasEffect(BuffEffectTypeEnum.DisableAllDevice);
        IsInvisibility = HasEffect(BuffEffectTypeEnum.Invisibility);
        IsRidicule = HasEffect(BuffEffectTypeEnum.Ridicule);
        if (IsInvisibility != wasInvisible)
        {
            BattleEvents.InvisibilityChanged.Raise(ownerSP.EntityId);
        }
    }

    private bool HasEffect(BuffEffectTypeEnum type)
    {
        foreach (var effect in baseBuffEffects)
        {
            if (effect.GetBuffEffectType() == type)
            {
                return true;
            }
        }

        return false;
    }
}
