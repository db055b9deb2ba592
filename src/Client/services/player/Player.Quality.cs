using System.Text.Json;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

// How good the picture is, and how much a frame may do for it.
public sealed partial class Player
{
    /// <summary>The object at the root of a scene that knows what its quality hangs on.</summary>
    private const string SceneRoot = "Scene";

    private EQualityLevel qualityLevel;
    private int bloomStatus;
    private int aoStatus;

    /// <summary>Stored and put to use in the scene at once.</summary>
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

    /// <summary>What this device can do, as measured at the start.</summary>
    public EQualityLevel DeviceQualityLevel { get; set; }

    /// <summary>How many effects there may be at each level of quality; none leaves that to the client.</summary>
    public int[]? perFrameLimits { get; set; }

    /// <summary>1 for on. Stored, and put to use by the scene's camera.</summary>
    public int BloomStatus
    {
        get => bloomStatus;
        set => StoreForCamera(PPDefine.PP_Bloom, bloomStatus = value);
    }

    /// <inheritdoc cref="BloomStatus"/>
    public int AOStatus
    {
        get => aoStatus;
        set => StoreForCamera(PPDefine.PP_AO, aoStatus = value);
    }

    public void SetQualityLevel(int level) => QualityLevel = (EQualityLevel)level;

    public EQualityLevel GetQualityLevel() => QualityLevel;

    /// <summary>Takes what the tables say of a frame's limits. They are there only after the start.</summary>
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
                $"Game setting {GameSettingDefine.PER_FRAME_LIMIT_COUNT_ID} is no list of numbers: '{setting}'");
        }
    }

    /// <summary>What the names of assets for the player's level of quality end in.</summary>
    /// <param name="isContainMid">
    /// Whether there are assets for the middle level; else those for the low one serve.
    /// </param>
    public string GetSuffixByQuality(bool isContainMid) => QualityLevel switch
    {
        EQualityLevel.Low => "_Low",
        EQualityLevel.Middle => isContainMid ? "_Mid" : "_Low",
        _ => "_High",
    };

    /// <summary>How many of a battle's sounds may begin to load in one frame.</summary>
    public int GetPerFrameLoadCount() => QualityLevel switch
    {
        EQualityLevel.Low => 4,
        EQualityLevel.Middle => 8,
        EQualityLevel.High => 10,
        _ => 6,
    };

    /// <summary>How many objects a battle may have before effects are left out.</summary>
    public int GetPerFrameLimitCount() =>
        !ClientState.IsLimitBulletEffect ? 999
        : perFrameLimits is { } limits && (uint)QualityLevel < limits.Length ? limits[(int)QualityLevel]
        : QualityLevel switch
        {
            EQualityLevel.High => 110,
            EQualityLevel.Middle => 85,
            _ => 60,
        };

    /// <summary>Has the scene, if there is one, look as the level of quality says.</summary>
    /// <param name="sceneType">Not used; scripts pass it.</param>
    public void SetSceneQuality(int sceneType = 0) => FindScene()?.ModifySceneByQuality(sceneType);

    public void SetSceneCamera() => FindScene()?.SetSceneCamera();

    private static ISceneQuality? FindScene() => SceneObject.Find(SceneRoot)?.GetComponent<ISceneQuality>();

    private void ReadQuality()
    {
        DeviceQualityLevel = (EQualityLevel)QualityHelper.CheckDeviceQuality();
        bloomStatus = PlayerPrefsUtil.GetInt(PPDefine.PP_Bloom);
        aoStatus = PlayerPrefsUtil.GetInt(PPDefine.PP_AO);
        QualityLevel = (EQualityLevel)PlayerPrefsUtil.GetInt(PPDefine.PP_QualityLevel, (int)DeviceQualityLevel);
    }

    private void StoreForCamera(string key, int value)
    {
        PlayerPrefsUtil.SetInt(key, value);
        SetSceneCamera();
    }
}
