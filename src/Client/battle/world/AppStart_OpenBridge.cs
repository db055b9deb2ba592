using Orv.EventType;

namespace Orv;

/// <summary>Initializes <see cref="MonoBridge"/> before all other handlers of the start event.</summary>
[Event(Order = -1)]
public sealed class AppStart_OpenBridge : AEvent<AppStart>
{
    protected override void Run(AppStart a)
    {
        var bridge = MonoBridge.Instance;
        bridge.Init(typeof(MonoBridge).Assembly, CodeLoader.Instance.CodeMode, a.isSkillTest);
        CodeLoader.Instance.FixedUpdate += bridge.FixedUpdate;
        CodeLoader.Instance.Disposing -= bridge.Dispose;
        CodeLoader.Instance.Disposing += bridge.Dispose;
    }
}
