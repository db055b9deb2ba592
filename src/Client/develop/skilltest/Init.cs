using System.Collections;
using System.Globalization;
using System.Numerics;
using FleetClient;
using FleetEngine;
using PB;
using vorpack;

namespace Orv;

/// <summary>
/// Starts the skill test: the framework without login, lobby or server, and the services that a battle needs. Component of
/// the test scene's root, which stays alive. Also has the ground grid and two manual platform tests.
/// </summary>
public sealed class Init : FrameworkSceneRoot
{
    /// <summary>Id of a battle room that doesn't exist, so that no messages arrive for it.</summary>
    private const long MissingRoomId = -100;
    private const int PlayerSide = 1;
    private const int EnemySide = 2;
    private const int FrameRate = 60;
    private const int FirstLineIndex = -10;
    private const int LastLineIndex = 9;
    private const float LineSpacing = 100f;
    private const float HalfLineLength = 1000f;

    [Authored]
    public CodeMode CodeMode = CodeMode.ByName;

    /// <summary>Template for the lines of the ground grid.</summary>
    [Authored]
    public SceneObject? lineTem;

    [Authored]
    public EQualityLevel m_qualityLevel = EQualityLevel.High;

    /// <summary>Tests whether dictionary entries can be removed during iteration.</summary>
    public static void DicRemoveTest()
    {
        var numbers = new Dictionary<int, int> { [1] = 1, [2] = 2 };
        foreach (var number in numbers.Keys)
        {
            numbers.Remove(number);
        }

        EngineLog.Info(numbers.Count.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Tests the deserialisation of a message.</summary>
    public static void TestPb()
    {
        byte[] message = [0x08, 0xB7, 0xF0, 0xD4, 0xBB, 0x82, 0x30];
        EngineLog.Info($"{ProtobufNetUtil.Deserialize<S2CHeartBeat>(message)?.serverTime}");
    }

    public void DrawNetGrid()
    {
        if (!Exists(lineTem))
        {
            return;
        }

        var root = new SceneObject("LinesRoot", Transform).Transform;
        for (var i = FirstLineIndex; i <= LastLineIndex; i++)
        {
            var offset = i * LineSpacing;
            DrawLine(root, $"line-x-{i}", new Vector3(-HalfLineLength, 0f, offset), new Vector3(HalfLineLength, 0f, offset));
            DrawLine(root, $"line-z-{i}", new Vector3(offset, 0f, HalfLineLength), new Vector3(offset, 0f, -HalfLineLength));
        }
    }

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

        BattleRDataManager.Instance.Init(MissingRoomId);
        (BattleRDataManager.Instance.m_ownSideCampId, BattleRDataManager.Instance.m_enemyCampId) = (PlayerSide, EnemySide);
        BattleTimeManager.Instance.Init();
        ObjectPoolManager.Instance.Init(Transform, isRecycle: true);
        DrawNetGrid();
    }

    private void DrawLine(Transform root, string name, Vector3 from, Vector3 to)
    {
        var lineObject = SceneObject.Instantiate(lineTem!, root);
        (lineObject.Name, lineObject.Active) = (name, true);
        var lineRenderer = lineObject.GetComponent<LineRenderer>()!;
        (lineRenderer.Points, lineRenderer.StartWidth, lineRenderer.EndWidth) = ([from, to], 1f, 1f);
    }
}
