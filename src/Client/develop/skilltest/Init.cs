using System.Collections;
using FleetClient;
using FleetEngine;
using vorpack;

namespace Orv;

/// <summary>
/// Starts the skill test: the framework without login, lobby or server, and the services that a battle needs. Component of
/// the test scene's root, which stays alive.
/// </summary>
public sealed partial class Init : FrameworkSceneRoot
{
    /// <summary>Id of a battle room that doesn't exist, so that no messages arrive for it.</summary>
    private const long NoRoom = -100;
    private const int OwnSide = 1;
    private const int EnemySide = 2;
    private const int FrameRate = 60;

    [Authored]
    public CodeMode CodeMode = CodeMode.ByName;

    /// <summary>Template for the lines of the ground grid.</summary>
    [Authored]
    public SceneObject? lineTem;

    [Authored]
    public EQualityLevel m_qualityLevel = EQualityLevel.High;

    protected override void OnCreated()
    {
        base.OnCreated();
        CodeLoader.Instance.CodeMode = CodeMode;
        App.TargetFrameRate = FrameRate;
        Player.Instance.QualityLevel = m_qualityLevel;
    }

    protected override void OnStarted() => StartRoutine(InitVorpack());

    protected override void End()
    {
        base.End();
        XPlayUtility.Drafts.Clear();
        ObjectPoolManager.Instance.Destroy();
        BattleTimeManager.Instance.Destroy();
    }

    /// <summary>Initialises the content, then starts the framework. If that fails, only the grid is shown.</summary>
    private IEnumerator InitVorpack()
    {
        var versions = Versions.InitializeAsync(isHotUpdate: false);
        yield return versions;
        if (versions.status == OperationStatus.Success)
        {
            Begin(isSkillTest: true);
        }
        else
        {
            Log.Error($"ResManager.InitVersions : 初始化失败 : {versions.error}, {Downloader.DownloadURL}");
        }

        BattleRDataManager.Instance.Init(NoRoom);
        (BattleRDataManager.Instance.m_ownSideCampId, BattleRDataManager.Instance.m_enemyCampId) = (OwnSide, EnemySide);
        BattleTimeManager.Instance.Init();
        ObjectPoolManager.Instance.Init(Transform, isRecycle: true);
        DrawNetGrid();
    }
}
