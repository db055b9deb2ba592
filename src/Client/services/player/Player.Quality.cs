using System.Text.Json;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

// Graphics quality, and the limits per frame that depend on it.
public sealed partial class Player
{
    /// <summary>Name of the scene root object that has the <see cref="ISceneQuality"/> component.</summary>
    private const string SceneRootName = "Scene";

    private EQualityLevel qualityLevel;
    private int bloomStatus;
    private int aoStatus;

    /// <summary>Graphics quality chosen by the player. Saved, and applied to the current scene immediately.</summary>
    public EQualityLevel QualityLevel
    {
        get => qualityLevel;
        set
        {
            qualityLevel = value;
            PlayerPrefsUtil.SetInt(PPDefine.PP_QualityLevel, (int)value);
            SetSceneQuality();
        }
    }

    /// <summary>Recommended quality level for this device, measured at the start.</summary>
    public EQualityLevel DeviceQualityLevel { get; set; }

    /// <summary>
    /// Maximum number of battle objects before effects are skipped, by quality level. Null uses the built-in limits.
    /// </summary>
    public int[]? perFrameLimits { get; set; }

    /// <summary>Bloom effect: 1 = on. Saved, and applied to the scene camera immediately.</summary>
    public int BloomStatus
    {
        get => bloomStatus;
        set => SaveCameraSetting(PPDefine.PP_Bloom, bloomStatus = value);
    }

    /// <summary>Ambient occlusion: 1 = on. Saved, and applied to the scene camera immediately.</summary>
    public int AOStatus
    {
        get => aoStatus;
        set => SaveCameraSetting(PPDefine.PP_AO, aoStatus = value);
    }

    public void SetQualityLevel(int level) => QualityLevel = (EQualityLevel)level;

    public EQualityLevel GetQualityLevel() => QualityLevel;

    /// <summary>Reads <see cref="perFrameLimits"/> from the settings table. Call after the tables have been loaded.</summary>
    public void SetSettingData()
    {
        var setting = GameSettingCategory.Instance?.Get(GameSettingDefine.PER_FRAME_LIMIT_COUNT_ID)?.settingValue;
        try
        {
            perFrameLimits = JsonSerializer.Deserialize<int[]>(setting ?? "");
        }
        catch (JsonException)
        {
            perFrameLimits = null;
            Logger.LogErrorUnlimited(
                $"Game setting {GameSettingDefine.PER_FRAME_LIMIT_COUNT_ID} is not a list of numbers: '{setting}'");
        }
    }

    /// <summary>Returns the asset name suffix for the player's quality level.</summary>
    /// <param name="hasMiddleVariant">True if the asset has a variant for the middle level. Otherwise that level uses the low
    /// variant.</param>
    public string GetSuffixByQuality(bool hasMiddleVariant) => QualityLevel switch
    {
        EQualityLevel.Low => "_Low",
        EQualityLevel.Middle => hasMiddleVariant ? "_Mid" : "_Low",
        _ => "_High",
    };

    /// <summary>Maximum number of battle sounds that may start loading in one frame.</summary>
    public int GetPerFrameLoadCount() => QualityLevel switch
    {
        EQualityLevel.Low => 4,
        EQualityLevel.Middle => 8,
        EQualityLevel.High => 10,
        _ => 6,
    };

    /// <summary>Maximum number of battle objects before effects are skipped.</summary>
    public int GetPerFrameLimitCount() =>
        !ClientState.LimitsBattleEffects ? 999
        : perFrameLimits is { } limits && (uint)QualityLevel < limits.Length ? limits[(int)QualityLevel]
        : QualityLevel switch
        {
            EQualityLevel.High => 110,
            EQualityLevel.Middle => 85,
            _ => 60,
        };

    /// <summary>Applies the quality level to the current scene, if there is one.</summary>
    /// <param name="sceneType">Ignored; scripts pass it.</param>
    public void SetSceneQuality(int sceneType = 0) => FindSceneQuality()?.ModifySceneByQuality(sceneType);

    public void SetSceneCamera() => FindSceneQuality()?.SetSceneCamera();

    private static ISceneQuality? FindSceneQuality() => SceneObject.Find(SceneRootName)?.GetComponent<ISceneQuality>();

    private void LoadQualitySettings()
    {
        DeviceQualityLevel = (EQualityLevel)QualityHelper.CheckDeviceQuality();
        bloomStatus = PlayerPrefsUtil.GetInt(PPDefine.PP_Bloom);
        aoStatus = PlayerPrefsUtil.GetInt(PPDefine.PP_AO);
        QualityLevel = (EQualityLevel)PlayerPrefsUtil.GetInt(PPDefine.PP_QualityLevel, (int)DeviceQualityLevel);
    }

    private void SaveCameraSetting(string key, int value)
    {
        PlayerPrefsUtil.SetInt(key, value);
        SetSceneCamera();
    }
}
