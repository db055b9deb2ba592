using System.Collections;
using FleetClient;
using FleetEngine;
using vorpack;

namespace Orv;

/// <summary>
/// Starts the skill test: the framework alone, without login, lobby or server, and what a battle needs besides it. It
/// stands on the root of the test scene, which is kept for good.
/// </summary>
public sealed partial class Init : FrameworkSceneRoot
{
    /// <summary>There is never a message for this room.</summary>
    private const long NoRoom = -100;
    private const int OwnSide = 1;
    private const int EnemySide = 2;
    private const int FrameRate = 60;

    [Authored]
    public CodeMode CodeMode = CodeMode.ByName;

    /// <summary>Copied for each line of the ground grid.</summary>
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

    /// <summary>Without content the framework doesn't start, but the grid is there.</summary>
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
