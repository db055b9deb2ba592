using System.Reflection;
using FleetClient;

namespace Orv;

/// <summary>
/// Interface between the battle world (the simulation of projectiles, drones and collisions) and the rest of the client.
/// Initialized when the framework starts, disposed when it ends, and updated after each logic step.
/// </summary>
public sealed partial class MonoBridge : IDisposable
{
    public static MonoBridge Instance { get; } = new();

    /// <summary>Assembly that contains the framework's code.</summary>
    public Assembly? assembly { get; private set; }

    public CodeMode CodeMode { get; private set; }

    /// <summary>True in the skill-test scene for developers.</summary>
    public bool IsSkillEditorMode { get; private set; }

    public void Init(Assembly? assembly, CodeMode mode, bool isSkillTest)
    {
        vorpack.Logger.Loggable = false;
        subscribedProtoIds.Clear();
        (this.assembly, CodeMode, IsSkillEditorMode) = (assembly, mode, isSkillTest);
    }

    /// <summary>Updates the battle clock in the skill-test scene, where nothing else does.</summary>
    public void FixedUpdate()
    {
        if (IsSkillEditorMode)
        {
            BattleTimeManager.Instance.Update();
        }
    }

    /// <summary>Does nothing and returns null. Exists only for its callers.</summary>
    public object? RunMethod(string functionName, params object?[] arguments) => null;

    public void Dispose()
    {
        Init(null, CodeMode.None, isSkillTest: false);
        XPlayUtility.ClearCache();
    }
}
