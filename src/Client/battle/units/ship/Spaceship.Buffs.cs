using PB;

namespace FleetClient;

public sealed partial class Spaceship
{
    private readonly SPBuffComp buffComp;

    /// <summary>Replaces all buffs of the ship. An empty list changes nothing.</summary>
    public void RecoverBuffEffect(List<BuffData> buffDatas)
    {
        if (!IsDestroy && buffDatas.Count > 0)
        {
            buffComp.RecoverBuffEffect(buffDatas);
        }
    }

    /// <summary>The buffs that the HUD shows.</summary>
    public List<BaseBuffEffect>? GetBuffList() => IsDestroy ? null : buffComp.ShowBaseBuffEffects;

    public List<int>? GetBuffIds() => IsDestroy ? null : buffComp.GetBuffIds();

    public List<BaseBuffEffect>? GetBaseBuffEffects() => IsDestroy ? null : buffComp.GetBaseBuffEffects();

    public void ClearBuff()
    {
        if (!IsDestroy)
        {
            buffComp.Reset();
        }
    }

    public void ShowOrHideBuffs(bool isShow) => buffComp.ShowOrHide(isShow);

    public bool IsDisableNormalDevice() => !IsDestroy && buffComp.IsDisableNormalDevice;

    public bool IsDisableAllDevice() => !IsDestroy && buffComp.IsDisableAllDevice;

    public bool IsInvisibility() => !IsDestroy && buffComp.IsInvisibility;

    /// <summary>True if the ship is taunted: it must attack the ship that taunted it.</summary>
    public bool IsRidicule() => !IsDestroy && buffComp.IsRidicule;
}
