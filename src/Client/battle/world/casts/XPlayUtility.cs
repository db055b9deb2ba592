using System.Text;
using System.Text.Json;
using FleetClient;
using XPlay;

namespace Orv;

/// <summary>
/// The data of skills, emitters and models. Emitters and models are read once a battle and shared; a timeline serves one
/// cast at a time and is given back for the next.
/// </summary>
public static partial class XPlayUtility
{
    /// <summary>The shots of one mouth in a cast. More would hold up the game.</summary>
    private const int MostShots = 1000;

    private static readonly Dictionary<int, Queue<XPlayCutSceneData>> idleTimelines = [];

    /// <summary>Damaged files are known as none, so that the log tells of them once.</summary>
    private static readonly Dictionary<int, EmitterData?> emitters = [];

    private static readonly Dictionary<string, RoleData> roles = [];

    /// <summary>Files that the log has told of.</summary>
    private static readonly HashSet<string> reported = [];

    /// <summary>A timeline that nobody else uses, until <see cref="RecycleSkillData"/>.</summary>
    /// <exception cref="IOException">There is no such file.</exception>
    /// <exception cref="JsonException">It is damaged.</exception>
    public static XPlayCutSceneData GetSkillData(int skillId) =>
        !MonoBridge.Instance.IsSkillEditorMode && idleTimelines.GetValueOrDefault(skillId) is { Count: > 0 } idle
            ? idle.Dequeue()
            : LoadSkillData(skillId);

    /// <summary>The same, or none for a file that is missing or damaged, which the log tells.</summary>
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

    /// <inheritdoc cref="GetSkillData"/>
    public static XPlayCutSceneData LoadSkillData(int skillId)
    {
        var path = PathDefine.GetSkillDataPath(skillId);
        var draft = FindDraft(path);
        if (draft is null && !vorpack.Asset.IsAssetExist(path))
        {
            throw new FileNotFoundException($"There is no file {path}.", path);
        }

        // It is given back under its number, so a file can't pass for another skill.
        var timeline = SkillTimeline.Read(draft is null ? VorpackLoader.LoadBytes(path) : Encoding.UTF8.GetBytes(draft));
        timeline.id = skillId;
        return timeline;
    }

    /// <summary>Tells of a file that a skill lacks, once: weapons would repeat it with every shot.</summary>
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

    /// <summary>None when there is no such emitter. Nobody changes it.</summary>
    public static EmitterData? GetEmitterData(int emitterId) =>
        !MonoBridge.Instance.IsSkillEditorMode && emitters.TryGetValue(emitterId, out var known)
            ? known
            : LoadEmitterData(emitterId);

    /// <summary>The same for a skill that does nothing without it, which the log tells.</summary>
    public static EmitterData? FindEmitterData(int emitterId)
    {
        var emitter = GetEmitterData(emitterId);
        if (emitter is null)
        {
            Report(PathDefine.GetEmitterDataPath(emitterId), "A skill lacks its emitter");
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
                ? emitter : throw new JsonException("It lacks mouths or bullets, or has too many.");
        }
        catch (JsonException error)
        {
            Report(path, $"XPlayUtility.LoadEmitterData : {error.Message}");
            return emitters[emitterId] = null;
        }
    }

    /// <summary>The file of a model; one without parts and mouths when there is none, and the log says so.</summary>
    public static RoleData GetRoleData(string? modelName) =>
        !MonoBridge.Instance.IsSkillEditorMode && roles.TryGetValue(modelName ?? "", out var known)
            ? known
            : LoadRoleData(modelName);

    public static RoleData LoadRoleData(string? modelName) =>
        roles[modelName ?? ""] = FindDraft(PathDefine.GetRoleDataPath(modelName ?? "")) is { } draft
            ? JsonHelper.FromJson<RoleData>(draft)! : RoleFile.Read(modelName ?? "");

    /// <summary>Whether it can be fired.</summary>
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
