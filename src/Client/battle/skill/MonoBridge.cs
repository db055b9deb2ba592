using System.Reflection;
using FleetClient;

namespace Orv;

/// <summary>
/// The door between the battle world and the rest of the client. The framework opens it at the start, closes it at the
/// end, and steps it after each of its own logic steps.
/// </summary>
public sealed partial class MonoBridge : IDisposable
{
    private Assembly? assembly;

    public static MonoBridge Instance { get; } = new();

    public CodeMode CodeMode { get; private set; }

    /// <summary>Set while the developers' skill-test scene runs.</summary>
    public bool IsSkillEditorMode { get; private set; }

    public void Init(Assembly? assembly, CodeMode mode, bool isSkillTest)
    {
        vorpack.Logger.Loggable = false;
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

    /// <summary>
    /// Calls a static method of the battle world's entry class by name, with the arguments before the first absent one.
    /// None unless the code was loaded as <see cref="CodeMode.ByName"/>.
    /// </summary>
    public object? RunMethod(string functionName, params object?[] arguments) =>
        CodeMode == CodeMode.ByName && assembly != null
            ? new MonoStaticMethod(assembly, "Orv.HotfixEntry", functionName)
                .Run([.. arguments.TakeWhile(static one => one != null)])
            : null;

    public void Dispose() => Init(null, CodeMode.None, isSkillTest: false);
}
