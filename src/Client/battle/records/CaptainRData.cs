using System.Text.Json;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Data of a captain on a ship, with the visual effects of the captain's skill.</summary>
public sealed class CaptainRData
{
    public CaptainRData(FightCaptain message)
    {
        m_fightCaptain = message;
        var captainId = message.@base?.defineId ?? 0;
        m_captainTData = CaptainStorage.Instance.GetDataByCaptainId(captainId);
        m_captainSkillTData = CaptainSkillCategory.Instance?.GetBySkillGroupId(message.skillGroupId);
        m_showEffectSetting = ReadEffects(m_captainSkillTData);

        var skinGroupId = m_captainTData?.m_skinGroupId ?? 0;
        m_captainSkinTData = CaptainSkinStorage.Instance.GetDataByGroupAndSkinId(skinGroupId, message.skin);
        if (m_captainSkinTData is null)
        {
            Logger.LogErrorUnlimited($"captainId({captainId}) : skinGroupId({skinGroupId}) : skin({message.skin})");
        }
    }

    public FightCaptain m_fightCaptain { get; }

    public CaptainTData? m_captainTData { get; }

    public CaptainSkill? m_captainSkillTData { get; }

    /// <summary>Visual effects of the skill, each with its settings.</summary>
    public string[][] m_showEffectSetting { get; }

    public CaptainSkinTData? m_captainSkinTData { get; }

    /// <summary>Invalid table data only removes the effects. It must not prevent the battle.</summary>
    private static string[][] ReadEffects(CaptainSkill? skill)
    {
        try
        {
            return skill?.showEffectSetting is { Length: > 0 } settingJson
                ? Orv.JsonHelper.FromJson<string[][]>(settingJson) ?? [] : [];
        }
        catch (JsonException error)
        {
            Logger.LogErrorUnlimited(
                $"Captain R Data : showEffectSetting({skill?.showEffectSetting}) : {error.Message}");
            return [];
        }
    }
}
