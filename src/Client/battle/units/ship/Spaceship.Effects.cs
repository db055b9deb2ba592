using PB;

namespace FleetClient;

// What acts on it: its shield, buffs, traits and captains.
public sealed partial class Spaceship
{
    private readonly float totalMass;

    /// <summary>Of its hull and its devices.</summary>
    public override float GetTotalMass() => IsDestroy ? 0 : totalMass;

    public ShieldComp? GetShieldComp() => null;

    /// <summary>Opens the shield with what the server says is left of it.</summary>
    public void ForceOpenShield(FightShield? fightShield)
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
