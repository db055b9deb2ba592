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
    private const int MostShots = 1000;

    private static readonly Dictionary<int, Queue<XPlayCutSceneData>> idleTimelines = [];

    /// <summary>Loaded emitters by id. Invalid files are stored as null, so that the error is logged only once.</summary>
    private static readonly Dictionary<int, EmitterData?> emitters = [];

    private static readonly Dictionary<string, RoleData> roles = [];

    /// <summary>Files whose errors have been logged.</summary>
    private static readonly HashSet<string> reported = [];

    /// <summary>Gets a timeline for exclusive use, until it is returned with <see cref="RecycleSkillData"/>.</summary>
    /// <exception cref="IOException">The file doesn't exist.</exception>
    /// <exception cref="JsonException">The file is invalid.</exception>
    public static XPlayCutSceneData GetSkillData(int skillId) =>
        !MonoBridge.Instance.IsSkillEditorMode && idleTimelines.GetValueOrDefault(skillId) is { Count: > 0 } idle
            ? idle.Dequeue()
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
            Report(PathDefine.GetSkillDataPath(skillId), error.Message);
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
        var timeline = SkillTimeline.Read(draft is null ? VorpackLoader.LoadBytes(path) : Encoding.UTF8.GetBytes(draft));
        timeline.id = skillId;
        return timeline;
    }

    /// <summary>Logs an error about a file once, as weapons would repeat it with every shot.</summary>
    internal static void Report(string path, string mistake)
    {
        if (reported.Add(path))
        {
            Log.Error($"{mistake} : {path}");
        }
    }

    public static void RecycleSkillData(XPlayCutSceneData? cutSceneData)
    {
        if (cutSceneData is null)
        {
            return;
        }

        if (!idleTimelines.TryGetValue(cutSceneData.id, out var idle))
        {
            idleTimelines[cutSceneData.id] = idle = new Queue<XPlayCutSceneData>();
        }

        idle.Enqueue(cutSceneData);
    }

    /// <summary>Data of an emitter. Null if there is no such emitter. The data is shared, so don't change it.</summary>
    public static EmitterData? GetEmitterData(int emitterId) =>
        !MonoBridge.Instance.IsSkillEditorMode && emitters.TryGetValue(emitterId, out var known)
            ? known
            : LoadEmitterData(emitterId);

    /// <summary>Like <see cref="GetEmitterData"/>, but logs an error if the emitter is missing.</summary>
    public static EmitterData? FindEmitterData(int emitterId)
    {
        var emitter = GetEmitterData(emitterId);
        if (emitter is null)
        {
            Report(PathDefine.GetEmitterDataPath(emitterId), "The emitter file of a skill is missing");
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
            return emitters[emitterId] = IsWhole(emitter)
                ? emitter : throw new JsonException("The emitter has no mouths or bullets, or too many.");
        }
        catch (JsonException error)
        {
            Report(path, $"XPlayUtility.LoadEmitterData : {error.Message}");
            return emitters[emitterId] = null;
        }
    }

    /// <summary>
    /// Model data. If the file is missing, logs an error and returns a model without colliders and firing points.
    /// </summary>
    public static RoleData GetRoleData(string? modelName) =>
        !MonoBridge.Instance.IsSkillEditorMode && roles.TryGetValue(modelName ?? "", out var known)
            ? known
            : LoadRoleData(modelName);

    public static RoleData LoadRoleData(string? modelName) =>
        roles[modelName ?? ""] = FindDraft(PathDefine.GetRoleDataPath(modelName ?? "")) is { } draft
            ? JsonHelper.FromJson<RoleData>(draft)! : RoleFile.Read(modelName ?? "");

    /// <summary>True if the emitter's data is complete and within the limit of bullets.</summary>
    public static bool IsWhole(EmitterData? emitter) => emitter?.mouths is { } mouths
        && mouths.TrueForAll(static mouth => mouth?.bullets is { } bullets && !bullets.Contains(null!)
            && (double)mouth.bulletCount * mouth.emitBulletRound * bullets.Count <= MostShots);

    public static void ClearCache()
    {
        idleTimelines.Clear();
        emitters.Clear();
        roles.Clear();
        reported.Clear();
        bulletCounts.Clear();
    }
}
