using System.Text;
using System.Text.Json;
using FleetClient;
using XPlay;

namespace Orv;

/// <summary>
/// Loads and caches data of skills, emitters and models. Emitters and models are shared. A timeline is used by one cast at a
/// time and then returned with <see cref="RecycleSkillData"/>.
/// </summary>
public static partial class XPlayUtility
{
    /// <summary>Maximum number of bullets per mouth and cast. More would make the game stutter.</summary>
    private const int MaxBullets = 1000;

    private static readonly Dictionary<int, Queue<XPlayCutSceneData>> unusedTimelines = [];

    /// <summary>Loaded emitters by id. Invalid files are stored as null, so that the error is logged only once.</summary>
    private static readonly Dictionary<int, EmitterData?> emitters = [];

    private static readonly Dictionary<string, RoleData> modelDatas = [];

    /// <summary>Files whose errors have been logged.</summary>
    private static readonly HashSet<string> reportedFiles = [];

    /// <summary>Gets a timeline for exclusive use, until it is returned with <see cref="RecycleSkillData"/>.</summary>
    /// <exception cref="IOException">The file doesn't exist.</exception>
    /// <exception cref="JsonException">The file is invalid.</exception>
    public static XPlayCutSceneData GetSkillData(int skillId) =>
        !MonoBridge.Instance.IsSkillEditorMode && unusedTimelines.GetValueOrDefault(skillId) is { Count: > 0 } idleTimelines
            ? idleTimelines.Dequeue()
            : LoadSkillData(skillId);

    /// <summary>
    /// Like <see cref="GetSkillData"/>, but logs an error and returns null if the file is missing or invalid.
    /// </summary>
    public static XPlayCutSceneData? FindSkillData(int skillId)
    {
        try
        {
            return GetSkillData(skillId);
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            LogErrorOnce(PathDefine.GetSkillDataPath(skillId), error.Message);
            return null;
        }
    }

    /// <summary>Reads a new timeline from its file, without the cache.</summary>
    /// <inheritdoc cref="GetSkillData"/>
    public static XPlayCutSceneData LoadSkillData(int skillId)
    {
        var path = PathDefine.GetSkillDataPath(skillId);
        var draft = FindDraft(path);
        if (draft is null && !vorpack.Asset.IsAssetExist(path))
        {
            throw new FileNotFoundException($"There is no file {path}.", path);
        }

        // Timelines are cached by this id, so don't trust the one in the file.
        var timeline =
            SkillTimelineSerializer.Read(draft is null ? VorpackLoader.LoadBytes(path) : Encoding.UTF8.GetBytes(draft));
        timeline.id = skillId;
        return timeline;
    }

    /// <summary>Logs an error about a file once, as weapons would repeat it with every shot.</summary>
    internal static void LogErrorOnce(string path, string error)
    {
        if (reportedFiles.Add(path))
        {
            Log.Error($"{error} : {path}");
        }
    }

    public static void RecycleSkillData(XPlayCutSceneData? cutSceneData)
    {
        if (cutSceneData is null)
        {
            return;
        }

        if (!unusedTimelines.TryGetValue(cutSceneData.id, out var idleTimelines))
        {
            unusedTimelines[cutSceneData.id] = idleTimelines = new Queue<XPlayCutSceneData>();
        }

        idleTimelines.Enqueue(cutSceneData);
    }

    /// <summary>Data of an emitter. Null if there is no such emitter. The data is shared, so don't change it.</summary>
    public static EmitterData? GetEmitterData(int emitterId) =>
        !MonoBridge.Instance.IsSkillEditorMode && emitters.TryGetValue(emitterId, out var cached)
            ? cached
            : LoadEmitterData(emitterId);

    /// <summary>Like <see cref="GetEmitterData"/>, but logs an error if the emitter is missing.</summary>
    public static EmitterData? FindEmitterData(int emitterId)
    {
        var emitter = GetEmitterData(emitterId);
        if (emitter is null)
        {
            LogErrorOnce(PathDefine.GetEmitterDataPath(emitterId), "The emitter file of a skill is missing");
        }

        return emitter;
    }

    public static EmitterData? LoadEmitterData(int emitterId)
    {
        var path = PathDefine.GetEmitterDataPath(emitterId);
        var draft = FindDraft(path);
        if (draft is null && !vorpack.Asset.IsAssetExist(path))
        {
            return null;
        }

        try
        {
            var emitter = JsonHelper.FromJson<EmitterData>(draft ?? VorpackLoader.LoadText(path));
            return emitters[emitterId] = IsComplete(emitter)
                ? emitter : throw new JsonException("The emitter has no mouths or bullets, or too many.");
        }
        catch (JsonException error)
        {
            LogErrorOnce(path, $"XPlayUtility.LoadEmitterData : {error.Message}");
            return emitters[emitterId] = null;
        }
    }

    /// <summary>
    /// Model data. If the file is missing, logs an error and returns a model without colliders and firing points.
    /// </summary>
    public static RoleData GetRoleData(string? modelName) =>
        !MonoBridge.Instance.IsSkillEditorMode && modelDatas.TryGetValue(modelName ?? "", out var cached)
            ? cached
            : LoadRoleData(modelName);

    public static RoleData LoadRoleData(string? modelName) =>
        modelDatas[modelName ?? ""] = FindDraft(PathDefine.GetRoleDataPath(modelName ?? "")) is { } draft
            ? JsonHelper.FromJson<RoleData>(draft)! : RoleFileReader.Read(modelName ?? "");

    /// <summary>True if the emitter's data is complete and within the limit of bullets.</summary>
    public static bool IsComplete(EmitterData? emitter) => emitter?.mouths is { } mouths
        && mouths.TrueForAll(static mouth => mouth?.bullets is { } bullets && !bullets.Contains(null!)
            && (double)mouth.bulletCount * mouth.emitBulletRound * bullets.Count <= MaxBullets);

    public static void ClearCache()
    {
        unusedTimelines.Clear();
        emitters.Clear();
        modelDatas.Clear();
        reportedFiles.Clear();
        bulletCounts.Clear();
    }
}
