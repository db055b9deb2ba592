using System.Reflection;
using FleetClient;

namespace Orv;

/// <summary>
/// The door between the battle world and the rest of the client. The framework opens it at the start, closes it at the
/// end, and steps it after each of its own logic steps.
/// </summary>
public sealed partial class MonoBridge : IDisposable
{
    public static MonoBridge Instance { get; } = new();

    /// <summary>Where the code of the framework is from.</summary>
    public Assembly? assembly { get; private set; }

    public CodeMode CodeMode { get; private set; }

    /// <summary>Set while the developers' skill-test scene runs.</summary>
    public bool IsSkillEditorMode { get; private set; }

    public void Init(Assembly? assembly, CodeMode mode, bool isSkillTest)
    {
        vorpack.Logger.Loggable = false;
        hotfixMsgs.Clear();
        (this.assembly, CodeMode, IsSkillEditorMode) = (assembly, mode, isSkillTest);
    }

    /// <summary>In the skill-test scene nothing else moves the battle's clock on.</summary>
    public void FixedUpdate()
    {
        if (IsSkillEditorMode)
        {
            BattleTimeManager.Instance.Update();
        }
    }

    /// <summary>Kept for those who call it. No method is ever called by its name: the answer is none.</summary>
    public object? RunMethod(string functionName, params object?[] arguments) => null;

    public void Dispose()
    {
        Init(null, CodeMode.None, isSkillTest: false);
        XPlayUtility.ClearCache();
    }
}
