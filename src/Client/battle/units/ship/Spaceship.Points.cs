using PB;

namespace FleetClient;

// What it can do, what is left of it, and what acts on it.
public sealed partial class Spaceship
{
    public bool IsInterruptRetreat => false;

    public override void RefreshAttribute(List<PB.Attribute> attributes)
    {
    }

    public override int GetAttribute(AttributeTypeEnum attributeType) => 0;

    public void SetLocalAttribute(ELocalAttributeType type, int value)
    {
    }

    public int GetLocalAttribute(ELocalAttributeType type) => 0;

    /// <summary>Seconds between two mines.</summary>
    public float GetAirMineCD() => 0;

    public int GetMaxHp(SPHpTypeEnum spHpType) => 0;

    public void SetMaxHp(SPHpTypeEnum spHpType, int value)
    {
    }

    public int GetCurHp(SPHpTypeEnum spHpType) => 0;

    /// <param name="isForce">Whether it may rise again, or change at 0.</param>
    public void SetCurHp(SPHpTypeEnum spHpType, int curHp, bool isForce)
    {
    }

    /// <summary>0 to 1.</summary>
    public float GetHpPercent(SPHpTypeEnum spHpType) => 0;

    public bool IsSPPartDestroy(SpaceshipPartTypeEnum spaceshipPartType) => false;

    public int GetMaxEnergy() => 0;

    public int GetCurEnergy() => 0;

    public void SetCurEnergy(int value)
    {
    }

    public void RefreshMaxEnergy()
    {
    }

    /// <summary>0 to 1.</summary>
    public float GetCurEnergyPercentFloat() => 0;

    public void CostEnergy(int num)
    {
    }

    public bool IsEnoughEnergy(int num) => false;

    public override float GetTotalMass() => 0;

    public ShieldComp? GetShieldComp() => null;

    /// <summary>Opens the shield with what the server says is left of it.</summary>
    public void ForceOpenShield(FightShield fightShield)
    {
    }

    public void OpenOrCloseShield(bool isOpen)
    {
    }

    public void BreakShield()
    {
    }

    public bool IsOpenningShield() => false;

    /// <summary>Replaces all of its buffs.</summary>
    public void RecoverBuffEffect(List<BuffData> buffDatas)
    {
    }

    /// <summary>Those that the HUD shows.</summary>
    public List<BaseBuffEffect>? GetBuffList() => null;

    public List<int>? GetBuffIds() => null;

    public List<BaseBuffEffect>? GetBaseBuffEffects() => null;

    public void ClearBuff()
    {
    }

    public bool IsDisableNormalDevice() => false;

    public bool IsDisableAllDevice() => false;

    public bool IsInvisibility() => false;

    /// <summary>It has to fight whoever has provoked it.</summary>
    public bool IsRidicule() => false;

    public void TriggerSPCharacter(CharacterTriggerData characterTriggerData)
    {
    }

    public void TriggerSPCharacterShowEffect(
        int sourceSPEI, int characterId, int effectIndex, string[] showEffectSetting)
    {
    }

    public void TriggerCaptainSkill(CharacterTriggerData characterTriggerData)
    {
    }

    public CaptainRData? GetMainCaptainRdata() => null;

    public bool IsHaveCaptain() => false;
}
