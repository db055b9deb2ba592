/*
 * Passes shield, trait and captain calls on to the ship's components until the ship is destroyed.
 * From then on, queries return 0, null or false and commands do nothing, so callers needn't check
 * first. The shield methods get this from GetShieldComp, the others test IsDestroy themselves.
 */
using PB;

namespace FleetClient;

// Shield, traits and captains of the ship.
public sealed partial class Spaceship
{
    /// <summary>
    /// Null for a ship without a shield; go through GetShieldComp, which also covers destroyed
    /// ships.
    /// </summary>
    private readonly ShieldComp? shieldComp;
    private readonly CaptainComp? captainComp;
    private readonly SPCharacterComp characterComp;
    /// <summary>
    /// Readonly, so it can't follow later changes to the devices.
    /// </summary>
    private readonly float totalMass;

    /// <summary>Mass of the hull and all devices.</summary>
    public override float GetTotalMass() => IsDestroy ? 0 : totalMass;

    public ShieldComp? GetShieldComp() => IsDestroy ? null : shieldComp;

    /// <summary>Sets the shield's hit points to the server's values, and opens the shield if any are left.</summary>
    public void ForceOpenShield(FightShield? fightShield)
    {
        // Without shield data the present hit points and shield state stay as they are.
        if (GetShieldComp() is not { } shield || fightShield?.@base is not { } shieldData)
        {
            return;
        }

        // Other attributes are ignored, and a value that isn't listed keeps its present setting.
        foreach (var attribute in shieldData.attrs)
        {
            if (attribute.id == (int)AttributeTypeEnum.SP_ShieldHp)
            {
                SetCurHp(SPHpTypeEnum.Shield, attribute.value, isForce: true);
            }
            else if (attribute.id == (int)AttributeTypeEnum.SP_ShieldMaxHp)
            {
                SetMaxHp(SPHpTypeEnum.Shield, attribute.value);
            }
        }

        // Reads the resulting hit points, not the message, so points left from before also open
        // the shield. At 0 it isn't opened, but not closed either.
        if (GetCurHp(SPHpTypeEnum.Shield) > 0)
        {
            shield.OpenOrClose(true, true);
        }
    }

    public void OpenOrCloseShield(bool isOpen) => GetShieldComp()?.OpenOrClose(isOpen, true);

    public void BreakShield() => GetShieldComp()?.Break();

    public bool IsOpenningShield() => GetShieldComp()?.IsOpenning() == true;

    public void TriggerSPCharacter(CharacterTriggerData characterTriggerData)
    {
        if (!IsDestroy)
        {
            characterComp.Trigger(characterTriggerData);
        }
    }

    public void TriggerSPCharacterShowEffect(
        int sourceShipId, int characterId, int effectIndex, string[] showEffectSetting)
    {
        if (!IsDestroy)
        {
            characterComp.TriggetShowEffect(sourceShipId, characterId, effectIndex, showEffectSetting);
        }
    }

    public void TriggerCaptainSkill(CharacterTriggerData characterTriggerData)
    {
        if (!IsDestroy)
        {
            captainComp?.Trigger(characterTriggerData);
        }
    }

    public CaptainRData? GetMainCaptainRdata() => IsDestroy ? null : captainComp?.GetMainCaptainRdata();

    /// <summary>
    /// A missing captain component gives null, which the comparison turns into false.
    /// </summary>
    public bool IsHaveCaptain() => !IsDestroy && captainComp?.IsHaveCaptain() == true;
}
