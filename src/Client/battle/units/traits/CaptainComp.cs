using PB;

namespace FleetClient;

/// <summary>
/// Captains of a ship. When one of their skills is triggered, shows its name and its effects on the targets.
/// </summary>
public sealed class CaptainComp(Spaceship ownerSP, List<CaptainRData> captainRDatas)
{
    public bool IsHaveCaptain() => captainRDatas.Count > 0;

    /// <summary>The captain in command, or null if the position is empty.</summary>
    public CaptainRData? GetMainCaptainRdata() => captainRDatas.Find(static captain => captain.m_fightCaptain.posId == 0);

    public void Trigger(CharacterTriggerData data)
    {
        if (captainRDatas.Find(candidate => candidate.m_fightCaptain.@base?.entityId == data.captainId) is not { } captain)
        {
            return;
        }

        if (data.targetIds.Count == 0 || captain.m_showEffectSetting.Length == 0)
        {
            RaiseSkillUsed(captain);
        }
        else if (captain.m_showEffectSetting.ElementAtOrDefault(data.effectIndex) is { } effectSetting)
        {
            SPCharacterComp.ShowEffectOnTargets(data, data.captainId, effectSetting, ship =>
            {
                if (ship == ownerSP)
                {
                    RaiseSkillUsed(captain);
                }
            });
        }
    }

    private void RaiseSkillUsed(CaptainRData captain) =>
        BattleEvents.CaptainSkill.Raise(ownerSP.EntityId, captain.m_captainSkillTData?.skillName ?? "");
}
